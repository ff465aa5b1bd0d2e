import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = path.dirname(path.dirname(fileURLToPath(import.meta.url)));
const stamps = path.join(root, 'node_modules', '.stamps');

function* filesBelow(place) {
  const full = path.join(root, place);
  if (!existsSync(full)) return;
  if (statSync(full).isFile()) {
    yield place;
    return;
  }
  for (const name of readdirSync(full).sort()) {
    // Tools keep notes of their own in such places.
    if (!name.startsWith('.')) yield* filesBelow(path.join(place, name));
  }
}

export function fingerprint(places, extra = '') {
  const hash = createHash('sha256').update(extra);
  for (const place of places) {
    for (const file of filesBelow(place)) hash.update(file).update(readFileSync(path.join(root, file)));
  }
  return hash.digest('hex');
}

/** Runs `work` unless its result is there and was made from the same inputs. */
async function once(name, print, isThere, work) {
  const stamp = path.join(stamps, name);
  if (isThere && existsSync(stamp) && readFileSync(stamp, 'utf8') === print) return;
  await work();
  mkdirSync(stamps, { recursive: true });
  writeFileSync(stamp, print);
}

/** Runs a command to its end; answers its exit code and output. `show` lets the output through as it comes. */
export function run(command, args, { cwd = root, env = {}, show = false } = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd,
      env: { ...process.env, ...env },
      stdio: ['ignore', show ? 'inherit' : 'pipe', show ? 'inherit' : 'pipe'],
      shell: process.platform === 'win32',
    });
    let output = '';
    child.stdout?.on('data', (part) => (output += part));
    child.stderr?.on('data', (part) => (output += part));
    child.on('error', (error) => resolve({ code: 1, output: `${output}${error.message}` }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

export async function mustRun(what, command, args, options) {
  const { code, output } = await run(command, args, options);
  if (code !== 0) throw new Error(`${what} failed.\n${output.slice(-6000)}`);
}

export async function ensurePackages() {
  const print = fingerprint(['package-lock.json'], process.version);
  await once('packages', print, existsSync(path.join(root, 'node_modules', 'expo')), () => {
    console.log('Installing packages (once, about a minute)...');
    return mustRun('Installing the packages', 'npm', ['ci', '--no-audit', '--no-fund']);
  });
}

const sources = [
  'src',
  'modules',
  'assets',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'scripts/metro',
  'public',
];
/** The configuration with all that the environment sets. Its reader is there once the packages are. */
const settings = () => JSON.stringify(createRequire(import.meta.url)('expo/config').getConfig(root).exp);

/** The app, and the small ones of the benchmark, each with all that goes into it. */
const projects = {
  '': sources,
  'bench/empty': ['bench/empty', 'bench/metro.js'],
  'bench/lab': ['bench/lab', 'bench/metro.js', ...sources],
};

/** What a build can be besides the one that people get. */
const kinds = {
  /** With source maps; bytecode is smaller then. */
  maps: ['--source-maps'],
  /** A phone's code as a script that Node.js can run. */
  script: ['--no-bytecode', '--no-minify'],
};

/** Builds a project into dist/<project>/<platform>[-<kind>] when something that goes into it has changed. */
export async function ensureApp(platform, project = '', kind = '') {
  const place = path.join('dist', project, kind ? `${platform}-${kind}` : platform);
  const print = fingerprint([...projects[project], 'package-lock.json'], settings());
  await once(
    place.replaceAll(path.sep, '-'),
    print,
    existsSync(path.join(root, place, 'metadata.json')),
    () => {
      console.log(
        `Building ${project || 'the app'} for ${platform} (the first time takes about a minute)...`,
      );
      return mustRun(
        `Building ${project || 'the app'} for ${platform}`,
        'npx',
        ['expo', 'export', '-p', platform, '--output-dir', path.join(root, place), ...(kinds[kind] ?? [])],
        {
          cwd: path.join(root, project),
          env: { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1', NODE_ENV: 'production' },
        },
      );
    },
  );
}

export const ensureWebApp = () => ensureApp('web');

const onPath = (name) => {
  const found = spawnSync('which', [name], { encoding: 'utf8' });
  return found.status === 0 ? found.stdout.trim() : undefined;
};

/** The browser for the journeys: a named one, the machine's own, or one installed now. */
export async function findBrowser() {
  const look = () =>
    process.env.CHROMIUM_PATH ||
    ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'].map(onPath).find(Boolean);
  const found = look();
  if (found) return found;
  if (onPath('apt-get') && process.getuid?.() === 0) {
    console.log('Installing Chromium for the browser journeys...');
    await mustRun('apt-get update', 'apt-get', ['update', '-qq']);
    await mustRun('Installing Chromium', 'apt-get', ['install', '-y', '-qq', 'chromium']);
    return look();
  }
  await mustRun('Installing a browser', 'npx', ['playwright', 'install', 'chromium']);
  const { chromium } = await import('playwright-core');
  return chromium.executablePath();
}
