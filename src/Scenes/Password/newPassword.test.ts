/*
 * Checks the fault texts of both fields for pairs of a password and its repetition.
 */
import { checkNewPassword } from './newPassword';

/**
 * Spelled out instead of read from the texts, so changed wording fails here too.
 */
const RULE = 'Password must be at least 8 characters and contain at least 1 numeric character.';
const DIFFERENT = 'Passwords do not match';

// Length is tested at its edge: "abcdef1" has 7 characters and fails, " abcdef1" has 8 with its
// space and passes.
test.each([
  ['', '', '', ''],
  ['', 'abcdefg1', 'This field is incorrect.', DIFFERENT],
  ['abcdefgh', 'abcdefgh', RULE, ''],
  ['abcdef1', 'abcdef1', RULE, ''],
  ['abcdefg1', 'abcdefg2', '', DIFFERENT],
  // An outer space belongs to the password.
  [' abcdef1', ' abcdef1', '', ''],
  [' abcdefg1', 'abcdefg1', '', DIFFERENT],
])('"%s" repeated as "%s"', (password, confirmation, passwordFault, confirmationFault) => {
  expect(checkNewPassword({ password, confirmation })).toEqual({
    password: passwordFault,
    confirmation: confirmationFault,
  });
});
