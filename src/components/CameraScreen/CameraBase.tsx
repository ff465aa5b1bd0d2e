import { useImperativeHandle, useRef, type Ref } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { ErrorExt } from '@/core/helpers/ErrorExt';
import { cameraTypes, CameraView, flashModes } from '@/platform/camera';
import type { CameraHandle, CameraType, CapturedPicture, FlashMode } from '@/platform/camera.types';

export type Capture = CapturedPicture;

export interface CameraBaseHandle {
  capture(): Promise<Capture>;
}

interface CameraBaseProps {
  ref?: Ref<CameraBaseHandle>;
  type?: CameraType;
  flashMode?: FlashMode;
  style?: StyleProp<ViewStyle>;
}

/** Half the quality keeps a document readable and the upload short. */
const QUALITY = 0.5;

function CameraBaseView({ ref, type = 'back', flashMode = 'off', style }: CameraBaseProps) {
  const camera = useRef<CameraHandle>(null);
  useImperativeHandle(
    ref,
    () => ({
      async capture() {
        if (!camera.current) throw new Error('The camera is closed');
        try {
          return await camera.current.takePicture({ quality: QUALITY });
        } finally {
          await camera.current?.resumePreview().catch(ErrorExt.log);
        }
      },
    }),
    [],
  );
  return (
    <CameraView ref={camera} testID="root" type={type} flashMode={flashMode} style={[styles.camera, style]} />
  );
}

/** The live camera, with the call that takes a picture. */
export const CameraBase = Object.assign(CameraBaseView, { type: cameraTypes, flashMode: flashModes });

const styles = StyleSheet.create({ camera: { flex: 1 } });
