import { setTimeout } from 'node:timers';
import { Alert } from 'react-native';
import { getUrlSuccess } from '@/app/configuration/app.state';
import { type Navigator, setNavigator } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { makeStore } from '@/app/store';

/** What the backend answers, by method and resource: `'GET customer/extrainfo'`. Without an answer the connection is lost. */
export type Answers = Readonly<Record<string, readonly [status: number, body?: unknown]>>;

/** "GET customer/orders/7" */
const nameOf = (method: string | undefined, address: string) =>
  `${method} ${new URL(address).pathname.replace(/^.*\/V1\//, '')}`;

/** "GET customer/orders/:id" */
export const kindOf = (method: string | undefined, address: string) =>
  nameOf(method, address).replaceAll(/\/\d[^/]*/g, '/:id');

/** The real store, between a backend, a router and dialogs that the test plays. */
export function openApp(answers: Answers, scene: SceneKey = 'shop') {
  const store = makeStore();
  store.dispatch(getUrlSuccess('https://backend.test'));
  const sent: { name: string; address: string; token: string | null; body: unknown }[] = [];
  const opened: [key: SceneKey, params: object][] = [];
  const pop = jest.fn();
  const slow = new Map<string, Promise<void>>();

  jest.spyOn(global, 'fetch').mockImplementation(async (input, { method, headers, body } = {}) => {
    const address = String(input);
    const name = nameOf(method, address);
    const token = new Headers(headers).get('Authorization');
    sent.push({ name, address, token, body: body ? JSON.parse(String(body)) : undefined });
    const answer = answers[name];
    const delay = slow.get(name);
    slow.delete(name);
    await delay;
    if (!answer) throw new TypeError('Network request failed');
    const [status, content = {}] = answer;
    return { status, text: async () => JSON.stringify(content) } as Response;
  });
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});

  const currentScene = () => scene;
  const open: Navigator['open'] = (...given) => void opened.push(given);
  setNavigator({ open, pop, popTo: jest.fn(), refresh: jest.fn(), currentScene, sceneBeneath: currentScene });

  return {
    store,
    sent,
    opened,
    pop,
    /** The next request of this name is answered, as it would be at once, only when the returned function is called. */
    hold: (name: string): (() => void) => {
      let answer: (() => void) | undefined;
      slow.set(name, new Promise((resolve) => (answer = resolve)));
      return () => answer?.();
    },
    names: () => sent.map(({ name }) => name),
    /** The dialogs' texts. */
    told: () => alert.mock.calls.map(([, message]) => message),
    pressButton: () => alert.mock.lastCall?.[2]?.[0]?.onPress?.(),
  };
}

/** Waits until no request is pending, except those on `hold`. Fake responses take no time. */
export async function flushPromises() {
  // The home starts its requests in a timer after the first frame.
  for (let timers = 0; timers < 3; timers += 1) await new Promise((resolve) => setTimeout(resolve));
}
