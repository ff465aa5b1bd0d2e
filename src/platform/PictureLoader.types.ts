/*
 * What goes into a picture loader and comes out of it: a source, then a drawable picture or a bare
 * error.
 */
import type { ImageURISource } from 'react-native';

export interface LoadedPicture {
  /** Draws the picture without another request. */
  source: ImageURISource;
  width: number;
  height: number;
}

export interface PictureLoaderProps {
  source: ImageURISource;
  onLoad: (picture: LoadedPicture) => void;
  onError: () => void;
}
