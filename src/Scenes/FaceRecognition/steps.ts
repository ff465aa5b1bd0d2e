/*
 * Defines the steps of the setup and what the camera shows on each photo step.
 */
import type { ImageSourcePropType } from 'react-native';

import { Asset } from '@/components/Asset';
import { FacePictureSide } from '@/core/codes';
import { screenTexts } from '@/localisation/l';

export const FaceSetupStep = {
  INTRO: 'introduction',
  PHOTO_FRONT: 'photo-direct',
  PHOTO_LEFT: 'photo-left',
  PHOTO_RIGHT: 'photo-right',
  REVIEW: 'review',
} as const;
export type FaceSetupStep = (typeof FaceSetupStep)[keyof typeof FaceSetupStep];

/**
 * The order of the keys above is the order of the setup, so moving a key moves the step.
 */
const order = Object.values(FaceSetupStep);

/**
 * PHOTO_LEFT at index 2 leads to PHOTO_RIGHT at 3. REVIEW is last, so it finds nothing after it
 * and stays.
 */
export const nextStep = (step: FaceSetupStep): FaceSetupStep => order[order.indexOf(step) + 1] ?? step;

interface PhotoStep {
  /**
   * A function, so that the text is read when it is shown and not when the module loads.
   */
  title: () => string;
  /** Drawn over the live camera, to show how the head is held. */
  shape: ImageSourcePropType;
  side: FacePictureSide;
}

/**
 * Steps without an entry take no picture.
 */
export const photoSteps: Partial<Record<FaceSetupStep, PhotoStep>> = {
  [FaceSetupStep.PHOTO_FRONT]: {
    title: () => screenTexts.FaceRecognition.str_LookAtCamera,
    shape: Asset.faceRecognitionFront,
    side: FacePictureSide.front,
  },
  [FaceSetupStep.PHOTO_LEFT]: {
    title: () => screenTexts.FaceRecognition.str_LookToLeft,
    shape: Asset.faceRecognitionLeft,
    side: FacePictureSide.left,
  },
  [FaceSetupStep.PHOTO_RIGHT]: {
    title: () => screenTexts.FaceRecognition.str_LookToRight,
    shape: Asset.faceRecognitionRight,
    side: FacePictureSide.right,
  },
};
