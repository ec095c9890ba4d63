import type { BrowserContextOptions, Locator, Page } from 'playwright-core';
import { articles } from '../sandbox/catalog/articles';
import type { sandboxClient } from '../sandbox/client';
import { readSettings } from '../settings';
import { VERSION } from '../src/app/store/migrations';
import { until } from './app';

type Sandbox = ReturnType<typeof sandboxClient>;

const { API_VERSION, APP_ACCESS_TOKEN_ANONIMOUS, BASE_URL, DEFAULT_STORE_CODE } = readSettings({});

const saved = {
  AppReducer: { showInitialOnboarding: false },
  ConsentModeReducer: { userShownModal: true, iosStatusTracking: 'granted' },
  UserReducer: { storeCode: DEFAULT_STORE_CODE, postalCode: '35002' },
};

/** A phone on which the app has been used: the welcome pages and the question about privacy are behind it. */
export const usedPhone = (address: string): BrowserContextOptions => ({
  storageState: {
    cookies: [],
    origins: [
      {
        origin: new URL(address).origin,
        localStorage: [
          { name: 'root', value: JSON.stringify({ version: VERSION }) },
          ...Object.entries(saved).map(([key, fields]) => ({ name: `root/${key}`, value: JSON.stringify({ fields }) })),
        ],
      },
    ],
  },
});

/** Opens an address while the app runs, as the phone does. */
export const openLink = (page: Page, openUrl: string) =>
  page.evaluate((url) => window.postMessage({ openUrl: url }, window.location.origin), openUrl);

/** The login link that a customer gets by e-mail. */
async function loginLink(page: Page, sandbox: Sandbox): Promise<string> {
  const email = 'ana@example.com';
  const headers = { Authorization: `Bearer ${APP_ACCESS_TOKEN_ANONIMOUS}`, 'Content-Type': 'application/json' };
  const body = JSON.stringify({ customerEmailRequest: { email, phone: '' } });
  // From within the page, where the app's backend is this test's own.
  await page.evaluate(([url, options]) => fetch(url, options), [
    `${BASE_URL}rest/${DEFAULT_STORE_CODE}/app/V1/customer/login/resendemail`,
    { method: 'POST', headers, body },
  ] as const);
  const messages = await sandbox.messages();
  return /https:\S+/.exec(messages.at(-1)?.text ?? '')?.[0] ?? '';
}

/** Logs a customer in, and waits until the phone will remember it. */
export async function logIn(page: Page, sandbox: Sandbox): Promise<void> {
  await openLink(page, await loginLink(page, sandbox));
  await page.waitForFunction(() => localStorage.getItem('secret.root.UserReducer.accessToken') !== null);
}

/** Says where to buy for. Another island's products and prices are a reason for the app to ask once more. */
export async function typePostalCode(page: Page, postalCode: string) {
  await page.getByRole('tab', { name: 'To buy' }).click();
  await page.getByRole('button', { name: /^Buying for/ }).click();
  await page.getByRole('textbox', { name: 'Postal Code' }).fill(postalCode);
  await page.getByRole('button', { name: 'Start shopping', exact: true }).click();
}

/** Puts so many cartons of milk into Ana's cart. */
export async function buyMilk(page: Page, cartons: string): Promise<void> {
  const product_id = articles.find(({ name }) => name.startsWith('Leche entera'))?.id;
  const body = { productItemRequestList: { items: [{ item_id: '', product_id, qty: cartons, options: [] }] } };
  const headers = { Authorization: 'Bearer sandbox-ana', 'Content-Type': 'application/json' };
  // From within the page, where the app's backend is this test's own.
  await page.evaluate(([address, request]) => fetch(address, request), [
    `${BASE_URL}rest/${DEFAULT_STORE_CODE}/app/V1/cart/products?apiVersion=${API_VERSION}`,
    { method: 'POST', headers, body: JSON.stringify(body) },
  ] as const);
}

/** Types a payment card: the digits only, as on a phone's number pad. */
export async function typeCard(page: Page): Promise<void> {
  for (const [index, digits] of ['4111111111111111', '1235', '123'].entries()) {
    await page.getByRole('textbox').nth(index).pressSequentially(digits);
  }
}

/** Has the phone show another app, or this one again. */
export const setAway = (page: Page, isAway: boolean) =>
  page.evaluate(
    (value) => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value });
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isAway ? 'hidden' : 'visible',
  );

/** Rolls the home up until something comes into view. */
export async function rollTo(page: Page, target: Locator) {
  await page.mouse.move(180, 300);
  await until(async () => {
    if (await target.isVisible()) return true;
    await page.mouse.wheel(0, 300);
    return false;
  });
  await target.scrollIntoViewIfNeeded();
}
