/*
 * Checks signing and viewing of a signature on the real store and navigator, with the drawing pad
 * and the server's answers replaced. Each test opens the page above the editor form, so the titles
 * show whether it closed itself and left the form in place. The picture that the pad gives is set
 * per test in mockPicture, and the requests recorded by answerWith show what was sent.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useImperativeHandle } from 'react';
import { Provider } from 'react-redux';

import '@/slices';
import type { SignatureExport } from '@/components/SignaturePad';
import { answerWith } from '@/core/answers.testing';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';
import { permissions } from '@/platform/permissions';

import { setSignatureData } from './actions';
import { TimesheetApproverPage } from './TimesheetApproverPage';

/**
 * Jest lets a mock factory use outer variables only if their names begin with "mock", hence this
 * alias for an imported hook.
 */
const mockHandle = useImperativeHandle;
let mockPicture: SignatureExport;
jest.mock('@/components/SignaturePad', () => ({
  // Offers the same handle as the page uses, getBase64 and clear. mockPicture is read when
  // getBase64 is called, not when the pad is drawn, so a test only has to set it before signing.
  SignaturePad: ({ ref, onStrokeStart }: any) => {
    const { View } = jest.requireActual('react-native');
    mockHandle(ref, () => ({ getBase64: async () => mockPicture, clear: () => {} }));
    return <View testID="pad" onTouchStart={onStrokeStart} />;
  },
}));

const record = { Signatures: [{ GuidKey: 's', ApproverName: 'Rob' }] };

function open(answers: Record<string, unknown>) {
  // With the permission blocked, signing has to get by without asking the person for a position.
  jest.spyOn(permissions, 'check').mockResolvedValue('blocked');
  const asked = answerWith({ 'GET /Timesheet/a': record, ...answers });
  navigator.resetTo({ ..._navPages.Timesheets });
  navigator.push({ ..._navPages.NewTimesheetPage });
  navigator.push({ ..._navPages.TimesheetApproverPage, data: { timesheetGuidKey: 'a' } });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  render(
    <Provider store={store}>
      <TimesheetApproverPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  return asked;
}

const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);
const form = ['Timesheets', 'NewTimesheetPage'];

/**
 * Both the stroke and the name are needed, since the button is disabled until it has them. The
 * first press is not awaited, so the second acts as a quick double tap.
 */
async function sign() {
  fireEvent(screen.getByTestId('pad'), 'touchStart');
  fireEvent.changeText(screen.getByTestId('approver-field'), 'Rob');
  const button = screen.getByRole('button', { name: 'Sign' });
  fireEvent.press(button);
  await act(async () => void fireEvent.press(button));
}

test('a signature is sent once, and its page closes', async () => {
  mockPicture = { error: null, data: 'PNG' };
  const asked = open({ 'POST /Timesheet/a/Signature': { Success: true } });
  await sign();
  // One write despite two taps, then a fresh read of the timesheet.
  expect(asked.map(({ path }) => path)).toEqual(['POST /Timesheet/a/Signature', 'GET /Timesheet/a']);
  expect(asked[0]!.body).toMatchObject({ ApproverName: 'Rob', SignatureBase64: 'PNG' });
  expect(titles()).toEqual(form);
});

test('without a picture nothing is sent, and the person hears of it', async () => {
  mockPicture = { error: new Error('out of memory'), data: '' };
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const asked = open({});
  // The store is shared between the tests, so an alert left by an earlier one would make the check
  // below pass for nothing.
  store.dispatch({ type: 'CLEAR_ERROR_TEXT' });
  await sign();
  expect(asked).toEqual([]);
  expect(store.getState().alertReducer.alertText).not.toBe('');
  expect(titles()).toEqual([...form, 'TimesheetApproverPage']);
});

test('a signature that can not be shown closes its own page only, and the next one is signed anew', async () => {
  // Set before rendering, because the page decides by isViewingMode whether it loads a signature
  // or offers an empty pad. The record has an entry with this key but no picture, so there is
  // nothing to show.
  store.dispatch(setSignatureData('guidKey', 's'));
  store.dispatch(setSignatureData('isViewingMode', true));
  open({});
  await act(async () => {});
  expect(titles()).toEqual(form);
  expect(store.getState().timesheetEditorReducer.signature).toMatchObject({
    guidKey: null,
    isViewingMode: false,
  });
});
