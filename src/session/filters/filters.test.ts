/*
 * Runs the filter thunks against a test store, with canned answers chosen by path. The tests look
 * at what was asked of the service, what the thunks return, and what reaches the filter page and
 * the alert. The slices are imported for their side effects alone, so this line must stay although
 * no name is used.
 */
import '@/slices';

import { answerWith } from '@/core/answers.testing';
import { MssPageEnum } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';

import { byFilterPage, formatFilters, getFilters, updateFilters } from './actions';

const item = (GuidKey: string) => ({ GuidKey, Name: GuidKey });
/**
 * Null is the default for `ActiveItems`, which differs from an empty list.
 */
const filter = (FilterItemGuidKey: string, ActiveItems: ReturnType<typeof item>[] | null = null) => ({
  FilterItemGuidKey,
  Name: FilterItemGuidKey,
  FilterType: 0 as const,
  ActiveItems,
});

test('a page uses its own filters, and asks the service when it has none', async () => {
  const own = [filter('own')];
  const { dispatch } = makeTestStore({ approvalsReducer: { filters: own } });
  const asked = answerWith({ '/Filter': [filter('sent')] });
  // The very array from the store comes back, not a copy, so callers mustn't change it in place.
  expect((await dispatch(getFilters(MssPageEnum.approvals))).filters).toBe(own);
  expect(asked).toEqual([]);
  expect(await dispatch(getFilters(MssPageEnum.dashboard))).toEqual({
    filters: [filter('sent')],
    isLocal: false,
  });
  // One entry in all: the approvals call before it added none.
  expect(asked).toMatchObject([{ path: 'GET /Filter?pageType=400', body: undefined }]);
  // The cast gets an unknown page past the compiler; the check at run time must then reject it.
  await expect(dispatch(getFilters('500' as MssPageEnum))).rejects.toThrow('Unknown page enumeration: 500');
});

test('all filters are confirmed; no values and none chosen stay apart', async () => {
  const { dispatch } = makeTestStore();
  const asked = answerWith({ '/Filter/Confirm': { Success: true } });
  // Covers null, an empty list and a list out of order. The body must keep all three as they are,
  // with '2' still before '1'.
  const filters = [filter('a'), filter('b', []), filter('c', [item('2'), item('1')])];
  expect(await dispatch(updateFilters(formatFilters(filters)))).toEqual({ Success: true });
  expect(asked).toMatchObject([
    {
      path: 'PATCH /Filter/Confirm',
      body: [
        { FilterItemGuidKey: 'a', ActiveItemGuidKeys: null },
        { FilterItemGuidKey: 'b', ActiveItemGuidKeys: [] },
        { FilterItemGuidKey: 'c', ActiveItemGuidKeys: ['2', '1'] },
      ],
    },
  ]);
});

// Two answers without success and one request that gets no answer. All three must resolve, because
// `updateFilters` reports a failure and doesn't reject.
test.each([
  ['refused with a reason', { Success: false, Message: 'Too many.' }, 'Too many.'],
  ['refused without one', { Success: false }, 'Sorry, an error occurred'],
  ['cut off', new Error('cut'), 'check your internet'],
])('filters that are %s end the waiting, and the person is told', async (_, answer, text) => {
  const editing = { filters: [filter('edited')] };
  const { dispatch, getState } = makeTestStore({ MSSFilterReducer: editing });
  answerWith({ '/Filter/Confirm': answer });
  // Not awaited yet, so that the waiting state can be seen while the answer is still to come.
  const confirming = dispatch(updateFilters([], byFilterPage));
  expect(getState().MSSFilterReducer.isApplyingFilters).toBe(true);
  expect((await confirming)?.Success).not.toBe(true);
  // The edited filters survive a failure, so the person's choices aren't lost.
  expect(getState().MSSFilterReducer).toMatchObject({ isApplyingFilters: false, ...editing });
  expect(getState().alertReducer.alertText).toMatch(text);
});

// Neither call passes `byFilterPage`, so the filter page's reducer must ignore both. Comparing by
// identity shows that the slice wasn't even rebuilt.
test('what the pages load and confirm for themselves leaves an open filter page alone', async () => {
  const { dispatch, getState } = makeTestStore({ MSSFilterReducer: { filters: [filter('edited')] } });
  const before = getState().MSSFilterReducer;
  answerWith({ '/Filter': [], '/Filter/Confirm': { Success: true } });
  await dispatch(getFilters(MssPageEnum.approvals));
  await dispatch(updateFilters([]));
  expect(getState().MSSFilterReducer).toBe(before);
});
