/*
 * Draws a picture, a title and a message in place of content, in two passes. The first pass
 * renders an empty body, whose layout event stores its height; the second draws the contents to
 * fit that height. Type size follows the height of the window instead, up to a fixed maximum.
 * Without a known picture, a title and a message, the general "no results" stub takes over and the
 * children are left out.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { NoResultsStub } from '@/components/NoResultsStub';
import { WidowlessText } from '@/components/WidowlessText';
import { Color, Space } from '@/core/theme';

import { EmptyStateImage } from './EmptyStateImage';
import { images, type EmptyImage } from './images';

export type { EmptyImage } from './images';

/** The least height of the body; only a higher one has room for a spacer on top. */
const SMALL_ROOT_HEIGHT = 300;
const TITLE_SCALE = 0.035;
const TITLE_MAX_SIZE = 28;
const MESSAGE_SCALE = 0.025;
const MESSAGE_MAX_SIZE = 16;

/**
 * Rounds first and cuts afterwards, so the maximum is never exceeded. A title on a screen 600 high
 * gets 600 * 0.035 = 21, and a message there gets 15.
 */
export const getFontSize = (screenHeight: number, scale: number, maximum: number): number =>
  Math.min(Math.round(screenHeight * scale), maximum);

export interface EmptyStateProps {
  image?: EmptyImage | null;
  title?: string | null;
  message?: string | null;
  children?: ReactNode;
}

/** Fills the place of a list or a screen that has nothing to show. */
export function EmptyState({ image, title, message, children }: EmptyStateProps) {
  const { width, height } = useWindowDimensions();
  // Zero means not measured yet, and keeps the contents back until the first layout event.
  const [availableSpace, setAvailableSpace] = useState(0);
  // Stays above the early return together with the hooks, which must run in the same order on each
  // render.
  const source = image ? images[image] : undefined;

  if (!source || !title || !message) {
    return (
      <View testID="root" style={styles.root}>
        <NoResultsStub />
      </View>
    );
  }
  const titleSize = getFontSize(height, TITLE_SCALE, TITLE_MAX_SIZE);
  // Either false, which a style array ignores, or a smaller side padding that wins because it
  // comes after the text's own style.
  const isNarrow = width < 360 && styles.narrow;
  const messageSize = getFontSize(height, MESSAGE_SCALE, MESSAGE_MAX_SIZE);
  return (
    <View testID="root" style={styles.root}>
      <View
        testID="empty-state"
        style={styles.body}
        onLayout={(event) => setAvailableSpace(event.nativeEvent.layout.height)}
      >
        {availableSpace > 0 && (
          <>
            {availableSpace > SMALL_ROOT_HEIGHT && <View testID="spacer" style={styles.topSpacer} />}
            <EmptyStateImage source={source} availableSpace={availableSpace} />
            <View style={styles.spacer} />
            <WidowlessText
              isBold
              accessibilityRole="header"
              value={title}
              style={[styles.title, isNarrow, { fontSize: titleSize }]}
            />
            <View style={styles.spacer} />
            <WidowlessText
              isBold
              value={message}
              style={[styles.message, isNarrow, { fontSize: messageSize }]}
            />
            {children}
          </>
        )}
      </View>
    </View>
  );
}

/**
 * The const assertion keeps 'center' a literal type; as a plain string it would not fit a text
 * style once spread below.
 */
const centred = { textAlign: 'center', color: Color.darkGrey } as const;

const styles = StyleSheet.create({
  root: { flex: 1, backgroundColor: Color.white },
  body: { flex: 1, alignItems: 'center', minHeight: SMALL_ROOT_HEIGHT },
  topSpacer: { flex: 0.25 },
  spacer: { flex: 0.12, maxHeight: 20 },
  title: { ...centred, paddingHorizontal: Space.size7x },
  message: { ...centred, paddingHorizontal: Space.size9x },
  narrow: { paddingHorizontal: Space.size4x },
});
