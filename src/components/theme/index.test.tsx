/*
 * Renders a probe under the real store and provider to show that a dispatched theme reaches both
 * the injected `colors` and the styles cached by `makeStyles`. A separate test looks up themed
 * colours directly, without rendering. The first test counts on the store starting in espresso.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';

import { Theme } from '@/core/codes';
import { CustomStorage } from '@/core/storage';
import { store } from '@/core/store';
import { ThemeExt, themes, type ThemeColors } from '@/core/theme';
import { setTheme } from '@/core/themeSlice/actions';
import '@/slices';

import { makeStyles, ThemeProvider, withTheme } from '.';

const useStyles = makeStyles((colors) => ({ box: { backgroundColor: colors.ORANGE } }));
const Probe = withTheme(({ colors }: { colors: ThemeColors }) => (
  <Text style={useStyles().box}>{colors.ACCENT}</Text>
));

test('a change of theme redraws what uses its colours; only a kept choice is stored', () => {
  const setItem = jest.spyOn(CustomStorage, 'setItem');
  render(
    <Provider store={store}>
      <ThemeProvider>
        <Probe />
      </ThemeProvider>
    </Provider>,
  );
  // Finds the text by the theme's ACCENT and checks its background against ORANGE, so it fails
  // when just one of the two ways to the colours follows the change.
  const shows = (theme: Theme) =>
    expect(screen.getByText(themes[theme].ACCENT)).toHaveStyle({ backgroundColor: themes[theme].ORANGE });
  shows(Theme.espresso);

  act(() => void store.dispatch(setTheme(Theme.gelato)));
  shows(Theme.gelato);
  expect(setItem).not.toHaveBeenCalled();

  // An unknown name falls back to espresso, and that fallback is what gets stored, not 'damaged'.
  act(() => void store.dispatch(setTheme('damaged' as Theme, true)));
  shows(Theme.espresso);
  expect(setItem).toHaveBeenCalledWith(CustomStorage.theme, Theme.espresso);
});

test('themed colours come from the record that is passed in', () => {
  const colors = themes[Theme.espresso];
  expect(ThemeExt.resolveColors('tabbar.item.active', Theme.espresso, colors)).toBe(colors.ACCENT);
  expect(ThemeExt.resolveColors('tabbar.item.active', Theme.gelato, colors)).toBe(colors.DARK_ACCENT);
  // Every plain object inherits `toString`, so a lookup that ignored ownership would give a
  // function here.
  expect(ThemeExt.resolveColors('toString', Theme.gelato, colors)).toBeUndefined();
});
