/*
 * Tests the page of the employee's own record against prepared answers for loading and saving:
 * when its tabs can be edited, what stops a save, and what becomes of typed values when a save
 * fails or the page is opened again. Tests open the page first and then swap single answers in the
 * shared object, so the same page can see one save fail and the next succeed.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { later } from '@/core/answers.testing';
import { store } from '@/core/store';

import { answers, draw, open, press, state } from '../onboarding.testing';
import { PersonalDetails } from './PersonalDetails';

// On a fresh machine the first test also waits for the screens to be compiled.
jest.setTimeout(30_000);

/**
 * Title and Gender are null and still don't stop a save, because the page counts only an empty
 * text as missing.
 */
const record = {
  FirstName: 'Ava',
  FamilyName: 'Brooks',
  Title: null,
  Gender: null,
  Country: 'Chile',
  Address: 'Calle 1',
  Suburb: 'Arica',
  PostCode: '1',
  State: 'Arica',
  Mobile: '+56 1',
  Email: 'ava@demo.example',
  BankBSB: '1',
  EmergencyContact: 'Jo',
};

const openWith = (answer: object | Error, fields = {}) =>
  open('PersonalDetails', PersonalDetails, fields, {}, { '/Employee/GetDetails': () => answer });

const openTab = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('tab', { name }));
  // Waits for one animation frame inside act, so that whatever the switch leaves to the next frame
  // is done before the test reads the new tab.
  await act(() => new Promise((resolve) => requestAnimationFrame(() => resolve(undefined))));
};

test.each([
  { of: 'a record that could not be loaded', answer: new Error('down'), isOpen: false, way: 'Try again' },
  { of: 'changes that wait', answer: { ...record, HasPendingStaging: true }, isOpen: false, way: undefined },
  { of: 'a closed record', answer: { ...record, IsReadOnly: true }, isOpen: false, way: undefined },
  { of: 'a fresh record', answer: record, isOpen: true, way: 'Submit changes' },
])('all tabs of $of can be edited: $isOpen', async ({ answer, isOpen, way }) => {
  // What an earlier visit has left.
  await openWith(answer, record);
  const isEditable = (label: string) => screen.getByLabelText(label).props.editable;
  expect(isEditable('First Name')).toBe(isOpen);
  await openTab('Bank Account');
  expect(isEditable('BSB Code')).toBe(isOpen);
  await openTab('Emergency Contact');
  expect(isEditable('Name')).toBe(isOpen);
  const ways = ['Try again', 'Submit changes'].filter((name) => screen.queryByRole('button', { name }));
  expect(ways).toEqual(way ? [way] : []);
});

test('a mistake on another tab stops the save, and the page says where it is', async () => {
  await openWith(record);
  const save = jest.fn(() => ({ Success: true }));
  answers['/Employee/Save'] = save;
  // The error is stored at once. It has to be, because on the bank tab this field is no longer
  // drawn, and the check finds missing values only among drawn fields.
  fireEvent.changeText(screen.getByLabelText('First Name'), '');
  await openTab('Bank Account');
  await press('Submit changes');
  expect(save).not.toHaveBeenCalled();
  // The bank tab has no error of its own, so the notice names the tab that has one.
  expect(screen.getByText(/^Personal Info: There are problems/)).toBeTruthy();
});

test('a save is told of once, and the record then read anew; a failed one keeps what was typed', async () => {
  await openWith(record);
  answers['/Employee/Save'] = () => new Error('down');
  fireEvent.changeText(screen.getByLabelText('Last Name'), 'Lee');
  await press('Submit changes');
  expect(screen.getByLabelText('Last Name').props).toMatchObject({ value: 'Lee', editable: true });

  await act(async () => void store.dispatch({ type: 'CLEAR_ERROR_TEXT' }));
  // The pending flag comes only with a load that follows this save, so finding it in the store
  // below proves that the record was read anew.
  answers['/Employee/Save'] = ({ FamilyName }) => {
    answers['/Employee/GetDetails'] = () => ({ ...record, FamilyName, HasPendingStaging: true });
    return { Success: true, Message: `Thanks, ${FamilyName}` };
  };
  await press('Submit changes');
  expect(store.getState().alertReducer.alertText).toBe('Thanks, Lee');
  expect(state().fields.HasPendingStaging).toBe(true);
  // The alert says already that the changes have been sent.
  expect(screen.queryByText(/reflected in your profile/)).toBeNull();
});

test('what was typed is sent, also when the page is opened again while the save waits', async () => {
  await openWith(record);
  const { answer, give } = later<object>();
  // The first load from here on hangs until give is called; later ones answer at once with the old
  // name, so a load begun by the reopened page could overwrite Lee.
  const loads = [answer];
  answers['/Employee/GetDetails'] = () => loads.shift()?.() ?? record;
  const save = jest.fn(() => ({ Success: true }));
  answers['/Employee/Save'] = save;
  fireEvent.changeText(screen.getByLabelText('Last Name'), 'Lee');
  await press('Submit changes');
  screen.unmount();
  await draw(PersonalDetails);
  await act(async () => give(record));
  expect(save).toHaveBeenCalledWith(expect.objectContaining({ FamilyName: 'Lee' }), expect.anything());
});
