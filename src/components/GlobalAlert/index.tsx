import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { DialogFrame } from '@/components/DialogFrame';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { clearErrorText } from '@/core/alert';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, FontSize, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/** Shows what `setErrorSettings` raises, over every page, until the person has closed it. */
export function GlobalAlert() {
  const dispatch = useAppDispatch();
  const alert = useAppSelector((state) => state.alertReducer);
  const { Common } = useScreenTexts();

  // A text that is cleared by somebody else may not have been read yet: it stays until the press.
  const [seen, setSeen] = useState<typeof alert>();
  const [shown, setShown] = useState<typeof alert>();
  if (alert !== seen) {
    setSeen(alert);
    if (alert.alertText) setShown(alert);
  }
  // Mounted only while it shows, so that it lies above dialogs that were there before.
  if (!shown) return null;

  const close = () => {
    setShown(undefined);
    dispatch(clearErrorText());
  };
  return (
    <DialogFrame isVisible isAnimated={false} label={shown.alertText} onRequestClose={close}>
      <View style={styles.icon}>
        <Icon
          name={(shown.nameIcon as IconName) || Icon.ion.iosAlert}
          size={85}
          color={shown.iconColor || Color.red}
        />
      </View>
      <ScrollView style={styles.scroll} bounces={false}>
        <Text variant="small" isBold accessibilityRole="alert" style={styles.text}>
          {shown.alertText}
        </Text>
      </ScrollView>
      <Button text={Common.btn_OK} height={35} fontSize={FontSize.small} onPress={close} />
    </DialogFrame>
  );
}

const styles = StyleSheet.create({
  icon: { alignItems: 'center' },
  scroll: { flexGrow: 0, flexShrink: 1, marginVertical: Space.size2_5x },
  text: { textAlign: 'center' },
});
