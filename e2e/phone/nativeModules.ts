/**
 * Plays the native side of React Native and of some packages, so that a bundled app runs without a
 * device. `toNativeModules` builds a table of modules by name for one platform, out of fixed
 * constants, calls that do nothing and a few working pieces: storage, animations and dialogs. Two
 * callbacks lead back to the caller: `report` takes error messages, and `showDialog` takes a
 * dialog whose buttons answer the app when pressed. Storage is made anew for each table, so phones
 * don't share what they store.
 */
export type PhonePlatform = 'ios' | 'android';

const nothing = () => undefined;
/**
 * Subscribing has no effect here. Events reach the app through its own emitter, which `startPhone`
 * calls.
 */
const events = { addListener: nothing, removeListeners: nothing };
const constants = (values: object) => ({ getConstants: () => values });

/** Also takes whatever else it is asked to do, and does nothing. */
const obliging = (known: object = {}): object =>
  new Proxy(known, { get: (_, name) => known[name as never] ?? nothing });

const size = { width: 390, height: 844, scale: 3, fontScale: 1 };
const insets = { top: 47, right: 0, bottom: 34, left: 0 };
const reactNativeVersion = { major: 0, minor: 86, patch: 3 };

const platformConstants = {
  ios: {
    ...{ interfaceIdiom: 'phone', osVersion: '18.0', systemName: 'iOS' },
    ...{ isTesting: false, forceTouchAvailable: false, reactNativeVersion },
  },
  android: {
    ...{ Version: 35, Release: '15', Model: 'Phone', Brand: 'Phone', Manufacturer: 'Phone' },
    ...{ uiMode: 'normal', isTesting: false, reactNativeVersion },
  },
};

/** A question of the phone itself, above everything that the app draws. */
export interface SystemDialog {
  texts: string[];
  /**
   * Keyed by the text on the button, because that is the name a test presses. Of two buttons with
   * the same text, the later one would remain.
   */
  buttons: Record<string, () => void>;
}

type Answer<T extends unknown[]> = (...answer: T) => void;

/**
 * Lives in memory and starts empty with each call. The answers come before the call returns, with
 * null in first place for "no error".
 */
const storage = () => {
  const stored = new Map<string, string>();
  return {
    // Gives one pair for each key, in the order asked, with null for what isn't stored: asking for
    // `a` and `b` when `b` alone holds `1` answers `[['a', null], ['b', '1']]`.
    multiGet: (keys: string[], answer: Answer<[null, unknown[]]>) =>
      answer(
        null,
        keys.map((key) => [key, stored.get(key) ?? null]),
      ),
    multiSet(pairs: [string, string][], answer: Answer<[null]>) {
      pairs.forEach(([key, value]) => stored.set(key, value));
      answer(null);
    },
    multiRemove(keys: string[], answer: Answer<[null]>) {
      keys.forEach((key) => stored.delete(key));
      answer(null);
    },
    getAllKeys: (answer: Answer<[null, string[]]>) => answer(null, [...stored.keys()]),
  };
};

/** They end at once. */
const animations = obliging({
  // Reports the target value as reached after 20 ms, whatever duration was asked for. The call to
  // `end` matters: without it, whatever the app does after an animation would never happen.
  startAnimatingNode: (
    _animation: number,
    _node: number,
    { toValue }: { toValue: number },
    end: Answer<[object]>,
  ) => setTimeout(() => end({ finished: true, value: toValue }), 20),
});

const iosDialogs = (show: (dialog: SystemDialog) => void) => ({
  alertWithArgs(
    { title, message, buttons }: { title: string; message: string; buttons: Record<string, string>[] },
    answer: Answer<[string]>,
  ) {
    // Each button arrives as an object from its key to its text, and the app wants the key back.
    // `[{ 0: 'No' }, { 1: 'OK' }]` becomes the pairs `0, No` and `1, OK`, so pressing `OK` answers
    // `1`.
    const named = buttons.flatMap((each) => Object.entries(each));
    const presses = named.map(([key, text]) => [text, () => answer(key)]);
    show({ texts: [title, message], buttons: Object.fromEntries(presses) });
  },
});

const androidDialogs = (show: (dialog: SystemDialog) => void) => ({
  ...constants({ buttonClicked: 'clicked', buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 }),
  showAlert(config: Record<string, string>, _fail: unknown, answer: Answer<[string, number]>) {
    // The order counts, as the position gives the code of the button: positions 0, 1 and 2 become
    // -1, -2 and -3 below, which are the constants for positive, negative and neutral.
    const named = [config.buttonPositive, config.buttonNegative, config.buttonNeutral];
    const presses = named.map((text, at) => [text, () => answer('clicked', -1 - at)]);
    show({ texts: [config.title!, config.message!], buttons: Object.fromEntries(presses) });
  },
});

/**
 * The native modules of the toolkit and of packages outside `expo`. What isn't here is missing, as in a build that
 * lacks it. `report` hears of every error that the app doesn't catch, and of every one that it logs.
 */
export const toNativeModules = (
  platform: PhonePlatform,
  report: (fault: string) => void,
  showDialog: (dialog: SystemDialog) => void,
): Record<string, object> => ({
  AccessibilityInfo: obliging({ isReduceMotionEnabled: nothing }),
  AccessibilityManager: obliging(events),
  AlertManager: iosDialogs(showDialog),
  Appearance: { ...events, getColorScheme: () => 'light' },
  AppState: { ...events, ...constants({ initialAppState: 'active' }), getCurrentAppState: nothing },
  BlobModule: constants({}),
  DeviceEventManager: { invokeDefaultBackPressHandler: nothing },
  DialogManagerAndroid: androidDialogs(showDialog),
  DeviceInfo: constants({
    Dimensions: {
      ...{ window: size, screen: size },
      ...{
        windowPhysicalPixels: { ...size, densityDpi: 480 },
        screenPhysicalPixels: { ...size, densityDpi: 480 },
      },
    },
  }),
  ExceptionsManager: { reportException: ({ message }: { message: string }) => report(message) },
  FileReaderModule: {},
  I18nManager: constants({ isRTL: false, doLeftAndRightSwapInRTL: true }),
  ImageLoader: obliging(),
  IntentAndroid: { getInitialURL: async () => null },
  KeyboardObserver: events,
  LinkingManager: { ...events, getInitialURL: async () => null },
  ModalManager: events,
  [platform === 'ios' ? 'NativeAnimatedTurboModule' : 'NativeAnimatedModule']: animations,
  NativeDOMCxx: new Proxy({}, { get: () => () => [] }),
  NativeIdleCallbacksCxx: {
    // The time left stays at 10, so work that stops when its time runs out is never told to stop.
    requestIdleCallback: (run: Answer<[object]>) =>
      setTimeout(() => run({ didTimeout: false, timeRemaining: () => 10 }), 0),
    cancelIdleCallback: clearTimeout,
  },
  NativeMicrotasksCxx: { queueMicrotask },
  NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => false }),
  Networking: events,
  PlatformConstants: constants(platformConstants[platform]),
  RNCAsyncStorage: storage(),
  RNCNetInfo: {
    ...events,
    getCurrentState: async () => ({ type: 'wifi', isConnected: true, isInternetReachable: true }),
  },
  RNCSafeAreaContext: constants({ initialWindowMetrics: { insets, frame: { x: 0, y: 0, ...size } } }),
  RNCWebViewModule: {},
  RNGestureHandlerModule: obliging(),
  RNSModule: {},
  SourceCode: constants({ scriptURL: 'file:///main.jsbundle' }),
  StatusBarManager: obliging(constants({ HEIGHT: 47 })),
});
