/*
 * Shows the browser's camera in a video element and takes pictures by drawing its current frame on
 * a canvas. An effect opens a stream for each `type` and keeps its promise in `live`; the torch
 * and `takePicture` wait for that promise. The stream is stopped when the type changes or the view
 * goes, and a start that was overtaken this way reports nothing.
 */
import { forwardRef, useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';

import type { CameraHandle, CameraType, CameraViewComponent, FlashMode } from './camera.types';

export const cameraTypes: Readonly<Record<CameraType, CameraType>> = { back: 'back', front: 'front' };
export const flashModes: Readonly<Record<FlashMode, FlashMode>> = { off: 'off', on: 'on', auto: 'auto' };

/**
 * A plain `facingMode` is a wish, not a condition: a computer with a single camera still gives
 * that one.
 */
const startCamera = (type: CameraType): Promise<MediaStream> =>
  navigator.mediaDevices.getUserMedia({
    video: {
      facingMode: type === 'front' ? 'user' : 'environment',
      // Left to itself a browser takes its smallest picture, in which nobody can read a document.
      width: { ideal: 1920 },
      height: { ideal: 1080 },
    },
  });

const stopCamera = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop());

async function setTorch(stream: MediaStream, torch: boolean): Promise<void> {
  const track = stream.getVideoTracks()[0];
  // Some browsers lack `getCapabilities`, and TypeScript's types don't know `torch`. Without
  // either the flash setting does nothing.
  const abilities = track?.getCapabilities?.() as { torch?: boolean } | undefined;
  if (abilities?.torch) {
    await track!.applyConstraints({ advanced: [{ torch } as MediaTrackConstraintSet] });
  }
}

async function takeFrame(video: HTMLVideoElement, isMirrored: boolean, quality: number) {
  const canvas = document.createElement('canvas');
  const { videoWidth: width, videoHeight: height } = video;
  // The size comes before the transform, because setting it resets the canvas's drawing state.
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d')!;
  // Puts x at width - x: in a picture 1920 wide, 0 goes to 1920 and 1920 to 0. The style that
  // mirrors the preview doesn't touch the frames, so it has to be done here again.
  if (isMirrored) context.setTransform(-1, 0, 0, 1, width, 0);
  context.drawImage(video, 0, 0);
  const picture = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality));
  if (!picture) throw new Error('The camera gave no picture');
  // The address keeps the picture in memory until it is revoked, so whoever takes it has to
  // discard it.
  return { uri: URL.createObjectURL(picture), width, height };
}

/** The live camera of the browser. */
export const CameraView: CameraViewComponent = forwardRef<CameraHandle, Parameters<CameraViewComponent>[0]>(
  function CameraView({ type, flashMode, style, testID, onReady, onFail }, ref) {
    const video = useRef<HTMLVideoElement>(null);
    const live = useRef<Promise<MediaStream>>(undefined);
    // Holds the callbacks of the last render, so that new ones don't have to restart the camera as
    // dependencies of the effect below.
    const latest = useRef({ onReady, onFail });
    useEffect(() => {
      latest.current = { onReady, onFail };
    });
    const isMirrored = type === 'front';

    useEffect(() => {
      // Belongs to one run of the effect; the cleanup of an old run can't close the new one.
      let isOpen = true;
      const starting = startCamera(type);
      const show = async () => {
        const stream = await starting;
        // Ends a start that came too late. `isOpen` is false by then if the view was left, so
        // `onFail` stays silent.
        if (!isOpen || !video.current) throw new Error('The camera is closed');
        video.current.srcObject = stream;
        await video.current.play();
        latest.current.onReady?.();
        return stream;
      };
      live.current = show();
      live.current.catch(() => isOpen && latest.current.onFail?.());
      return () => {
        isOpen = false;
        // Also a camera that starts only after the page was left.
        starting.then(stopCamera, () => {});
      };
    }, [type]);

    // Stands after the effect that starts the camera, as effects run in order: on a change of
    // `type`, `live` already holds the new stream. Only 'on' lights the torch; 'auto' leaves it
    // dark.
    useEffect(() => {
      live.current?.then((stream) => setTorch(stream, flashMode === 'on')).catch(() => {});
    }, [type, flashMode]);

    useImperativeHandle(
      ref,
      () => ({
        async takePicture({ quality }) {
          // An early press counts as soon as the camera has started.
          await live.current;
          if (!video.current) throw new Error('The camera is closed');
          // Paused before drawing, so that the picture is the frame left standing on the screen.
          video.current.pause();
          return takeFrame(video.current, isMirrored, quality);
        },
        resumePreview: async () => video.current?.play(),
      }),
      [isMirrored],
    );

    return (
      <View style={style} testID={testID}>
        <video
          ref={video}
          muted
          playsInline
          style={{
            width: '100%',
            height: '100%',
            objectFit: 'cover',
            transform: isMirrored ? 'scaleX(-1)' : undefined,
          }}
        />
      </View>
    );
  },
);
