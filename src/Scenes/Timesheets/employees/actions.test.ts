/*
 * Runs two overlapping employee searches against prepared answers and checks that the store ends
 * with the result of the second one.
 */
import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { MssPageEnum } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';

import { getEmployees } from './actions';

const employee = (EmployeeName: string) => ({ EmployeeName, EmployeeGuidKey: EmployeeName });

test('the list is that of the newest search, also when an older one answers last', async () => {
  const { dispatch, getState } = makeTestStore();
  const first = later<unknown[]>();
  // The first search gives no key, so its path ends in `searchKey=` and waits for `first.give`.
  const asked = answerWith({
    '/Filter/Employee': (_: unknown, path: string) =>
      path.endsWith('searchKey=') ? first.answer() : [employee('Bea & Co')],
  });
  const early = dispatch(getEmployees({ pageType: MssPageEnum.timesheetAuth }));
  await dispatch(getEmployees({ pageType: MssPageEnum.timesheetAuth, searchKey: 'a & c?' }));
  first.give([employee('Ava')]);
  await early;
  // Unescaped, the `&` would end the key early and turn the rest of it into another parameter.
  expect(asked[1]!.path).toMatch(/&take=9999&skip=0&searchKey=a%20%26%20c%3F$/);
  expect(getState().employeesReducer).toMatchObject({
    isEmployeesDataLoading: false,
    employeesData: { B: [employee('Bea & Co')] },
  });
});
