/*
 * Checks the page stack by what the rest of the app sees of it: the titles in order and the
 * current route in the store. A test begins with the same three pages unless it opens others, runs
 * its operations one right after the other and compares the outcome. The navigator and the store
 * outlive each test. A lock takes no part in the order of the pages and is listed last.
 */
import '@/slices';

import { store } from '@/core/store';

import { setNavigationTitle, setRoute } from './actions';
import { pressBack } from './back';
import { navigator } from './navigator';
import { _navPages, type PageName, type Route } from './pages';

/**
 * Copies the page, so that each call counts as a visit of its own and `_navPages` stays untouched.
 */
const page = (name: PageName, fields: object = {}): Route => ({ ..._navPages[name], ...fields });
const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);
const current = () => store.getState().routerReducer.route!;
/**
 * The route as the stack holds it, with the `visit` that lets the navigator find the page again. A
 * lock comes after the pages: over three of them it is `at(3)`.
 */
const at = (index: number) => navigator.getCurrentRoutes()[index];

/** A stack of Messages, Calendar and Offers pages. */
function open(...names: PageName[]) {
  // A lock left by an earlier test would survive the new stack; only a stack with the login page
  // takes it away.
  navigator.resetTo(page('LoginPage'));
  navigator.immediatelyResetRouteStack(names.map((name) => page(name)));
}

beforeEach(() => open('MessagesPage', 'CalendarPage', 'OffersPage'));

const [messages, calendar, offers, settings] = ['MessagesPage', 'CalendarPage', 'OffersPage', 'SettingsPage'];

// Each row gives the operation, the titles left from bottom to top, and the page that shows. The
// shown page need not be the last title: `jumpTo` moves the index to 0 and keeps all three pages.
test.each<[string, () => void, string[], string]>([
  ['push', () => navigator.push(page('SettingsPage')), [messages, calendar, offers, settings], settings],
  ['pop', () => navigator.pop(), [messages, calendar], calendar],
  ['pop on the first page', () => [1, 2, 3, 4].forEach(navigator.pop), [messages], messages],
  ['resetTo', () => navigator.resetTo(page('SettingsPage')), [settings], settings],
  ['replace', () => navigator.replace(page('SettingsPage')), [messages, calendar, settings], settings],
  [
    'replacePreviousAndPop',
    () => navigator.replacePreviousAndPop(page('SettingsPage')),
    [messages, settings],
    settings,
  ],
  ['popToRoute', () => navigator.popToRoute(at(0)), [messages], messages],
  [
    'popToRoute of a page that is gone',
    () => navigator.popToRoute(page('Dialog')),
    [messages, calendar, offers],
    offers,
  ],
  ['jumpTo keeps what lies above', () => navigator.jumpTo(at(0)), [messages, calendar, offers], messages],
  [
    'jumpTo, then push',
    () => {
      navigator.jumpTo(at(0));
      // The push cuts off all above index 0, so Calendar and Offers go and Settings becomes the
      // second page.
      navigator.push(page('SettingsPage'));
    },
    [messages, settings],
    settings,
  ],
  [
    'jumpTo, then pop',
    () => {
      navigator.jumpTo(at(1));
      navigator.pop();
    },
    [messages],
    messages,
  ],
  ['popPage of a page below', () => navigator.popPage(at(1)), [messages, offers], offers],
  [
    'popPage twice: the second finds nothing',
    () => {
      // Taken beforehand, since `at(2)` has no page to give after the first call; the second finds
      // no match and changes nothing.
      const own = at(2);
      navigator.popPage(own);
      navigator.popPage(own);
    },
    [messages, calendar],
    calendar,
  ],
  [
    'many in one turn: the last state counts',
    () => {
      navigator.push(page('Dialog'));
      navigator.pop();
      navigator.resetTo(page('CalendarPage'));
      navigator.push(page('SettingsPage'));
    },
    [calendar, settings],
    settings,
  ],
])('%s', (_name, act, stack, shown) => {
  act();
  expect(titles()).toEqual(stack);
  expect(current().title).toBe(shown);
});

test('two visits of one page are told apart, also by a copy of their route', () => {
  navigator.push(page('Dialog', { data: { chatGuidKey: 'a' } }));
  // A different object, but with the same `visit`: this one is removed from under the second
  // Dialog, though both have one title.
  const first = { ...at(3), navTitle: 'Ann' };
  navigator.push(page('Dialog', { data: { chatGuidKey: 'b' } }));
  navigator.popPage(first);
  expect(titles()).toEqual([messages, calendar, offers, 'Dialog']);
  expect(current().data).toEqual({ chatGuidKey: 'b' });
  expect(_navPages.Dialog.data).toEqual({});
});

