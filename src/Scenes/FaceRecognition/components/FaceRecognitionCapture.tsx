/*
 * Shows the live front camera with an outline over it or, once there is a picture, its preview.
 * The parent owns the picture: a shot is only reported through onCapture, and the view changes
 * when the capture prop comes back set. Retaking works the same way, by the parent setting it to
 * null. The bar at the bottom follows the same prop, so view and buttons change together.
 */
import { useRef, useState } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';

import { BottomBar, CameraBase, Preview, type CameraBaseHandle } from '@/components/CameraScreen';
import { ScreenContainer } from '@/components/ScreenContainer';
import { Text } from '@/components/Text';
import { makeStyles } from '@/components/theme';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { Color, Space } from '@/core/theme';

interface FaceRecognitionCaptureProps {
  title?: string;
  shape: ImageSourcePropType;
  /** The address of the picture under review; null while the camera is live. */
  capture?: string | null;
  isLoading?: boolean;
  onCapture: (uri: string) => void;
  onRetake: () => void;
  /**
   * May answer a promise; it is handed to the bar as it is.
   */
  onNext: () => unknown;
  onBack: () => void;
}

/**
 * A capture left out counts as null and so means the live camera.
 */
export function FaceRecognitionCapture({
  title = '',
  shape,
  capture = null,
  isLoading = false,
  onCapture,
  onRetake,
  onNext,
  onBack,
}: FaceRecognitionCaptureProps) {
  const styles = useStyles();
  const camera = useRef<CameraBaseHandle>(null);
  // Lasts for one shot, whereas nothing here sets hasFailed back, so a failed camera keeps the bar
  // disabled while this component stays mounted.
  const [isUIDisabled, setIsUIDisabled] = useState(false);
  const [hasFailed, setFailed] = useState(false);

  const takePicture = async () => {
    setIsUIDisabled(true);
    try {
      // The ref is empty while the preview has replaced the camera; then there is no picture and
      // nothing is reported.
      const picture = await camera.current?.capture();
      if (picture) onCapture(picture.uri);
    } catch (error) {
      // A failed shot is only logged. The camera stays live and the finally block enables the bar
      // again, so another try is possible.
      ErrorExt.log(error);
    } finally {
      setIsUIDisabled(false);
    }
  };

  return (
    <ScreenContainer isWaiting={isLoading} style={styles.page}>
      <View style={styles.header}>
        <Text isBold accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      </View>
      <View style={styles.body}>
        {capture === null ? (
          <>
            <CameraBase ref={camera} type={CameraBase.type.front} onFail={() => setFailed(true)} />
            <View pointerEvents="none" style={styles.overlay}>
              <Image source={shape} resizeMode="contain" style={styles.shape} />
            </View>
          </>
        ) : (
          <Preview file={{ uri: capture }} />
        )}
      </View>
      <BottomBar
        isPreview={capture !== null}
        isDisabled={isUIDisabled || hasFailed}
        onCapture={takePicture}
        onRetake={onRetake}
        onNext={onNext}
        onBack={onBack}
      />
    </ScreenContainer>
  );
}

/**
 * The overlay fills the whole camera area and centres the outline in it. It takes no touches
 * itself, so they reach the camera below.
 */
const useStyles = makeStyles((colors) => ({
  page: { paddingTop: 0, paddingHorizontal: 0 },
  header: { padding: Space.size2x, backgroundColor: colors.ORANGE },
  title: { textAlign: 'center' },
  body: { flex: 1, backgroundColor: Color.black },
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  shape: { width: '100%', maxWidth: 500, height: '100%' },
}));
