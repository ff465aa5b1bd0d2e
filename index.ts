/*
 * Loads the gestures module ahead of the app, then registers its root component.
 */
import './src/platform/gestures';

import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';

import { appIdentity, Kestrowane } from './src/App';

registerRootComponent(Kestrowane);
AppRegistry.registerComponent(appIdentity.name, () => Kestrowane);
