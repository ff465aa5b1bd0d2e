import { useEffect, useLayoutEffect } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';

import { Asset } from '@/components/Asset';
import { Loader } from '@/components/Loader';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { launchScreen } from '@/platform/launchScreen';

import { initApp } from './initApp';

let hasStarted = false;

/** The first page of every launch; it finds the way to the next one. */
export function AfterSplash() {
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  // Not after the first drawing: what start-up asks the service for travels meanwhile.
  useLayoutEffect(() => {
    if (!hasStarted) {
      hasStarted = true;
      CrashReporter.trace('Initialising the app');
      void dispatch(initApp());
    }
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
      <View style={styles.loader}>
        <Loader />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white, alignItems: 'center', justifyContent: 'center' },
  logo: { height: 120 },
  loader: { position: 'absolute', left: 0, right: 0, top: '60%' },
});
