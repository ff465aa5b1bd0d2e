import '@/slices';

import { MssPageEnum } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';
import { http } from '@/platform/http';

import { byFilterPage, formatFilters, getFilters, updateFilters } from './actions';

const item = (GuidKey: string) => ({ GuidKey, Name: GuidKey });
const filter = (FilterItemGuidKey: string, ActiveItems: ReturnType<typeof item>[] | null = null) => ({
  FilterItemGuidKey,
  Name: FilterItemGuidKey,
  FilterType: 0 as const,
  ActiveItems,
});

/** Answers every request with the same; gives what was asked. */
function answerWith(body: unknown, status = 200) {
  const asked: unknown[] = [];
  jest.spyOn(http, 'request').mockImplementation(async (url, { method, body: sent }) => {
    asked.push([method, url.replace('null', ''), sent && JSON.parse(sent as string)]);
    return { status, bodyString: JSON.stringify(body) };
  });
  return asked;
}

test('a page uses its own filters, and asks the service when it has none', async () => {
  const own = [filter('own')];
  const { dispatch } = makeTestStore({ approvalsReducer: { filters: own } });
  const asked = answerWith([filter('sent')]);
  expect((await dispatch(getFilters(MssPageEnum.approvals))).filters).toBe(own);
  expect(asked).toEqual([]);
  expect(await dispatch(getFilters(MssPageEnum.dashboard))).toEqual({
    filters: [filter('sent')],
    isLocal: false,
  });
  expect(asked).toEqual([['GET', '/Filter?pageType=400', undefined]]);
  await expect(dispatch(getFilters('500' as MssPageEnum))).rejects.toThrow('Unknown page enumeration: 500');
});

test('all filters are confirmed; no values and none chosen stay apart', async () => {
  const { dispatch } = makeTestStore();
  const asked = answerWith({ Success: true });
  const filters = [filter('a'), filter('b', []), filter('c', [item('2'), item('1')])];
  expect(await dispatch(updateFilters(formatFilters(filters)))).toEqual({ Success: true });
  expect(asked).toEqual([
    [
      'PATCH',
      '/Filter/Confirm',
      [
        { FilterItemGuidKey: 'a', ActiveItemGuidKeys: null },
        { FilterItemGuidKey: 'b', ActiveItemGuidKeys: [] },
        { FilterItemGuidKey: 'c', ActiveItemGuidKeys: ['2', '1'] },
      ],
    ],
  ]);
});

test.each([
  ['refused with a reason', { Success: false, Message: 'Too many.' }, 200, 'Too many.'],
  ['refused without one', { Success: false }, 200, 'Sorry, an error occurred'],
  ['failed', { message: 'Broken.' }, 500, 'Broken.'],
])('filters that are %s end the waiting, and the person is told', async (_, body, status, text) => {
  const editing = { filters: [filter('edited')] };
  const { dispatch, getState } = makeTestStore({ MSSFilterReducer: editing });
  answerWith(body, status);
  const confirming = dispatch(updateFilters([], byFilterPage));
  expect(getState().MSSFilterReducer.isApplyingFilters).toBe(true);
  expect((await confirming)?.Success).not.toBe(true);
  expect(getState().MSSFilterReducer).toMatchObject({ isApplyingFilters: false, ...editing });
  expect(getState().alertReducer.alertText).toMatch(text);
});

test('what the pages load and confirm for themselves leaves an open filter page alone', async () => {
  const { dispatch, getState } = makeTestStore({ MSSFilterReducer: { filters: [filter('edited')] } });
  const before = getState().MSSFilterReducer;
  answerWith([]);
  await dispatch(getFilters(MssPageEnum.approvals));
  answerWith({ Success: true });
  await dispatch(updateFilters([]));
  expect(getState().MSSFilterReducer).toBe(before);
});
