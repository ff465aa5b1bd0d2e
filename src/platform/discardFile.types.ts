/** Removes a picture that the camera or the image service has left in the app's cache. */
export type DiscardFile = (uri: string) => void;
