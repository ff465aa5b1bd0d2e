/*
 * Checks that the store swaps its strings as a whole and notifies once per subscription, and how
 * fill treats odd placeholders and values.
 */
import { fill } from './fill';
import { dictionaries, l } from './l';

afterEach(() => l.setData(dictionaries));

test("a company's strings replace the defaults as a whole, until the defaults come back", () => {
  const seen: (string | undefined)[] = [];
  const listener = () => seen.push(l.AppCommon.msg_AnError);
  const before = l.subscribe(listener);
  // Duplicates are kept: the listener is now stored twice, hence two 'Oops' entries and two
  // unsubscribe calls below.
  expect(l.subscribe(listener)).toBe(before + 1);

  l.setData({ AppCommon: { msg_AnError: 'Oops' }, Messages: null });
  expect(seen).toEqual(['Oops', 'Oops']);
  expect(l.Messages.ttl_Messages).toBeUndefined();
  expect(l.Common.btn_OK).toBeUndefined();

  l.unsubscribe(listener);
  l.unsubscribe(listener);
  l.setData(dictionaries);
  expect(seen).toHaveLength(2);
  expect(l.Common.btn_Select).toBe('Select...');
  expect(l.Timesheets.ttl_EmptyTimesheets).toBeUndefined();
});

// In the first case the inserted '{1}' stays, as fill makes a single pass.
test.each([
  ['{0} to {1}', ['{1}', '$&'], '{1} to $&'],
  ['{1}, {0}', [5, null], ', 5'],
  ['{0}', [], '{0}'],
  [undefined, ['x'], ''],
] as const)('%p filled with %p', (text, values, filled) => {
  expect(fill(text, ...values)).toBe(filled);
});
