/*
 * Describes the service calls about face pictures as plain actions; actions.ts dispatches them
 * through send or load, which do the waiting and the error handling.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server, type FacePictureSide } from '@/core/codes';

const { FACE_RECOGNITION } = actionTypes;

/** An accepted picture of one side of the face. */
export interface FacePicture {
  /** Base64, without the "data:" prefix. */
  PictureData: string;
  FacePictureSide: FacePictureSide;
}

/**
 * A refusal arrives as an ordinary answer with Success false. Sending then rejects, and the
 * Message is shown as the reason.
 */
interface Outcome {
  Success: boolean;
  Message?: string | null;
}

export interface FaceRecognitionDetails {
  HasPendingStaging: boolean;
  HasFaceImages: boolean;
}

/**
 * The body has the same two fields as FacePicture, so what was checked here can be sent on by
 * addFaceImages as it is.
 */
export const detectFace = (PictureData: string, side: FacePictureSide): RequestAction<Outcome> => ({
  type: FACE_RECOGNITION.DETECT_FACE.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Employee/DetectFace',
  body: { PictureData, FacePictureSide: side },
});

/**
 * The body is the bare array, not an object around it.
 */
export const addFaceImages = (body: FacePicture[]): RequestAction<Outcome> => ({
  type: FACE_RECOGNITION.ADD_FACE_IMAGES.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Employee/AddFaceImages',
  body,
});

/**
 * Only reads, but goes out as a POST without a body.
 */
export const getFaceRecognitionDetails = (): RequestAction<FaceRecognitionDetails> => ({
  type: FACE_RECOGNITION.GET_DETAILS.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Employee/GetDetails',
});

export const deleteRegisteredFaces = (): RequestAction<Outcome> => ({
  type: FACE_RECOGNITION.DELETE_REGISTERED_FACES.REQUEST,
  method: HttpMethod.delete,
  server: Server.kw,
  path: '/Employee/DeleteRegisteredFaces',
});
