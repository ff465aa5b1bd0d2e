import { store } from '@/core/store';

import { pageContainer } from './pageContainer';
import { _navPages, type Route } from './pages';
import { setRoute } from './reducer';

/**
 * The one navigator of the app: the stack of visited pages, kept here and mirrored into React Navigation.
 * Every operation works at once on this list, so any number may run in one turn, during a transition or
 * before the first page is drawn; the last state is what shows.
 */

/** Marks a visit. It travels with copies of the route, so a retitled copy keeps its scene. */
const visit = Symbol('visit');

interface Scene {
  key: string;
  route: Route;
  /** The object the page was opened with, so that its opener finds it again. */
  opened: Route;
}

interface Stack {
  pages: Scene[];
  /** The presented page. Pages above it stay after `jumpTo`, until the next push or pop. */
  index: number;
  /** The lock lies over the pages and takes no part in their order. */
  lock: Scene | null;
}

const lockTitle = _navPages.LockScreen.title;
const loginTitle = _navPages.LoginPage.title;

const first: Scene = { key: 'visit-0', route: _navPages.AfterSplash, opened: _navPages.AfterSplash };
const scenes = new Map<string, Scene>([[first.key, first]]);
let visits = 0;
let stack: Stack = { pages: [first], index: 0, lock: null };
/** What React Navigation held after the last change made here. */
let mirrored: readonly string[] = [];
let focusCallback: (() => void) | null = null;
const willFocusListeners = new Set<() => void>();

function toScene(opened: Route, key = `visit-${++visits}`): Scene {
  const scene = { key, opened, route: { ...opened, [visit]: key } };
  scenes.set(key, scene);
  return scene;
}

const shown = ({ pages, index, lock }: Stack): Scene => lock ?? pages[index];

const isSame = (scene: Scene, route: Route) =>
  scene.opened === route || scene.route === route || (route as { [visit]?: string })[visit] === scene.key;

/** A page that was jumped to lies on top for React Navigation, which can only present the last one. */
const mirrorOrder = ({ pages, index, lock }: Stack): Scene[] => [
  ...pages.slice(0, index),
  ...pages.slice(index + 1),
  pages[index],
  ...(lock ? [lock] : []),
];

/** The keys of the pages as they are drawn, the presented one last. */
export const getShownKeys = (): string[] => mirrorOrder(stack).map(({ key }) => key);

function announce(scene: Scene) {
  store.dispatch(setRoute(scene.route));
  willFocusListeners.forEach((listener) => listener());
}

/** A page that retitled itself keeps that title when it shows again. */
function keepTitle(scene: Scene, { title, navTitle }: Route) {
  if (title === scene.route.title && navTitle !== scene.route.navTitle) {
    scene.route = { ...scene.route, navTitle };
  }
}

/** The current route as the shown page has it. */
let ownRoute: unknown = null;

/**
 * A page may retitle itself late, when the lock or another page lies over it already. The bars stay those of
 * the shown page then, and the title waits for its own.
 */
store.subscribe(() => {
  const route = store.getState().routerReducer.route as (Route & { [visit]?: string }) | null;
  if (!route || route === ownRoute) {
    return;
  }
  const { key } = shown(stack);
  const owner = scenes.get(route[visit] ?? (stack.lock ? '' : key));
  if (owner) {
    keepTitle(owner, route);
  }
  if (owner?.key === key) {
    ownRoute = route;
  } else if (ownRoute) {
    store.dispatch(setRoute(ownRoute));
  }
});

/** Every change of the stack ends here. Only the way to the login page takes a showing lock away. */
function commit(next: Stack, alwaysAnnounce = false) {
  const previous = shown(stack);
  const lock = next.pages.some(({ route }) => route.title === loginTitle) ? null : next.lock;
  stack = { ...next, lock };
  syncContainer();
  if (alwaysAnnounce || shown(stack).key !== previous.key) {
    announce(shown(stack));
  }
}

/** Brings what is drawn to the state of the list; called again when its container becomes ready. */
export function syncContainer() {
  if (!pageContainer.isReady()) {
    return;
  }
  const keys = getShownKeys();
  if (pageContainer.getKeys().join() !== keys.join()) {
    pageContainer.setKeys(keys);
  }
  mirrored = pageContainer.getKeys();
}

/** Takes over what the user did by a swipe: a page swiped away, or a closing page caught and pulled back. */
export function adoptSwipes() {
  const keys = pageContainer.isReady() ? pageContainer.getKeys() : [];
  if (!keys.length || keys.join() === mirrored.join()) {
    return;
  }
  const removed = mirrored.filter((key) => !keys.includes(key));
  const caught = keys.filter((key) => !mirrored.includes(key)).flatMap((key) => scenes.get(key) ?? []);
  mirrored = keys;
  const pages = [...stack.pages.filter(({ key }) => !removed.includes(key)), ...caught];
  if (pages.length) {
    commit({ pages, index: pages.length - 1, lock: stack.lock });
  }
}

const find = (route: Route) => stack.pages.findIndex((scene) => isSame(scene, route));

function push(route: Route) {
  adoptSwipes();
  const { pages, index, lock } = stack;
  if (route.title === lockTitle) {
    if (!lock) {
      commit({ pages, index, lock: toScene(route) });
    }
    return;
  }
  commit({ pages: [...pages.slice(0, index + 1), toScene(route)], index: index + 1, lock });
}

