/*
 * Drives the file picker from its sheet or handle to the files it hands over. The native edges are
 * replaced: the action sheet only records its calls, the camera returns numbered photos, and
 * permission is granted. A test answers the sheet by calling the recorded callback with an index.
 * The camera screen, the declaration and the modal between them are the real ones.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { createRef, useEffect, useImperativeHandle, type ComponentProps } from 'react';
import { ActionSheetIOS } from 'react-native';
import { Provider } from 'react-redux';

import { c } from '@/core/constants';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { makeTestStore } from '@/core/testStore.testing';
import { showAlert } from '@/platform/alert';
import type { CameraViewProps } from '@/platform/camera.types';
import { permissions } from '@/platform/permissions';
import { pickers } from '@/platform/pickers';

import { FilePicker, type FilePickerHandle } from '.';

/**
 * Jest lifts the mock factories above the imports and lets them use outer variables only if their
 * names begin with "mock"; hence these names, also for the two React hooks.
 */
const mockTakePicture = jest.fn();
let mockHasCamera = true;
const mockHandle = useImperativeHandle;
const mockEffect = useEffect;
jest.mock('@/platform/camera', () => ({
  cameraTypes: { back: 'back', front: 'front' },
  flashModes: { off: 'off', on: 'on', auto: 'auto' },
  CameraView: ({ ref, onFail }: CameraViewProps & { ref: React.Ref<unknown> }) => {
    // Runs after each render and reports a failure while the flag is off. The void keeps the
    // effect from returning a value that React would take for a cleanup.
    mockEffect(() => void (mockHasCamera || onFail?.()));
    mockHandle(ref, () => ({ takePicture: mockTakePicture, resumePreview: async () => {} }));
    return null;
  },
}));
jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }));
jest.mock('react-native-safe-area-context', () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0, left: 0, right: 0 }),
}));

/**
 * Does nothing on purpose: options and callback stay readable in the mock's last call.
 */
const sheet = jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions').mockImplementation(() => {});
const log = jest.spyOn(ErrorExt, 'log').mockImplementation(() => {});
jest.spyOn(permissions, 'check').mockResolvedValue('granted');
const alert = jest.mocked(showAlert);

const onSelect = jest.fn();
const onCancel = jest.fn();

// Clearing forgets calls but keeps the stubs set up above. The shutter mock is reset as well,
// which drops queued one-time results, and its count restarts so that each test begins with
// photo-1.
beforeEach(() => {
  jest.clearAllMocks();
  let count = 0;
  mockTakePicture.mockReset().mockImplementation(async () => ({ uri: `photo-${++count}` }));
});

function open(props: Partial<ComponentProps<typeof FilePicker>> = {}) {
  const picker = createRef<FilePickerHandle>();
  const view = render(
    <Provider store={makeTestStore() as any}>
      <FilePicker ref={picker} onSelect={onSelect} onCancel={onCancel} {...props} />
    </Provider>,
  );
  return { ...view, picker: picker.current! };
}

/** Opens the sheet and chooses the entry with this label. */
async function choose(picker: FilePickerHandle, label: string) {
  picker.show();
  const [{ options }, report] = sheet.mock.lastCall!;
  await act(async () => report(options.indexOf(label)));
}

/**
 * The async act lets promises started by the press settle before the next step.
 */
const press = (id: string) => act(async () => fireEvent.press(screen.getByTestId(id)));
const photos = (...uris: string[]) => uris.map((uri) => ({ name: 'Photo.jpg', type: 'image/jpeg', uri }));

// Cancel has index 2 in both rounds, because the camera entry is added after it: four options with
// the camera, three without.
test('a dismissed sheet cancels, with and without the camera on offer', () => {
  for (const isCameraButtonHidden of [false, true]) {
    open({ isCameraButtonHidden }).picker.show();
    const [{ options, cancelButtonIndex }, report] = sheet.mock.lastCall!;
    expect(options).toHaveLength(isCameraButtonHidden ? 3 : 4);
    report(cancelButtonIndex!);
  }
  expect(onCancel).toHaveBeenCalledTimes(2);
});

test('pages of a document go out in order, and only once they are declared true', async () => {
  const { picker } = open({ allowMultiple: true, isConfirmationRequired: true });
  await choose(picker, 'Capture photo');
  // The first "next" is answered with 1 and goes on to another page; the second, answered with 0,
  // ends the series.
  alert.mockResolvedValueOnce(1).mockResolvedValueOnce(0);

  await press('shutter');
  await press('next');
  await press('shutter');
  await press('retake');
  await press('shutter');
  await press('next');
  expect(onSelect).not.toHaveBeenCalled();

  await press('submit');
  // Retake dropped photo-2, so photo-1 and photo-3 arrive together in one call.
  expect(onSelect.mock.calls).toEqual([[photos('photo-1', 'photo-3'), 'camera']]);
  expect(screen.queryByTestId('submit')).toBeNull();
});

