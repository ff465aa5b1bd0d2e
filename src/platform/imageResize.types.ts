/**
 * Describes how an image is measured by its address and scaled to a given size, with the result
 * carrying its data too.
 */
export interface ImageSize {
  width: number;
  height: number;
}

export interface ResizedImage extends ImageSize {
  uri: string;
  /** JPEG data without the "data:" prefix. */
  base64: string;
}

export interface ImageResize {
  getSize(uri: string): Promise<ImageSize>;
  resize(uri: string, size: ImageSize): Promise<ResizedImage>;
}