test.each<[string, (own: Route) => void]>([
  ['at once', (own) => store.dispatch(setRoute({ ...own, navTitle: 'Ann' }))],
  ['by the action for the page that shows', () => store.dispatch(setNavigationTitle('Ann'))],
  [
    'under another page',
    (own) => {
      navigator.push(page('SettingsPage'));
      navigator.update(own, { navTitle: 'Ann' });
      expect(current().title).toBe(settings);
      navigator.pop();
    },
  ],
])('a page that retitles itself %s keeps that title when it shows again', (_name, retitle) => {
  navigator.push(page('Dialog'));
  retitle(current());
  expect(current()).toMatchObject({ title: 'Dialog', navTitle: 'Ann' });
  // The same once more is no news, or a page that does it whenever it is drawn would never come to rest.
  const named = current();
  retitle(named);
  expect(current()).toBe(named);
  navigator.push(page('SettingsPage'));
  navigator.pop();
  expect(current().navTitle).toBe('Ann');
});

test('another bar lies over a page until it is given up or another page shows, under the lock too', () => {
  const search = () => store.dispatch(setRoute({ ...page('EmployeeSearchPage'), index: 2, autoFocus: true }));
  search();
  expect(current()).toMatchObject({ title: 'EmployeeSearchPage', index: 2 });
  expect(titles()).toEqual([messages, calendar, offers]);
  // The lock leaves the presented page as it is, so the search bar is back once the lock goes.
  navigator.push(page('LockScreen'));
  expect(current().title).toBe('LockScreen');
  navigator.popPage(at(3));
  expect(current().title).toBe('EmployeeSearchPage');
  store.dispatch(setRoute(page('OffersPage')));
  expect(current().title).toBe(offers);
  search();
  // Another page is presented here, which gives up the bar for good, so Offers returns with its
  // own.
  navigator.push(page('SettingsPage'));
  navigator.pop();
  expect(current().title).toBe(offers);
});

describe('while locked', () => {
  beforeEach(() => navigator.push(page('LockScreen')));

  it('keeps the bars of the lock when the page below retitles itself', () => {
    store.dispatch(setNavigationTitle('Ann'));
    expect(current().title).toBe('LockScreen');
    navigator.popPage(at(3));
    expect(current()).toMatchObject({ title: offers, navTitle: 'Ann' });
  });

  // Each row names the pages expected under the lock. The operations work on those pages: `pop`
  // takes Offers away, not the lock. In the last row the copies keep their `visit`, the lock's
  // too, so the same pages are found again.
  test.each<[string, () => void, string[]]>([
    ['a second lock', () => navigator.push(page('LockScreen')), [messages, calendar, offers]],
    ['push', () => navigator.push(page('SettingsPage')), [messages, calendar, offers, settings]],
    ['pop', () => navigator.pop(), [messages, calendar]],
    ['popPage', () => navigator.popPage(at(2)), [messages, calendar]],
    ['resetTo', () => navigator.resetTo(page('CalendarPage')), [calendar]],
    [
      'a new stack',
      () => navigator.immediatelyResetRouteStack([page('MessagesPage'), page('NotificationDetails')]),
      [messages, 'NotificationDetails'],
    ],
    [
      'a retitled stack',
      () => navigator.immediatelyResetRouteStack(navigator.getCurrentRoutes().map((route) => ({ ...route }))),
      [messages, calendar, offers],
    ],
  ])('%s leaves the lock on top', (_name, act, below) => {
    act();
    expect(titles()).toEqual([...below, 'LockScreen']);
    expect(current().title).toBe('LockScreen');
  });

  test('only the lock itself, or the way to the login page, ends it', () => {
    navigator.popPage(at(3));
    expect(titles()).toEqual([messages, calendar, offers]);
    navigator.push(page('LockScreen'));
    navigator.resetTo(page('LoginPage'));
    expect(titles()).toEqual(['LoginPage']);
  });
});

describe('the back button', () => {
  // Each row opens the pages, presses once and gives the titles left. In the last, a pop would
  // return to `AfterSplash`; the login page alone takes its place.
  test.each<[string, PageName[], string[]]>([
    ['closes a page', ['MessagesPage', 'SettingsPage'], [messages]],
    ['stays on the first page', ['MessagesPage'], [messages]],
    ['leaves the lock alone', ['MessagesPage', 'LockScreen'], [messages, 'LockScreen']],
    ['leaves the app on the calendar', ['MessagesPage', 'CalendarPage'], [messages, calendar]],
    ['signs nobody in again at start-up', ['AfterSplash', 'SelectInstancePage'], ['LoginPage']],
  ])('%s', (_name, names, stack) => {
    open(...names);
    store.dispatch(pressBack());
    expect(titles()).toEqual(stack);
  });

  test('closes the open clock-out review first', () => {
    open('ClockingPage');
    store.dispatch({ type: 'SET_CLOCK_OUT_TAB', boolean: true });
    // The review uses up this press: `clockOutTab` turns false and the page stays.
    store.dispatch(pressBack());
    expect(store.getState().routerReducer.clockOutTab).toBe(false);
    expect(titles()).toEqual(['ClockingPage']);
  });
});
