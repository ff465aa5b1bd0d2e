/*
 * Checks the validator from tables: for each input type, texts that must pass and texts that must
 * fail, then the messages, then tax file numbers. Many of the failing texts lie just past a limit,
 * such as six digits after the plus where `phone` needs seven.
 */
import { dictionaries, l } from '@/localisation/l';

import { FormValidator, type InputType } from '.';

test.each<[InputType, string[], string[]]>([
  ['name', ['Anne-Marie van Dyk'], ['', "O'Neil", 'José']],
  [
    'email',
    ['a.b@example.com', '"a b"@example.com', 'a@[10.0.0.1]'],
    ['', 'a@b', 'a@example.c', '.a@example.com', 'a..b@example.com', 'a@example.com\n'],
  ],
  ['password', ['abcdefg1', '1 long phrase'], ['abcdefgh', 'abcdef1', 'abcd\nefgh1']],
  ['PostCode', ['800', '3000'], ['30', '30000', '3000 ']],
  ['ABN', ['51824753556'], ['5182475355']],
  ['FundPhone', ['0398765432'], ['+61398765432']],
  ['BSB', ['063000'], ['063-000']],
  ['AccountNumber', ['123456', '1234567890'], ['12345']],
  ['phone', ['+1234567', '+61400000000'], ['+123456', '61400000000', '+61 400000000']],
  ['phoneAustralia', ['0412345678', '+61412345678'], ['0312345678', '+6141234567', '+610412345678']],
])('%s', (type, right, wrong) => {
  const passes = (value: string) => FormValidator.validate(value, type).isValid;
  // Filtering leaves the offending texts in the failure report, where a bare true or false would
  // not name them.
  expect(right.filter((value) => !passes(value))).toEqual([]);
  expect(wrong.filter(passes)).toEqual([]);
});

test('messages come from the strings in force; an input without a type passes', () => {
  expect(FormValidator.validate('x', 'BSB')).toEqual({ isValid: false, errorMessage: undefined });
  l.setData({ ...dictionaries, Onboarding: { msg_IncorrectEmail: 'Adresse incorrecte' } });
  expect(FormValidator.validate('x', 'email').errorMessage).toBe('Adresse incorrecte');
  // The strings are shared by all tests in this file, so they are put back.
  l.setData(dictionaries);
  expect(FormValidator.validate('x', '')).toEqual({ isValid: true });
});

// The weighted digits must add up to a multiple of 11: 123456782 gives 253, which is 23 times 11,
// while 123456789 gives 323 and leaves 4.
test.each([
  ['', true],
  ['123456782', true],
  ['123 456 782', true],
  ['123-456-782', true],
  ['1234567820', true],
  ['123456789', false],
  ['12345678', false],
  ['12345678x', false],
  ['   ', false],
])('tax file number "%s": %s', (value, isValid) => {
  expect(FormValidator.validateTfn(value)).toBe(isValid);
});
