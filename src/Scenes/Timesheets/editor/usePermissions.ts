import { createContext, useContext } from 'react';
import { shallowEqual } from 'react-redux';

import { useAppSelector } from '@/core/hooks';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';

import { getPermissionInput, type TimesheetEditorPermissionInput } from './permissions';

/** What the page was opened for; it provides this to its sections. */
export const EditorModeContext = createContext<NewTimesheetPageProps>({});

/** The results of one rule: `usePermissions(getBreaksPermissions)`. Draws again only when one of them changes. */
export function usePermissions<R extends object>(rule: (input: TimesheetEditorPermissionInput) => R): R {
  const mode = useContext(EditorModeContext);
  return useAppSelector((state) => rule(getPermissionInput(state, mode)), shallowEqual);
}
