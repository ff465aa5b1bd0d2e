/*
 * Runs the real navigator, store and page stack together, with one mock screen in place of all
 * pages. The number in each page's text is the state of that mounted screen: a page that was kept
 * still shows its count, and one mounted anew shows 0. Each test starts with MessagesPage alone in
 * the stack, pressed once and so at 1. Changes come from the navigator, from a page's own
 * navigator or from the container, and the tests compare what is drawn with the list of titles.
 */
import 'react-native-gesture-handler/jestSetup';

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState, type ComponentClass } from 'react';
import { Dimensions, Pressable, Text } from 'react-native';
import { DrawerLayout, type DrawerLayoutProps } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';

import { useVisit } from '@/core/hooks';
import { store } from '@/core/store';

import { freshLaunch, titles } from './appShell.testing';
import { navigator } from './navigator';
import { containerRef } from './pageContainer';
import { _navPages, type PageName } from './pages';
import { RootNavigator } from './RootNavigator';
import type { ScreenProps } from './screenProps';
import { useNavigator } from './useNavigator';

/** Counts its presses, so that a lost state shows. */
function MockScreen({ route, navigator: own }: ScreenProps) {
  const [count, setCount] = useState(0);
  const { goBack } = useNavigator();
  // OffersPage gives way to SettingsPage during its own visit, which is the case of a page that
  // redirects as it opens.
  useVisit(() => {
    if (route.title === 'OffersPage') {
      own.replace(page('SettingsPage'));
    }
  });
  return (
    <Pressable onPress={() => setCount(count + 1)} onLongPress={() => own.push(page('SettingsPage'))}>
      <Text>{`${route.title} ${count}`}</Text>
      <Text onPress={goBack}>{`Leave ${route.title}`}</Text>
    </Pressable>
  );
}

// Jest lifts this call above the imports and lets its factory name only outer variables that begin
// with "mock", in any case. As now() answers at once, no page passes through the loading state.
jest.mock('./pageRegistry', () => ({
  pageRegistry: new Proxy({}, { get: () => ({ now: () => MockScreen }) }),
  prefetchScreens: async () => undefined,
  loadFirstScreens: () => undefined,
}));
jest.mock('./push/InAppNotification', () => ({ InAppNotificationHost: () => null }));
jest.mock('./navBar', () => ({ NavBar: () => null }));
jest.mock('./SideMenu', () => ({ SideMenu: () => null }));
jest.mock('./TabBar', () => ({ TabBar: () => null }));

/**
 * A new object for each visit, so that two visits of one page don't share their route.
 */
const page = (name: PageName) => ({ ..._navPages[name] });
const online = (hasInternetConnection: boolean) =>
  act(() => void store.dispatch({ type: 'SET_INTERNET_STATUS', hasInternetConnection }));

beforeEach(async () => {
  await freshLaunch();
  // Before anything is drawn.
  navigator.push(page('Payslips'));
  // The reset drops Payslips from the list before the first drawing, so the stack has to start
  // from the list as it is then.
  navigator.resetTo(page('MessagesPage'));
  render(
    <Provider store={store}>
      <RootNavigator />
    </Provider>,
  );
  // Sets the count to 1, so that a later 0 gives away a page that was mounted again.
  fireEvent.press(await screen.findByText('MessagesPage 0'));
});

it('draws the last state of many changes, and keeps what the pages below hold', async () => {
  // All four changes fall into one act, so the container has to arrive at MessagesPage and two
  // visits of SettingsPage.
  act(() => {
    navigator.push(page('SettingsPage'));
    navigator.pop();
    navigator.push(page('SettingsPage'));
    navigator.push(page('SettingsPage'));
  });
  // Only the upper SettingsPage goes to 1. After the pop the lower one must show its own 0.
  fireEvent.press(screen.getByText('SettingsPage 0'));
  act(() => navigator.pop());
  expect(screen.getByText('SettingsPage 0')).toBeTruthy();
  expect(screen.queryByText('SettingsPage 1')).toBeNull();
  act(() => navigator.jumpTo(navigator.getCurrentRoutes()[0]!));
  expect(screen.getByText('MessagesPage 1')).toBeTruthy();
});

