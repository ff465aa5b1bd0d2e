// `npm test`: everything that must hold. `npm test -- unit web` runs only the named steps.
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';

import { ensureApp, ensurePackages, ensureWebApp, findBrowser, root, run } from './tools.mjs';

/**
 * Runs the named checks of the project and ends with code 1 if anything failed, otherwise 0. Each
 * step answers how many passed and failed, with its output; `runStep` adds these to a shared total
 * and prints a line per step. Jest and Playwright leave their figures as JSON in a results folder,
 * which is emptied first so that an old report can't pass for a new one.
 */
const results = path.join(root, '.cache/results');
rmSync(results, { recursive: true, force: true });
mkdirSync(results, { recursive: true });

/**
 * Answers undefined for a report that is absent or isn't JSON, as after a crash; the step then
 * counts as one failure and shows its output.
 */
const read = (name) => {
  try {
    return JSON.parse(readFileSync(path.join(results, name), 'utf8'));
  } catch {
    return undefined;
  }
};

/** A check that passes or fails as a whole. */
const check =
  (command, ...args) =>
  async () => {
    const { code, output } = await run(command, args);
    return { passed: code === 0 ? 1 : 0, failed: code === 0 ? 0 : 1, output };
  };

const steps = {
  types: check('npx', 'tsc', '--noEmit', '-p', 'tsconfig.json'),
  'web types': check('npx', 'tsc', '--noEmit', '-p', 'tsconfig.web.json'),
  lint: check('npx', 'eslint', '--max-warnings', '0', '.'),
  format: check('npx', 'prettier', '--check', '--log-level', 'warn', '.'),
  unit: async () => {
    const file = path.join(results, 'unit.json');
    const { code, output } = await run('npx', ['jest', '--json', `--outputFile=${file}`]);
    const result = read('unit.json');
    if (!result) return { passed: 0, failed: 1, output };
    // A test file that breaks while loading has no failed tests to count, so such files are added:
    // 2 failed tests and 1 broken file make 3.
    const failed = result.numFailedTests + result.numRuntimeErrorTestSuites;
    // If the report shows no failure but the command ended badly, that still counts as one.
    return { passed: result.numPassedTests, failed: failed || (code === 0 ? 0 : 1), output };
  },
  journeys: async () => {
    const browser = await findBrowser();
    await ensureWebApp();
    for (const platform of ['ios', 'android']) await ensureApp(platform, '', 'script');
    const { code, output } = await run(
      'npx',
      ['playwright', 'test', '--config', 'e2e/playwright.config.ts'],
      {
        env: { CHROMIUM_PATH: browser, PLAYWRIGHT_JSON_OUTPUT_NAME: path.join(results, 'journeys.json') },
      },
    );
    const stats = read('journeys.json')?.stats;
    if (!stats) return { passed: 0, failed: 1, output };
    const { expected, flaky, unexpected } = stats;
    // A flaky test passed in the end, so it counts as passed: 10 expected and 1 flaky give 11.
    return { passed: expected + flaky, failed: unexpected || (code === 0 ? 0 : 1), flaky, output };
  },
  'phone builds': async () => {
    await ensureApp('ios');
    await ensureApp('android');
    return { passed: 2, failed: 0, output: '' };
  },
  /** To be looked at: no size and no redraw fails anything. */
  figures: async () => {
    const { code, output } = await run('node', ['scripts/bench.mjs', 'quick']);
    if (code === 0) console.log(output);
    return { passed: 0, failed: code === 0 ? 0 : 1, output };
  },
};

await ensurePackages();

const wanted = process.argv.slice(2);
/**
 * A part of a name is enough: `types` picks both `types` and `web types`.
 */
const isWanted = (name) => wanted.length === 0 || wanted.some((word) => name.includes(word));
const names = Object.keys(steps);
if (!names.some(isWanted)) {
  console.error(`There is no such step. The steps are: ${names.join(', ')}`);
  process.exit(1);
}
const total = { passed: 0, failed: 0 };

const runStep = async (name) => {
  if (!isWanted(name)) return;
  const begin = Date.now();
  // A step that throws, for instance because a build failed, becomes one failure, and the steps
  // after it still run.
  const result = await steps[name]().catch((error) => ({ passed: 0, failed: 1, output: error.message }));
  total.passed += result.passed;
  total.failed += result.failed;
  const seconds = Math.round((Date.now() - begin) / 1000);
  console.log(
    `${result.failed ? 'FAILED' : 'ok'}  ${name}  (${result.passed} passed, ${result.failed} failed, ${seconds} s)`,
  );
  // What passes only at the second try has a reason as well.
  if (result.flaky) console.log(`${result.flaky} of them only at the second try:`);
  // The end of the output is kept, up to 20000 characters, as tools tend to sum up there.
  if (result.failed || result.flaky) console.log(result.output.slice(-20000));
};

// What reads the sources runs side by side; what needs the processor for itself runs alone, or its time-outs lie.
const readers = ['types', 'web types', 'lint', 'format'];
await Promise.all(readers.map(runStep));
for (const name of names) if (!readers.includes(name)) await runStep(name);

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed ? 1 : 0);
