/** @jest-environment node */
import { execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

/**
 * Runs Expo's prebuild in a temporary project and matches the native files it writes against
 * patterns. The project gets copies of the app's configuration, its assets and one package, and
 * links to the rest of node_modules, so that what prebuild rewrites lands in the temporary folder.
 * The same project then answers a query to Expo's autolinking. The folder is removed after the
 * test, whether it passed or failed.
 */
const root = path.join(__dirname, '..');
const project = mkdtempSync(path.join(tmpdir(), 'prebuild-'));
afterAll(() => rmSync(project, { recursive: true, force: true }));

/**
 * Answers the standard output as text. A command that ends with another code than 0 throws, which
 * fails the test at once.
 */
const run = (file: string, ...options: string[]) =>
  execFileSync('node', [path.join('node_modules', file), ...options], {
    cwd: project,
    env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', NODE_ENV: 'development' },
    encoding: 'utf8',
    stdio: 'pipe',
  });

test('a prebuild writes what newer phones and stores ask for', () => {
  // The one package that it changes is a copy.
  const picker = 'node_modules/expo-image-picker';
  for (const name of ['app.config.ts', 'package.json', 'assets', 'src/localisation/prompts.json', picker]) {
    cpSync(path.join(root, name), path.join(project, name), { recursive: true });
  }
  // The copied package is left out: its place is taken already, and a link there would let
  // prebuild write into the repository's own node_modules.
  for (const name of readdirSync(path.join(root, 'node_modules'))) {
    const link = path.join('node_modules', name);
    if (link !== picker) symlinkSync(path.join(root, link), path.join(project, link));
  }
  run('expo/bin/cli', 'prebuild', '--no-install');

  const android = 'android/app/src/main';
  const written = {
    'ios/Kestrowane/AppDelegate.swift':
      /class AppDelegate: ExpoAppDelegate, ExpoReactNativeFactoryProvider \{/,
    'ios/Kestrowane/Info.plist': /<string>EXExpoAppSceneDelegate</,
    'ios/.xcode.env': /^export SOURCEMAP_FILE=/m,
    [`${picker}/ios/MediaHandler.swift`]:
      /if options\.mediaTypes\.contains\(\.livePhotos\) && itemProvider\.canLoadObject\(ofClass: PHLivePhoto/,
    [`${android}/AndroidManifest.xml`]:
      /name="\.MainActivity" android:configChanges="[^"]*\|fontScale\|density\|fontWeightAdjustment"/,
    [`${android}/java/example/kestrowane/app/MainActivity.kt`]:
      /registerOnActivity\(this\)\s+if \(.+ in .+S\.\..+TIRAMISU\) \{\s+splashScreen\.clearOnExitAnimationListener[^]+replaceExtras[^}]+\}\s+super\.onCreate/,
    [`${android}/res/values/styles.xml`]:
      /"AppTheme"[^]*"android:useBoundsForWidth" tools:targetApi="35">false<[^]*"Theme\.App\.SplashScreen"/,
  };
  for (const [name, text] of Object.entries(written)) {
    expect(readFileSync(path.join(project, name), 'utf8')).toMatch(text);
  }
  // What CocoaPods asks before it takes a package's compiled form.
  const answer = run('expo-modules-autolinking/bin/expo-modules-autolinking.js', 'resolve', '--json');
  // Only these two have to be in the list; other packages may stand beside them in any order.
  expect(JSON.parse(answer).configuration.buildFromSource).toEqual(
    expect.arrayContaining(['expo-file-system', 'expo-image-manipulator']),
  );
}, 120_000);
