import { Component, memo, useEffect, useRef, useState, type ReactNode } from 'react';
import { Keyboard, Platform, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Loader } from '@/components/Loader';
import { OfflineStub } from '@/components/OfflineStub';
import { Text } from '@/components/Text';
import { CrashReporter } from '@/core/crashReporter';
import { useAppSelector, useVisit } from '@/core/hooks';
import { isLoggedIn } from '@/core/session';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import type { Navigator } from './navigator';
import { toPageNavigator } from './pageNavigator';
import { loadFirstScreens, pageRegistry, prefetchScreens, type Screen } from './pageRegistry';
import type { Route } from './pages';
import { NavigatorContext } from './useNavigator';

interface Props {
  route: Route;
  navigator: Navigator;
  pageProps?: Record<string, unknown>;
}

let isPrefetching = false;

/**
 * Draws one visit of a page: its screen, and over it the offline notice when the company asks for it. The bars and
 * the menu around it may change as they like: it is drawn again only for what it is given.
 */
export const PageRenderer = memo(function PageRenderer({ route, navigator, pageProps = {} }: Props) {
  const isLock = route.title === 'LockScreen';
  const isOffline = useAppSelector(
    (state) =>
      isLoggedIn(state) &&
      !!state.userReducer.emptyStatesSupported &&
      !state.appSettingsReducer.hasInternetConnection,
  );
  const covered = isOffline && !isLock;
  const [{ screen, failed }, retry] = useScreen(route.title);
  const [own] = useState(() => toPageNavigator(navigator, route));

  // A page first visited offline waits for the network; one that is open keeps what was typed in it.
  const wasShown = useRef(false);
  if (!covered) {
    wasShown.current = true;
  }

  // One breadcrumb a visit, whatever happens to its title later.
  useVisit(() => CrashReporter.navigatedTo(route));

  useEffect(() => {
    if (route.title === 'AfterSplash') {
      // They come in while start-up waits for the service.
      void loadFirstScreens();
    } else if (!isPrefetching) {
      isPrefetching = true;
      void prefetchScreens();
    }
  }, [route.title]);

  useEffect(() => {
    if (covered) {
      Keyboard.dismiss();
    }
  }, [covered]);

  const Content = screen;

  return (
    <View style={styles.scene} testID="root">
      <View
        style={[styles.screen, covered && styles.covered]}
        aria-hidden={covered}
        accessibilityElementsHidden={covered}
        importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}
      >
        {failed ? <Failure onRetry={retry} /> : null}
        {screen === 'loading' ? <LateLoader /> : null}
        {Content && Content !== 'loading' && wasShown.current ? (
          <ScreenGuard>
            <NavigatorContext value={own}>
              <Content {...pageProps} testID="screen" route={route} navigator={own} />
            </NavigatorContext>
          </ScreenGuard>
        ) : null}
      </View>
      {covered ? (
        <View style={styles.cover}>
          <OfflineStub />
        </View>
      ) : null}
    </View>
  );
});

interface Loading {
  screen: Screen | 'loading' | undefined;
  failed?: boolean;
}

function useScreen(title: string): [Loading, () => void] {
  const entry = pageRegistry[title];
  const [state, setState] = useState<Loading>(() => ({ screen: entry && (entry.now() ?? 'loading') }));
  const isLoading = state.screen === 'loading';
  useEffect(() => {
    if (!entry || !isLoading) {
      return undefined;
    }
    let isOpen = true;
    entry.load().then(
      (screen) => isOpen && setState({ screen }),
      (error) => {
        CrashReporter.notify(error);
        if (isOpen) {
          setState({ screen: undefined, failed: true });
        }
      },
    );
    return () => {
      isOpen = false;
    };
  }, [entry, isLoading]);
  return [state, () => setState({ screen: 'loading' })];
}

/** Most screens are there within a moment, and a wheel that only flashes up is worse than none. */
function LateLoader() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), 300);
    return () => clearTimeout(timer);
  }, []);
  return isLate ? <Loader /> : null;
}

function Failure({ onRetry }: { onRetry: () => void }) {
  const { AppCommon } = useScreenTexts();
  return (
    <View style={styles.failure}>
      <Text style={styles.failureText}>{AppCommon.msg_AnError}</Text>
      <Button text={AppCommon.btn_Retry} width="auto" onPress={onRetry} />
    </View>
  );
}

/** Keeps a screen that breaks from taking the bars, the menu and the other pages with it. */
class ScreenGuard extends Component<{ children: ReactNode }, { isBroken: boolean }> {
  override state = { isBroken: false };

  static getDerivedStateFromError() {
    return { isBroken: true };
  }

  override componentDidCatch(error: unknown) {
    CrashReporter.notify(error);
  }

  override render() {
    return this.state.isBroken ? (
      <Failure onRetry={() => this.setState({ isBroken: false })} />
    ) : (
      this.props.children
    );
  }
}

const styles = StyleSheet.create({
  scene: { flex: 1, backgroundColor: Color.white },
  screen: { flex: 1 },
  // In a browser it would still take keys.
  covered: Platform.select({ web: { visibility: 'hidden' } as object, default: {} }),
  cover: { ...StyleSheet.absoluteFill, backgroundColor: Color.white },
  failure: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: Space.size4x },
  failureText: { marginBottom: Space.size2x, textAlign: 'center' },
});
