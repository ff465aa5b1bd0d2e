/*
 * Lays a search bar over the page and puts either the results or a see-through area below it. It
 * keeps no state: the text comes in through props and goes back out with each change, so the owner
 * decides what is searched. It has no closing animation of its own, because it is shown by being
 * mounted and disappears when the owner removes it.
 */
import type { ReactNode } from 'react';
import { KeyboardAvoidingView, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BackButton } from '@/components/BackButton';
import { TopLayer } from '@/components/DialogFrame';
import { Moving } from '@/components/Moving';
import { Color, MaxPageWidth, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { SearchInput } from '@/navigation/navBar/SearchInput';

interface SearchModalProps {
  query: string;
  /**
   * Also called with an empty string when the field is cleared.
   */
  onChange: (text: string) => void;
  /**
   * Reached from the back button, from the layer's own request to close and from a tap on the
   * uncovered page. The owner has to unmount the modal in response.
   */
  onClose: () => void;
  /** Without any the page shows through, and a tap on it closes the search. */
  children?: ReactNode;
}

/** A search field over the whole page, with room for what is found. It is open as long as it is there. */
export function SearchModal({ query, onChange, onClose, children }: SearchModalProps) {
  const { AppCommon, Common } = useScreenTexts();
  // The top inset goes into the bar, so that its background reaches the upper edge of the screen;
  // the bottom one pads the results alone.
  const { top, bottom } = useSafeAreaInsets();
  // The slide starts one full window height down, which puts the whole layer out of sight at
  // first.
  const { height } = useWindowDimensions();
  // A child of false counts as none, so an owner can write a condition and get the tap area until
  // it holds.
  return (
    <TopLayer isVisible label={AppCommon.ttl_Search} onRequestClose={onClose}>
      <Moving isOn enters translateY={[height, 0]} duration={220} style={[styles.layer, styles.column]}>
        <KeyboardAvoidingView behavior="padding" style={styles.layer}>
          <View style={[styles.bar, { paddingTop: top + Space.size0_5x }]}>
            <BackButton onPress={onClose} />
            <View style={styles.field}>
              <SearchInput
                testID="input"
                autoFocus
                placeholder={AppCommon.ttl_Search}
                value={query}
                onChangeText={onChange}
                onClear={() => onChange('')}
              />
            </View>
          </View>
          {children ? (
            <View style={[styles.results, { paddingBottom: bottom }]}>{children}</View>
          ) : (
            <Pressable accessibilityLabel={Common.btn_Close} onPress={onClose} style={styles.page} />
          )}
        </KeyboardAvoidingView>
      </Moving>
    </TopLayer>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  column: { alignSelf: 'center', width: '100%', maxWidth: MaxPageWidth },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingBottom: Space.size0_5x,
    paddingRight: Space.size2x,
    backgroundColor: Color.lightestGrey,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Color.lightGrey,
  },
  field: { flex: 1 },
  page: { flex: 1, backgroundColor: Color.semiTransparentBlack },
  results: { flex: 1, backgroundColor: Color.white },
});
