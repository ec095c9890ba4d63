/*
 * Runs a bundle of the app in a separate JavaScript context that plays the part of a phone. Native
 * modules are proxies: functions that aren't written out here do nothing, so only those whose
 * results matter need code. React draws through the `manager` of the simulated screen, and the
 * app's requests go through `send`. The caller gets the screen's functions for acting as a
 * customer, and `settle`, which has to follow an action before its result can be expected.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { createContext, runInContext } from 'node:vm';
import type { Settings } from '../settings';
import { limitToPhone } from './engine';
import { createSimulatedScreen } from './views';

type NativeModule = Record<string, unknown>;

/** Creates a native module with the `known` functions. All its other functions do nothing. */
const createModule = (known: NativeModule = {}): NativeModule =>
  new Proxy(known, {
    get(_, name) {
      // `then` must stay undefined. Otherwise, a promise that resolves to a module would call it,
      // and wait forever for an answer.
      if (typeof name !== 'string' || name in known || name === 'then') return Reflect.get(known, name);
      if (name === 'getConstants') return () => ({});
      // Stores the new function, so that later reads get the same one. The ending of the name
      // decides the result: `hideAsync` returns a promise, `hide` doesn't.
      return (known[name] = name.endsWith('Async') ? async () => undefined : () => undefined);
    },
  });

/** Native modules that release builds don't have. Packages check whether they exist. */
const missingModules = /UIManager|LocalStorage|SQLite|ExpoGo|DevLauncher|Updates/;

const createModules = (known: Record<string, NativeModule>) =>
  new Proxy(known, {
    get(_, key) {
      const name = String(key);
      // The pattern matches any part of a name, so `ExpoSQLite` gives undefined. It is tested
      // first: an entry in `known` with such a name would have no effect.
      return missingModules.test(name) ? undefined : (known[name] = createModule(known[name]));
    },
  });

/**
 * Accepts listeners, but drops them: no event ever reaches them.
 */
class SharedObject {
  addListener() {}
  removeListener() {}
  removeAllListeners() {}
}

type FetchOptions = { method: string; headers: [string, string][] };

/** Creates the native module behind `fetch`. `isBusy` returns true while a request is pending. */
function createNetwork(send: typeof fetch) {
  let requests = 0;

  // The getters read `received` on each access, so they give undefined until `start` has an
  // answer.
  class NativeResponse extends SharedObject {
    received?: Response;
    get status() {
      return this.received?.status;
    }
    get url() {
      return this.received?.url;
    }
    get _rawHeaders() {
      return [...(this.received?.headers ?? [])];
    }
    text() {
      return this.received?.text();
    }
  }

  class NativeRequest {
    response: NativeResponse;
    constructor(response: NativeResponse) {
      this.response = response;
    }
    async start(address: string, { method, headers }: FetchOptions, body: Uint8Array | null) {
      requests += 1;
      const all: FetchOptions['headers'] = [...headers, ['Accept-Language', 'en']];
      const pending = send(address, { method, headers: all, body: body && Buffer.from(body) });
      // `finally` also counts down after a failure; otherwise `settle` would never end. The count
      // falls when the headers arrive, so reading the body isn't covered.
      this.response.received = await pending.finally(() => (requests -= 1));
    }
  }

  return { module: { NativeRequest, NativeResponse }, isBusy: () => requests > 0 };
}

/** Replaces React's native scheduler: runs each task in a timer. */
const scheduler = createModule({
  unstable_now: () => performance.now(),
  unstable_scheduleCallback(_priority: number, run: () => unknown) {
    const task = { run };
    const runTask = () => {
      const rest = task.run();
      // A task that has more work returns a function. It becomes the new `task.run` and gets its
      // own timer, so other timers can run in between. The assignment happens before `setTimeout`
      // is called, and `runTask` ignores the extra argument.
      if (typeof rest === 'function') setTimeout(runTask, 0, (task.run = () => rest()));
    };
    setTimeout(runTask);
    return task;
  },
  // No timer is cleared. `runTask` reads `task.run` only when it runs, so the replacement also
  // stops a continuation that is still waiting.
  unstable_cancelCallback: (task: { run: () => unknown }) => void (task.run = () => undefined),
});

