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

config.transformer.asyncRequireModulePath = require.resolve('./scripts/metro/asyncRequire');

module.exports = withLateSharedCode(config);
