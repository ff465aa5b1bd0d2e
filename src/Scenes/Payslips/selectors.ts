import type { ListState } from '@/components/ListPage';
import type { RootState } from '@/core/state';

/** Before anybody has asked the list counts as loading. */
export function getListState({ payslipsReducer: list }: RootState): ListState {
  if (list.payslips.length > 0) {
    return 'ready';
  }
  if (list.hasFailed) {
    return 'error';
  }
  return list.isAllPayslipsLoaded && !list.isRefreshing ? 'empty' : 'loading';
}
