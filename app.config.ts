import { X509Certificate } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withAppBuildGradle,
  withDangerousMod,
  withGradleProperties,
  withMainActivity,
} from 'expo/config-plugins';

import { version } from './package.json';
/** What an iPhone says when the app asks for something. */
import prompts from './src/localisation/prompts.json';

/**
 * Every deployment setting comes from the environment. Without any, the app talks to the stand-in service of
 * `npm start`: an address that begins with "/" is one of its paths, below `STAND_IN_URL` where the app is served
 * from elsewhere (a phone, live reload). With `APP_ENV=production` each setting
 * must be there and well-formed, or the build stops.
 */
type Kind = 'address' | 'host' | 'key' | 'text' | 'id' | 'number' | 'file' | 'json';

interface Setting {
  name: string;
  kind: Kind;
  demo: string;
}

type Environment = Record<string, string | undefined>;

const rules: Record<Kind, { test: RegExp; says: string }> = {
  address: { test: /^https:\/\/[^\s/]+(\/\S*)?$/, says: 'a https address' },
  host: { test: /^[a-z0-9-]+(\.[a-z0-9-]+)+$/i, says: 'a host name without "https://"' },
  key: { test: /^[\w.-]{8,}$/, says: 'a key of at least 8 letters and digits' },
  text: { test: /\S/, says: 'a text' },
  id: { test: /^[a-z][\w-]*(\.[a-z][\w-]*)+$/i, says: 'an app id such as "com.company.app"' },
  number: { test: /^[1-9]\d*$/, says: 'a whole number, higher than at the last upload' },
  file: { test: /.\.(cer|der|pem)$/i, says: 'the path of a certificate file (.cer, .der or .pem)' },
  json: { test: /.\.json$/i, says: 'the path of a .json file' },
};

const setting = (name: string, kind: Kind, demo: string): Setting => ({ name, kind, demo });

const singleSignOn = (region: string, awsRegion: string, demoPath: string) => ({
  region: setting(`SSO_REGION_${region}`, 'text', awsRegion),
  userPoolId: setting(`SSO_USER_POOL_ID_${region}`, 'key', `${awsRegion}_standinXX`),
  clientId: setting(`SSO_CLIENT_ID_${region}`, 'key', 'standinclient0000000000000'),
  domain: setting(`SSO_DOMAIN_${region}`, 'host', demoPath),
});

const table = {
  centralApiUrls: {
    auDev: setting('CENTRAL_API_URL_TEST', 'address', '/central/test'),
    auProd: setting('CENTRAL_API_URL_ASIA_PACIFIC', 'address', '/central/ap'),
    ukProd: setting('CENTRAL_API_URL_EUROPE_USA', 'address', '/central/eu'),
  },
  globalApiUrl: setting('CENTRAL_API_URL_GLOBAL', 'address', '/central/ap'),
  analyticsKeyDevelopment: setting('ANALYTICS_KEY_DEVELOPMENT', 'key', 'stand-in-development'),
  analyticsKeyProduction: setting('ANALYTICS_KEY_PRODUCTION', 'key', 'stand-in-production'),
  analyticsUrl: setting('ANALYTICS_URL', 'address', '/_demo/events'),
  errorReportingKey: setting('ERROR_REPORTING_KEY', 'key', 'stand-in-errors'),
  errorReportingUrl: setting('ERROR_REPORTING_URL', 'address', '/_demo/events'),
  storeLinks: {
    ios: setting('STORE_LINK_IOS', 'address', 'https://store.example/ios/kestrowane'),
    android: setting('STORE_LINK_ANDROID', 'address', 'https://store.example/android/kestrowane'),
  },
  nextAppStoreLinks: {
    ios: setting('NEXT_APP_STORE_LINK_IOS', 'address', 'https://store.example/ios/next'),
    android: setting('NEXT_APP_STORE_LINK_ANDROID', 'address', 'https://store.example/android/next'),
  },
  homePageUrl: setting('HOME_PAGE_URL', 'address', 'https://kestrowane.example'),
  earnedWageUrl: setting('EARNED_WAGE_URL', 'address', '/_demo/earned-wage'),
  universalLinkHost: setting('UNIVERSAL_LINK_HOST', 'host', 'app.kestrowane.example'),
  sso: {
    auDev: singleSignOn('TEST', 'ap-southeast-2', '/sso/test'),
    auProd: singleSignOn('ASIA_PACIFIC', 'ap-southeast-2', '/sso/ap'),
    ukProd: singleSignOn('EUROPE_USA', 'eu-west-1', '/sso/eu'),
  },
  /** The app doesn't get to see these. */
  build: {
    iosId: setting('IOS_BUNDLE_ID', 'id', 'example.kestrowane.app'),
    androidId: setting('ANDROID_PACKAGE', 'id', 'example.kestrowane.app'),
    number: setting('BUILD_NUMBER', 'number', '1'),
    /** What the Android app signs up for push notifications with. */
    androidPushFile: setting('GOOGLE_SERVICES_FILE', 'json', ''),
    certificates: {
      kestrowane2023: setting('CERTIFICATE_FILE_2023', 'file', ''),
      kestrowane2024: setting('CERTIFICATE_FILE_2024', 'file', ''),
    },
  },
};

