/*
 * Creates the editor's reducer from the shared initial state, without handlers of its own.
 */
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const timesheetEditorReducer = injectReducer(initialState.timesheetEditorReducer, {});
