const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const { withLateSharedCode } = require('./scripts/metro/lateSharedCode');

const config = getDefaultConfig(__dirname);
const { resolveRequest } = config.resolver;

/** What the entries of packages import without need: they only pass it on, and nothing here asks for it. */
const unused = [
  // `Animated.FlatList` brings the whole list machinery to the first page of a browser.
  { name: /components\/Animated(Flat|Section)List$/, from: /react-native-web/ },
  { name: /^\.\/(xml|deprecated|utils\/fetchData)$/, from: /react-native-svg\/src\/ReactNativeSVG/ },
  // They read a `transform` that is a text. The drawings here have none: it takes two parsers.
  { name: /\/transform(ToRn)?$/, from: /react-native-svg\/src\/lib\/extract\/extractTransform/ },
  // The app has a bar of its own, and names its pages in a table.
  {
    name: /\/(createStaticNavigation|Link|ServerContainer)\.js$/,
    from: /@react-navigation\/native\/lib\/module\/index\.js$/,
  },
  {
    name: /\/(Badge|Button|Screen|Header(Button|BackButton|Title|Background)?)\.js$/,
    from: /@react-navigation\/elements\/lib\/module\/index\.js$/,
  },
  { name: /\/filters\//, from: /react-native-svg\/src\/elements\.ts$/ },
  {
    name: /\/(Pressable|touchables|Gesture(Buttons|Components|Detector)|Text|gestureObjects|hoverGesture|(Fling|ForceTouch|LongPress|Pinch|Rotation)\w+)$/,
    from: /react-native-gesture-handler\/src\/index\.ts$/,
  },
  {
    name: /\/(getExpoPushToken|schedule|getNextTrigger|topicSub|(un)?registerTask|\w+NotificationCategor|\w+AutoRegistration)[\w.]+$/,
    from: /expo-notifications\/build\/index\.js$/,
  },
  { name: /legacyWarnings$/, from: /expo-file-system/ },
  { name: /\/(tabs|SearchBar|ScreenStack\w*)$/, from: /react-native-screens\/src\/index\.tsx$/ },
];

/** What is taken in place of another file. */
const instead = [{ name: /\/ReactNativeRenderer-prod$/, file: require.resolve('./scripts/metro/renderer') }];

config.resolver.resolveRequest = (context, name, platform) => {
  const isUnused = unused.some(
    (each) => each.name.test(name) && each.from.test(context.originModulePath.replaceAll('\\', '/')),
  );
  if (isUnused) return { type: 'empty' };
  const other = !context.dev && instead.find((each) => each.name.test(name));
  if (other) return { type: 'sourceFile', filePath: other.file };
  return (resolveRequest ?? context.resolveRequest)(context, name, platform);
};

// A browser finds its settings in the code. It gets what the app reads of them, and kept code goes when they change.
const { name, version, extra } = getConfig(__dirname).exp;
process.env.APP_MANIFEST = JSON.stringify({ name, version, extra });
config.cacheVersion = process.env.APP_MANIFEST;

config.transformer.asyncRequireModulePath = require.resolve('./scripts/metro/asyncRequire');

module.exports = withLateSharedCode(config);
