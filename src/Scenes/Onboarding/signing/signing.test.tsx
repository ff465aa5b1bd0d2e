/*
 * Runs the signing pages against the real store and navigator, with service answers set per path
 * and the pad replaced by a pressable text. The first test walks the whole signing, including
 * documents replaced on the way and a lost answer. The others cover refused storage access, a
 * failed export with a double press, and the ways out of the final page. Later steps of a test
 * build on the state left by earlier ones, so their order matters.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';

import { OnboardingStatus } from '@/core/codes';
import { files } from '@/platform/files';
import { permissions } from '@/platform/permissions';
import { store } from '@/core/store';
import { top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { setFeatures } from '@/session/actions/user';

import { answers, open, press, state, titles } from '../onboarding.testing';
import { OnboardingFinal } from './OnboardingFinal';
import { SignaturePage } from './SignaturePage';
import { SigningDocuments } from './SigningDocuments';

// On a fresh machine the first test also waits for the screens to be compiled.
jest.setTimeout(30_000);

/**
 * Starts as a failed export, and a test swaps it for a working one. The mock prefix is needed:
 * Jest moves jest.mock above the other code and lets its factory use outer variables only with
 * such names.
 */
let mockExport = async () => ({ data: '' });

// There is nothing to draw on here.
jest.mock('@/components/SignaturePad', () => ({
  // Fills the ref during render, as the page reads it on pressing the button. It has no clear, so
  // the clear button can't be tested with it. Pressing the text stands for the end of a stroke.
  SignaturePad: ({ ref, onStrokeEnd }: { ref: { current: unknown }; onStrokeEnd: () => void }) => {
    const { Text } = require('react-native');
    ref.current = { getBase64: () => mockExport() };
    return <Text onPress={onStrokeEnd}>stroke</Text>;
  },
}));

/**
 * The second has no name, which covers the fallback title.
 */
const toSign = [
  { ContentGuidKey: 'contract', Name: 'Contract' },
  // Shows as "Document".
  { ContentGuidKey: 'rules' },
];
const alertText = () => store.getState().alertReducer.alertText;
/**
 * The async act waits for the promises that the press sets going, so that expectations can follow
 * at once. The void keeps the result of the event out of it.
 */
const tap = (target: ReturnType<typeof screen.getByRole>) => act(async () => void fireEvent.press(target));

test('documents are signed once all were opened, and only with a signature and the whole code', async () => {
  const download = jest.spyOn(files, 'download').mockResolvedValue({ status: 200, path: '/a.pdf' });
  await open(
    'SigningDocuments',
    SigningDocuments,
    {},
    {
      allUploadedDocuments: toSign,
      documentTypes: [{ GuidKey: 'id', Name: 'Identity' }],
      // Left from the person before.
      isDocumentsSigned: true,
      secureMobile: '+61*****999',
    },
  );
  // The flag passed in as true has been taken back by the visit, so the list shows and not the
  // code form.
  expect(state().isDocumentsSigned).toBe(false);
  const sign = () => screen.getByRole('button', { name: 'Sign documents' });
  const read = (name: string) => tap(screen.getByRole('button', { name }));

  await tap(screen.getByRole('checkbox'));
  await read('Contract');
  // The company has replaced it: the next press opens the new one.
  const rules = { ContentGuidKey: 'new rules' };
  const toSignNow = (...Documents: object[]) => ({ Status: OnboardingStatus.forSigning, Documents });
  answers['/GetStagingDetails'] = () => toSignNow(toSign[0]!, rules);
  // Holds for one download only. The refused document stays unread, and the list is loaded again
  // with the new key; the next press succeeds through the default answer.
  download.mockResolvedValueOnce({ status: 404, errorBody: '{}' });
  await read('Document');
  expect(sign()).toBeDisabled();
  await read('Document');
  await tap(sign());

  const { title, pageProps } = top();
  expect(title).toBe('SignaturePage');
  // The first request for a code fails, so the list must come back with its button still enabled:
  // what was read isn't lost.
  answers['/RequestConfirmationCode'] = () => new Error('down');
  await act(async () => pageProps!.onSign('drawing'));
  expect(sign()).toBeEnabled();
  answers['/RequestConfirmationCode'] = () => ({ Mobile: '+61*****555' });
  await act(async () => pageProps!.onSign('drawing'));
  // The test calls onSign itself, which leaves the signature page on top; it has to be taken off
  // by hand.
  await act(async () => navigator.pop());

  // The company replaces the contract before the signature counts.
  const contract = { ContentGuidKey: 'new contract', Name: 'New contract' };
  // Only the contract changes. The rules stay read under their new key, so opening the new
  // contract is enough to enable signing again.
  answers['/GetStagingDetails'] = () => toSignNow(contract, rules);
  fireEvent.changeText(screen.getByLabelText('Security code'), '123456');
  await press('Continue');
  expect(alertText()).toMatch(/not read yet/);
  await tap(screen.getByRole('checkbox'));
  expect(sign()).toBeDisabled();
  await read('New contract');
  await tap(sign());
  await act(async () => top().pageProps!.onSign('drawing'));
  await act(async () => navigator.pop());

  const submit = jest.fn((_body: object) => ({ Success: false, Message: 'Wrong code' }) as object);
  answers['/SubmitConfirmationCode'] = submit;
  // The empty and the five-digit code are stopped before the service is asked. Only the third gets
  // there, hence the single call expected below.
  for (const [typed, says] of [
    ['', 'Please enter the code we have emailed to +61*****555'],
    ['12345', 'A code should consist of 6 digits.'],
    ['123456', 'Wrong code'],
  ] as const) {
    fireEvent.changeText(screen.getByLabelText('Security code'), typed);
    await press('Continue');
    expect(alertText()).toBe(says);
  }
  expect(submit).toHaveBeenCalledTimes(1);
  expect(titles().at(-1)).toBe('SigningDocuments');

  // The service signs, but its answer is lost.
  await act(async () => void store.dispatch({ type: 'CLEAR_ERROR_TEXT' }));
  answers['/SubmitConfirmationCode'] = () => new Error('lost');
  // The submission throws, yet the status fetched afterwards says approved. That has to count as
  // signed: the final page opens and no error is shown.
  answers['/GetStagingDetails'] = () => ({ Status: OnboardingStatus.approved });
  await press('Continue');
  expect(titles().at(-1)).toBe('OnboardingFinal');
  expect(alertText()).toBe('');
  // The body comes from the earlier call with the wrong code, as the lost answer was given by
  // another function.
  expect(submit.mock.calls[0]![0]).toMatchObject({ ConfirmationCode: '123456', SignatureBase64: 'drawing' });
});

