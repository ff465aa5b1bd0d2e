/*
 * Drives whole onboarding pages against the real store, with the service replaced by functions in
 * `answers`, keyed by path. Each test opens a page with a prepared record, types and presses as a
 * user would, then looks at the titles on the navigation stack, the alerts and the record. Much of
 * it is about timing: what a press does while a lookup is still running. The helpers further down
 * prepare the records for the declaration and the superannuation page.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { SuperFund } from '@/core/codes';
import { filterCountries } from '@/core/common/actions';
import { initialAuthorization, type OtherInfo } from '@/core/state/authorization';
import { store } from '@/core/store';
import { addOtherInfoField, onChange } from '@/session/employeeRecord/actions/details';
import { setFeatures } from '@/session/actions/user';

import { top } from '@/navigation/appShell.testing';
import { alerts, answers, open, press, state, titles } from '../onboarding.testing';
import { Countries } from '../pickers/places';
import { BankAccountPage } from './BankAccountPage';
import { Step1Page } from './Step1Page';
import { SuperannuationChoiceForm } from './SuperannuationChoiceForm';
import { TFNDeclarationPage } from './TFNDeclarationPage';

// On a fresh machine the first test also waits for the screens to be compiled.
jest.setTimeout(30_000);

const item = { GuidKey: '1', Name: 'Ms' };
/**
 * Passes the check of the first step as it stands, so a test spreads it and spoils just the fields
 * it is about.
 */
const complete = {
  FirstName: 'Nora',
  FamilyName: 'Quinn',
  Title: item,
  Gender: item,
  BirthDate: '1994-05-17T00:00',
  Country: 'Australia',
  Address: '12 Harbour Street',
  Suburb: 'Sydney',
  PostCode: '2000',
  State: 'New South Wales',
  Mobile: '0400',
  Email: 'nora@demo.example',
};

describe('personal information', () => {
  // Only a clear "not valid" keeps the user on the page. A check that fails with an error lets
  // them go on, with no alert.
  test.each([
    { answer: { isValid: false }, shown: ['Invalid mobile number'], next: 'Step1Page' },
    { answer: { isValid: true, internationalPhoneNumber: '+61400' }, shown: [], next: 'BankAccountPage' },
    { answer: new Error('offline'), shown: [], next: 'BankAccountPage' },
  ])('Next waits for the check of the number being typed: $next', async ({ answer, shown, next }) => {
    await open('Step1Page', Step1Page, complete);
    // Replaced by the resolver once the request is made. Until the test calls it the lookup stays
    // pending, which gives time to look at the page in between.
    let reply = () => {};
    answers['/user/checkphonenumber'] = () => new Promise((resolve) => (reply = () => resolve(answer)));
    fireEvent(screen.getByLabelText('Mobile'), 'focus');
    await press('Next');
    // The number is still being checked, so the press must not have moved anything yet.
    expect(titles().at(-1)).toBe('Step1Page');
    await act(async () => reply());
    expect(titles().at(-1)).toBe(next);
    expect(alerts()).toEqual(shown);
  });

  test('nothing is sent while something is missing, and all of it is marked', async () => {
    // Both null and an empty string have to count as missing, also for Gender, which otherwise
    // holds an object.
    await open('Step1Page', Step1Page, { ...complete, Suburb: null, Mobile: '', Gender: '' });
    const save = jest.fn(() => ({}));
    answers['/Onboarding/Save'] = save;
    await press('Save draft');
    expect(save).not.toHaveBeenCalled();
    // The comparison is exact, so it also fails if a field that was filled in gets marked.
    expect(state().errors).toEqual({ Gender: true, Suburb: true, Mobile: true });
  });
});

