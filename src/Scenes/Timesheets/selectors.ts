import type { ListState } from '@/components/ListPage';
import type { RootState } from '@/core/state';

/** Before the first answer, and before anybody has asked, the list counts as loading. */
export function getListState({ timesheetsReducer: list }: RootState): ListState {
  if (list.timesheets.length > 0) {
    return 'ready';
  }
  if (list.isFetchingInitialTimesheets) {
    return 'loading';
  }
  if (list.hasTimesheetsError) {
    return 'error';
  }
  return list.isAllTimesheetsLoaded ? 'empty' : 'loading';
}
