import { randomUUID } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import vm from 'node:vm';

import { expect } from '@playwright/test';

import { toModules } from '../../src/phone.testing';
import { toNativeModules, type PhonePlatform, type SystemDialog } from './nativeModules';

/** A native view as the app asked for it. */
interface Node {
  viewName: string;
  props: Record<string, any>;
  instance: unknown;
  children: Node[];
}

interface Notification {
  date: number;
  request: { identifier: string; content: { title: string }; trigger: object };
}

const copy = (node: Node, props: object = {}, children = [...node.children]): Node => ({
  ...node,
  props: { ...node.props, ...props },
  children,
});

const fills = ({ props }: Node) =>
  props.position === 'absolute' && ['top', 'right', 'bottom', 'left'].every((side) => props[side] === 0);

const takesTouches = ({ props, children }: Node): boolean =>
  props.pointerEvents === 'box-none'
    ? children.some((child) => fills(child) && takesTouches(child))
    : props.pointerEvents !== 'none';

/** A closed menu lies beside the screen, and a page below another one is no less silent. */
const isAway = ({ props }: Node) =>
  props.pointerEvents === 'none' ||
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants';

/** What a finger can touch: nothing that lies under a layer, such as the loader or another page. */
const withinReach = (nodes: Node[]): Node[] => {
  const layers = nodes.toSorted((a, b) => (a.props.zIndex ?? 0) - (b.props.zIndex ?? 0));
  const top = layers.findLastIndex((node) => fills(node) && takesTouches(node));
  return layers
    .slice(Math.max(top, 0))
    .flatMap((node) => (isAway(node) ? [] : [node, ...withinReach(node.children)]));
};

/** Dialogs and the lock lie in windows of their own. */
const isWindow = ({ viewName }: Node) => /ModalHostView|FullWindowOverlay/.test(viewName);

const readBundle = (platform: PhonePlatform) => {
  const folder = path.join(__dirname, `../../dist/${platform}-script/_expo/static/js`, platform);
  return readFileSync(path.join(folder, readdirSync(folder)[0]!), 'utf8');
};

/** What native code brings along as classes, and the native side of `fetch`. */
const expoClasses = `{
  class EventEmitter { addListener() { return { remove() {} }; } removeListener() {} removeAllListeners() {} emit() {} }
  class SharedObject extends EventEmitter { release() {} }
  class NativeResponse extends SharedObject {
    get status() { return this.answer.status; }
    get _rawHeaders() { return [...this.answer.headers]; }
    text() { return this.answer.text(); }
    arrayBuffer() { return this.answer.arrayBuffer(); }
  }
  class NativeRequest extends SharedObject {
    constructor(response) { super(); this.response = response; }
    async start(url, options, body) {
      this.response.answer = await nodeFetch(url, { ...options, body: body ?? undefined });
    }
    cancel() {}
  }
  globalThis.expo = {
    EventEmitter, SharedObject,
    NativeModule: class extends EventEmitter {},
    SharedRef: class extends SharedObject {},
    modules: { ExpoFetchModule: { NativeRequest, NativeResponse } },
  };
}`;

/**
 * A phone without glass: it runs the code of a phone build as it was bundled, in an engine of its own, against the
 * service at `origin`, and keeps the views that the app draws as a tree.
 */
