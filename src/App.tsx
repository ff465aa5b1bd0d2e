/*
 * Sets the app up while the module loads, then exports the component that puts the store around
 * the screens. The calls at the top level run once, before the first render.
 */
import '@/localisation/dateLocale';
import './slices';
import './provided';

import { Suspense } from 'react';
import { Provider } from 'react-redux';

import { Gallery } from '@/components/Gallery/entry';
import { CrashReporter } from '@/core/crashReporter';
import { store } from '@/core/store';
import { AppRoot } from '@/navigation/AppRoot';
import { startNavigation } from '@/navigation/navigator';
import { init as startPush } from '@/navigation/push';
import { launchScreen } from '@/platform/launchScreen';

export const appIdentity = { name: 'Kestrowane', displayName: 'Kestrowane' } as const;

launchScreen.keep();
startNavigation();
// Before any screen is shown, so that no notification comes too early.
store.dispatch(startPush());
CrashReporter.start();

/**
 * `Gallery`, where there is one, takes the place of the whole app; `Suspense` shows nothing until
 * it is ready.
 */
export function Kestrowane() {
  return (
    <Provider store={store}>
      {Gallery ? (
        <Suspense>
          <Gallery />
        </Suspense>
      ) : (
        <AppRoot />
      )}
    </Provider>
  );
}