type Settings<T> = T extends Setting ? string : { [K in keyof T]: Settings<T[K]> };

const isSetting = (node: object): node is Setting => 'kind' in node && 'demo' in node;

export function readSettings(environment: Environment): Settings<typeof table> {
  const isRelease = environment.APP_ENV === 'production';
  const standIn = environment.STAND_IN_URL ?? '';
  const faults: string[] = [];
  const read = (node: object): unknown => {
    if (!isSetting(node)) {
      return Object.fromEntries(Object.entries(node).map(([name, inner]) => [name, read(inner as object)]));
    }
    const value = environment[node.name]?.trim();
    if (!value) {
      if (isRelease) faults.push(`${node.name} is missing: a release build needs ${rules[node.kind].says}.`);
      return node.demo.startsWith('/') ? `${standIn}${node.demo}` : node.demo;
    }
    if (isRelease && !rules[node.kind].test.test(value)) {
      faults.push(`${node.name} is "${value}", but must be ${rules[node.kind].says}.`);
    }
    return value;
  };
  const settings = read(table) as Settings<typeof table>;
  if (faults.length > 0) throw new Error(`This release build can't go on.\n${faults.join('\n')}`);
  return settings;
}

/** The certificates that the phone app trusts, by name, in Base64. A build for development may have none. */
function readCertificates(files: Record<string, string>): Record<string, string> {
  const named = Object.entries(files).filter(([, file]) => file !== '');
  return Object.fromEntries(
    named.map(([name, file]) => {
      try {
        return [name, new X509Certificate(readFileSync(file)).raw.toString('base64')];
      } catch (error) {
        throw new Error(`The certificate ${name} can't be read from "${file}": ${(error as Error).message}`);
      }
    }),
  );
}

/** What the toolkit has no setting for. */
const withNarrowManifest = (config: ExpoConfig): ExpoConfig =>
  withAndroidManifest(config, (written) => {
    const { manifest } = written.modResults;
    for (const { $: permission } of manifest['uses-permission'] ?? []) {
      // Later ones let an app put its files among the downloads without asking.
      if (permission['android:name'].endsWith('_EXTERNAL_STORAGE')) {
        Object.assign(permission, { 'android:maxSdkVersion': '28' });
      }
    }
    // A tablet without a camera can do all the rest.
    const camera = { 'android:name': 'android.hardware.camera', 'android:required': 'false' } as const;
    manifest['uses-feature'] = [{ $: camera }];
    return written;
  });

/** Gradle reads the settings with every build, so the bundler, which refuses unset ones, has to run with every build. */
const withBundlingAlways = (config: ExpoConfig): ExpoConfig =>
  withAppBuildGradle(config, (written) => {
    written.modResults.contents += `
tasks.matching { it.name ==~ /createBundle.*JsAndAssets/ }.configureEach {
  outputs.upToDateWhen { false }
}
`;
    return written;
  });

/** With the toolkit's own limits a release build runs out of memory now and then, in `lintVitalAnalyzeRelease`. */
const withRoomForGradle = (config: ExpoConfig): ExpoConfig =>
  withGradleProperties(config, (written) => {
    const key = 'org.gradle.jvmargs';
    written.modResults = [
      ...written.modResults.filter((line) => line.type !== 'property' || line.key !== key),
      { type: 'property', key, value: '-Xmx4096m -XX:MaxMetaspaceSize=1024m' },
    ];
    return written;
  });

/** Error reports name files and lines by it. Gradle keeps one without being told. */
const withSourceMap = (config: ExpoConfig): ExpoConfig =>
  withDangerousMod(config, [
    'ios',
    (written) => {
      const file = path.join(written.modRequest.platformProjectRoot, '.xcode.env');
      const line = 'export SOURCEMAP_FILE="$PROJECT_DIR/main.jsbundle.map"\n';
      const text = readFileSync(file, 'utf8');
      if (!text.includes(line)) writeFileSync(file, `${text.trimEnd()}\n${line}`);
      return written;
    },
  ]);

/** Also for a text in which it was done before. */
function replaceLine(text: string, from: string, to: string, file: string): string {
  if (text.includes(to)) return text;
  if (text.includes(from)) return text.replace(from, () => to);
  throw new Error(`${file} has no "${from}" any more. See whether its mend in app.config.ts can go.`);
}

