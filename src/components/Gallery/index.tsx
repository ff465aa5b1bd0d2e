import { Component, useMemo, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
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

const widths = { '320': 320, '390': 390, full: '100%' } as const;
const all: [string, GalleryEntry][] = Object.entries(entries);

/** Every control in its states, for whoever works on one: `/?gallery`, or `/?gallery=Button` for one alone. */
export default function Gallery() {
  const wanted = useMemo(() => new URLSearchParams(globalThis.location?.search).get('gallery'), []);
  const [only, setOnly] = useState(wanted ?? '');
  const [theme, setTheme] = useState<Theme>(Theme.espresso);
  const [language, setLanguage] = useState('en');
  const [width, setWidth] = useState<keyof typeof widths>('390');

  const chooseLanguage = (code: string) => {
    setLanguage(code);
    void t.setTranslation(code);
  };
  const shown = all.filter(([name]) => !only || name === only);

  return (
    <SafeAreaProvider>
      <GestureHandlerRootView style={styles.page}>
        <View style={styles.bar}>
          <Choice label="Theme" values={Object.values(Theme)} value={theme} onChoose={setTheme} />
          <Choice
            label="Width"
            values={Object.keys(widths) as (keyof typeof widths)[]}
            value={width}
            onChoose={setWidth}
          />
          <Choice label="Language" values={Object.keys(packs)} value={language} onChoose={chooseLanguage} />
          <Choice label="Control" values={['', ...Object.keys(entries)]} value={only} onChoose={setOnly} />
        </View>
        <FixedTheme theme={theme}>
          <ScrollView contentContainerStyle={styles.list}>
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
      </GestureHandlerRootView>
    </SafeAreaProvider>
  );
}

/** A control that fails shows why, beside the others. */
class Fence extends Component<{ children: ReactNode }, { error?: Error }> {
  override state: { error?: Error } = {};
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

function Choice<V extends string>({ label, values, value, onChoose }: ChoiceProps<V>) {
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={label} style={styles.choice}>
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
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.background },
  bar: {
    paddingHorizontal: Space.size2x,
    backgroundColor: Color.white,
    borderBottomWidth: 1,
    borderColor: Color.border,
  },
  choice: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.size0_5x },
  option: { minHeight: 30, minWidth: 30, paddingHorizontal: Space.size1x, borderRadius: Radius.small },
  chosen: { backgroundColor: Color.backgroundSelected },
  list: { padding: Space.size2x, gap: Space.size2x, alignItems: 'center' },
  card: {
    padding: Space.size2x,
    gap: Space.size2x,
    backgroundColor: Color.white,
    borderRadius: Radius.medium,
    borderWidth: 1,
    borderColor: Color.border,
  },
});
