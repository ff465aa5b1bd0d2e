import React, { useCallback } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';

import { RadioIndicator } from '@/components/RadioIndicator';
import { Text } from '@/components/Text';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { testProps } from '@/core/sharedFunctions';
import { Color, Space, TouchTarget } from '@/core/theme';
import { getLanguages, type LanguageOption } from '@/localisation/languages';
import { changeLanguage } from '@/session/actions/language';

const languages = getLanguages();

/** The choice of the app's language; a pick closes the page once the new texts are there. */
export function Languages() {
  const dispatch = useAppDispatch();
  const current = useAppSelector((state) => state.appSettingsReducer.deviceLanguage);

  const renderItem = useCallback(
    ({ item: { label, value } }: { item: LanguageOption }) => {
      const isChecked = value === current;
      return (
        <Pressable
          {...testProps('language')}
          accessibilityRole="radio"
          accessibilityLabel={label}
          accessibilityState={{ checked: isChecked }}
          onPress={() => {
            if (!isChecked) void dispatch(changeLanguage(value));
          }}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <Text {...testProps('label')} style={styles.label}>
            {label}
          </Text>
          <RadioIndicator isChecked={isChecked} />
        </Pressable>
      );
    },
    [current, dispatch],
  );

  return (
    <View {...testProps('root')} style={styles.root}>
      <FlatList
        data={languages}
        extraData={current}
        initialNumToRender={languages.length}
        keyExtractor={({ value }) => value}
        renderItem={renderItem}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1, backgroundColor: Color.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TouchTarget,
    paddingVertical: Space.size1_5x,
    paddingHorizontal: Space.size2x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
  pressed: { backgroundColor: Color.backgroundSelected },
  label: { flex: 1, marginRight: Space.size2x },
});
