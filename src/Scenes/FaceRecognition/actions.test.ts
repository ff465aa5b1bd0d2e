/*
 * Runs the face recognition actions against the app's own store, with the service replaced by an
 * answer for each path. The checks read the store afterwards, because most of these actions report
 * a failure there rather than by rejecting. They cover loads that overtake each other, a switch
 * that moves back, and pictures that are refused.
 */
import { FacePictureSide } from '@/core/codes';
import { ImageService } from '@/core/services';
import { store } from '@/core/store';
import { answers, freshLaunch } from '@/navigation/appShell.testing';
import { updateAuthenticationSettings } from '@/session/actions/localAuth';

import * as actions from './actions';

const discarded: string[] = [];
// Jest lifts this above the imports. That works because discarded is read only when discardFile is
// called, not when the mock is made.
jest.mock('@/platform/discardFile', () => ({ discardFile: (uri: string) => void discarded.push(uri) }));

const { dispatch, getState } = store;
/**
 * The switch and the picture flags live in two reducers; this joins them for a single comparison.
 */
const shown = () => {
  const { isFetchingStatus, ...images } = getState().faceRecognitionReducer;
  return { ...images, isFetchingStatus, isOn: getState().appAuthenticationReducer.isFaceRecognitionEnabled };
};

beforeEach(freshLaunch);

test('the status is taken over as a whole, from the newest load, or not at all', async () => {
  const replies: ((body: unknown) => void)[] = [];
  answers['/Common/UserSettings'] = () => ({ LoginUsingFaceEnabled: true });
  answers['/Employee/GetDetails'] = () => new Promise((resolve) => replies.push(resolve));
  const older = dispatch(actions.getFaceRecognitionStatus());
  const newer = dispatch(actions.getFaceRecognitionStatus());
  // Gives the pending promises their turn until both loads have asked for the details, so that
  // replies[0] belongs to the older load and replies[1] to the newer.
  while (replies.length < 2) await Promise.resolve();
  replies[0]!({ HasPendingStaging: false, HasFaceImages: false });
  await older;
  // The older answer came in complete, yet it changes nothing: the switch stays off and the newer
  // load is still shown as running.
  expect(shown()).toMatchObject({ isFetchingStatus: true, isOn: false });
  replies[1]!({ HasPendingStaging: true, HasFaceImages: true });
  await newer;
  const loaded = { isFetchingStatus: false, isOn: true, hasPendingStaging: true, hasFaceImages: true };
  expect(shown()).toMatchObject(loaded);

  // Taken alone, these settings would turn the switch off. As the details fail, they are not taken
  // over either.
  answers['/Common/UserSettings'] = () => ({});
  answers['/Employee/GetDetails'] = () => new Error('out of order');
  await dispatch(actions.getFaceRecognitionStatus());
  expect(shown()).toMatchObject(loaded);
});

// The last column is where the switch ends up. It starts on and is switched off, so true means
// that it has moved back.
test.each([
  ['taken', { Success: true }, false],
  ['refused', { Success: false }, true],
  ['lost', new Error('offline'), true],
])('the switch moves at once and stays there only when the change is taken: %s', async (_, reply, isOn) => {
  answers['/Common/UserSettings'] = () => reply;
  dispatch(updateAuthenticationSettings({ isFaceRecognitionEnabled: true }));
  const change = dispatch(actions.setFaceRecognitionStatus(false));
  // Checked before the await: the thunk moves the switch before it first waits.
  expect(shown().isOn).toBe(false);
  await change;
  expect(shown().isOn).toBe(isOn);
});

test('pictures that the service did not delete are still there, and it says why', async () => {
  answers['/Employee/DeleteRegisteredFaces'] = () => ({ Success: false, Message: 'Ask your manager' });
  await dispatch(actions.deleteRegisteredFaces());
  expect(getState().alertReducer.alertText).toBe('Ask your manager');
  // The action handles the failure itself, so awaiting it does not reject, and the waiting flag is
  // lowered all the same.
  expect(getState().faceRecognitionReducer.isDeletingImages).toBe(false);
});

test('a picture without a face is refused with the reason, and leaves nothing on the phone', async () => {
  const scaled = { uri: 'file:///scaled.jpg', base64: 'face', width: 360, height: 480 };
  jest.spyOn(ImageService, 'scaleToHeight').mockResolvedValue(scaled);
  let body: unknown;
  answers['/Employee/DetectFace'] = (asked) => {
    body = asked;
    return { Success: false, Message: 'No face' };
  };
  await expect(dispatch(actions.detectFace('file:///face.jpg', FacePictureSide.left))).rejects.toBeDefined();
  // The left side travels as the number 3.
  expect(body).toMatchObject({ PictureData: 'face', FacePictureSide: 3 });
  expect(getState().alertReducer.alertText).toBe('No face');
  // Only the scaled copy is discarded by the action; the picture taken is left to the page.
  expect(discarded).toEqual(['file:///scaled.jpg']);
});