/**
 * From its list of recent apps Android starts this one with what once launched it. A notification would open again, and
 * take the place of one that is pressed just then. A link is marked for `initApp.ts`.
 */
const withoutOldLaunch = (config: ExpoConfig): ExpoConfig =>
  withMainActivity(config, (written) => {
    const create = '    super.onCreate(null)\n';
    const forget = `    val isFromList = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromList) {
      intent.replaceExtras(Bundle())
      intent.data = intent.data?.buildUpon()?.fragment("again")?.build()
    }
`;
    const { contents } = written.modResults;
    written.modResults.contents = replaceLine(contents, create, forget + create, 'MainActivity');
    return written;
  });

/**
 * Phones and stores moved on, and what mends the toolkit for them comes only with its successors. Each mend names the
 * SDK that no longer needs it. Two more stand elsewhere, both until 58: in `package.json` `buildFromSource` takes
 * `expo-file-system` with its privacy manifest, without which the App Store refuses the app, and `expo-image-picker`
 * with the change below; `src/platform/pickers.ts` has a way around a gallery that doesn't open.
 * `buildFromSource` also takes `expo-image-manipulator`, and 58 doesn't mend that one: precompiled, it brings
 * `SDWebImage.framework` without a privacy manifest, for which the App Store refuses apps (ITMS-91061).
 */
const mends: ((config: ExpoConfig) => ExpoConfig)[] = [
  // Until 58: iOS 27 ends an app without scenes as it starts.
  (config) => ({
    ...config,
    plugins: [...(config.plugins ?? []), ['expo-build-properties', { ios: { enableSceneSupport: true } }]],
  }),

  // Until 58: on iOS 27.1 the app crashes when a chosen photo is asked whether it is a live one.
  (config) =>
    withDangerousMod(config, [
      'ios',
      (written) => {
        const name = 'node_modules/expo-image-picker/ios/MediaHandler.swift';
        const file = path.join(written.modRequest.projectRoot, name);
        const [isLive, isWanted] = [
          'itemProvider.canLoadObject(ofClass: PHLivePhoto.self)',
          'options.mediaTypes.contains(.livePhotos)',
        ];
        const text = readFileSync(file, 'utf8');
        writeFileSync(file, replaceLine(text, `${isLive} && ${isWanted}`, `${isWanted} && ${isLive}`, name));
        return written;
      },
    ]),

  // Until 58: the gallery doesn't open any more once Android has started the activity anew, as it does for a new size
  // of letters or display. Open forms would lose what was typed as well, so this may stay.
  (config) =>
    withAndroidManifest(config, (written) => {
      const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(written.modResults);
      const changes = activity['android:configChanges']?.split('|') ?? [];
      activity['android:configChanges'] = [
        ...new Set([...changes, 'fontScale', 'density', 'fontWeightAdjustment']),
      ].join('|');
      return written;
    }),

  // Until 58: on Android 12 and 13 the launch picture stays for good when somebody leaves the app while it fades.
  (config) =>
    withMainActivity(config, (written) => {
      const register = 'SplashScreenManager.registerOnActivity(this)\n';
      const clear = `    if (Build.VERSION.SDK_INT in Build.VERSION_CODES.S..Build.VERSION_CODES.TIRAMISU) {
      splashScreen.clearOnExitAnimationListener()
    }
`;
      const { contents } = written.modResults;
      written.modResults.contents = replaceLine(contents, register, register + clear, 'MainActivity');
      return written;
    }),

  // Until 58: Android 15 breaks lines by the outlines of letters, while the toolkit measures them by their advances, and
  // the last word of a text has no room.
  (config) =>
    withAndroidStyles(config, (written) => {
      written.modResults = AndroidConfig.Styles.assignStylesValue(written.modResults, {
        add: true,
        parent: AndroidConfig.Styles.getAppThemeGroup(),
        name: 'android:useBoundsForWidth',
        value: 'false',
        targetApi: '35',
      });
      return written;
    }),
];

/**
 * Xcode and Gradle bundle a release by themselves, and read the settings anew for it. One that they compile without
 * the environment would hold the demo's.
 */
function refuseUnsetRelease(environment: Environment, commandLine: readonly string[]): void {
  const isRelease =
    commandLine.includes('export:embed') && commandLine[commandLine.indexOf('--dev') + 1] === 'false';
  if (isRelease && environment.APP_ENV !== 'production') {
    throw new Error(
      'A release is compiled with APP_ENV=production and its settings in the environment: see "A build for a store" in README.md.',
    );
  }
}

