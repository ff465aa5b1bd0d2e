// `npm run bench`: the app against an empty app of the same toolkit, measured in turns on this machine.
// `npm run bench -- quick` leaves out everything that is a time. No figure makes it fail.
import { readdirSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';

import {
  measureCode,
  measureRedraws,
  measureVisits,
  prepareLists,
  prepareStarts,
  prepareStore,
  withBrowser,
} from '../bench/measure.mjs';
import { weighPackages } from '../bench/packages.mjs';
import { ensureApp, ensurePackages, root } from './tools.mjs';

const ROUNDS = 5;
const isQuick = process.argv.includes('quick');

const table = [];
const add = (what, ours, base, ratio, aim) => table.push([what, ours, base, ratio, aim]);
const kilobytes = (bytes) => `${Math.round(bytes / 1000)} kB`;
const ms = (value) => `${value < 10 ? value.toFixed(1) : Math.round(value)} ms`;
const times = (a, b) => `${(a / b).toFixed(2)}`;

const median = (values) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** The median of each figure over five turns. */
async function inTurns(turn) {
  const turns = [];
  for (let round = 0; round < ROUNDS; round++) turns.push(await turn());
  return Object.fromEntries(
    Object.keys(turns[0]).map((name) => [name, median(turns.map((each) => each[name]))]),
  );
}

const bytecode = (place, platform) => {
  const folder = path.join(root, place, '_expo/static/js', platform);
  const files = readdirSync(folder);
  const file = (ending) =>
    path.join(
      folder,
      files.find((name) => name.endsWith(ending)),
    );
  return { size: statSync(file('.hbc')).size, map: () => JSON.parse(readFileSync(file('.hbc.map'), 'utf8')) };
};

await ensurePackages();
for (const platform of ['web', 'ios', 'android']) {
  await ensureApp(platform);
  await ensureApp(platform, 'bench/empty');
}
await ensureApp('web', 'bench/lab');

await withBrowser(async (browser, addresses) => {
  if (!isQuick) {
    const starts = await inTurns(await prepareStarts(browser, addresses));
    const { login, session, empty } = starts;
    add('cold start, to a usable login page', ms(login), ms(empty), times(login, empty), 'at most 2');
    add(
      'start with a session, to its first data',
      ms(session),
      ms(empty),
      times(session, empty),
      'at most 3',
    );
  }

  const code = await measureCode(browser, addresses);
  add(
    'code before the login page, compressed',
    kilobytes(code.ours),
    kilobytes(code.base),
    times(code.ours, code.base),
    'at most 3',
  );

  for (const platform of ['ios', 'android']) {
    const ours = bytecode(`dist/${platform}`, platform).size;
    const base = bytecode(`dist/bench/empty/${platform}`, platform).size;
    add(`${platform} bundle`, kilobytes(ours), kilobytes(base), times(ours, base), 'at most 3');
  }

  const redraws = await measureRedraws(browser, addresses);
  for (const [page, { names, restless }] of Object.entries(redraws)) {
    const others = restless ? ` (and ${restless} by itself)` : '';
    add(`components drawn by idle actions, ${page} page`, `${names.length}${others}`, '', '', '0');
    if (names.length) console.log(`Drawn again on the ${page} page: ${[...new Set(names)].join(', ')}`);
  }
  if (isQuick) return;

  const store = await inTurns(prepareStore(browser, addresses));
  add(
    '10,000 actions, against a plain combined reducer',
    ms(store.ours),
    ms(store.plain),
    times(store.ours, store.plain),
    'at most 1.3',
  );

  const lists = await inTurns(prepareLists(browser, addresses));
  add(
    'first rows of 2,000, against 20 rows',
    ms(lists.many),
    ms(lists.few),
    times(lists.many, lists.few),
    'at most 1.2',
  );
  add('most rows that stand at once, of 2,000', `${lists.rows}`, '', '', 'a window');
  add('memory kept after the long list', `${Math.round(lists.growth)} kB`, '', '', 'none');

  const levels = await measureVisits(browser, addresses);
  const growth = levels.slice(1).map((level, at) => `${Math.round(level - levels[at])} kB`);
  add('memory kept by each 100 of 200 page visits', growth.join(', '), '', '', 'none');
});

const rows = [['', 'the app', 'the base', 'ratio', 'aim'], ...table];
const widths = rows[0].map((_, column) => Math.max(...rows.map((row) => row[column].length)));
console.log(
  rows.map((row) => `| ${row.map((cell, column) => cell.padEnd(widths[column])).join(' | ')} |`).join('\n'),
);

const heaviest = weighPackages(bytecode('dist/ios', 'ios').map()).slice(0, 10);
console.log(
  `Heaviest in the iOS bundle: ${heaviest.map(([name, size]) => `${name} ${kilobytes(size)}`).join(', ')}`,
);
