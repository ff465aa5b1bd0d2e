import type { Navigator } from '@/core/state/router';
import { store } from '@/core/store';

import { _navPages, type Route } from './pages';
import { setNavigator, showRoute } from './reducer';

export type { Navigator };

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
  /** Stands in for the presented page's own route at the bars: while employees are searched for in its list. */
  bar: Route | null;
}

const lockTitle = _navPages.LockScreen.title;
const loginTitle = _navPages.LoginPage.title;

/** Of the stack, and of pages on their way out. */
const scenes = new Map<string, Scene>();
let visits = 0;

function toScene(opened: Route): Scene {
  const key = `visit-${++visits}`;
  const scene = { key, opened, route: { ...opened, visit: key } };
  scenes.set(key, scene);
  return scene;
}

const first = toScene(_navPages.AfterSplash);

/** All that is known of where the person is. The current route in the store and what is drawn follow from it. */
let stack: Stack = { pages: [first], index: 0, lock: null, bar: null };
let shownKeys: readonly string[] = [first.key];

const presented = (): Scene => stack.pages[stack.index];

const isSame = ({ key, opened }: Scene, route: Route) => opened === route || route.visit === key;

const find = (route: Route) => stack.pages.findIndex((scene) => isSame(scene, route));

/** The pages as they are drawn, the shown one last: one that was jumped to lies on top. */
const drawOrder = ({ pages, index, lock }: Stack): Scene[] => [
  ...pages.slice(0, index),
  ...pages.slice(index + 1),
  pages[index],
  ...(lock ? [lock] : []),
];

/** The keys of the pages as they are drawn, the shown one last. The same list until they change. */
export const getShownKeys = () => shownKeys;

/** Names the page that shows as the current one. */
function announce() {
  const route = stack.lock?.route ?? stack.bar ?? presented().route;
  if (store.getState().routerReducer.route !== route) {
    store.dispatch(showRoute(route));
  }
}

type Listener = (isPresenting: boolean) => void;

const listeners = new Set<Listener>();

/** Hears of each change of the stack, and whether it presents a page. */
export function onStackChange(listener: Listener) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Every change of the stack ends here. Only the way to the login page takes a showing lock away. */
function commit(next: Omit<Stack, 'bar'>, isJump = false) {
  const covered = presented();
  const lock = next.pages.some(({ route }) => route.title === loginTitle) ? null : next.lock;
  const keepsBar = !isJump && next.pages[next.index] === covered;
  stack = { ...next, lock, bar: keepsBar ? stack.bar : null };

  const shown = shownKeys.at(-1);
  const keys = drawOrder(stack).map(({ key }) => key);
  if (keys.join() !== shownKeys.join()) {
    shownKeys = keys;
    container?.setKeys(keys);
  }
  announce();
  const isPresenting = isJump || keys.at(-1) !== shown;
  listeners.forEach((listener) => listener(isPresenting));
}

/** A phone's own stack of pages, out of which people swipe them. */
export interface PageContainer {
  /** Nothing while it can't tell. */
  getKeys(): readonly string[] | undefined;
  setKeys(keys: readonly string[]): void;
}

let container: PageContainer | undefined;

/** From now on the container shows what is in the list here, and its swipes count. Returns the way out. */
export function attachContainer(next: PageContainer) {
  container = next;
  container.setKeys(shownKeys);
  return () => {
    container = undefined;
  };
}

/** Takes over what a swipe did: a page swiped away, or a closing page caught and pulled back. */
function adoptSwipes() {
  const keys = container?.getKeys() ?? shownKeys;
  if (keys.join() === shownKeys.join()) {
    return;
  }
  const caught = keys.filter((key) => !shownKeys.includes(key)).flatMap((key) => scenes.get(key) ?? []);
  const left = stack.pages.filter(({ key }) => keys.includes(key));
  const pages = [...left, ...caught];
  if (pages.length) {
    commit({ pages, index: pages.length - 1, lock: stack.lock });
  }
}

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

