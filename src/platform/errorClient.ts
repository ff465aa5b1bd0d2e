import type { Client, Config, Plugin } from '@bugsnag/core';

import { createErrorClient } from './errorClient.shared';

/** Its types keep the constructor for the ready-made packages. */
type CoreClient = new (
  config: Config,
  schema: undefined,
  plugins: Plugin[],
  notifier: { name: string; version: string; url: string },
) => Client & { _setDelivery(create: (client: Client) => object): void };

/**
 * The service's core with its parts for this toolkit. Its ready-made package for phones brings a command-line tool
 * that loads a program from elsewhere while it is installed.
 */
export const errorClient = createErrorClient(async (config) => {
  const [core, app, device, traces, globalErrors, rejections, delivery] = await Promise.all([
    import('@bugsnag/core'),
    import('@bugsnag/plugin-expo-app'),
    import('@bugsnag/plugin-expo-device'),
    import('@bugsnag/plugin-react-native-hermes'),
    import('@bugsnag/plugin-react-native-global-error-handler'),
    import('@bugsnag/plugin-react-native-unhandled-rejection'),
    import('@bugsnag/delivery-expo'),
  ]);
  const plugins = [
    globalErrors.default(),
    rejections.default,
    device.default,
    app.default,
    // Without it files are called "address at main.jsbundle", for which there is no source map.
    traces.default(),
  ];
  const client = new (core.Client as unknown as CoreClient)(config, undefined, plugins, {
    name: 'Kestrowane',
    version: config.appVersion ?? '',
    url: '',
  });
  client._setDelivery(delivery.default);
  return client;
});