function pop() {
  adoptSwipes();
  const { pages, index, lock } = stack;
  if (index > 0) {
    commit({ pages: pages.slice(0, index), index: index - 1, lock });
  }
}

function popPage(route: Route) {
  adoptSwipes();
  const { pages, index, lock } = stack;
  if (lock && isSame(lock, route)) {
    commit({ pages, index, lock: null });
    return;
  }
  const at = find(route);
  if (at === index) {
    pop();
  }
  if (at === index || at === -1) {
    return;
  }
  commit({ pages: pages.filter((_, i) => i !== at), index: at < index ? index - 1 : index, lock });
}

function update(route: Route, changes: Partial<Route>) {
  const scene = stack.pages[find(route)];
  if (scene) {
    scene.route = { ...scene.route, ...changes };
    if (scene === shown(stack)) {
      store.dispatch(setRoute(scene.route));
    }
  }
}

function resetTo(route: Route) {
  immediatelyResetRouteStack([route]);
}

function replace(route: Route) {
  adoptSwipes();
  const { pages, index, lock } = stack;
  commit({ pages: [...pages.slice(0, index), toScene(route)], index, lock });
}

function replacePreviousAndPop(route: Route) {
  adoptSwipes();
  const { pages, index, lock } = stack;
  const below = Math.max(index - 1, 0);
  commit({ pages: [...pages.slice(0, below), toScene(route)], index: below, lock });
}

function popToRoute(route: Route) {
  adoptSwipes();
  const at = find(route);
  if (at !== -1) {
    commit({ ...stack, pages: stack.pages.slice(0, at + 1), index: at });
  }
}

function jumpTo(route: Route) {
  adoptSwipes();
  const at = find(route);
  if (at !== -1) {
    commit({ ...stack, index: at }, true);
  }
}

/** Routes taken from `getCurrentRoutes`, copies of them included, keep their scenes. */
function immediatelyResetRouteStack(routes: Route[]) {
  adoptSwipes();
  const living = [...stack.pages, ...(stack.lock ? [stack.lock] : [])];
  const taken = new Set<string>();
  const next = routes.map((route) => {
    const known = living.find((scene) => !taken.has(scene.key) && isSame(scene, route));
    const scene = known && known.route === route ? known : toScene(route, known?.key);
    taken.add(scene.key);
    return scene;
  });
  const pages = next.filter(({ route }) => route.title !== lockTitle);
  const lock = next.find(({ route }) => route.title === lockTitle) ?? stack.lock;
  if (pages.length) {
    commit({ pages, index: pages.length - 1, lock }, true);
  }
}

function getCurrentRoutes(): Route[] {
  return [...stack.pages, ...(stack.lock ? [stack.lock] : [])].map(({ route }) => route);
}

function onFocus(callback: () => void) {
  focusCallback = callback;
  return () => {
    // A page that closes late must not take the next one's callback with it.
    if (focusCallback === callback) {
      focusCallback = null;
    }
  };
}

export const navigator = {
  /** Shows a page above the presented one. */
  push,
  /** Closes the presented page; on the first page it does nothing. After an answer use `popPage`. */
  pop,
  /** Closes this very visit, wherever it lies, and does nothing when it is gone. */
  popPage,
  /** Changes what the bars and others read of this very visit; the page itself stays as it is. */
  update,
  resetTo,
  replace,
  replacePreviousAndPop,
  popToRoute,
  jumpTo,
  immediatelyResetRouteStack,
  /** The routes of the stack, first page first, a showing lock last. */
  getCurrentRoutes,
  /** Whether this very visit is still in the stack. */
  isOpen: (route: Route) => find(route) !== -1,
  /** Whether it is the one that is presented; a lock above it doesn't count. */
  isPresented: (route: Route) => find(route) === stack.index,
  /** One callback for the whole app, called after each page has come into focus. */
  onFocus,
};

export type Navigator = typeof navigator;

export const didFocus = () => focusCallback?.();

export function onWillFocus(listener: () => void) {
  willFocusListeners.add(listener);
  return () => {
    willFocusListeners.delete(listener);
  };
}

/** Names the page that shows now as the current one; the first page is in the stack before anything is drawn. */
export const announceShown = () => announce(shown(stack));

/** No swipe back to start-up's own page, nor while pages lie above the one that was jumped to. */
export function hasSwipeBack(key: string) {
  const at = stack.pages.findIndex((scene) => scene.key === key);
  return (
    at > 0 && at === stack.pages.length - 1 && stack.pages[at - 1].route.title !== _navPages.AfterSplash.title
  );
}

export const getScene = (key: string) => scenes.get(key);

/** Called when a scene has left the screen for good. */
export function forgetScene(key: string) {
  if (!getShownKeys().includes(key)) {
    scenes.delete(key);
  }
}

/** The page under the presented one; none for the first page. */
export const getPageBelow = (): Route | undefined =>
  stack.lock ? stack.pages[stack.index].route : stack.pages[stack.index - 1]?.route;

// A browser draws the first page at once; on a phone React Navigation has to come up before.
syncContainer();
