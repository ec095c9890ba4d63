import '@/platform/engine';
import { format } from 'node:util';
import { type RenderAPI, act, render } from '@testing-library/react-native/pure';
import { RouteManager } from '@/app/router/RouteManager';
import { isForCustomers } from '@/app/router/guests';
import { loadScreens } from '@/app/router/load';
import type { SceneKey } from '@/app/router/sceneKeys';
import { type SceneName, scenes } from '@/app/router/scenes';
import { writeSaved, writeSecret } from '@/app/store/snapshot';
import { settings } from '@/platform/settings';
import { launchScreen } from '@/platform/splash';
import { sandboxClient } from '../sandbox/client';
import { examples, milk } from './examples';

// Other tests play it themselves.
jest.unmock('@/platform/dialogs');

/** The phone's own; see `environment.js`. */
declare const network: { backend: string; fetch: typeof fetch };

const CUSTOMER = 'sandbox-carmen';
const built = (Object.keys(scenes) as SceneName[]).filter((key) => scenes[key].screen !== null);

let phone: RenderAPI;
let requests = 0;
/** What React and the app have logged as errors since the last scene. */
const errors: string[] = [];

const moment = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 10)));

/** Until a scene's code is there, its requests have their answers, and all is drawn. */
async function settle() {
  for (let quiet = 0; quiet < 3; quiet = requests > 0 ? 0 : quiet + 1) await moment();
}

const isOpen = () => RouteManager.currentScene() === 'home';

async function start() {
  const { App } = await import('@/app/start/App');
  phone = render(<App />);
  for (let waits = 0; waits < 200 && !isOpen(); waits += 1) await settle();
  if (!isOpen()) throw new Error(`The app doesn't open. ${errors.join('\n')}`);
}

function watch() {
  jest.spyOn(global, 'fetch').mockImplementation((...request) => {
    requests += 1;
    return network
      .fetch(...request)
      .then((response) => {
        if (response.status === 401) errors.push(`Not \`forCustomers\`, and asks for ${String(request[0])}`);
        return response;
      })
      .finally(() => (requests -= 1));
  });
  jest.spyOn(console, 'error').mockImplementation((...parts) => void errors.push(format(...parts)));
  for (const level of ['log', 'warn'] as const) jest.spyOn(console, level).mockImplementation(() => {});
  jest.spyOn(launchScreen, 'hide');
  // The app draws when it wants to, not only in a test's moments.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
}

/** A customer with a product in the cart, a booked entry and an order on its way, who has used the app before. */
async function prepare() {
  await sandboxClient(network.backend).underWay({ booking: true, delivery: true });
  const { API_VERSION, DEFAULT_STORE_CODE } = settings;
  const items = [{ item_id: '', product_id: milk?.id, qty: '1', options: [] }];
  const cart = `${network.backend}/rest/${DEFAULT_STORE_CODE}/app/V1/cart/products?apiVersion=${API_VERSION}`;
  const { status } = await network.fetch(cart, {
    method: 'POST',
    headers: { Authorization: `Bearer ${CUSTOMER}`, 'Content-Type': 'application/json' },
    body: JSON.stringify({ productItemRequestList: { items } }),
  });
  expect(status).toBe(200);
  await writeSaved({
    AppReducer: { showInitialOnboarding: false },
    ConsentModeReducer: { userShownModal: true, iosStatusTracking: 'granted' },
    UserReducer: { storeCode: DEFAULT_STORE_CODE, postalCode: '35002' },
  });
  await writeSecret('UserReducer', 'accessToken', CUSTOMER);
}

jest.setTimeout(60_000);

beforeAll(async () => {
  settings.BASE_URL = network.backend;
  watch();
  await prepare();
  // Without them, each scene would only say that it couldn't be loaded.
  await loadScreens();
  await start();
  // The first time, every screen is compiled.
}, 5 * 60_000);

afterAll(async () => {
  phone?.unmount();
  await moment();
});

type Drawn = ReturnType<RenderAPI['toJSON']> | string;

/** A text outside a `Text` ends the app on a phone. */
function strayTexts(drawn: Drawn | Drawn[], parent = ''): string[] {
  if (Array.isArray(drawn)) return drawn.flatMap((node) => strayTexts(node, parent));
  if (typeof drawn === 'string') return parent === 'Text' ? [] : [`A ${parent} holds the text “${drawn}”`];
  return drawn ? strayTexts(drawn.children ?? [], drawn.type) : [];
}

async function open(key: SceneName, shown: SceneKey = key) {
  RouteManager.route(key as 'appVersion', examples[key]);
  expect(RouteManager.currentScene()).toBe(shown);
  await settle();
  const faults = strayTexts(phone.toJSON());
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  await settle();
  faults.push(...errors.splice(0));
  if (faults.length > 0) {
    // What has crashed is no scene for the next one.
    phone.unmount();
    await start();
  }
  expect(faults).toEqual([]);
}

test('hides the launch screen', () => expect(launchScreen.hide).toHaveBeenCalled());

describe('a customer', () => {
  test.each(built)('opens %s', (key) => open(key));
});

describe('a guest', () => {
  beforeAll(async () => {
    RouteManager.route(RouteManager.user, { logout: true });
    await settle();
    expect(isOpen()).toBe(true);
    expect(errors.splice(0)).toEqual([]);
  });

  test.each(built)('opens %s, or the login', (key) => open(key, isForCustomers(key) ? 'login' : key));
});
