import { createContext, useContext, useEffect, useMemo, useRef, useState, type RefCallback } from 'react';
import type { ScrollView, View } from 'react-native';

import { logEvent, screens } from '@/core/analytics';
import { UserType } from '@/core/codes';
import { useAppDispatch } from '@/core/hooks';
import type { TimesheetCheck } from '@/core/state/timesheetEditor';
import type { AppThunk } from '@/core/store';
import type { Navigator } from '@/navigation/navigator';

import { EditorModeContext } from './usePermissions';

/** What the page does for its sections. None of it changes while the page is open. */
export interface EditorShell {
  navigator: Navigator;
  /** Covers the form until the answer is there, which may change it. */
  waitFor: (work: Promise<unknown>) => void;
  /** Marks the place that the form scrolls to when this check refuses something. */
  anchor: (check: TimesheetCheck) => RefCallback<View>;
  /** Somebody has typed a comment. */
  noteComment: () => void;
}

export const EditorShellContext = createContext<EditorShell | null>(null);

export const useEditorShell = (): EditorShell => useContext(EditorShellContext)!;

/** Where something was done and by whom, as the analytics have it. */
export const getOrigin =
  (isNew?: boolean): AppThunk<{ screen: string; userType: UserType }> =>
  (_dispatch, getState) => ({
    screen: isNew ? screens.newTimesheet : screens.editTimesheet,
    userType: getState().userReducer.isManagerRole ? UserType.manager : UserType.employee,
  });

export function useEditorLog(): (event: string) => void {
  const dispatch = useAppDispatch();
  const { isNew } = useContext(EditorModeContext);
  return (event) => void dispatch(logEvent(event, dispatch(getOrigin(isNew))));
}

export type SectionName = 'details' | 'breaks' | 'allowances' | 'attachments' | 'payBreakdown' | 'signatures';

const sectionOf: { [K in TimesheetCheck]?: SectionName } = {
  Location: 'details',
  Department: 'details',
  Role: 'details',
  ShiftType: 'details',
  breaks: 'breaks',
  allowances: 'allowances',
  attachments: 'attachments',
};

/** Above a warning stands the field that it is about. */
const FIELD_HEIGHT = 100;

/** Which sections are open, and the way to the place of a warning, or without one to the top. */
export function useSections() {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const [open, setOpen] = useState<Partial<Record<SectionName, boolean>>>({});
  const [target, setTarget] = useState<{ check?: TimesheetCheck }>();

  const [{ anchors, anchor }] = useState(() => {
    const anchors = new Map<TimesheetCheck, View>();
    const anchor =
      (check: TimesheetCheck): RefCallback<View> =>
      (view) => {
        if (view) {
          anchors.set(check, view);
        } else {
          anchors.delete(check);
        }
      };
    return { anchors, anchor };
  });

  // The section of the warning has been laid out by then.
  useEffect(() => {
    const show = (y: number) => scroll.current?.scrollTo({ y: Math.max(0, y), animated: true });
    const view = target?.check && anchors.get(target.check);
    if (view && content.current) {
      view.measureLayout(content.current, (_x, y) => show(y - FIELD_HEIGHT));
    } else if (target && !target.check) {
      show(0);
    }
  }, [target, anchors]);

  return useMemo(
    () => ({
      scroll,
      content,
      open,
      anchor,
      toggle: (name: SectionName) => setOpen((current) => ({ ...current, [name]: !current[name] })),
      scrollTo(check?: TimesheetCheck) {
        const section = check && sectionOf[check];
        if (section) {
          setOpen((current) => ({ ...current, [section]: true }));
        }
        setTarget({ check });
      },
    }),
    [open, anchor],
  );
}
