/*
 * Draws the navigator with the global loader and the lock cover over it, and keeps the keyboard
 * indent in the store in step with the keyboard. Keyboard events go through a thunk, so the route
 * is read when the event comes and not when the listener was added. The loader is mounted only
 * while the store's flag is set.
 */
import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { Loader } from '@/components/Loader';
import { setKeyboardIndent } from '@/core/appActions';
import { c } from '@/core/constants';
import { Device } from '@/core/device';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import { Color } from '@/core/theme';
import { LockCover } from '@/session/LockCover';

import { RootNavigator } from './RootNavigator';

/** Notes how much of the page a keyboard of this height covers: the tab bar of iOS stays under it. */
const raiseAbove =
  (height: number): AppThunk =>
  (dispatch, getState) => {
    const { route } = getState().routerReducer;
    const hasBar = c.IS_IOS && !route?.tabBarLockMode;
    // With a bar of 50 and a bottom inset of 34, a keyboard of 336 gives 336 - 84 = 252; where the
    // route locks the bar, only the inset is taken off, which gives 302.
    const below = (hasBar ? c.TABBAR_HEIGHT : 0) + Device.safeAreaBottom;
    // A keyboard lower than what lies under the page covers none of it, and must not give a
    // negative indent.
    dispatch(setKeyboardIndent(Math.max(height - below, 0)));
  };

/** The app's pages, and above them the loader that stops every touch while something runs. */
export function AppLayer() {
  const dispatch = useAppDispatch();
  const isLoaderVisible = useAppSelector((state) => state.appSettingsReducer.isGlobalLoaderVisible);
  useEffect(() => {
    // Android doesn't send the "Will" events in general, so there the indent changes once the
    // keyboard has moved.
    const [show, hide] = c.IS_IOS
      ? (['keyboardWillShow', 'keyboardWillHide'] as const)
      : (['keyboardDidShow', 'keyboardDidHide'] as const);
    const subscriptions = [
      Keyboard.addListener(show, ({ endCoordinates }) => dispatch(raiseAbove(endCoordinates.height))),
      Keyboard.addListener(hide, () => dispatch(setKeyboardIndent(0))),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [dispatch]);
  return (
    <View style={styles.layer}>
      <RootNavigator />
      {isLoaderVisible ? (
        <View style={styles.loader} testID="global-loader" accessibilityViewIsModal>
          <Loader />
        </View>
      ) : null}
      <LockCover />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  loader: {
    ...StyleSheet.absoluteFill,
    zIndex: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.highTransparentBlack,
  },
});
