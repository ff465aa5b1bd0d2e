import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';

import { CameraPrivacyConfirmation } from '@/components/CameraPrivacyConfirmation';
import { CameraScreen, type Capture } from '@/components/CameraScreen';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { backButton } from '@/platform/backButton';
import { Modal } from '@/platform/modal';

interface CameraPagesProps {
  allowMultiple: boolean;
  isConfirmationRequired: boolean;
  onDone: (captures: Capture[]) => void;
  onCancel: () => void;
}

/** The camera over the whole screen. Only its own controls close it: a slip on the back button loses no photos. */
export function CameraModal({ isVisible, ...pages }: CameraPagesProps & { isVisible: boolean }) {
  const { Onboarding } = useScreenTexts();
  return (
    <Modal
      visible={isVisible}
      aria-label={Onboarding.btn_CapturePhoto}
      animationType="slide"
      statusBarTranslucent
      onRequestClose={() => {}}
    >
      <CameraPages {...pages} />
    </Modal>
  );
}

function CameraPages({ allowMultiple, isConfirmationRequired, onDone, onCancel }: CameraPagesProps) {
  const [unconfirmed, setUnconfirmed] = useState<Capture[] | null>(null);
  useEffect(() => backButton.listen(() => true), []);

  return (
    <View style={styles.screen}>
      {unconfirmed ? (
        <SlideIn>
          <CameraPrivacyConfirmation onSubmit={() => onDone(unconfirmed)} onCancel={onCancel} />
        </SlideIn>
      ) : (
        <CameraScreen
          allowMultiple={allowMultiple}
          onDone={isConfirmationRequired ? setUnconfirmed : onDone}
          onCancel={onCancel}
        />
      )}
    </View>
  );
}

function SlideIn({ children }: { children: React.ReactNode }) {
  const { width } = useWindowDimensions();
  const [translateX] = useState(() => new Animated.Value(width));
  useEffect(() => {
    const slide = Animated.timing(translateX, {
      toValue: 0,
      duration: 250,
      useNativeDriver: Platform.OS !== 'web',
    });
    slide.start();
    return () => slide.stop();
  }, [translateX]);
  return <Animated.View style={[styles.screen, { transform: [{ translateX }] }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden', backgroundColor: Color.black } });
