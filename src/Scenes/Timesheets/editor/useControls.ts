/*
 * Gathers the actions on a timesheet as a whole and the state of the dialog that belongs to them.
 * `create` and `save` take the same path: a check gives a payload or null, null leads to a
 * warning, and a payload is sent by an action whose result picks the success or the failure
 * callback. These callbacks and the id of the timesheet come from `EditorModeContext`, so the hook
 * has to be called below its provider.
 */
import { useContext, useEffect, useRef, useState } from 'react';

import { events } from '@/core/analytics';
import { NpsTrigger } from '@/core/codes';
import { toDay } from '@/core/dates';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { askForRating } from '@/core/rating';
import type { TimesheetCheck } from '@/core/state/timesheetEditor';
import { deleteTA } from '@/core/timesheets/actions';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { createNewTimesheet, updateTimesheet } from './actions';
import { noteExisting, type Visit } from './creation';
import { getControlsPermissions } from './permissions';
import { getChanges } from './saving';
import { useEditorLog } from './shell';
import { EditorModeContext, usePermissions } from './usePermissions';
import { validateUserInput } from './validation';
import { findWarning } from './warnings';

interface ControlsProps extends Pick<ScreenProps, 'navigator' | 'route'> {
  scrollTo: (check?: TimesheetCheck) => void;
}

/**
 * What can be done with the timesheet as a whole. Whoever opened the editor hears of it also when the page was left
 * before the answer came.
 */
export function useControls({ navigator, route, scrollTo }: ControlsProps) {
  const mode = useContext(EditorModeContext);
  const dispatch = useAppDispatch();
  const log = useEditorLog();
  // A ref, since nothing drawn depends on it: `noteComment` sets it and `logComment` reads it when
  // the form is sent.
  const hasComment = useRef(false);
  // Made once and kept, so the effect and `create` pass the same object, and a new draw does not
  // start the effect again. `isOpen` asks the navigator at the moment of the call.
  const [visit] = useState<Visit>(() => ({ isOpen: () => navigator.isOpen(route) }));
  const [dialog, setDialog] = useState<'delete' | 'created' | null>(null);

  const { isCreateButtonVisible } = usePermissions(getControlsPermissions);
  const employeeKey = useAppSelector((state) => state.timesheetEditorReducer.employee.EmployeeGuidKey);
  const day = useAppSelector((state) => toDay(state.timesheetEditorReducer.startDay));
  // Waits until both the employee and the day are known, and runs again when either changes. A new
  // start time alone does not matter, as only `startDay` is read.
  useEffect(() => {
    if (isCreateButtonVisible && employeeKey && day) {
      void dispatch(noteExisting(visit, { EmployeeGuidKey: employeeKey, DTAStart: day }));
    }
  }, [dispatch, visit, isCreateButtonVisible, employeeKey, day]);

  // Reads the state at the moment of the call without subscribing to it. A selected value would
  // stay that of the draw in which the action began, even after an `await`.
  const getForm = () => dispatch((_dispatch, getState) => getState().timesheetEditorReducer);
  const closeDialog = () => setDialog(null);

  // No check comes back when the refused field has no place in the form; `findWarning` has then
  // raised an alert itself, and there is nothing to scroll to.
  const showWarning = () => {
    const check = dispatch(findWarning(mode));
    if (check) {
      scrollTo(check);
    }
  };

  const logComment = () => {
    if (hasComment.current) {
      log(events.timesheetCommentAdded);
    }
  };

  return {
    dialog,
    closeDialog,
    noteComment: () => {
      hasComment.current = true;
    },

    async create() {
      const payload = dispatch(validateUserInput());
      if (!payload) {
        showWarning();
        return;
      }
      log(events.timesheetCreated);
      logComment();
      // Taken before the request, so `onCreate` gets the form as it was sent, whatever happens to
      // the state meanwhile.
      const form = getForm();
      if (!(await dispatch(createNewTimesheet(payload, visit)))) {
        mode.onFailure?.();
        return;
      }
      // The page stays open under the dialog here, and `onCreate` is left to `offerShift`.
      if (mode.isCreateExistingMode) {
        setDialog('created');
      } else if (mode.onCreate) {
        mode.onCreate(form);
      } else {
        navigator.popPage(route);
      }
    },

    async save() {
      const payload = dispatch(getChanges(mode));
      if (!payload) {
        showWarning();
        return;
      }
      logComment();
      // Kept to compare by identity: if the request fails and the state then holds another object,
      // the record was replaced in the meantime.
      const { record } = getForm();
      if (await dispatch(updateTimesheet(mode.timesheetId!, payload))) {
        navigator.popPage(route);
        mode.onSave?.({ isAuthorised: payload.IsAuthorised });
      } else {
        mode.onFailure?.();
        if (getForm().record !== record) {
          // Somebody else has changed it.
          scrollTo();
        }
      }
    },

    askToRemove: () => setDialog('delete'),

    async remove() {
      closeDialog();
      const isRemoved = await dispatch(deleteTA(mode.timesheetId!));
      dispatch(askForRating(NpsTrigger.deleteTimesheet));
      if (isRemoved) {
        mode.onDelete?.();
        navigator.popPage(route);
      } else {
        mode.onFailure?.();
      }
    },

    findPeople() {
      // A form that cannot be edited is handed over unchecked. Otherwise the check only decides
      // whether to go on: its payload is dropped, and `onCreate` gets the form itself.
      if (mode.isReadOnlyMode || dispatch(validateUserInput())) {
        mode.onCreate?.(getForm());
      } else {
        showWarning();
      }
    },

    offerShift() {
      closeDialog();
      mode.onCreate?.(getForm());
      // Who comes back from the offer would find the form, and create the timesheet again.
      navigator.popPage(route);
    },

    returnToAttendance() {
      closeDialog();
      navigator.resetTo({ ..._navPages.Attendance });
    },
  };
}

export type Controls = ReturnType<typeof useControls>;
