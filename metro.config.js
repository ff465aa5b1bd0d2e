const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const { withLateSharedCode } = require('./scripts/metro/lateSharedCode');

const config = getDefaultConfig(__dirname);
const { resolveRequest } = config.resolver;

/** What packages import without need. */
const unused = [
  // `Animated.FlatList` brings the whole list machinery to the first page of a browser; nothing here uses it.
  { name: /components\/Animated(Flat|Section)List$/, from: /react-native-web/ },
];

config.resolver.resolveRequest = (context, name, platform) =>
  unused.some((each) => each.name.test(name) && each.from.test(context.originModulePath))
    ? { type: 'empty' }
    : (resolveRequest ?? context.resolveRequest)(context, name, platform);

// A browser finds its settings in the code. It gets what the app reads of them, and kept code goes when they change.
const { name, version, extra } = getConfig(__dirname).exp;
process.env.APP_MANIFEST = JSON.stringify({ name, version, extra });
config.cacheVersion = process.env.APP_MANIFEST;

config.transformer.asyncRequireModulePath = require.resolve('./scripts/metro/asyncRequire');

module.exports = withLateSharedCode(config);
