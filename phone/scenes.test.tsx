import '@/platform/engine';
import { format } from 'node:util';
import { type RenderAPI, act, render } from '@testing-library/react-native/pure';
import { RouteManager } from '@/app/router/RouteManager';
import { isForm } from '@/app/router/forms';
import { getLoginRequirement } from '@/app/router/loginGuard';
import { loadScreens } from '@/app/router/lazyScreen';
import type { SceneKey } from '@/app/router/sceneKeys';
import { type LeafSceneKey, scenes } from '@/app/router/scenes';
import { saveSlices, writeSecret } from '@/app/store/snapshot';
import { settings } from '@/platform/settings';
import { launchScreen } from '@/platform/splash';
import { sandboxClient } from '../sandbox/client';
import { exampleParams, milk } from './examples';

// `jest.setup.js` replaces this module for most tests. Here, the whole app runs.
jest.unmock('@/platform/dialogs');

/** Added by `environment.js`. */
declare const network: { backend: string; fetch: typeof fetch };

const CUSTOMER = 'sandbox-carmen';
const builtScenes = (Object.keys(scenes) as LeafSceneKey[]).filter((key) => scenes[key].screen !== null);

let phone: RenderAPI;
let requests = 0;
/** Errors since the last scene: calls of `console.error`, and responses with status 401. */
const errors: string[] = [];

const wait = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 10)));

/** Waits until no request has been pending for three checks in a row. */
async function waitUntilLoaded() {
  for (let quiet = 0; quiet < 3; quiet = requests > 0 ? 0 : quiet + 1) await wait();
}

const isHomeOpen = () => RouteManager.currentScene() === 'home';

async function startApp() {
  const { App } = await import('@/app/start/App');
  phone = render(<App />);
  for (let waits = 0; waits < 200 && !isHomeOpen(); waits += 1) await waitUntilLoaded();
  if (!isHomeOpen()) throw new Error(`The app doesn't show the home. ${errors.join('\n')}`);
}

function recordErrors() {
  jest.spyOn(global, 'fetch').mockImplementation((...request) => {
    requests += 1;
    return network
      .fetch(...request)
      .then((response) => {
        if (response.status === 401)
          errors.push(
            `Status 401: the scene lacks \`forCustomers: true\`, or the endpoint lacks \`token\`. ${String(request[0])}`,
          );
        return response;
      })
      .finally(() => (requests -= 1));
  });
  jest.spyOn(console, 'error').mockImplementation((...parts) => void errors.push(format(...parts)));
  for (const level of ['log', 'warn'] as const) jest.spyOn(console, level).mockImplementation(() => {});
  jest.spyOn(launchScreen, 'hide');
  // The app renders at any time, not only within act().
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
}

/**
 * Prepares the sandbox and the phone's storage for a logged-in customer with a product in the cart, a fast pass and a
 * pending delivery.
 */
async function prepareCustomer() {
  await sandboxClient(network.backend).setEvents({ booking: true, delivery: true });
  const { API_VERSION, DEFAULT_STORE_CODE } = settings;
  const items = [{ item_id: '', product_id: milk?.id, qty: '1', options: [] }];
  const cart = `${network.backend}/rest/${DEFAULT_STORE_CODE}/app/V1/cart/products?apiVersion=${API_VERSION}`;
  const { status } = await network.fetch(cart, {
    method: 'POST',
    headers: { Authorization: `Bearer ${CUSTOMER}`, 'Content-Type': 'application/json' },
    body: JSON.stringify({ productItemRequestList: { items } }),
  });
  expect(status).toBe(200);
  await saveSlices({
    AppReducer: { showInitialOnboarding: false },
    ConsentModeReducer: { userShownModal: true, iosStatusTracking: 'granted' },
    UserReducer: { storeCode: DEFAULT_STORE_CODE, postalCode: '35002' },
  });
  await writeSecret('UserReducer', 'accessToken', CUSTOMER);
}

jest.setTimeout(60_000);

beforeAll(async () => {
  settings.BASE_URL = network.backend;
  recordErrors();
  await prepareCustomer();
  // Fail here if the screens can't be loaded. Without this check, each scene would only show a loading error.
  await loadScreens();
  await startApp();
  // The first run can take minutes, because it compiles every screen.
}, 5 * 60_000);

afterAll(async () => {
  phone?.unmount();
  await wait();
});

type Rendered = ReturnType<RenderAPI['toJSON']> | string;

/** Finds texts outside of a `Text`. React Native doesn't support them. */
function findTextsOutsideText(rendered: Rendered | Rendered[], parent = ''): string[] {
  if (Array.isArray(rendered)) return rendered.flatMap((node) => findTextsOutsideText(node, parent));
  if (typeof rendered === 'string') return parent === 'Text' ? [] : [`A ${parent} holds the text “${rendered}”`];
  return rendered ? findTextsOutsideText(rendered.children ?? [], rendered.type) : [];
}

function hasTextField(rendered: Rendered | Rendered[]): boolean {
  if (Array.isArray(rendered)) return rendered.some(hasTextField);
  if (!rendered || typeof rendered === 'string') return false;
  return rendered.type === 'TextInput' || hasTextField(rendered.children ?? []);
}

/** Results that open above their form. */
const results: readonly LeafSceneKey[] = [RouteManager.ratingResult, RouteManager.requestInvoiceResult];

/** Returns true if a scene has a text field, but isn't in `forms.ts`. */
const isMissingInForms = (key: LeafSceneKey) =>
  key === RouteManager.sceneBehindLightBox() && !results.includes(key) && !isForm(key) && hasTextField(phone.toJSON());

async function openScene(key: LeafSceneKey, shown: SceneKey = key) {
  RouteManager.route(key as 'appVersion', exampleParams[key]);
  expect(RouteManager.currentScene()).toBe(shown);
  await waitUntilLoaded();
  const problems = findTextsOutsideText(phone.toJSON());
  if (isMissingInForms(key)) problems.push('The scene has a text field: add it to forms.ts');
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  await waitUntilLoaded();
  problems.push(...errors.splice(0));
  if (problems.length > 0) {
    // The scene may have crashed the app: restart it for the next test.
    phone.unmount();
    await startApp();
  }
  expect(problems).toEqual([]);
}

test('hides the launch screen', () => expect(launchScreen.hide).toHaveBeenCalled());

describe('a customer', () => {
  test.each(builtScenes)('opens %s', (key) => openScene(key));
});

describe('a guest', () => {
  beforeAll(async () => {
    RouteManager.route(RouteManager.user, { logout: true });
    await waitUntilLoaded();
    expect(isHomeOpen()).toBe(true);
    expect(errors.splice(0)).toEqual([]);
  });

  test.each(builtScenes)('opens %s, or the login', (key) => openScene(key, getLoginRequirement(key) ? 'login' : key));
});