it('lets a page give its place to another as it opens', async () => {
  await act(async () => navigator.push(page('OffersPage')));
  expect(titles()).toEqual(['MessagesPage', 'SettingsPage']);
  expect(screen.getByText('SettingsPage 0')).toBeTruthy();
  // Going back once reaches MessagesPage, which shows that OffersPage was replaced and not left
  // underneath.
  act(() => containerRef.goBack());
  expect(titles()).toEqual(['MessagesPage']);
});

it('closes one page for a double tap', () => {
  act(() => {
    navigator.push(page('SettingsPage'));
    navigator.push(page('Payslips'));
  });
  const leave = screen.getByText('Leave Payslips');
  fireEvent.press(leave);
  // The handler belongs to Payslips, which is already closed. If it closed whatever is on top,
  // SettingsPage would go too.
  fireEvent.press(leave);
  expect(titles()).toEqual(['MessagesPage', 'SettingsPage']);
});

it('follows a page that is swiped away, also when another opens in the same moment', () => {
  act(() => {
    navigator.push(page('SettingsPage'));
    navigator.push(page('Payslips'));
  });
  // Goes back in the container itself, as a swipe does, so the navigator's list and the store have
  // to follow it.
  act(() => containerRef.goBack());
  expect(titles()).toEqual(['MessagesPage', 'SettingsPage']);
  expect(store.getState().routerReducer.route?.title).toBe('SettingsPage');
  // SettingsPage leaves as Payslips comes. Were the way back lost, the list would hold three
  // pages.
  act(() => {
    containerRef.goBack();
    navigator.push(page('Payslips'));
  });
  expect(titles()).toEqual(['MessagesPage', 'Payslips']);
});

it('is drawn anew for another display size as soon as no form is open', async () => {
  act(() => navigator.push(page('ChangePasswordPage')));
  fireEvent.press(screen.getByText('ChangePasswordPage 0'));
  const window = Dimensions.get('window');
  act(() => Dimensions.set({ window: { ...window, scale: window.scale + 1 } }));
  // The press is still counted, so the open form was not mounted again by the new scale.
  screen.getByText('ChangePasswordPage 1');
  act(() => navigator.pop());
  // MessagesPage stood at 1; the 0 shows that it was drawn anew once the form had closed.
  await screen.findByText('MessagesPage 0');
});

it('leaves the edge of the screen to the way back, where there is one', () => {
  // A function, because the prop has to be read again after each push.
  const menu = () =>
    screen.UNSAFE_getByType(DrawerLayout as ComponentClass<DrawerLayoutProps>).props.drawerLockMode;
  expect(menu()).toBe('unlocked');
  act(() => navigator.push(page('Dialog')));
  expect(menu()).toBe('locked-closed');
  // The lock follows the page on top and not the depth: with Dialog still underneath, the menu can
  // be swiped in again.
  act(() => navigator.push(page('SettingsPage')));
  expect(menu()).toBe('unlocked');
});

it('opens a page once for a double tap', () => {
  const opener = screen.getByText('MessagesPage 1');
  fireEvent(opener, 'longPress');
  // The page's own navigator no longer acts for MessagesPage once SettingsPage lies over it, so
  // the second press adds nothing.
  fireEvent(opener, 'longPress');
  expect(titles()).toEqual(['MessagesPage', 'SettingsPage']);
});

it('covers the pages while offline, without losing them', () => {
  // PageRenderer covers a page only for a logged-in user with emptyStatesSupported set, so the
  // state is prepared before the connection goes.
  act(() => {
    store.dispatch({ type: 'USER.SET_FEATURES', payload: ['internetConnectionScreen'] });
    store.dispatch({ type: 'USER.SET_CENTRAL_API_TOKEN', payload: 'central' });
  });
  online(false);
  // The page is hidden but still mounted, which is why its count is 1 again when the connection
  // returns.
  expect(screen.queryByText('MessagesPage 1')).toBeNull();
  online(true);
  expect(screen.getByText('MessagesPage 1')).toBeTruthy();
});

it('tells a page when it is back in focus', () => {
  const onFocus = jest.fn();
  act(() => navigator.push(page('SettingsPage')));
  // Added when SettingsPage is already open, so that its opening is not among the two calls
  // expected below.
  const stop = navigator.onFocus(onFocus);
  act(() => navigator.push(page('Payslips')));
  act(() => navigator.pop());
  expect(onFocus).toHaveBeenCalledTimes(2);
  stop();
});