test('a back press asks before it loses what was typed since the last draft', async () => {
  await open('Step1Page', Step1Page, complete);
  answers['/Onboarding/Save'] = () => ({});
  const question = () => screen.queryByText('Are you sure you want to quit without saving changes?');
  // Looks up the top page at each press, so it calls the handler that belongs to the current state
  // and not an older one.
  const back = () => act(async () => top().navBarLeftCallback!());
  fireEvent.changeText(screen.getByLabelText('Suburb'), 'Manly');
  // A later step gets its form ready, which is nobody's work.
  await act(async () => void store.dispatch(addOtherInfoField('TFNDeclarationPage')));
  await back();
  expect(question()).toBeOnTheScreen();
  await press('No');
  expect(titles().at(-1)).toBe('Step1Page');

  await press('Save draft');
  // A second quick tap finds no link to press.
  expect(screen.queryByText('Save draft')).toBeNull();
  expect(screen.getByText('Saved')).toBeOnTheScreen();
  await act(async () => void store.dispatch(addOtherInfoField('SuperannuationChoiceForm')));
  // The form added after the draft must not count as unsaved work: this time the page closes
  // without a question.
  await back();
  expect(titles()).toEqual(['LoginPage']);
});

test('an address typed while a search runs is searched next', async () => {
  await open('Step1Page', Step1Page, complete);
  const searched: string[] = [];
  let reply = () => {};
  answers['/user/getaddresses'] = ({ text }) => {
    searched.push(text);
    return new Promise((resolve) => (reply = () => resolve({ success: true, addresses: [] })));
  };
  const type = async (text: string) => {
    fireEvent.changeText(screen.getByLabelText('Address'), text);
    // Real time passes after each text, so the three arrive as separate pauses in typing and not
    // as one burst.
    await act(() => new Promise((resolve) => setTimeout(resolve, 350)));
  };
  fireEvent(screen.getByLabelText('Address'), 'focus');
  await type('12 har');
  await type('12 harb');
  await type('12 harbour');
  expect(searched).toEqual(['12 har']);
  await act(async () => reply());
  // "12 harb" is skipped: when the running search ends, only the latest text is sent.
  expect(searched).toEqual(['12 har', '12 harbour']);
});

test.each([
  { picked: 'Australia', isSame: true },
  { picked: 'Chile', isSame: false },
])('for somebody in AUSTRALIA, $picked keeps state and number: $isSame', async ({ picked, isSame }) => {
  // Written in capitals on purpose: "Australia" has to count as the same country and keep the
  // dependent fields, while "Chile" empties them.
  const there = { ...complete, Country: 'AUSTRALIA' };
  await open('Countries', Countries, there);
  await act(async () => void store.dispatch(filterCountries(picked)));
  await press(picked);
  expect(titles()).toEqual(['LoginPage']);
  expect(state().fields.State).toBe(isSame ? there.State : '');

  // The first half changed the country through the picker. The second starts from the same record
  // and changes it on the page itself, where the mobile number is what depends on it.
  screen.unmount();
  await open('Step1Page', Step1Page, there);
  // As a suggested address writes it.
  await act(async () => void store.dispatch(onChange(picked, 'Country')));
  expect(state().fields.Mobile).toBe(isSame ? there.Mobile : '');
});

// With both steps enabled the declaration comes first. `form` is the part of the record that must
// be ready on arrival; the contacts need none, so openNextStep adds nothing there.
test.each([
  { tfn: true, fund: true, next: 'TFNDeclarationPage', form: 'AU_TFN_Dec' },
  { tfn: false, fund: true, next: 'SuperannuationChoiceForm', form: 'AU_Super_Choice' },
  { tfn: false, fund: false, next: 'Step4Page', form: undefined },
])('the bank account leads to $next', async ({ tfn, fund, next, form }) => {
  await open(
    'BankAccountPage',
    BankAccountPage,
    {},
    {
      enabledSteps: { TFNDeclarationEnabled: tfn, SuperannuationEnabled: fund },
      // Left from another step.
      errors: { FirstName: true },
    },
  );
  // The error carried in from another step belongs to no field here, so it must not stop the
  // press.
  await press('Next');
  expect(titles().at(-1)).toBe(next);
  expect(Object.keys(state().fields.OtherInfo ?? {})[0]).toBe(form);
});

