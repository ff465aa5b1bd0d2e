import type { ForwardRefExoticComponent, RefAttributes } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type CameraType = 'back' | 'front';
export type FlashMode = 'off' | 'on' | 'auto';

export interface CapturedPicture {
  uri: string;
  width: number;
  height: number;
}

export interface CameraHandle {
  /**
   * Takes an upright picture and leaves the preview standing still. The front camera's is mirrored, as people
   * know their face. `quality` is 0 to 1.
   */
  takePicture(options: { quality: number }): Promise<CapturedPicture>;
  resumePreview(): Promise<void>;
}

export interface CameraViewProps {
  type: CameraType;
  flashMode: FlashMode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** The camera shows its picture and can take one. */
  onReady?: () => void;
  /** It will show nothing: there is none, another app has it, or it isn't allowed. */
  onFail?: () => void;
}

export type CameraViewComponent = ForwardRefExoticComponent<CameraViewProps & RefAttributes<CameraHandle>>;
