/**
 * Flags for a person's face images; all start false, which then only means not yet fetched.
 */
export interface FaceRecognitionState {
  isFetchingStatus: boolean;
  isDeletingImages: boolean;
  hasPendingStaging: boolean;
  hasFaceImages: boolean;
}

export const initialFaceRecognition = (): FaceRecognitionState => ({
  isFetchingStatus: false,
  isDeletingImages: false,
  hasPendingStaging: false,
  hasFaceImages: false,
});
