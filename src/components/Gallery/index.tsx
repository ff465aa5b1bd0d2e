/*
 * Lays out the gallery page: a bar of choices on top and, below it, one card for each entry in
 * `./entries`. The four choices start from the address and then live in state only; choosing does
 * not write them back. The control choice filters the cards, the width goes to their style, the
 * theme wraps the list and the language is handed to the shared `t`. Each card renders its entry
 * inside a `Fence`, so one that throws does not take the page down.
 */
import { Component, useEffect, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { Text } from '@/components/Text';
import { FixedTheme } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { Theme } from '@/core/codes';
import { Color, Radius, Space } from '@/core/theme';
import { packs } from '@/localisation/packs';
import { t } from '@/localisation/t';

import * as entries from './entries';
import type { GalleryEntry } from './types';

/**
 * The keys serve as the words in the address and on the buttons, the values as the style of a
 * card.
 */
const widths = { '320': 320, '390': 390, full: '100%' } as const;
const all: [string, GalleryEntry][] = Object.entries(entries);

/** A choice from the address, so that a state of the gallery can be linked, tested and photographed. */
const fromAddress = <V extends string>(name: string, values: readonly V[], fallback: V): V => {
  // The cast is only a claim until `includes` has checked it. A missing parameter gives null and
  // an unknown one, such as `width=500`, is not in the list; both end in the fallback.
  const wanted = new URLSearchParams(globalThis.location?.search).get(name) as V;
  return values.includes(wanted) ? wanted : fallback;
};

/**
 * The empty name stands for all controls. A bare `?gallery` reads as an empty string and so
 * matches it, and the bar shows it as "all".
 */
const names = ['', ...Object.keys(entries)];
const themeNames = Object.values(Theme);
const languages = Object.keys(packs);
const widthNames = Object.keys(widths) as (keyof typeof widths)[];

/**
 * Every control in its states, for whoever works on one: `/?gallery`, or `/?gallery=Button` for one alone.
 * `theme`, `width` and `language` can stand in the address too.
 */
export default function Gallery() {
  const isPhone = useWindowDimensions().width < 480;
  const [only, setOnly] = useState(() => fromAddress('gallery', names, ''));
  const [theme, setTheme] = useState<Theme>(() => fromAddress('theme', themeNames, Theme.espresso));
  const [language, setLanguage] = useState(() => fromAddress('language', languages, 'en'));
  // The window's width counts only for this first value; turning or resizing later changes the
  // list's padding but leaves the chosen width alone.
  const [width, setWidth] = useState(() => fromAddress('width', widthNames, isPhone ? 'full' : '390'));

  useEffect(() => {
    // Runs after the first render as well, so a language from the address is applied without a
    // press.
    void t.setTranslation(language);
  }, [language]);
  const shown = all.filter(([name]) => !only || name === only);

  return (
    <SafeAreaProvider>
      <View style={styles.page}>
        <View style={styles.bar}>
          <Choice label="Theme" values={themeNames} value={theme} onChoose={setTheme} />
          <Choice label="Width" values={widthNames} value={width} onChoose={setWidth} />
          <Choice label="Language" values={languages} value={language} onChoose={setLanguage} />
          <Choice label="Control" values={names} value={only} onChoose={setOnly} />
        </View>
        <FixedTheme theme={theme}>
          <ScrollView contentContainerStyle={[styles.list, isPhone && styles.phone]}>
            {shown.map(([name, { title, render: Render }]) => (
              <View key={name} testID={`gallery-${name}`} style={[styles.card, { width: widths[width] }]}>
                <Text variant="title" accessibilityRole="header">
                  {title}
                </Text>
                <Fence>
                  <Render />
                </Fence>
              </View>
            ))}
          </ScrollView>
        </FixedTheme>
      </View>
    </SafeAreaProvider>
  );
}

/** A control that fails shows why, beside the others. */
class Fence extends Component<{ children: ReactNode }, { error?: Error }> {
  /**
   * Has to be a class, since React offers no hook for catching what a child throws while
   * rendering.
   */
  override state: { error?: Error } = {};
  /**
   * React calls this with the error and renders again with the new state. Nothing clears it, so
   * the message stays until the card is taken out of the list and mounted anew. Errors thrown in
   * event handlers do not come here.
   */
  static getDerivedStateFromError(error: Error) {
    return { error };
  }
  override render() {
    const { error } = this.state;
    return error ? <Text color={Color.red}>{String(error)}</Text> : this.props.children;
  }
}

interface ChoiceProps<V extends string> {
  label: string;
  values: readonly V[];
  value: V;
  onChoose: (value: V) => void;
}

/**
 * One row of the bar, behaving as a radio group. `V` ties the values to the setter, so the theme
 * row can hand `setTheme` nothing but a theme.
 */
function Choice<V extends string>({ label, values, value, onChoose }: ChoiceProps<V>) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      accessibilityRole="radiogroup"
      accessibilityLabel={label}
      contentContainerStyle={styles.choice}
    >
      <Text variant="caption" color={Color.darkGrey}>
        {label}
      </Text>
      {values.map((option) => (
        <Touchable
          key={option}
          accessibilityRole="radio"
          accessibilityState={{ checked: option === value }}
          onPress={() => onChoose(option)}
          style={[styles.option, option === value && styles.chosen]}
        >
          <Text variant="caption">{option || 'all'}</Text>
        </Touchable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.background },
  bar: {
    flexShrink: 0,
    paddingHorizontal: Space.size2x,
    backgroundColor: Color.white,
    borderBottomWidth: 1,
    borderColor: Color.border,
  },
  choice: { alignItems: 'center', gap: Space.size0_5x },
  option: { minHeight: 30, minWidth: 30, paddingHorizontal: Space.size1x, borderRadius: Radius.small },
  chosen: { backgroundColor: Color.backgroundSelected },
  list: { padding: Space.size2x, gap: Space.size2x, alignItems: 'center' },
  phone: { paddingHorizontal: 0 },
  card: {
    padding: Space.size2x,
    gap: Space.size2x,
    backgroundColor: Color.white,
    borderRadius: Radius.medium,
    borderWidth: 1,
    borderColor: Color.border,
  },
});
