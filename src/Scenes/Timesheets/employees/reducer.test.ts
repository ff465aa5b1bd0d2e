/*
 * Checks how the reducer groups a loaded list by first letter.
 */
import { employeesReducer } from './reducer';

test('employees are grouped by their first letter, digits first', () => {
  const payload = ['zoe', 'Ava', 'Zed', '7 of 9', '', '3PO'].map((EmployeeName) => ({ EmployeeName }));
  const { employeesData } = employeesReducer(undefined, {
    type: 'MSS_FILTER.GET_EMPLOYEES.SUCCESS',
    payload,
  });
  const names = Object.entries(employeesData).map(([letter, group]) => [
    letter,
    group.map(({ EmployeeName }) => EmployeeName),
  ]);
  // Z comes before A because `zoe` is met first: keys that aren't whole numbers keep the order in
  // which they were added.
  expect(names).toEqual([
    ['3', ['3PO']],
    ['7', ['7 of 9']],
    ['Z', ['zoe', 'Zed']],
    ['A', ['Ava']],
    ['', ['']],
  ]);
});