export function startPhone(platform: PhonePlatform, origin: string) {
  const faults: string[] = [];
  const entries: Record<string, () => any> = {};
  let screen: Node[] = [];
  let dispatch: (instance: unknown, type: string, event: object) => void;
  let isOn = true;
  const whileOn = (run: () => void) => () => {
    if (isOn) run();
  };

  const withInner = (nodes: Node[]): Node[] => nodes.flatMap((node) => [node, ...withInner(node.children)]);
  const shown = () => withInner(screen);

  // Lists draw rows once they know their height.
  const laidOut = new Set<unknown>();
  const layOut = () => {
    const fresh = shown().filter(({ props, instance }) => props.onLayout && !laidOut.has(instance));
    for (const { instance } of isOn ? fresh : []) {
      laidOut.add(instance);
      dispatch(instance, 'topLayout', { layout: { x: 0, y: 0, width: 390, height: 600 } });
    }
  };

  let dialog: SystemDialog | undefined;
  const showDialog = (next: SystemDialog) => (dialog = next);
  const modules = toNativeModules(platform, (fault) => faults.push(fault), showDialog);
  const engine = vm.createContext({
    ...{
      TextEncoder,
      queueMicrotask,
      performance,
      clearTimeout,
      clearInterval,
      clearImmediate,
      nodeFetch: fetch,
    },
    setTimeout: (run: () => void, ms?: number) => setTimeout(whileOn(run), ms),
    setInterval: (run: () => void, ms?: number) => setInterval(whileOn(run), ms).unref(),
    setImmediate: (run: () => void) => setImmediate(whileOn(run)),
    requestAnimationFrame: (run: (now: number) => void) =>
      setTimeout(
        whileOn(() => run(performance.now())),
        16,
      ),
    cancelAnimationFrame: clearTimeout,
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook: () => undefined,
    __turboModuleProxy: (name: string) => modules[name] ?? null,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => modules[name as string] ?? null }),
    RN$Bridgeless: true,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$registerCallableModule: (name: string, get: () => unknown) => (entries[name] = get),
    nativeFabricUIManager: {
      createNode: (
        _tag: number,
        viewName: string,
        _root: number,
        props: object,
        instance: unknown,
      ): Node => ({
        ...{ viewName, instance, props: { ...props } },
        children: [],
      }),
      cloneNode: (node: Node) => copy(node),
      cloneNodeWithNewChildren: (node: Node) => copy(node, {}, []),
      cloneNodeWithNewProps: (node: Node, props: object) => copy(node, props),
      cloneNodeWithNewChildrenAndProps: (node: Node, props: object) => copy(node, props, []),
      appendChild: (node: Node, child: Node) => void node.children.push(child),
      createChildSet: () => [],
      appendChildToSet: (set: Node[], child: Node) => void set.push(child),
      completeRoot(_root: number, set: Node[]) {
        screen = set;
        setTimeout(layOut, 0);
      },
      registerEventHandler: (handler: typeof dispatch) => (dispatch = handler),
      measure: () => undefined,
      measureInWindow: () => undefined,
      setNativeProps: () => undefined,
      dispatchCommand: () => undefined,
      sendAccessibilityEvent: () => undefined,
    },
  });
  vm.runInContext('globalThis.global = globalThis.window = globalThis', engine);
  vm.runInContext(expoClasses, engine);
  const { expo } = engine as any;
  expo.uuidv4 = randomUUID;
  for (const [name, module] of Object.entries<any>(toModules(origin))) {
    expo.modules[name] = Object.assign(new expo.NativeModule(), module);
  }
  // A release build sends nothing without certificates to pin.
  const certificates = { kestrowane2023: 'AA==', kestrowane2024: 'AA==' };
  expo.modules.ExponentConstants.manifest.extra.certificates = certificates;

  const showFile = async () => void showDialog({ texts: ['A file'], buttons: { Done: () => undefined } });
  expo.modules.PhoneFiles.preview = showFile;
  expo.modules.ExpoIntentLauncher = { startActivity: showFile };

  /** What happened on the phone, as its native side tells the app. */
  const tell = (event: string, details: object = {}) => entries.RCTDeviceEventEmitter!().emit(event, details);

  const posted = new Map<string, Notification>();
  /** What the system shows, by title. The app is asked whether a notification may show while it is open. */
  const notifications = new Map<string, Notification>();
  expo.modules.ExpoNotificationScheduler.scheduleNotificationAsync = async (
    identifier: string,
    content: { title: string },
    trigger: object,
  ) => {
    const notification = { date: Date.now(), request: { identifier, content, trigger } };
    posted.set(identifier, notification);
    tell('onHandleNotification', { id: identifier, notification });
    return identifier;
  };
  expo.modules.ExpoNotificationsHandlerModule.handleNotificationAsync = async (
    id: string,
    { shouldShowBanner }: { shouldShowBanner: boolean },
  ) => {
    const notification = posted.get(id)!;
    if (shouldShowBanner) notifications.set(notification.request.content.title, notification);
  };

  vm.runInContext(readBundle(platform), engine, { filename: `${platform}.js` });
  // What goes wrong while the code loads is told here alone.
  expect(faults).toEqual([]);
  entries.AppRegistry!().runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });

  const textsOf = (nodes: Node[]) =>
    withInner(nodes).flatMap(({ props }) => (typeof props.text === 'string' ? [props.text] : []));
  /** The last control within reach that has that test name, label or text. */
  const reach = (name: string) => {
    const isIt = (node: Node) =>
      node.props.testID === name ||
      (node.props.onClick && (node.props.accessibilityLabel === name || textsOf([node]).includes(name)));
    const window = shown().findLast(isWindow);
    return withinReach(window ? window.children : screen).findLast(isIt);
  };
  /** Waits until a person could do it. */
  const once = async <T>(name: string, look: () => T | undefined): Promise<T> => {
    let found: T | undefined;
    await expect.poll(() => !!(found = look()), { message: `${name} within reach` }).toBe(true);
    return found!;
  };
  const pressDialog = (name: string) => {
    const answer = dialog!.buttons[name]!;
    dialog = undefined;
    answer();
  };
  const openNotification = (title: string) => {
    const notification = notifications.get(title);
    notifications.delete(title);
    tell('onDidReceiveNotificationResponse', { notification, actionIdentifier: 'DEFAULT' });
  };
  /** How that is pressed now, if it can be. */
  const findPress = (name: string): (() => void) | undefined => {
    if (dialog) return name in dialog.buttons ? () => pressDialog(name) : undefined;
    if (notifications.has(name)) return () => openNotification(name);
    const control = reach(name);
    return control && (() => dispatch(control.instance, 'topClick', {}));
  };

  return {
    /** What the app threw or logged as an error. */
    faults,
    /** The texts that show, and the test names of what does. */
    seen: () => [
      ...(dialog?.texts ?? []),
      ...notifications.keys(),
      ...textsOf(screen),
      ...shown().map(({ props }) => props.testID),
    ],
    async press(...names: string[]) {
      for (const name of names) (await once(name, () => findPress(name)))();
    },
    async type(name: string, text: string) {
      const { instance } = await once(name, () => reach(name));
      dispatch(instance, 'topChange', { text, eventCount: 1 });
    },
    /** The system's back button. */
    pressBack: () => tell('hardwareBackPress'),
    /** Leaves the app for another one, and comes back. */
    leaveAndReturn() {
      for (const state of ['background', 'active']) tell('appStateDidChange', { app_state: state });
    },
    /** A push notification reaches the phone. */
    receive(title: string, payload: object) {
      const data = { title, message: 'Press to see it', additionalPayload: JSON.stringify(payload) };
      const trigger =
        platform === 'ios'
          ? { type: 'push', payload: { aps: data } }
          : { type: 'push', remoteMessage: { data } };
      const content = { title, body: data.message, data: {} };
      tell('onDidReceiveNotification', {
        date: Date.now(),
        request: { identifier: title, content, trigger },
      });
    },
    turnOff() {
      isOn = false;
    },
  };
}
