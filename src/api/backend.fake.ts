import { setTimeout } from 'node:timers';
import { Alert } from 'react-native';
import { getUrlSuccess } from '@/app/configuration/app.state';
import { type Navigator, setNavigator } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { makeStore } from '@/app/store';

export type FakeResponse = readonly [status: number, body?: unknown];

/**
 * Responses by method and resource: `'GET customer/extrainfo'`. A request without a response here fails with a network
 * error.
 */
export type FakeResponses = Readonly<Record<string, FakeResponse>>;

/** Returns the request's method and path: "GET customer/orders/7" */
const getRequestName = (method: string | undefined, url: string) =>
  `${method} ${new URL(url).pathname.replace(/^.*\/V1\//, '')}`;

/** Like `getRequestName`, but without ids that start with a digit: "GET customer/orders/:id" */
export const getRequestPattern = (method: string | undefined, url: string) =>
  getRequestName(method, url).replaceAll(/\/\d[^/]*/g, '/:id');

/** Creates the app's Redux store, with a fake backend, router and dialogs. */
export function createTestApp(responses: FakeResponses, scene: SceneKey = 'shop') {
  const store = makeStore();
  store.dispatch(getUrlSuccess('https://backend.test'));
  const sent: { name: string; url: string; token: string | null; body: unknown }[] = [];
  const opened: [key: SceneKey, params: object][] = [];
  const pop = jest.fn();
  const held = new Map<string, Promise<void>>();

  jest.spyOn(global, 'fetch').mockImplementation(async (input, { method, headers, body } = {}) => {
    const url = String(input);
    const name = getRequestName(method, url);
    const token = new Headers(headers).get('Authorization');
    sent.push({ name, url, token, body: body ? JSON.parse(String(body)) : undefined });
    const response = responses[name];
    const released = held.get(name);
    held.delete(name);
    await released;
    if (!response) throw new TypeError('Network request failed');
    const [status, content = {}] = response;
    return { status, text: async () => JSON.stringify(content) } as Response;
  });
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});

  const currentScene = () => scene;
  const open: Navigator['open'] = (...given) => void opened.push(given);
  setNavigator({ open, pop, popTo: jest.fn(), refresh: jest.fn(), currentScene, sceneBehindLightBox: currentScene });

  return {
    store,
    sent,
    opened,
    pop,
    /**
     * Delays the response to the next request with this name until the returned function is called. The response is the
     * one that was set when the request was sent.
     */
    hold: (name: string): (() => void) => {
      let release: (() => void) | undefined;
      held.set(name, new Promise((resolve) => (release = resolve)));
      return () => release?.();
    },
    /** Names of the sent requests. */
    names: () => sent.map(({ name }) => name),
    /** Messages of the dialogs that were opened. */
    dialogs: () => alert.mock.calls.map(([, message]) => message),
    /** Presses the first button of the last dialog. */
    pressButton: () => alert.mock.lastCall?.[2]?.[0]?.onPress?.(),
  };
}

/** Waits until the app has handled all responses, except those on `hold`. Fake responses take no time. */
export async function flushPromises() {
  // The home screen starts its requests in a timer after the first frame.
  for (let timers = 0; timers < 3; timers += 1) await new Promise((resolve) => setTimeout(resolve));
}
