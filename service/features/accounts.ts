/*
 * Lets people change or reset their password and link or unlink a mobile number. Both code-based
 * flows take two steps: one route sends a code under a key containing the person's id, and a later
 * one must use the same key to redeem it. Password changes of either kind end in `setPassword`,
 * which holds the common rules. A number waits in `pendingNumbers` and reaches the person after
 * the code has been used.
 */
import { checkCode, sendCode, useCode } from '../codes';
import type { Person, RegionKey } from '../data/people';
import { bool, filledText, optional, read, text } from '../read';
import { refuse } from '../refusal';
import { central, centralOpen } from '../router';
import { part, world } from '../world';
import { endSession } from './session';

const newPasswords = { newPassword: filledText, newPasswordConfirm: filledText };

/** The rule for every password that somebody chooses. */
export const checkStrength = (password: string): void => {
  // 'Welcome-1' passes with nine characters and a digit; 'Welcome1' just passes with eight.
  if (password.length < 8 || !/\d/.test(password)) {
    refuse(400, 'The password must have at least 8 characters and one digit.');
  }
};

/**
 * All checks come before the first assignment, so a refused password leaves the person unchanged.
 * Success also clears the temporary mark and the count of wrong attempts.
 */
const setPassword = (person: Person, newPassword: string, newPasswordConfirm: string): void => {
  if (newPassword !== newPasswordConfirm) refuse(400, 'The passwords do not match.');
  checkStrength(newPassword);
  if (newPassword === person.password) refuse(400, 'Please choose a password that you have not used before.');
  person.password = newPassword;
  person.hasTemporaryPassword = false;
  person.wrongPasswords = 0;
};

/**
 * The typed address is trimmed and lowercased but the stored one isn't, so stored addresses must
 * be in lower case. The same address in another region doesn't count.
 */
const personWithPassword = (region: RegionKey, email: string): Person => {
  const person =
    world.people.find((entry) => entry.region === region && entry.email === email.trim().toLowerCase()) ??
    refuse(404, 'We do not know this e-mail address.');
  return person.password === null ? refuse(400, 'Please use single sign-on for this account.') : person;
};

/** Numbers that wait for their code, by person; null while the number is to be unlinked. */
const pendingNumbers = part<Record<string, string | null>>('pendingNumbers', () => ({}));

export const accountRoutes = [
  central('POST /user/changepassword', ({ person, body }) => {
    const asked = read(body, { oldPassword: filledText, ...newPasswords });
    // Not 401: that would say that the session has ended.
    if (person.password !== asked.oldPassword) refuse(400, 'The current password is wrong.');
    setPassword(person, asked.newPassword, asked.newPasswordConfirm);
    return { success: true };
  }),

  centralOpen('POST /user/generateforgotpasswordcode', ({ region, body }) => {
    const person = personWithPassword(region, read(body, { email: filledText }).email);
    sendCode(
      `password/${person.id}`,
      'email',
      person.email,
      (code) => `Your code for a new password is ${code}.`,
    );
    return { success: true };
  }),

  centralOpen('POST /user/checkforgotpasswordcode', ({ region, body }) => {
    const asked = read(body, { email: filledText, validationCode: filledText });
    checkCode(`password/${personWithPassword(region, asked.email).id}`, asked.validationCode);
    return { success: true };
  }),

  centralOpen('POST /user/changepasswordwithcode', ({ region, body }) => {
    const asked = read(body, { email: filledText, validationCode: filledText, ...newPasswords });
    const person = personWithPassword(region, asked.email);
    useCode(`password/${person.id}`, asked.validationCode);
    setPassword(person, asked.newPassword, asked.newPasswordConfirm);
    // Whoever knew the old password may still be signed in.
    for (const { token, personId } of Object.values(world.centralSessions)) {
      // `Object.values` has copied the sessions into an array, so the loop isn't disturbed if
      // sessions are removed on the way.
      if (personId === person.id) endSession(token);
    }
    return { success: true };
  }),

  central('POST /user/updatemobilenumberlink', ({ person, body }) => {
    const { mobileNumber, link } = read(body, { mobileNumber: optional(text), link: bool });
    // '+61400000104' passes with eleven digits; '0400000104' fails for want of the plus.
    if (link && !/^\+\d{7,15}$/.test(mobileNumber ?? '')) {
      refuse(400, 'The phone number must start with + and the country code.');
    }
    // To unlink, the code goes to the number already linked, and a number in the body is ignored.
    const receiver = link ? mobileNumber : person.mobileNumber;
    if (!receiver) return refuse(400, 'No phone number is linked to this account.');
    pendingNumbers()[person.id] = link ? receiver : null;
    sendCode(`number/${person.id}`, 'sms', receiver);
    return { success: true };
  }),

  central('POST /user/confirmmobilenumber', ({ person, body }) => {
    const { validationCode, link } = read(body, { validationCode: filledText, link: bool });
    const number = pendingNumbers()[person.id];
    // Undefined means that no code was asked for. Otherwise the request must match the pending
    // one: after asking to unlink, null is stored, and confirming with `link` true is refused.
    if (number === undefined || (number !== null) !== link)
      return refuse(400, 'Please ask for a code first.');
    useCode(`number/${person.id}`, validationCode);
    // Null here removes the number, and two-factor sign-in goes on or off together with it.
    person.mobileNumber = number;
    person.isTwoFactorEnabled = link;
    delete pendingNumbers()[person.id];
    return { success: true };
  }),
];