// The count runs on within a test, so photo-2 alone proves that photo-1 did not survive the
// cancel.
test('a refused declaration drops the photos; the next opening starts empty', async () => {
  const { picker } = open({ isConfirmationRequired: true });
  await act(() => picker.openCamera());
  await press('shutter');
  await press('next');
  await press('cancel');

  await act(() => picker.openCamera());
  await press('shutter');
  await press('next');
  await press('submit');
  expect(onSelect.mock.calls).toEqual([[photos('photo-2'), 'camera']]);
});

test('a failed capture leaves the camera ready for the next one', async () => {
  const { picker } = open();
  await act(() => picker.openCamera());
  // The one-time rejection stands in for the numbering mock, so the failed press uses up no number
  // and the next one yields photo-1.
  mockTakePicture.mockRejectedValueOnce(new Error('busy'));
  await press('shutter');
  await press('shutter');
  await press('next');
  expect(onSelect.mock.calls).toEqual([[photos('photo-1'), 'camera']]);
});

test('a camera that can’t start says so and takes no press', async () => {
  mockHasCamera = false;
  const { picker } = open();
  await act(() => picker.openCamera());
  // Set back before the assertions, so that a failing one can't leave later tests without a
  // camera.
  mockHasCamera = true;
  expect(screen.getByRole('alert')).toHaveTextContent(/The camera can’t start/);
  expect(screen.getByTestId('shutter')).toBeDisabled();
});

// On iOS the extension decides, in any case of letters: PDF passes, and docx fails despite its PDF
// type. On Android the type decides, so text/html fails under a .pdf name; only the unknown type
// in the last row falls back to the name.
test.each([
  { on: 'iOS', name: 'scan.PDF', type: 'application/pdf', isAllowed: true },
  { on: 'iOS', name: 'scan.docx', type: 'application/pdf', isAllowed: false },
  { on: 'Android', name: 'scan', type: 'image/png', isAllowed: true },
  { on: 'Android', name: 'scan.pdf', type: 'text/html', isAllowed: false },
  { on: 'Android', name: 'scan.pdf', type: 'application/octet-stream', isAllowed: true },
])('on $on the document $name of type $type is allowed: $isAllowed', async ({ on, isAllowed, ...file }) => {
  const platform = jest.replaceProperty(c, 'IS_IOS', (on === 'iOS') as true);
  jest.spyOn(pickers, 'pickDocument').mockResolvedValueOnce({ ...file, uri: 'file:///scan' });
  await choose(open().picker, 'Documents');
  // Restored before the assertions, so that a failure doesn't carry the platform into other tests.
  platform.restore();
  expect(onSelect).toHaveBeenCalledTimes(isAllowed ? 1 : 0);
  expect(alert).toHaveBeenCalledTimes(isAllowed ? 0 : 1);
});

test('a photo picked while the owner drew again reaches its newest handler, and none when it is gone', async () => {
  const photo = { name: 'a.png', type: 'image/png', uri: 'a' };
  // Receives the resolver of the pending pick, so the test can choose the moment at which the
  // photo arrives.
  let answer = (_: (typeof photo)[]) => {};
  jest.spyOn(pickers, 'pickImages').mockImplementation(() => new Promise((resolve) => (answer = resolve)));
  const { picker, rerender, unmount } = open();
  await choose(picker, 'Gallery');
  const newest = jest.fn();
  rerender(
    <Provider store={makeTestStore() as any}>
      <FilePicker onSelect={newest} />
    </Provider>,
  );
  await act(async () => answer([photo]));
  expect(newest.mock.calls).toEqual([[[photo], 'gallery']]);
  expect(onSelect).not.toHaveBeenCalled();

  // This handle dates from before the second render; it still works because it reaches the sheet
  // and the newest handler through refs.
  await choose(picker, 'Gallery');
  unmount();
  await act(async () => answer([photo]));
  expect(newest).toHaveBeenCalledTimes(1);
});

test('only real failures of a picker are logged', async () => {
  const pick = jest.spyOn(pickers, 'pickImages');
  const { picker } = open();
  // This code is among the picker's cancel codes, so the rejection ends quietly.
  pick.mockRejectedValueOnce(Object.assign(new Error(), { code: 'E_PICKER_CANCELLED' }));
  await choose(picker, 'Gallery');
  expect(log).not.toHaveBeenCalled();
  const failure = new Error('no access');
  pick.mockRejectedValueOnce(failure);
  await choose(picker, 'Gallery');
  await waitFor(() => expect(log).toHaveBeenCalledWith(failure));
  expect(onSelect).not.toHaveBeenCalled();
});
