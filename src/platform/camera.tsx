/*
 * Shows the phone's camera and takes pictures through a ref. expo-camera is loaded at the first
 * render, with an empty view of the same style in its place meanwhile. The camera's start or
 * failure settles a gate, and `takePicture` waits at that gate before it touches the camera. After
 * a picture the preview stands still until `resumePreview`.
 */
import type { CameraView as ExpoCameraView } from 'expo-camera';
import { forwardRef, lazy, Suspense, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';

import type { CameraHandle, CameraType, CameraViewComponent, FlashMode } from './camera.types';

/**
 * `lazy` wants a module with a default export, and the library's view is a named one.
 */
const Live = lazy(async () => ({ default: (await import('expo-camera')).CameraView }));

export const cameraTypes: Readonly<Record<CameraType, CameraType>> = { back: 'back', front: 'front' };
export const flashModes: Readonly<Record<FlashMode, FlashMode>> = { off: 'off', on: 'on', auto: 'auto' };

const START_TIMEOUT_MS = 10000;

/** Settles when the camera has started or failed to; nothing hears of a failure until a picture is wanted. */
function startGate() {
  // Placeholders for the type checker; the Promise below runs its function at once, so the real
  // ones are returned.
  let open = () => {};
  let fail = (_message: string) => {};
  const started = new Promise<void>((resolve, reject) => {
    open = resolve;
    fail = (message) => reject(new Error(message));
  });
  // Keeps a failed start from counting as an unhandled rejection. Whoever awaits `started` later
  // still gets the error.
  started.catch(() => {});
  return { started, open, fail };
}

function withinTime(started: Promise<void>): Promise<void> {
  return new Promise((resolve, reject) => {
    // Covers a camera that reports neither start nor failure, which would leave `takePicture`
    // pending for good.
    const timer = setTimeout(() => reject(new Error('The camera did not start')), START_TIMEOUT_MS);
    started.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** The live camera. */
export const CameraView: CameraViewComponent = forwardRef<CameraHandle, Parameters<CameraViewComponent>[0]>(
  function CameraView({ type, flashMode, style, testID, onReady, onFail }, ref) {
    const live = useRef<ExpoCameraView>(null);
    // Made once per mounted view and settled once: turning to the other camera doesn't close it
    // again.
    const [gate] = useState(startGate);

    useImperativeHandle(
      ref,
      () => ({
        async takePicture({ quality }) {
          // An early press counts as soon as the camera has started.
          await withinTime(gate.started);
          // Read only after the wait, during which the view may have been taken away.
          const camera = live.current;
          if (!camera) throw new Error('The camera is closed');
          const { uri, width, height } = await camera.takePictureAsync({
            quality,
            imageType: 'jpg',
            isImageMirror: type === 'front',
          });
          await camera.pausePreview();
          return { uri, width, height };
        },
        resumePreview: async () => live.current?.resumePreview(),
      }),
      [type, gate],
    );

    return (
      <Suspense fallback={<View style={style} testID={testID} />}>
        <Live
          ref={live}
          style={style}
          testID={testID}
          facing={type}
          flash={flashMode}
          mirror={type === 'front'}
          mute
          onCameraReady={() => {
            gate.open();
            onReady?.();
          }}
          onMountError={({ message }) => {
            gate.fail(message);
            onFail?.();
          }}
        />
      </Suspense>
    );
  },
);
