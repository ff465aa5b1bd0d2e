/*
 * Wraps the platform's camera view and gives its owner a single call, capture, through a ref. The
 * owner's call goes through that handle to the native camera and brings the picture back as a
 * promise. If the camera reports that it can't start, a notice takes the view's place and the
 * owner is told.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { cameraTypes, CameraView, flashModes } from '@/platform/camera';
import type { CameraHandle, CameraType, CapturedPicture, FlashMode } from '@/platform/camera.types';

export type Capture = CapturedPicture;

export interface CameraBaseHandle {
  /**
   * Rejects when no camera is mounted or the picture fails, so the caller has to handle both.
   */
  capture(): Promise<Capture>;
}

interface CameraBaseProps {
  ref?: Ref<CameraBaseHandle>;
  type?: CameraType;
  flashMode?: FlashMode;
  style?: StyleProp<ViewStyle>;
  /** The camera can't start, as it says itself: there is no picture to take. */
  onFail?: () => void;
}

/** Half the quality keeps a document readable and the upload short. */
const QUALITY = 0.5;

function CameraBaseView({ ref, type = 'back', flashMode = 'off', style, onFail }: CameraBaseProps) {
  const { AppCommon } = useScreenTexts();
  const camera = useRef<CameraHandle>(null);
  // Nothing sets this back to false: a new try needs the component mounted afresh.
  const [hasFailed, setFailed] = useState(false);
  useImperativeHandle(
    ref,
    () => ({
      // The empty dependency list is enough because the camera is read from its ref at the time of
      // the call.
      async capture() {
        if (!camera.current) throw new Error('The camera is closed');
        try {
          // Without the await, the finally block would run while the picture is still being taken.
          return await camera.current.takePicture({ quality: QUALITY });
        } finally {
          // Runs after a failure too, so that the preview doesn't stay frozen. The view may have
          // gone in the meantime, hence the second check, and a failed resume is logged without
          // costing the picture.
          await camera.current?.resumePreview().catch(ErrorExt.log);
        }
      },
    }),
    [],
  );
  if (hasFailed) {
    return (
      <View style={[styles.camera, styles.notice, style]}>
        <Text accessibilityRole="alert" color={Color.white} style={styles.text}>
          {AppCommon.msg_CameraFailed}
        </Text>
      </View>
    );
  }
  return (
    <CameraView
      ref={camera}
      testID="root"
      type={type}
      flashMode={flashMode}
      onFail={() => {
        setFailed(true);
        onFail?.();
      }}
      style={[styles.camera, style]}
    />
  );
}

/** The live camera, with the call that takes a picture. */
export const CameraBase = Object.assign(CameraBaseView, { type: cameraTypes, flashMode: flashModes });

const styles = StyleSheet.create({
  camera: { flex: 1 },
  notice: { justifyContent: 'center', padding: Space.size4x },
  text: { textAlign: 'center' },
});
