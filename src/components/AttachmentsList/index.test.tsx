/*
 * Renders the attachments list with a test store and checks what a press on a file does in each
 * state, which controls remain while it loads, and when an upload may start. Opening is replaced
 * by a spy on the files module, so no viewer is needed. The helper show renders a single entry and
 * returns the store, whose recorded actions reveal a reported error.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';

import { makeTestStore } from '@/core/testStore.testing';
import { files } from '@/platform/files';
import type { AttachmentEntry } from '@/core/state/records';

import { AttachmentsList } from '.';

// No provider of insets is rendered here, so the hook is answered with zeros. The mock replaces
// the whole library: anything else imported from it would be undefined.
jest.mock('react-native-safe-area-context', () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0, left: 0, right: 0 }),
}));

const open = jest.spyOn(files, 'open').mockResolvedValue();
const onFetch = jest.fn();
// Clearing empties the recorded calls but keeps the resolved value given to open above, so each
// test starts with an opening that succeeds.
beforeEach(() => jest.clearAllMocks());

const stored = { guidKey: 'F', name: 'a.pdf', type: 'application/pdf', uri: '', isLoading: false };

/**
 * The entry's key 'E' differs from the file's key 'F', so the expected call ['E', 'F', …] proves
 * that the card puts its own key first. Fields given in file override those of the stored one.
 */
const entry = (file: Partial<AttachmentEntry['file']>, typeKey = 'T'): AttachmentEntry => ({
  guidKey: 'E',
  type: { guidKey: typeKey, name: 'Letter' },
  file: { ...stored, ...file },
});

function show(attachment: AttachmentEntry, props: Partial<ComponentProps<typeof AttachmentsList>> = {}) {
  const store = makeTestStore();
  render(
    <Provider store={store as any}>
      <AttachmentsList canOpen attachments={[attachment]} onFetch={onFetch} {...props} />
    </Provider>,
  );
  return store;
}

test.each([
  { state: 'stored', file: {}, fetches: [['E', 'F', 'a.pdf', 'application/pdf']], opens: [] },
  {
    state: 'on the device',
    file: { uri: 'file:///a' },
    fetches: [],
    opens: [['file:///a', 'application/pdf']],
  },
  { state: 'uploading', file: { guidKey: '', isLoading: true }, fetches: [], opens: [] },
  { state: 'already being fetched', file: { isLoading: true }, fetches: [], opens: [] },
])('a tap on a file that is $state', async ({ file, fetches, opens }) => {
  show(entry(file), { canRemove: true });
  // The asynchronous act lets the promise of the opening settle before the calls are compared.
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'a.pdf' })));
  expect(onFetch.mock.calls).toEqual(fetches);
  expect(open.mock.calls).toEqual(opens);
  // Loading locks the whole entry, not just the file: both remove buttons disappear, and the type
  // can no longer be pressed as a button.
  const canChange = !file.isLoading;
  expect(screen.queryByTestId('remove') !== null).toBe(canChange);
  expect(screen.queryByTestId('remove-button') !== null).toBe(canChange);
  expect(screen.queryByRole('button', { name: 'Type, Letter' }) !== null).toBe(canChange);
});

test('tells when nothing on the phone can open the file', async () => {
  // Holds for the next call only. The rejection has to end as an action in the store, where the
  // test looks for it.
  open.mockRejectedValueOnce(new Error('no viewer'));
  const store = show(entry({ uri: 'file:///a' }));
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'a.pdf' })));
  expect(store.actions).toContainEqual(expect.objectContaining({ type: 'SET_ERROR_SETTINGS' }));
});

test.each(['', 'T'])('the upload waits for a type: %p', (typeKey) => {
  // The empty name brings up the upload button in place of the row. With the type key '' it must
  // be disabled, with 'T' enabled.
  show(entry({ name: '' }, typeKey), { canRemove: true });
  expect(screen.getByTestId('upload').props.accessibilityState.disabled).toBe(typeKey === '');
});
