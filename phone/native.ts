import { setTimeout as wait } from 'node:timers/promises';
import { createContext, runInContext } from 'node:vm';
import type { Settings } from '../settings';
import { limitToPhone } from './engine';
import { createViews } from './views';

type Members = Record<string, unknown>;

/** Answers nothing to all that isn't `known`: most of what a phone can do doesn't matter here. */
const quiet = (known: Members = {}): Members =>
  new Proxy(known, {
    get(_, name) {
      if (typeof name !== 'string' || name in known || name === 'then') return Reflect.get(known, name);
      if (name === 'getConstants') return () => ({});
      return (known[name] = name.endsWith('Async') ? async () => undefined : () => undefined);
    },
  });

/** What packages look for, and a phone with a release build doesn't have. */
const absent = /UIManager|LocalStorage|SQLite|ExpoGo|DevLauncher|Updates/;

const modules = (known: Record<string, Members>) =>
  new Proxy(known, {
    get(_, key) {
      const name = String(key);
      return absent.test(name) ? undefined : (known[name] = quiet(known[name]));
    },
  });

class SharedObject {
  addListener() {}
  removeListener() {}
  removeAllListeners() {}
}

type Options = { method: string; headers: [string, string][] };

/** The phone's way to the backend. */
function createLine(send: typeof fetch) {
  let requests = 0;

  class NativeResponse extends SharedObject {
    answer?: Response;
    get status() {
      return this.answer?.status;
    }
    get url() {
      return this.answer?.url;
    }
    get _rawHeaders() {
      return [...(this.answer?.headers ?? [])];
    }
    text() {
      return this.answer?.text();
    }
  }

  class NativeRequest {
    response: NativeResponse;
    constructor(response: NativeResponse) {
      this.response = response;
    }
    async start(address: string, { method, headers }: Options, body: Uint8Array | null) {
      requests += 1;
      const all: Options['headers'] = [...headers, ['Accept-Language', 'en']];
      const answer = send(address, { method, headers: all, body: body && Buffer.from(body) });
      this.response.answer = await answer.finally(() => (requests -= 1));
    }
  }

  return { module: { NativeRequest, NativeResponse }, isBusy: () => requests > 0 };
}

/** React's own work, each piece in a turn of its own. */
const scheduler = quiet({
  unstable_now: () => performance.now(),
  unstable_scheduleCallback(_priority: number, run: () => unknown) {
    const work = { run };
    const go = () => {
      const rest = work.run();
      if (typeof rest === 'function') setTimeout(go, 0, (work.run = () => rest()));
    };
    setTimeout(go);
    return work;
  },
  unstable_cancelCallback: (work: { run: () => unknown }) => void (work.run = () => undefined),
});

const clocks = {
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
  /** Each is over at once. */
  startAnimatingNode: (_id: number, _node: number, _way: object, end?: (how: object) => void) =>
    void setTimeout(() => end?.({ finished: true })),
};
/** A new phone has nothing stored, and this one forgets. */
const storage = {
  multiGet: (names: string[], tell: (error: null, found: [string, null][]) => void) =>
    void setTimeout(() =>
      tell(
        null,
        names.map((name) => [name, null]),
      ),
    ),
  multiSet: (_pairs: object, tell: (error: null) => void) => void setTimeout(() => tell(null)),
};

type Phone = { system: string; settings: Partial<Settings>; send: typeof fetch };

/** Runs an app's release bundle as a new phone does, with as much of the phone's native side as a purchase needs. */
export function startPhone(bundle: string, { system, settings, send }: Phone) {
  const log: string[] = [];
  const { manager, parentOf, restsFor, ...hand } = createViews(log);
  const line = createLine(send);
  const manifest = { extra: settings };

  const world = createContext({
    ...clocks,
    atob,
    btoa,
    TextEncoder,
    nativeLoggingHook: (message: string) => void log.push(message),
    nativeFabricUIManager: quiet(manager),
    nativeRuntimeScheduler: scheduler,
    nativeModuleProxy: modules({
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
      modules: modules({
        ExpoApplication: { androidId: '1' },
        ExpoFetchModule: line.module,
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
  limitToPhone(world);
  runInContext('global = globalThis; delete console', world);
  runInContext(bundle, world, { filename: `${system}.js` });
  runInContext(`RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {} })`, world);

  /** Until the backend has answered, and nothing moves any more. */
  async function settle() {
    do await wait(100);
    while (line.isBusy() || restsFor() < 500);
  }

  return {
    ...hand,
    settle,
    /** The customer looks at another app, then returns. */
    async leaveAndReturn() {
      for (const state of ['background', 'active']) {
        runInContext(`__rctDeviceEventEmitter.emit('appStateDidChange', { app_state: '${state}' })`, world);
        await settle();
      }
    },
  };
}
