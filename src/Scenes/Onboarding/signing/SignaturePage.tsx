/*
 * Takes a drawn signature and hands it to the caller as Base64. The end of a stroke enables the
 * sign button; pressing it exports the drawing, passes it to onSign and closes the page. An export
 * without data shows an error and leaves the page open for another try.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { SignaturePad, type SignaturePadHandle } from '@/components/SignaturePad';
import { Text } from '@/components/Text';
import { useOnePress } from '@/components/Touchable';
import { setErrorSettings } from '@/core/alert';
import { useAppDispatch } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

interface Props extends ScreenProps {
  /** Gets the PNG of the signature in Base64, just before the page closes. */
  onSign: (signature: string) => void;
}

export function SignaturePage({ navigator, route, onSign }: Props) {
  const { Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const pad = useRef<SignaturePadHandle>(null);
  // Follows the pad by hand: set at the end of a stroke, and taken back by clear.
  const [isSignButtonEnabled, setIsSignButtonEnabled] = useState(false);
  const [isExporting, setIsExporting] = useState(false);

  const clear = () => {
    pad.current?.clear();
    setIsSignButtonEnabled(false);
  };
  // The one-press wrapper keeps a second press during the export from signing twice.
  const sign = useOnePress(async () => {
    setIsExporting(true);
    const signature = await pad.current?.getBase64();
    setIsExporting(false);
    // The page may have been closed during the export; then neither the signature nor an error
    // should reach anybody.
    if (!navigator.isOpen(route)) return;
    // Covers both an empty export and a pad that isn't mounted, for which the optional call gives
    // undefined.
    if (signature?.data) {
      onSign(signature.data);
      navigator.popPage(route);
    } else {
      dispatch(setErrorSettings());
    }
  });

  return (
    <View style={styles.page}>
      <SignaturePad ref={pad} onStrokeEnd={() => setIsSignButtonEnabled(true)} />
      <ScrollView contentContainerStyle={styles.content}>
        <Text variant="caption" color={Color.darkGrey}>
          {Onboarding.str_SignatureInstructions}
        </Text>
        <Button
          testID="clear-signature-button"
          text={Onboarding.btn_ClearSignature}
          isBordered
          isDisabled={isExporting}
          onPress={clear}
        />
        <Button
          testID="sign-button"
          text={Onboarding.btn_Sign}
          isDisabled={!isSignButtonEnabled}
          isLoading={isExporting}
          onPress={sign}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { gap: Space.size2x, padding: Space.size2x },
});
