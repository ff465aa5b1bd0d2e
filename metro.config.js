const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const { leaveOut } = require('./scripts/metro/leaveOut');
const { withLateSharedCode } = require('./scripts/metro/lateSharedCode');

const config = getDefaultConfig(__dirname);
const { resolveRequest } = config.resolver;

/** What nothing here asks for. A build that does use something of it stops (`leaveOut.js`). */
const leftOut = {
  unused: [
    // `Animated.FlatList` brings the whole list machinery to the first page of a browser.
    {
      name: /components\/Animated(Flat|Section)List$/,
      from: /react-native-web/,
      use: /\bAnimated\.(Flat|Section)List\b/,
    },
    { name: /^\.\/(xml|deprecated|utils\/fetchData)$/, from: /react-native-svg\/src\/ReactNativeSVG/ },
    // They read a `transform` that is a text, which takes two parsers.
    {
      name: /\/transform(ToRn)?$/,
      from: /react-native-svg\/src\/lib\/extract\/extractTransform/,
      use: /\btransform=/,
    },
    { name: /\/filters\//, from: /react-native-svg\/src\/elements\.ts$/ },
    {
      name: /\/(Pressable|touchables|Gesture(Buttons|Components|Detector)|Text|gestureObjects|hoverGesture|(Fling|ForceTouch|LongPress|Pinch|Rotation)\w+)$/,
      from: /react-native-gesture-handler\/src\/index\.ts$/,
    },
    {
      name: /\/(getExpoPushToken|getNextTrigger|topicSub|(un)?registerTask|\w+NotificationCategor|\w+AutoRegistration)[\w.]+$/,
      from: /expo-notifications\/build\/index\.js$/,
    },
    { name: /\/(tabs|SearchBar|ScreenStack\w*)$/, from: /react-native-screens\/src\/index\.tsx$/ },
  ],
  scripts: [
    // Phones have no streams of their own, and nothing reads an answer or a file piece by piece.
    {
      file: 'expo/virtual/streams.js',
      use: /\b(Readable|Writable|Transform|TextDecoder|TextEncoder)Stream\b/,
    },
  ],
};

/** What is taken in place of another file. */
const instead = [{ name: /\/ReactNativeRenderer-prod$/, file: require.resolve('./scripts/metro/renderer') }];

config.resolver.resolveRequest = (context, name, platform) => {
  const other = !context.dev && instead.find((each) => each.name.test(name));
  if (other) return { type: 'sourceFile', filePath: other.file };
  return (resolveRequest ?? context.resolveRequest)(context, name, platform);
};

// A browser finds its settings in the code. It gets what the app reads of them, and kept code goes when they change.
const { name, version, extra } = getConfig(__dirname).exp;
process.env.APP_MANIFEST = JSON.stringify({ name, version, extra });
config.cacheVersion = process.env.APP_MANIFEST;

config.transformer.asyncRequireModulePath = require.resolve('./scripts/metro/asyncRequire');

module.exports = withLateSharedCode(leaveOut(config, leftOut));
