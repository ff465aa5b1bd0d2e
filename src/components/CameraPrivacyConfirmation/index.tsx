/*
 * Shows a full page with a title, two statements as a bulleted list and a bar with cancel and
 * submit. It holds no state: the texts come from the localisation, the accent colour from the
 * theme, and either press goes straight to the owner's callback. What follows, leaving the page
 * included, is up to the owner.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { Color, FontSize, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface CameraPrivacyConfirmationProps {
  /**
   * Called without arguments, as onCancel is: the arrow functions below keep the press event from
   * the owner.
   */
  onSubmit: () => void;
  onCancel: () => void;
}

/** The declaration that a photographed document is true, before the photos are handed over. */
export function CameraPrivacyConfirmation({ onSubmit, onCancel }: CameraPrivacyConfirmationProps) {
  const { colors } = useThemeColors();
  const { Common, Onboarding } = useScreenTexts();
  // Padding the page by the insets keeps the header clear of the status bar and the footer clear
  // of the system's bar at the bottom.
  const { top, bottom } = useSafeAreaInsets();
  // Each text serves as its own key in the list below, so the two must differ in every language. A
  // further statement needs just another entry here.
  const statements = [Onboarding.str_PrivacyCamera_0, Onboarding.str_PrivacyCamera_1];
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.header}>
        <Text isBold accessibilityRole="header" style={styles.barText}>
          {Onboarding.ttl_Confirmation}
        </Text>
      </View>
      <View style={styles.body}>
        {statements.map((statement) => (
          <View key={statement} style={styles.statement}>
            <View style={[styles.dot, { backgroundColor: colors.ORANGE }]} />
            <Text variant="small" style={styles.statementText}>
              {statement}
            </Text>
          </View>
        ))}
      </View>
      <View style={styles.footer}>
        <Touchable testID="cancel" onPress={() => onCancel()} style={styles.control}>
          <Text isBold style={styles.barText}>
            {Common.btn_Cancel}
          </Text>
        </Touchable>
        <Touchable testID="submit" onPress={() => onSubmit()} style={styles.control}>
          <Text isBold style={[styles.barText, { color: colors.ORANGE }]}>
            {Onboarding.dlg_Submit}
          </Text>
        </Touchable>
      </View>
    </View>
  );
}

/**
 * Header and footer have fixed heights of 50 and 80, and the body takes what is left between them.
 * The bars share one white text style; submit puts its orange after it in the list, which is why
 * the orange wins. The dot is a circle because its radius of 4 is half its side of 8, and the flex
 * of the statement's text makes long lines wrap beside the dot.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  header: {
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.semiTransparentBlack,
  },
  barText: { fontSize: FontSize.title, color: Color.white },
  body: { flex: 1, padding: Space.size2x },
  statement: { flexDirection: 'row', paddingBottom: Space.size2x },
  dot: { width: 8, height: 8, borderRadius: 4, marginTop: 5, marginRight: 5 },
  statementText: { flex: 1 },
  footer: {
    height: 80,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Color.semiTransparentBlack,
  },
  control: { height: '100%', paddingHorizontal: Space.size2x },
});