test('without access to the storage a document stays unread; the person is asked once and not blamed', async () => {
  const ask = jest.spyOn(permissions, 'request').mockResolvedValue('denied');
  jest.spyOn(permissions, 'check').mockResolvedValue('denied');
  const download = jest.spyOn(files, 'download').mockClear();
  // The platform is replaced only while the document is pressed, and restored before the
  // expectations.
  const system = jest.replaceProperty(Platform, 'OS', 'android');
  // Only the document without a name is left, so one unread document is enough to keep the button
  // disabled.
  await open('SigningDocuments', SigningDocuments, {}, { allUploadedDocuments: toSign.slice(1) });
  await tap(screen.getByRole('checkbox'));
  await tap(screen.getByRole('button', { name: 'Document' }));
  system.restore();
  expect(ask).toHaveBeenCalledTimes(1);
  expect(download).not.toHaveBeenCalled();
  expect(screen.getByRole('button', { name: 'Sign documents' })).toBeDisabled();
  expect(alertText()).toBe('');
});

test('a drawing that cannot be exported is not passed on; two presses sign once', async () => {
  const onSign = jest.fn();
  await open('SignaturePage', (props) => <SignaturePage {...props} onSign={onSign} />);
  const sign = () => screen.getByRole('button', { name: 'Sign' });
  expect(sign()).toBeDisabled();
  fireEvent.press(screen.getByText('stroke'));
  await tap(sign());
  // The default export gives empty data, so the page must stay open with an error.
  expect(onSign).not.toHaveBeenCalled();
  expect(titles().at(-1)).toBe('SignaturePage');
  expect(alertText()).not.toBe('');

  mockExport = async () => ({ data: 'png' });
  // Both presses fall into one act, so the second comes before the first export has finished.
  await act(async () => {
    fireEvent.press(sign());
    fireEvent.press(sign());
  });
  expect(onSign.mock.calls).toEqual([['png']]);
  expect(titles()).toEqual(['LoginPage']);
});

// The feature is switched on in all three rows, but only the one with the status for signing gets
// the promotion, whose button has another text. The other two show that the session decides both
// the label and the target.
test.each([
  { status: OnboardingStatus.forApproval, session: null, wayOut: 'Got it', leadsTo: 'LoginPage' },
  { status: OnboardingStatus.forApproval, session: 'a', wayOut: 'Back to App', leadsTo: 'MessagesPage' },
  { status: OnboardingStatus.forSigning, session: null, wayOut: 'Back to sign-in', leadsTo: 'LoginPage' },
])('from the final page "$wayOut" leads to $leadsTo alone', async ({ status, session, wayOut, leadsTo }) => {
  await open('OnboardingFinal', OnboardingFinal, {}, { onBoardingStatus: status });
  await act(async () => {
    store.dispatch(setFeatures(['nextApp']));
    store.dispatch({ type: 'USER.RECORD_POST_LOGIN', sessionToken: session });
  });
  const [firstWords] = screen.getAllByRole('header');
  expect(firstWords).toHaveTextContent(
    status === OnboardingStatus.forSigning ? 'Your documents are signed' : 'Nice to meet you!',
  );
  await press(wayOut);
  // The whole stack is compared, which proves that no page of the onboarding is left underneath.
  expect(titles()).toEqual([leadsTo]);
});
