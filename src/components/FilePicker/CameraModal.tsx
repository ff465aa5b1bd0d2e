/*
 * Shows the camera in a modal and, where a declaration is required, a second page that holds the
 * photos back until it is submitted. Captures go from the camera either straight to the owner or
 * into local state first. The owner decides on visibility, so finishing and cancelling only call
 * back.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { CameraPrivacyConfirmation } from '@/components/CameraPrivacyConfirmation';
import { CameraScreen, type Capture } from '@/components/CameraScreen';
import { Moving } from '@/components/Moving';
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
  const { width } = useWindowDimensions();
  // Null while pictures are being taken; a list, even an empty one, switches to the declaration.
  // Cancelling there goes to the owner, not back to the camera.
  const [unconfirmed, setUnconfirmed] = useState<Capture[] | null>(null);
  // Claims the back button while the pages are mounted; what listen returns serves as the effect's
  // cleanup.
  useEffect(() => backButton.listen(() => true), []);

  return (
    <View style={styles.screen}>
      {unconfirmed ? (
        <Moving isOn enters translateX={[width, 0]} duration={250} style={styles.screen}>
          <CameraPrivacyConfirmation onSubmit={() => onDone(unconfirmed)} onCancel={onCancel} />
        </Moving>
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

/**
 * The clipping hides the part of the declaration that is still outside while it slides in from the
 * right.
 */
const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden', backgroundColor: Color.black } });
