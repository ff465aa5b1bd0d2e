import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';

import { Asset } from '@/components/Asset';
import { Button } from '@/components/Button';
import { LinkText } from '@/components/LinkText';
import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch, useReconnection } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { launchScreen } from '@/platform/launchScreen';

import { findWay, initApp, startSignedOut } from './initApp';
import type { Obstacle } from './obstacle';

const RETRY_AFTER = 15_000;

/** The newest try to find the way. It outlives the page, which Android may build anew around an app that runs on. */
let attempt: Promise<Obstacle | undefined> | undefined;

/** The first page of every launch; it finds the way to the next one, or says what stands in it. */
export function AfterSplash() {
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  const [obstacle, setObstacle] = useState<Obstacle>();
  // Not after the first drawing: what start-up asks the service for travels meanwhile.
  useLayoutEffect(() => {
    if (!attempt) {
      CrashReporter.trace('Initialising the app');
      attempt = dispatch(initApp());
    }
    void attempt.then(setObstacle);
  }, [dispatch]);
  useEffect(() => launchScreen.hide(), []);
  return (
    <View style={styles.page}>
      <Image
        source={Asset.kestrowaneLogo}
        style={[styles.logo, { width: Math.min(width - Space.size5x * 2, 400) }]}
        resizeMode="contain"
        accessibilityLabel="Kestrowane"
      />
      <View style={styles.below}>
        {obstacle ? <Retry obstacle={obstacle} onOutcome={setObstacle} /> : <Loader />}
      </View>
    </View>
  );
}

interface RetryProps {
  obstacle: Obstacle;
  onOutcome: (next?: Obstacle) => void;
}

/** Tries again when it is pressed, when the line is back, and now and then by itself. */
export function Retry({ obstacle, onOutcome }: RetryProps) {
  const dispatch = useAppDispatch();
  const { AppCommon, Navigation } = useScreenTexts();
  const isRunning = useRef(false);
  const [isPressed, setIsPressed] = useState(false);

  const retry = useCallback(() => {
    if (isRunning.current) return;
    isRunning.current = true;
    attempt = dispatch(findWay());
    void attempt.then(onOutcome).finally(() => {
      isRunning.current = false;
      setIsPressed(false);
    });
  }, [dispatch, onOutcome]);

  useReconnection(retry);

  useEffect(() => {
    const timer = setTimeout(retry, RETRY_AFTER);
    return () => clearTimeout(timer);
  }, [obstacle, retry]);

  return (
    <>
      <Text accessibilityRole="alert" style={styles.text}>
        {obstacle.text}
      </Text>
      <Button
        text={AppCommon.btn_Retry}
        isLoading={isPressed}
        onPress={() => {
          setIsPressed(true);
          retry();
        }}
        style={styles.retry}
      />
      <LinkText
        text={Navigation.menu_Logout}
        onPress={() => dispatch(startSignedOut())}
        style={styles.logout}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white, alignItems: 'center', justifyContent: 'center' },
  logo: { height: 120 },
  below: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: '60%',
    alignItems: 'center',
    paddingHorizontal: Space.size3x,
  },
  text: { textAlign: 'center', marginBottom: Space.size3x },
  retry: { width: '100%', maxWidth: 240 },
  logout: { paddingVertical: Space.size1_5x, marginTop: Space.size1x },
});