describe('the BSB of an Australian account', () => {
  const asked = jest.fn();
  const unknown = { success: false, message: 'No such bank' };
  const known = { success: true, bank: { name: 'First', state: 'Victoria', maskedNumber: '062-000' } };

  // In `sent`, undefined means that no request went out, while null means that an emptied number
  // was saved. A number that is too short or that the service refuses stops the save. If the
  // lookup itself fails, 999999 is still saved, written as 999-999. The untouched "12" goes out as
  // it was stored, though it would be refused if typed.
  test.each([
    { typed: '0620', answer: known, shown: ['The BSB number entered is invalid'], sent: undefined },
    { typed: '999999', answer: unknown, shown: ['No such bank'], sent: undefined },
    { typed: '999999', answer: new Error('down'), shown: [], sent: '999-999' },
    { typed: '062000', answer: known, shown: [], sent: '062-000' },
    { typed: '', answer: known, shown: [], sent: null },
    // Nobody has touched what the company has stored.
    { typed: undefined, answer: unknown, shown: [], sent: '12' },
  ])('"$typed" is saved as $sent', async ({ typed, answer, shown, sent }) => {
    await open('BankAccountPage', BankAccountPage, { ...complete, BankBSB: '12' });
    answers['/user/checkbankidentificationcode'] = () => answer;
    // One mock serves all rows, so the calls of the row before are wiped, and the answer with
    // them, before it is set again.
    answers['/Onboarding/Save'] = asked.mockReset().mockReturnValue({});
    const field = screen.getByLabelText('BSB Code');
    if (typed !== undefined) {
      fireEvent(field, 'focus');
      fireEvent.changeText(field, typed);
      // Typing alone raises no alert; the verdict comes when the press ends the editing.
      expect(alerts()).toEqual([]);
    }
    // While the number is still being looked up.
    await press('Save draft');
    expect(alerts()).toEqual(shown);
    expect(asked.mock.calls.map(([{ BankBSB }]) => BankBSB)).toEqual(sent === undefined ? [] : [sent]);
    await press('Next');
    // The same rule holds for going on as for saving: only the rows that sent nothing stay on the
    // page.
    expect(titles().at(-1)).toBe(sent === undefined ? 'BankAccountPage' : 'Step4Page');
  });
});

/**
 * Answers that let the declaration pass with no tax file number. The zeros are real answers and
 * must not be taken for gaps.
 */
const declared = {
  TFNOption: 2,
  TitleOption: 1,
  Basis: 'C',
  IsAUResident: 3,
  TaxFreeThresholdClaimed: 0,
  HasLoanProgram: 0,
};
/**
 * Later spreads win: the blank form comes first, then the full answers, then whatever the test
 * changes.
 */
const openDeclaration = (answers_: object, fields = {}) =>
  open('TFNDeclarationPage', TFNDeclarationPage, {
    ...complete,
    ...fields,
    OtherInfo: {
      AU_TFN_Dec: { ...initialAuthorization().OtherInfo.AU_TFN_Dec, ...declared, ...answers_ },
    },
  });

describe('the tax declaration', () => {
  test('a hidden wrong number hides no mistake that can be seen', async () => {
    // TFNOption 2 gives no number, so the stored one is out of sight, and it is a wrong one. It
    // must neither block the page nor take the place of the alert about the e-mail.
    await openDeclaration({ TFNEmail: 'nora@demo.example' }, { TaxFileNumber: '123456789' });
    const email = screen.getByLabelText('Your primary e-mail for TFN');
    fireEvent(email, 'focus');
    fireEvent.changeText(email, 'nora');
    await press('Next');
    expect(titles().at(-1)).toBe('TFNDeclarationPage');
    expect(alerts()).toEqual(['Incorrect email format entered']);
    fireEvent.changeText(email, 'nora@demo.example');
    await press('Next');
    expect(titles().at(-1)).toBe('Step4Page');
    // Passing the page empties the number that the declaration no longer uses.
    expect(state().fields.TaxFileNumber).toBe('');
  });

  test('a given number has to add up; 0 is an answer', async () => {
    // Weighted by 1, 4, 3, 7, 5, 8, 6, 9 and 10, these digits sum to 323, which is no multiple of
    // 11. With TFNOption 1 the number is in use, so this counts.
    await openDeclaration({ TFNOption: 1, TFNEmail: 'a@b.example' }, { TaxFileNumber: '123456789' });
    await press('Next');
    expect(alerts()).toEqual(['This field is incorrect.']);
    // The number is the sole error: the questions answered with 0 are not marked.
    expect(state().errors).toEqual({ TaxFileNumber: true });
  });
});

