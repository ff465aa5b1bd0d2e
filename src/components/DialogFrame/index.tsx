import { createContext, memo, useContext, useEffect, useRef, useState, type ReactNode } from 'react';
import {
  KeyboardAvoidingView,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { Moving } from '@/components/Moving';
import { Color, Radius, Space } from '@/core/theme';
import { backButton } from '@/platform/backButton';
import { Modal } from '@/platform/modal';
import { WindowOverlay } from '@/platform/windowOverlay';

interface DialogFrameProps {
  isVisible: boolean;
  /** Names the dialog for screen readers. */
  label?: string;
  isAnimated?: boolean;
  /** The system's back button, and the Escape key. */
  onRequestClose: () => void;
  /** Of the dimmed layer. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * A white card over everything else on the screen, which takes no touch and is silent for screen readers
 * meanwhile. The card shrinks to what the keyboard leaves free: let its text scroll and its buttons stay.
 */
export function DialogFrame({ style, children, isVisible, ...layer }: DialogFrameProps) {
  const { height } = useWindowDimensions();
  const isShown = useTurn(isVisible);
  return (
    <TopLayer {...layer} isVisible={isShown}>
      <View style={[styles.dim, style]}>
        <KeyboardAvoidingView behavior="padding" style={styles.free}>
          <View style={[styles.card, { maxHeight: height - 120 }]}>{children}</View>
        </KeyboardAvoidingView>
      </View>
    </TopLayer>
  );
}

/**
 * True while the app is locked; the shell says so. The lock lies in a `TopLayer` of its own, so everything that
 * was open is below it and keeps its state. What opens meanwhile would come to lie above it.
 */
export const LockedContext = createContext(false);

/** A dialog that is called for while the app is locked waits until it is open again. */
function useTurn(isVisible: boolean): boolean {
  const isLocked = useContext(LockedContext);
  const [wasShown, setShown] = useState(false);
  const isShown = isVisible && (wasShown || !isLocked);
  if (isShown !== wasShown) {
    setShown(isShown);
  }
  return isShown;
}

type LayerProps = Omit<DialogFrameProps, 'style'>;

function ModalLayer({ isVisible, label, isAnimated = true, onRequestClose, children }: LayerProps) {
  return (
    <Modal
      testID="root"
      aria-label={label}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={isAnimated ? 'fade' : 'none'}
      visible={isVisible}
      onRequestClose={onRequestClose}
    >
      {Platform.OS === 'web' && isVisible && <BrowserBack onPress={onRequestClose} />}
      <Held isCurrent={isVisible}>{children}</Held>
    </Modal>
  );
}

/**
 * iOS presents one modal at a time and drops a second one without a word: an error while a dialog is open, or
 * the next dialog while the last one still fades, would never show. A window overlay always does.
 */
function OverlayLayer({ isVisible, ...rest }: LayerProps) {
  return isVisible ? (
    <WindowOverlay>
      <FadeIn {...rest} />
    </WindowOverlay>
  ) : null;
}

const FadeIn = ({ label, isAnimated = true, children }: Omit<LayerProps, 'isVisible'>) => (
  <Moving
    testID="root"
    aria-label={label}
    accessibilityViewIsModal
    isOn
    enters={isAnimated}
    opacity={[0, 1]}
    duration={200}
    style={StyleSheet.absoluteFill}
  >
    {children}
  </Moving>
);

/** Lies above all that was on the screen before it, dialogs and the camera included. */
export const TopLayer = Platform.OS === 'ios' ? OverlayLayer : ModalLayer;

/** Owners often clear their texts as they hide a dialog: it fades with the last ones. */
const Held = memo(
  function Held({ children }: { isCurrent: boolean; children?: ReactNode }) {
    return children;
  },
  (_previous, next) => !next.isCurrent,
);

/** On phones the system itself sends the back button to the dialog. */
function BrowserBack({ onPress }: { onPress: () => void }) {
  const latest = useRef(onPress);
  useEffect(() => {
    latest.current = onPress;
  });
  useEffect(
    () =>
      backButton.listen(() => {
        latest.current();
        return true;
      }),
    [],
  );
  return null;
}

const styles = StyleSheet.create({
  dim: { flex: 1, padding: Space.size3x, backgroundColor: Color.semiTransparentBlack },
  free: { flex: 1, justifyContent: 'center' },
  card: {
    flexShrink: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 440,
    paddingTop: Space.size2_5x,
    paddingHorizontal: Space.size2_5x,
    paddingBottom: Space.size3x,
    borderRadius: Radius.small,
    backgroundColor: Color.white,
  },
});
