/*
 * Collects the two face recognition pages under their component names.
 */
import { FaceRecognition } from './FaceRecognition';
import { FaceRecognitionSetup } from './FaceRecognitionSetup';

export const screens = { FaceRecognition, FaceRecognitionSetup };
