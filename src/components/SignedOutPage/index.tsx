/*
 * Lays out a scrolling page with the logo on top, a centred column of content and a footer. Header
 * and column share one view, so the free height falls between them and the footer, which sits at
 * the bottom of a short page and follows the content of a long one. A tap on a button works at
 * once while the keyboard is open.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { KeyboardInsetView } from '@/components/KeyboardInsetView';
import { LogoHeader } from '@/components/LogoHeader';
import { Color, Space } from '@/core/theme';

interface SignedOutPageProps {
  /** Without it there is no back arrow. */
  onBack?: () => void;
  /**
   * Its wrapper is there even without a footer and keeps its margin.
   */
  footer?: ReactNode;
  children: ReactNode;
}

/** The frame of the pages around the login page. */
export function SignedOutPage({ onBack, footer, children }: SignedOutPageProps) {
  return (
    <View style={styles.page}>
      <KeyboardInsetView>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
          <View>
            <LogoHeader showBackStep={!!onBack} navigatorStepBack={onBack} style={!onBack && styles.noBack} />
            <View style={styles.column}>{children}</View>
          </View>
          <View style={styles.footer}>{footer}</View>
        </ScrollView>
      </KeyboardInsetView>
    </View>
  );
}

/**
 * `flexGrow` lets the content fill the screen yet grow beyond it; a fixed height would stop long
 * forms from scrolling.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flexGrow: 1, justifyContent: 'space-between' },
  // The logo stands as high as on the login page.
  noBack: { paddingTop: Space.size5x },
  column: {
    width: '100%',
    maxWidth: 420,
    alignSelf: 'center',
    paddingTop: Space.size4x,
    paddingHorizontal: Space.size3x,
  },
  footer: { marginVertical: Space.size2x },
});