const timers = {
  setTimeout,
  clearTimeout,
  setInterval,
  clearInterval,
  requestAnimationFrame: (run: (now: number) => void) => setTimeout(() => run(performance.now()), 16),
  cancelAnimationFrame: clearTimeout,
};

const screen = { width: 400, height: 800, scale: 2, fontScale: 1 };
const links = { getInitialURL: async () => null };
const animations = {
  queueAndExecuteBatchedOperations: undefined,
  /** Ends a native animation at once. */
  startAnimatingNode: (_id: number, _node: number, _config: object, onEnd?: (result: object) => void) =>
    void setTimeout(() => onEnd?.({ finished: true })),
};
/** Storage that is always empty. */
const storage = {
  // Calls back in a timer, after the caller has finished. For the names `a` and `b`, the result is
  // `[['a', null], ['b', null]]`, where null means that nothing is stored.
  multiGet: (names: string[], callback: (error: null, found: [string, null][]) => void) =>
    void setTimeout(() =>
      callback(
        null,
        names.map((name) => [name, null]),
      ),
    ),
  multiSet: (_pairs: object, callback: (error: null) => void) => void setTimeout(() => callback(null)),
};

type PhoneOptions = { system: string; settings: Partial<Settings>; send: typeof fetch };

/** Runs a release bundle on a simulated new phone, with the native modules that the tests need. */
export function startPhone(bundle: string, { system, settings, send }: PhoneOptions) {
  const log: string[] = [];
  const { manager, parentOf, timeSinceChange, ...customer } = createSimulatedScreen(log);
  const network = createNetwork(send);
  const manifest = { extra: settings };

  // A new context has only the language's own built-ins. Timers, `atob` and the like must be
  // passed in.
  const context = createContext({
    ...timers,
    atob,
    btoa,
    TextEncoder,
    nativeLoggingHook: (message: string) => void log.push(message),
    nativeFabricUIManager: createModule(manager),
    nativeRuntimeScheduler: scheduler,
    nativeModuleProxy: createModules({
      DeviceInfo: { getConstants: () => ({ Dimensions: { window: screen, screen } }) },
      IntentAndroid: links,
      LinkingManager: links,
      NativeAnimatedModule: animations,
      NativeAnimatedTurboModule: animations,
      NativeDOMCxx: { getParentNode: parentOf },
      NativeMicrotasksCxx: { queueMicrotask },
      NativePerformanceCxx: { now: () => performance.now() },
      RNCAsyncStorage: storage,
    }),
    expo: {
      EventEmitter: SharedObject,
      NativeModule: SharedObject,
      SharedObject,
      SharedRef: SharedObject,
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
      modules: createModules({
        ExpoApplication: { androidId: '1' },
        ExpoFetchModule: network.module,
        ExpoFontLoader: { getLoadedFonts: () => [] },
        ExpoLocalization: {
          getLocales: () => [{ languageTag: 'en-GB', languageCode: 'en' }],
          getCalendars: () => [{}],
        },
        ExpoTrackingTransparency: { requestPermissionsAsync: async () => ({ status: 'granted' }) },
        ExponentConstants: { manifest: system === 'android' ? JSON.stringify(manifest) : manifest },
      }),
    },
    RN$Bridgeless: true,
    RN$registerCallableModule() {},
  });
  // Comes before the bundle, because code may look for a built-in just once, while it loads.
  limitToPhone(context);
  runInContext('global = globalThis; delete console', context);
  runInContext(bundle, context, { filename: `${system}.js` });
  // Works only after the bundle has run, because nothing here defines `RN$AppRegistry`. `main` is
  // the name that Expo's `registerRootComponent` uses.
  runInContext(`RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {} })`, context);

  /** Waits until no request is pending and the screen has been still for 500 ms. */
  async function settle() {
    // Waits before the first check, to give an action time to start a request. There is no limit
    // here: if the app never becomes still, only the test's timeout ends the wait.
    do await wait(100);
    while (network.isBusy() || timeSinceChange() < 500);
  }

  return {
    ...customer,
    settle,
    /** Puts the app into the background and back into the foreground. */
    async leaveAndReturn() {
      // Settles in both states, so that work which starts in the background ends before the app
      // returns.
      for (const state of ['background', 'active']) {
        runInContext(`__rctDeviceEventEmitter.emit('appStateDidChange', { app_state: '${state}' })`, context);
        await settle();
      }
    },
  };
}
