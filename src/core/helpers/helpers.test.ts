/*
 * Calls the helpers directly, without a store or a screen, mostly on inputs where a simpler way
 * would go wrong. Two tests chain helpers: getSearchParams reads back the path that withQuery
 * built, and filter narrows the sections that getTemplate made.
 */
import { AlphabetListExt } from './AlphabetListExt';
import { FileExt } from './FileExt';
import { createLatest } from './latest';
import { sameNames } from './sameNames';
import { NumberExt } from './NumberExt';
import { ObjectExt } from './ObjectExt';
import { UrlExt } from './UrlExt';

test('only the newest question gets its answer, and none after the page has closed', () => {
  const latest = createLatest();
  const first = latest.ask();
  const second = latest.ask();
  // The second ask raised the shared counter to 2, so the first check, which holds 1, fails from
  // then on.
  expect([first(), second()]).toEqual([false, true]);
  latest.cancel();
  expect(second()).toBe(false);
});

// Rounding works on the absolute value, so halves go away from zero: -2.345 becomes 234.5, then
// 235, then -2.35. 1e-9 already has an exponent, so its text with a second one is no number and
// toFixed takes over.
test.each([
  [1.005, 2, '1.01'],
  [37.5, 2, '37.5'],
  [-0.001, 2, '0'],
  [-2.345, 2, '-2.35'],
  [1e-9, 2, '0'],
  [7, 2, '7'],
])('trimDecimal(%p, %p) is %p', (value, digits, trimmed) => {
  expect(NumberExt.trimDecimal(value, digits)).toBe(trimmed);
});

test('a nested record is the very one, so that callers can write to it', () => {
  const comments = { OtherInfo: { AU_TFN_Dec: {} } };
  // toBe asks for the same object; an equal copy would lose what callers write to it.
  expect(ObjectExt.getNestedLink(comments, ['OtherInfo', 'AU_TFN_Dec'])).toBe(comments.OtherInfo.AU_TFN_Dec);
  expect(ObjectExt.getNestedLink(comments, [])).toBe(comments);
  expect(ObjectExt.getNestedLink(comments, ['Bank', 'Account'])).toEqual({});
});

test('query values are escaped on the way out and read back whole', () => {
  const values = { Email: 'a+b@example.com', Code: 'x&y#1=2' };
  const path = UrlExt.withQuery('/Common/GenderList', { ...values, Absent: undefined });
  expect(path).toBe('/Common/GenderList?Email=a%2Bb%40example.com&Code=x%26y%231%3D2');
  expect(UrlExt.getSearchParams(`app://host${path}#top`)).toEqual(values);
  expect(UrlExt.getSearchParams('app://host')).toEqual({});
});

test('names stand in sections by letter, accents aside, and are found by any part', () => {
  const sections = AlphabetListExt.getTemplate(['Chile', '4th Land', 'Åland Islands', 'Albania', 'China']);
  // Compared as entries, because toEqual on records ignores the key order that puts # last.
  expect(Object.entries(sections)).toEqual([
    ['A', ['Åland Islands', 'Albania'].sort((a, b) => a.localeCompare(b))],
    ['C', ['Chile', 'China']],
    ['#', ['4th Land']],
  ]);
  expect(AlphabetListExt.filter('LAND', sections)).toEqual({ A: ['Åland Islands'], '#': ['4th Land'] });
});

// image/jpeg gives .jpg because that extension stands before .jpeg in the table and the first
// match wins.
test.each([
  ['scan.PDF', 'application/pdf', 'scan.PDF'],
  ['photo.heic', 'image/jpeg', 'photo.jpg'],
  ['photo.JPEG', 'image/jpeg', 'photo.JPEG'],
  ['photo', 'image/png', 'photo.png'],
  ['notes.xyz', 'application/x-unknown', 'notes.xyz'],
])('the upload of %s as %s is named %s', (name, mime, named) => {
  expect(FileExt.replaceFileExtensionBasedOnType(name, mime)).toBe(named);
});

test('names that a list holds more than once are known', () => {
  expect([...sameNames(['Ben Carter', 'Ava Brooks', 'Ben Carter', 'Ben Carter'])]).toEqual(['Ben Carter']);
});
