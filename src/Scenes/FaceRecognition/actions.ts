import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { load, send } from '@/core/api/answer';
import type { FacePictureSide } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { createLatest } from '@/core/helpers/latest';
import { ImageService } from '@/core/services';
import type { FaceRecognitionState } from '@/core/state/faceRecognition';
import type { AppThunk } from '@/core/store';
import { discardFile } from '@/platform/discardFile';
import { updateAuthenticationSettings } from '@/session/actions/localAuth';
import { setSettings } from '@/session/actions/user';
import { getSettings } from '@/session/requests';

import * as requests from './requests';
import type { FacePicture, FaceRecognitionDetails } from './requests';

/** The service needs no more to recognise somebody. */
const PICTURE_HEIGHT = 480;

const setData = (payload: Partial<FaceRecognitionState>) => ({
  type: actionTypes.FACE_RECOGNITION.SET_DATA,
  payload,
});

const toPictureData = async (uri: string): Promise<string> => {
  const scaled = await ImageService.scaleToHeight(uri, PICTURE_HEIGHT);
  discardFile(scaled.uri);
  return scaled.base64;
};

/** Has the service look for a face in a picture just taken. Rejects when there is none, after the banner. */
export const detectFace =
  (uri: string, side: FacePictureSide): AppThunk<Promise<FacePicture>> =>
  async (dispatch) => {
    let PictureData: string;
    try {
      PictureData = await toPictureData(uri);
    } catch (error) {
      dispatch(setErrorSettings());
      throw error;
    }
    await dispatch(send(requests.detectFace(PictureData, side)));
    return { PictureData, FacePictureSide: side };
  };

/** Sends the pictures to the manager for approval; rejects after the banner. */
export const addFaceImages =
  (pictures: FacePicture[]): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(send(requests.addFaceImages(pictures)));
  };

export const getFaceRecognitionDetails = (): AppThunk<Promise<FaceRecognitionDetails>> => (dispatch) =>
  dispatch(load(requests.getFaceRecognitionDetails()));

const statusLoads = createLatest();

/**
 * Brings the setting and the state of the pictures up to date; resolves with false when they can't be had, and leaves
 * both as they were.
 */
export const getFaceRecognitionStatus = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const isNewest = statusLoads.ask();
  dispatch(setData({ isFetchingStatus: true }));
  try {
    const [settings, details] = await Promise.all([
      dispatch(load(getSettings())),
      dispatch(getFaceRecognitionDetails()),
    ]);
    if (isNewest()) {
      dispatch(updateAuthenticationSettings({ isFaceRecognitionEnabled: !!settings.LoginUsingFaceEnabled }));
      dispatch(
        setData({ hasPendingStaging: details.HasPendingStaging, hasFaceImages: details.HasFaceImages }),
      );
    }
    return true;
  } catch (error) {
    CrashReporter.notifyDefect(error);
    return !isNewest();
  } finally {
    if (isNewest()) {
      dispatch(setData({ isFetchingStatus: false }));
    }
  }
};

/** The switch moves at once, and back when the service does not take the change. */
export const setFaceRecognitionStatus =
  (isEnabled: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(updateAuthenticationSettings({ isFaceRecognitionEnabled: isEnabled }));
    try {
      await dispatch(setSettings({ LoginUsingFaceEnabled: isEnabled }));
    } catch (error) {
      CrashReporter.notifyDefect(error);
      dispatch(updateAuthenticationSettings({ isFaceRecognitionEnabled: !isEnabled }));
    }
  };

/** The service switches face recognition off by itself; the reload shows it. */
export const deleteRegisteredFaces = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(setData({ isDeletingImages: true }));
  try {
    await dispatch(send(requests.deleteRegisteredFaces()));
    void dispatch(getFaceRecognitionStatus());
  } catch (error) {
    CrashReporter.notifyDefect(error);
  } finally {
    dispatch(setData({ isDeletingImages: false }));
  }
};
