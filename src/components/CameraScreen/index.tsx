/*
 * Runs the cycle of photographing: the live camera gives a picture, the picture is reviewed, and
 * it is then dropped or accepted. Whether a current picture exists decides which of the two views
 * and which bottom bar is shown. Accepted pictures gather in a ref until the user wants no more,
 * and then go to onDone together.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ErrorExt } from '@/core/helpers/ErrorExt';
import { Color } from '@/core/theme';
import { screenTexts } from '@/localisation/l';
import { showAlert } from '@/platform/alert';
import type { FlashMode } from '@/platform/camera.types';

import { BottomBar, FlashBar } from './bars';
import { CameraBase, type CameraBaseHandle, type Capture } from './CameraBase';
import { Preview } from './Preview';

export { BottomBar, CameraBase, Preview };
export type { CameraBaseHandle, Capture };

interface CameraScreenProps {
  /** Asks after each accepted photo whether another page follows. */
  allowMultiple?: boolean;
  /**
   * Gets the accepted photos in the order they were taken; called at most once for a mounted
   * screen.
   */
  onDone?: (captures: Capture[]) => void;
  onCancel?: () => void;
}

/** Take a photo, look at it, then retake or accept it. */
export function CameraScreen({ allowMultiple = false, onDone, onCancel }: CameraScreenProps) {
  const { top, bottom } = useSafeAreaInsets();
  // Empty during the review, when the live camera isn't mounted.
  const camera = useRef<CameraBaseHandle>(null);
  const [isBusy, setIsBusy] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const [current, setCurrent] = useState<Capture | null>(null);
  // Kept here and not in the camera, so the choice outlives the review, during which the camera is
  // unmounted.
  const [flashMode, setFlashMode] = useState<FlashMode>(CameraBase.flashMode.off);
  // A ref, since nothing on the screen shows the list and a change needs no render.
  const accepted = useRef<Capture[]>([]);
  const isDone = useRef(false);
  const isFlashOn = flashMode === CameraBase.flashMode.on;

  const capture = async () => {
    setIsBusy(true);
    try {
      // With no camera behind the ref the result is null, and the screen stays live.
      setCurrent((await camera.current?.capture()) ?? null);
    } catch (error) {
      ErrorExt.log(error);
    } finally {
      // Also after a failure, or the shutter would stay disabled and no new try would be possible.
      setIsBusy(false);
    }
  };

  const next = async () => {
    // The page can still be touched while it leaves the screen.
    if (!current || isDone.current) return;
    accepted.current.push(current);
    // For a single photo the question is skipped. With several, accepting A, answering yes, then
    // accepting B and answering no ends in onDone with A and B.
    if (allowMultiple && (await wantsAnother())) {
      setCurrent(null);
      return;
    }
    // Set before the call, so that a press during or after onDone finds the screen finished.
    isDone.current = true;
    // A copy, so the receiver can't change the list held here.
    onDone?.([...accepted.current]);
  };

  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      {current ? (
        <Preview file={current} />
      ) : (
        <>
          <FlashBar
            isFlashOn={isFlashOn}
            onFlashChange={() => setFlashMode(CameraBase.flashMode[isFlashOn ? 'off' : 'on'])}
          />
          <CameraBase
            ref={camera}
            type={CameraBase.type.back}
            flashMode={flashMode}
            onFail={() => setFailed(true)}
          />
        </>
      )}
      <BottomBar
        isDisabled={isBusy || hasFailed}
        isPreview={current !== null}
        onCapture={capture}
        onRetake={() => setCurrent(null)}
        onNext={next}
        onBack={onCancel}
      />
    </View>
  );
}

/**
 * Stands outside the component, so it reads screenTexts directly and not through the hook.
 */
async function wantsAnother(): Promise<boolean> {
  const pressed = await showAlert(
    screenTexts.Onboarding.ttl_Alert,
    screenTexts.Onboarding.dlg_CaptureAnother,
    [{ text: screenTexts.Common.btn_No }, { text: screenTexts.Common.btn_Yes }],
    { isChoiceRequired: true },
  );
  // The buttons count from 0 in the order given: no is 0 and yes is 1. Swapping them above would
  // turn the answer round.
  return pressed !== 0;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.black } });