/**
 * Adds the form after opening, as openNextStep does on the usual way here, so that a partial
 * `choice` from the service meets the same preparation.
 */
const openChoice = async (choice: object, changes = {}) => {
  const OtherInfo = { AU_Super_Choice: choice } as Partial<OtherInfo>;
  await open('SuperannuationChoiceForm', SuperannuationChoiceForm, { ...complete, OtherInfo }, changes);
  await act(async () => void store.dispatch(addOtherInfoField('SuperannuationChoiceForm')));
};

describe('superannuation', () => {
  test('an empty record of the service asks for the kind of fund', async () => {
    await openChoice({});
    await press('Next');
    expect(state().errors).toEqual({ SuperfundOption: true });
  });

  test('Next waits until the USI has been looked up, and says when no fund has it', async () => {
    await openChoice({ SuperfundOption: SuperFund.apraRsa }, {});
    const found = { Address: { Line1: 'Level 3' }, OrganisationName: { Name: 'Sailcloth Super' } };
    // Knows a single USI. Being a mock, it also counts the lookups, which the end of the test
    // relies on.
    const asked = jest.fn(({ usi }) =>
      usi === 'SAIL' ? { success: true, superannuationFund: found } : { success: false },
    );
    answers['/user/getfunddetails'] = asked;
    const usi = screen.getByLabelText('Unique superannuation identifier (USI)');
    const type = (text: string) => {
      fireEvent(usi, 'focus');
      fireEvent.changeText(usi, text);
    };
    type('nope');
    // Pressed with the field still in focus, so the press itself has to end the editing, start the
    // lookup and wait for its verdict.
    await press('Next');
    expect(alerts()).toContain('No Fund or RSA found. Check the USI/SPIN is correct.');
    type('SAIL');
    await press('Next');
    expect(screen.getByLabelText('Fund name').props).toMatchObject({
      value: 'Sailcloth Super',
      editable: false,
    });
    // Leaving it once more could only lose what was found, also on a later visit.
    const leaveAgain = async () => {
      fireEvent(screen.getByLabelText(/USI/), 'focus');
      await act(async () => void fireEvent(screen.getByLabelText(/USI/), 'blur'));
    };
    await leaveAgain();
    // Taken from the store with what the lookup filled in, to stand for the saved record on a
    // later visit.
    const choice = state().fields.OtherInfo!.AU_Super_Choice!;
    screen.unmount();
    await openChoice(choice);
    answers['/user/getfunddetails'] = asked;
    await leaveAgain();
    // One lookup for "nope" and one for "SAIL". Leaving the field again, before and after
    // reopening, must add none.
    expect(asked).toHaveBeenCalledTimes(2);
  });

  test('a USI that nobody could look up is not called wrong', async () => {
    await openChoice({ SuperfundOption: SuperFund.apraRsa });
    // Its weighted digits sum to 253, which is 23 times 11, so the number passes and the USI alone
    // decides the outcome.
    await act(async () => void store.dispatch(onChange('123456782', 'TaxFileNumber')));
    // An error is no verdict, so the USI must not end up among the wrong fields as it does when
    // the service finds no fund.
    answers['/user/getfunddetails'] = () => new Error('down');
    const usi = screen.getByLabelText('Unique superannuation identifier (USI)');
    fireEvent(usi, 'focus');
    fireEvent.changeText(usi, 'SAIL');
    await press('Next');
    expect(titles().at(-1)).toBe('Step4Page');
  });

  test('without its document a self-managed fund goes no further, and the page says so', async () => {
    await openChoice({ SuperfundOption: SuperFund.smsf });
    // The document is asked for only once the feature is on, so at first the same record leaves
    // the way open.
    expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled();
    await act(async () => void store.dispatch(setFeatures(['superChoiceAttachments'])));
    expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
    expect(screen.getAllByText(/Required documentation/)).toHaveLength(2);
    await act(
      async () =>
        void store.dispatch({ type: 'SET_SUPER_ATTACHMENTS', payload: [{ name: 'a.pdf', guidKey: 'a' }] }),
    );
    expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled();
  });
});