export default (): ExpoConfig => {
  refuseUnsetRelease(process.env, process.argv);
  const { build, ...settings } = readSettings(process.env);
  // The app never asks for it, but the camera library could, and the store wants a reason for all that it finds.
  const microphoneUse = 'The app does not record sound.';
  const locationUse = prompts.en.NSLocationWhenInUseUsageDescription;
  const config: ExpoConfig = {
    name: 'Kestrowane',
    slug: 'kestrowane',
    version,
    scheme: 'kestrowane',
    orientation: 'portrait',
    icon: './assets/icon.png',
    platforms: ['ios', 'android', 'web'],
    // They also tell an iPhone in which languages its own pickers and menus may speak here.
    locales: Object.fromEntries(Object.entries(prompts).map(([language, ios]) => [language, { ios }])),
    ios: {
      bundleIdentifier: build.iosId,
      buildNumber: build.number,
      supportsTablet: false,
      // The app keeps its colours; the keyboard and the system's dialogs follow the phone, as they do on Android.
      userInterfaceStyle: 'automatic',
      // The second lets the sign-in pages return to the app.
      associatedDomains: ['applinks', 'webcredentials'].map((use) => `${use}:${settings.universalLinkHost}`),
      // Only the system's own: https and digests.
      config: { usesNonExemptEncryption: false },
      infoPlist: {
        // The viewer of attachments offers to save pictures, and without a reason to show the system ends the app.
        NSPhotoLibraryAddUsageDescription: prompts.en.NSPhotoLibraryAddUsageDescription,
        // Downloads stand in the Files app, as they stand among the downloads on Android.
        UIFileSharingEnabled: true,
        LSSupportsOpeningDocumentsInPlace: true,
      },
    },
    android: {
      package: build.androidId,
      versionCode: Number(build.number),
      googleServicesFile: build.androidPushFile || undefined,
      // Libraries ask for these, for what the app doesn't use of them. Only the developer menu draws over other apps;
      // its build asks for that itself.
      blockedPermissions: [
        'SYSTEM_ALERT_WINDOW',
        'RECEIVE_BOOT_COMPLETED',
        'ACCESS_WIFI_STATE',
        'RECORD_AUDIO',
      ].map((name) => `android.permission.${name}`),
      adaptiveIcon: { foregroundImage: './assets/adaptive-icon.png', backgroundColor: '#2d3296' },
      intentFilters: [
        {
          action: 'VIEW',
          autoVerify: true,
          data: [
            { scheme: 'https', host: settings.universalLinkHost, pathPrefix: '/sso-sign-in' },
            { scheme: 'https', host: settings.universalLinkHost, pathPrefix: '/onboaring' },
          ],
          category: ['BROWSABLE', 'DEFAULT'],
        },
      ],
    },
    web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
    plugins: [
      'expo-secure-store',
      'expo-localization',
      [
        'expo-splash-screen',
        {
          image: './assets/splash.png',
          imageWidth: 240,
          backgroundColor: '#ffffff',
          // Android shows what lies within a circle of 192.
          android: { imageWidth: 180 },
        },
      ],
      ['expo-font', { fonts: ['./assets/fonts/Lato-Regular.ttf', './assets/fonts/Lato-Bold.ttf'] }],
      // The project stays with Apple's push service for development: Xcode sets the other when it exports for the store.
      [
        'expo-notifications',
        {
          icon: './assets/notification-icon.png',
          color: '#2d3296',
          // The one that the app makes (`PushNotificationsService`).
          defaultChannel: 'kw-push-notifications-channel',
        },
      ],
      [
        'expo-camera',
        {
          cameraPermission: prompts.en.NSCameraUsageDescription,
          microphonePermission: microphoneUse,
          recordAudioAndroid: false,
          barcodeScannerEnabled: false,
        },
      ],
      [
        'expo-image-picker',
        { photosPermission: 'Attach photos from your library.', microphonePermission: microphoneUse },
      ],
      [
        'expo-location',
        {
          locationWhenInUsePermission: locationUse,
          // The app never asks for these, but the store wants a reason for all that the library could ask.
          locationAlwaysPermission: locationUse,
          locationAlwaysAndWhenInUsePermission: locationUse,
          motionUsagePermission: 'The app does not follow your movements.',
        },
      ],
      ['expo-local-authentication', { faceIDPermission: prompts.en.NSFaceIDUsageDescription }],
    ],
    extra: {
      standInUrl: process.env.STAND_IN_URL ?? '',
      settings,
      certificates: readCertificates(build.certificates),
    },
  };
  return [
    withNarrowManifest,
    withBundlingAlways,
    withRoomForGradle,
    withSourceMap,
    withoutOldLaunch,
    ...mends,
  ].reduce((changed, addTo) => addTo(changed), config);
};
