// `npm run bench`: the app against an empty app of the same toolkit, measured in turns on this machine.
// `npm run bench -- quick` leaves out everything that is a time. No figure makes it fail.
import { readdirSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';

import { prepareCalendar, prepareTimesheets } from '../bench/bigLists.mjs';
import {
  measureCode,
  measureRedraws,
  measureVisits,
  prepareLists,
  prepareStarts,
  prepareStore,
  withBrowser,
  withoutCompiler,
} from '../bench/measure.mjs';
import { weighPackages } from '../bench/packages.mjs';
import { ensureApp, ensurePackages, root } from './tools.mjs';

const ROUNDS = 5;
/** A busy machine only ever adds to a start, so the least of many says what the app itself takes. */
const STARTS = 15;
const isQuick = process.argv.includes('quick');

const rows = { kind: 'list', few: 20, many: 2000, screens: 1e6 };
const messages = { kind: 'chat', few: 50, many: 5000, screens: 50 };

const table = [['', 'the app', 'the base', 'ratio', 'aim']];
const note = (what, value, aim) => table.push([what, value, '', '', aim]);
/** `aim` is the highest ratio, or says in words what the difference may be. */
const compare = (what, print, ours, base, aim) =>
  table.push([
    what,
    print(ours),
    print(base),
    (ours / base).toFixed(2),
    typeof aim === 'number' ? `at most ${aim}` : aim,
  ]);
/**
 * The phone bundles have a size to keep, not a ratio: an empty app got smaller with the last toolkit, and ours weighs
 * more than three times as much without having grown.
 */
const MOST_ON_PHONES = 4_800_000;

const kilobytes = (bytes) => `${Math.round(bytes / 1000)} kB`;
const ms = (value) => `${value < 10 ? value.toFixed(1) : Math.round(value)} ms`;

const median = (values) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

const least = (values) => Math.min(...values);

/** For visits: the work that a page takes, and how evenly it then moves. */
const leastWork = (values, name) => (['few', 'many'].includes(name) ? least : median)(values);

/** Each figure over the rounds: its median, or what `pick` makes of them. */
async function inTurns(turn, rounds = ROUNDS, pick = median) {
  const turns = [];
  for (let round = 0; round < rounds; round++) turns.push(await turn());
  return Object.fromEntries(
    Object.keys(turns[0]).map((name) => [
      name,
      pick(
        turns.map((each) => each[name]),
        name,
      ),
    ]),
  );
}

const bundle = (place, platform, ending) => {
  const folder = path.join(root, 'dist', place, '_expo/static/js', platform);
  const name = readdirSync(folder).find((each) => each.endsWith(ending));
  return path.join(folder, name);
};

await ensurePackages();
for (const platform of ['web', 'ios', 'android']) await ensureApp(platform);
for (const project of ['bench/empty', 'bench/lab']) await ensureApp('web', project);

await withBrowser(async (browser, addresses) => {
  if (!isQuick) {
    const { login, session, shift, empty } = await inTurns(
      await prepareStarts(browser, addresses),
      STARTS,
      least,
    );
    // Times, as people wait for them. Much of an empty app's start is the browser's own, which differs by machine: the
    // same build of ours took 2 times as long as the empty one on one machine, and 3 times on a faster one.
    compare('cold start, to a usable login page', ms, login, empty, 'at most 1500 ms');
    compare('start with a session, to the default page', ms, session, empty, 'at most 2000 ms');
    compare(
      'start with a session, on to the shift on the clocking page',
      ms,
      shift,
      empty,
      'at most 2500 ms',
    );
  }

  const code = await measureCode(browser, addresses);
  compare('code before the login page, compressed', kilobytes, code.ours, code.base, 3);
  for (const platform of ['ios', 'android']) {
    const { size } = statSync(bundle(platform, platform, '.hbc'));
    note(`${platform} bundle`, kilobytes(size), `below ${kilobytes(MOST_ON_PHONES)}`);
  }

  const { typing, ...redraws } = await measureRedraws(browser, addresses);
  note('components drawn by a digit typed into a timesheet', `${typing.length}`, 'a field');
  for (const [page, names] of Object.entries(redraws)) {
    note(`components drawn by idle actions, ${page} page`, `${names.length}`, '0');
    if (names.length) console.log(`Drawn again on the ${page} page: ${[...new Set(names)].join(', ')}`);
  }
  if (isQuick) return;

  const store = await inTurns(prepareStore(browser, addresses));
  compare('10,000 actions, against a plain combined reducer', ms, store.ours, store.plain, 1.3);

  const lists = await inTurns(prepareLists(browser, addresses, rows), ROUNDS, leastWork);
  compare('first rows of 2,000, against 20 rows', ms, lists.many, lists.few, 1.2);
  note('most rows that stand at once, of 2,000', `${lists.rows}`, 'a window');

  const calendar = await inTurns(prepareCalendar(browser, addresses), ROUNDS, leastWork);
  compare('work to open a calendar with 1,000 shifts, against 20', ms, calendar.many, calendar.few, 1.2);
  note('twelve months swiped: slowest frame', ms(calendar.worst), 'at most 50 ms');
  note('twelve months swiped: frames that came late', `${calendar.late.toFixed(1)} %`, 'at most 1 %');

  const timesheets = await inTurns(prepareTimesheets(browser, addresses), ROUNDS, leastWork);
  // They come in one answer, of which nothing is copied; the browser's reader of JSON takes the time.
  const { many, few } = timesheets;
  compare('work to open 2,000 timesheets, against 20', ms, many, few, 'the reading of 2 MB of JSON');

  const chats = await inTurns(prepareLists(browser, addresses, messages), ROUNDS, leastWork);
  compare('a chat of 5,000 messages, against one of 50', ms, chats.many, chats.few, 1.2);
  note('most messages that stand at once, of 5,000', `${chats.rows}`, 'a window');
});

if (!isQuick) {
  const { growth: listGrowth } = await withBrowser(
    (browser, addresses) => prepareLists(browser, addresses, rows)(),
    withoutCompiler,
  );
  note('memory kept after the long list', `${Math.round(listGrowth)} kB`, 'none');
  const levels = await withBrowser(measureVisits, withoutCompiler);
  const growth = levels.slice(1).map((level, at) => `${Math.round(level - levels[at])} kB`);
  note('memory kept by each 100 of 200 page visits', growth.join(', '), 'none');
}

const widths = table[0].map((_, column) => Math.max(...table.map((row) => row[column].length)));
for (const row of table) {
  console.log(`| ${row.map((cell, column) => cell.padEnd(widths[column])).join(' | ')} |`);
}

if (!isQuick) {
  await ensureApp('ios', '', 'maps');
  const heaviest = weighPackages(JSON.parse(readFileSync(bundle('ios-maps', 'ios', '.map'), 'utf8')));
  const named = heaviest.slice(0, 10).map(([name, size]) => `${name} ${kilobytes(size)}`);
  console.log(`Heaviest in the iOS bundle, by their instructions alone: ${named.join(', ')}`);
}
