/*
 * Runs tables of inputs through the pure text helpers, one test a row, with missing and empty
 * texts among them.
 */
import { StringExt } from './StringExt';

test.each([
  ['en-AU', 'en'],
  ['zh_Hans_CN', 'zh'],
  ['in-ID', 'id'],
  ['pt', 'pt'],
  [undefined, ''],
])('the language of %p is %p', (locale, language) => {
  expect(StringExt.normaliseLocale(locale)).toBe(language);
});

// Parts compare as numbers, so 9 is older than 10, and a missing part counts as 0.
test.each([
  ['10.10.0', '10.5.6', 1],
  ['10.5.6', '10.5.6', 0],
  ['10.5', '10.5.0', 0],
  ['9.9.9', '10.0', -1],
])('version %s against %s: %d', (a, b, result) => {
  expect(StringExt.compareVersions(a, b)).toBe(result);
});

// "starts" and "soon." have 11 characters together, within the limit of 16, and are bound;
// "Suchergebnisse" and "gefunden" have 22 and stay apart. "Log out" lacks the third word that the
// pattern needs.
test.each([
  ['Your shift starts soon.', 'Your shift starts\u00a0soon.'],
  ['Log out', 'Log out'],
  ['Keine Suchergebnisse gefunden', 'Keine Suchergebnisse gefunden'],
  ['', ''],
])('the last word of %p gets company', (text, fixed) => {
  expect(StringExt.fixWidows(text)).toBe(fixed);
});

test.each([
  ['Ava Brooks', 'H-1008', 'Ava Brooks (H-1008)'],
  ['Ava Brooks', null, 'Ava Brooks'],
  [undefined, 'H-1008', '(H-1008)'],
])('%p with %p behind it: %p', (text, detail, whole) => {
  expect(StringExt.withDetail(text, detail)).toBe(whole);
});

test.each([
  ['Ana Maria  de Souza ', 'AS'],
  ['élodie', 'É'],
  [null, ''],
])('the initials of %p are %p', (name, initials) => {
  expect(StringExt.getFirstLetters(name)).toBe(initials);
});