function immediatelyResetRouteStack(routes: Route[]) {
  adoptSwipes();
  const living = [...stack.pages, ...(stack.lock ? [stack.lock] : [])];
  const next = routes.map((route) => {
    const at = living.findIndex((scene) => isSame(scene, route) && scene.route.title === route.title);
    const [known] = at === -1 ? [] : living.splice(at, 1);
    if (known && known.opened !== route) {
      known.route = route;
    }
    return known ?? toScene(route);
  });
  const pages = next.filter(({ route }) => route.title !== lockTitle);
  const lock = next.find(({ route }) => route.title === lockTitle) ?? stack.lock;
  if (pages.length) {
    commit({ pages, index: pages.length - 1, lock }, true);
  }
}

function update(route: Route, changes: Partial<Route>) {
  const scene = stack.pages[find(route)];
  const isNews = (name: string) => scene?.route[name as keyof Route] !== changes[name as keyof Route];
  // A page may set its title each time it gets another route: news of nothing would go round for ever.
  if (scene && Object.keys(changes).some(isNews)) {
    scene.route = { ...scene.route, ...changes };
    announce();
  }
}

/**
 * Gives the bars another route for the presented page, which stays where it is. A route of the page's own name
 * gives it its own bars back, with the title of that route.
 */
export function setBar(route: Route) {
  const scene = route.visit ? stack.pages[find(route)] : presented();
  if (!scene) {
    return;
  }
  const isOwn = route.title === scene.route.title;
  if (scene === presented()) {
    stack = { ...stack, bar: isOwn ? null : { ...route, visit: scene.key } };
  }
  if (isOwn) {
    update(scene.route, { navTitle: route.navTitle });
  }
  announce();
}

let focusCallback: (() => void) | null = null;
let focused = '';

function onFocus(callback: () => void) {
  focusCallback = callback;
  return () => {
    // A page that closes late must not take the next one's callback with it.
    if (focusCallback === callback) {
      focusCallback = null;
    }
  };
}

/** Called when what is drawn has changed, by an operation or a swipe. */
export function pagesDrawn() {
  adoptSwipes();
  const key = shownKeys.at(-1) ?? '';
  if (key !== focused) {
    focused = key;
    focusCallback?.();
  }
}

export const navigator: Navigator = {
  push,
  pop,
  popPage,
  resetTo: (route) => immediatelyResetRouteStack([route]),
  replace,
  replacePreviousAndPop,
  popToRoute,
  jumpTo,
  immediatelyResetRouteStack,
  getCurrentRoutes: () => [...stack.pages, ...(stack.lock ? [stack.lock] : [])].map(({ route }) => route),
  update,
  isOpen: (route) => find(route) !== -1,
  isPresented: (route) => find(route) === stack.index,
  onFocus,
};

/** No swipe back to start-up's own page, nor while pages lie above the one that was jumped to. */
export function hasSwipeBack(key?: string) {
  const at = stack.pages.findIndex((scene) => scene.key === key);
  const sceneConfig = stack.pages[at]?.route.sceneConfig;
  return (
    !!sceneConfig &&
    sceneConfig.gestures !== null &&
    at > 0 &&
    at === stack.pages.length - 1 &&
    stack.pages[at - 1].route.title !== _navPages.AfterSplash.title
  );
}

export const getScene = (key: string) => scenes.get(key);

/** Called when a scene has left the screen for good. */
export function forgetScene(key: string) {
  if (!shownKeys.includes(key)) {
    scenes.delete(key);
  }
}

/** Tells the store of the first page. After the first drawing, it would have everything drawn a second time. */
export function startNavigation() {
  store.dispatch(setNavigator(navigator));
  announce();
}

/** The page that is presented, under a lock too. */
export const getPresentedRoute = (): Route => presented().route;

/** The page under the shown one; none for the first page. */
export const getPageBelow = (): Route | undefined =>
  stack.lock ? presented().route : stack.pages[stack.index - 1]?.route;
