import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import vm from 'node:vm';

import { expect } from '@playwright/test';

import { toModules } from '../../src/phone.testing';
import { toNativeModules, type PhonePlatform } from './nativeModules';

/** A native view as the app asked for it. */
interface Node {
  viewName: string;
  props: Record<string, any>;
  instance: unknown;
  children: Node[];
}

const copy = (node: Node, props: object = {}, children = [...node.children]): Node => ({
  ...node,
  props: { ...node.props, ...props },
  children,
});

const readBundle = (platform: PhonePlatform) => {
  const folder = path.join(__dirname, `../../dist/${platform}-script/_expo/static/js`, platform);
  return readFileSync(path.join(folder, readdirSync(folder)[0]!), 'utf8');
};

/** What native code brings along as classes, and the native side of `fetch`. */
const expoClasses = `{
  class EventEmitter { addListener() { return { remove() {} }; } removeListener() {} removeAllListeners() {} emit() {} }
  class SharedObject extends EventEmitter { release() {} }
  class NativeResponse extends SharedObject {
    take(answer) {
      this.answer = answer;
      this.status = answer.status;
      this._rawHeaders = [...answer.headers];
    }
    text() { return this.answer.text(); }
    arrayBuffer() { return this.answer.arrayBuffer(); }
  }
  class NativeRequest extends SharedObject {
    constructor(response) { super(); this.response = response; }
    async start(url, options, body) {
      this.response.take(await nodeFetch(url, { ...options, body: body ?? undefined }));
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

  const modules = toNativeModules(platform, (fault) => faults.push(fault));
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
  for (const [name, module] of Object.entries<any>(toModules(origin))) {
    expo.modules[name] = Object.assign(new expo.NativeModule(), module);
  }
  // A release build sends nothing without certificates to pin.
  const certificates = { kestrowane2023: 'AA==', kestrowane2024: 'AA==' };
  expo.modules.ExponentConstants.manifest.extra.certificates = certificates;

  vm.runInContext(readBundle(platform), engine, { filename: `${platform}.js` });
  // What goes wrong while the code loads is told here alone.
  expect(faults).toEqual([]);
  entries.AppRegistry!().runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });

  const textsOf = (nodes: Node[]) =>
    withInner(nodes).flatMap(({ props }) => (typeof props.text === 'string' ? [props.text] : []));
  /** The last that shows of a control with that test name, label or text. */
  const find = async (name: string) => {
    const isIt = (node: Node) =>
      node.props.testID === name ||
      (node.props.onClick && (node.props.accessibilityLabel === name || textsOf([node]).includes(name)));
    await expect.poll(() => shown().some(isIt), { message: `${name} on the phone` }).toBe(true);
    return shown().findLast(isIt)!;
  };
  return {
    /** What the app threw or logged as an error. */
    faults,
    /** The texts that show, and the test names of what does. */
    seen: () => [...textsOf(screen), ...shown().map(({ props }) => props.testID)],
    find,
    async press(...names: string[]) {
      for (const name of names) dispatch((await find(name)).instance, 'topClick', {});
    },
    async type(name: string, text: string) {
      dispatch((await find(name)).instance, 'topChange', { text, eventCount: 1 });
    },
    turnOff() {
      isOn = false;
    },
  };
}
