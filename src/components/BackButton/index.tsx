/*
 * Draws a back arrow and hands the press to its owner. It doesn't navigate by itself, so without
 * onPress a press has no effect.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { Icon } from '@/components/Icon';
import { Touchable } from '@/components/Touchable';
import { useTestEnvironment } from '@/components/useTestEnvironment';
import { useScreenTexts } from '@/localisation/l';

interface BackButtonProps {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

export function BackButton({ onPress, style }: BackButtonProps) {
  const { isTestIcon } = useTestEnvironment();
  const { Common } = useScreenTexts();
  // The button holds just an icon, so the localised label is what tells a screen reader its
  // purpose. The wrapper around onPress keeps any arguments of the press from the owner.
  return (
    <Touchable accessibilityLabel={Common.btn_Back} onPress={() => onPress?.()} style={[styles.root, style]}>
      {isTestIcon ? (
        <Icon name={Icon.kw.backVellomark} size={25} />
      ) : (
        <Icon name={Icon.ion.iosArrowBack} size={30} />
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({ root: { alignItems: 'center' } });
