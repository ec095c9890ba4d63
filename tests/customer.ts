import type { BrowserContextOptions, Locator, Page } from 'playwright-core';
import { articles } from '../sandbox/catalog/articles';
import type { sandboxClient } from '../sandbox/client';
import { readSettings } from '../settings';
import { SNAPSHOT_VERSION } from '../src/app/store/migrations';
import { waitUntil } from './app';
import { en, es, startsWith } from './texts';

type SandboxClient = ReturnType<typeof sandboxClient>;

const { API_VERSION, APP_ACCESS_TOKEN_ANONIMOUS, BASE_URL, DEFAULT_STORE_CODE } = readSettings({});

const usedPhoneState = {
  AppReducer: { showInitialOnboarding: false },
  ConsentModeReducer: { userShownModal: true, iosStatusTracking: 'granted' },
  UserReducer: { storeCode: DEFAULT_STORE_CODE, postalCode: '35002' },
};

/** Options for a phone on which the app was used before: it shows neither the welcome pages nor the privacy dialog. */
export const usedPhoneOptions = (address: string): BrowserContextOptions => ({
  storageState: {
    cookies: [],
    origins: [
      {
        origin: new URL(address).origin,
        localStorage: [
          { name: 'root', value: JSON.stringify({ version: SNAPSHOT_VERSION }) },
          ...Object.entries(usedPhoneState).map(([key, fields]) => ({
            name: `root/${key}`,
            value: JSON.stringify({ fields }),
          })),
        ],
      },
    ],
  },
});

/** Opens a deep link while the app is running. */
export const openLink = (page: Page, openUrl: string) =>
  page.evaluate((url) => window.postMessage({ openUrl: url }, window.location.origin), openUrl);

/** Requests a login link for Ana and returns it from her e-mail. */
async function requestLoginLink(page: Page, sandbox: SandboxClient): Promise<string> {
  const email = 'ana@example.com';
  const headers = { Authorization: `Bearer ${APP_ACCESS_TOKEN_ANONIMOUS}`, 'Content-Type': 'application/json' };
  const body = JSON.stringify({ customerEmailRequest: { email, phone: '' } });
  // Sends the request from the page, because only the page's requests are routed to this test's sandbox.
  await page.evaluate(([url, options]) => fetch(url, options), [
    `${BASE_URL}rest/${DEFAULT_STORE_CODE}/app/V1/customer/login/resendemail`,
    { method: 'POST', headers, body },
  ] as const);
  const messages = await sandbox.messages();
  return /https:\S+/.exec(messages.at(-1)?.text ?? '')?.[0] ?? '';
}

/** Logs Ana in with a link, waits until her session is saved, and closes the message about whose account it is. */
export async function logIn(page: Page, sandbox: SandboxClient): Promise<void> {
  await openLink(page, await requestLoginLink(page, sandbox));
  await page.waitForFunction(() => localStorage.getItem('secret.root.UserReducer.accessToken') !== null);
  await page.getByRole('alertdialog').filter({ hasText: 'ana@example.com' }).getByRole('button').click();
}

/**
 * Submits another postal code on the "To buy" tab. If it belongs to another store, the app then asks for a
 * confirmation.
 */
export async function submitPostalCode(page: Page, postalCode: string) {
  await page.getByRole('tab', { name: en('title.toBuy') }).click();
  await page.getByRole('button', { name: startsWith(en('button.buyingFor')) }).click();
  await page.getByRole('textbox', { name: en('placeholder.postalCode') }).fill(postalCode);
  await page.getByRole('button', { name: en('button.startShopping'), exact: true }).click();
}

/** Adds milk to Ana's cart. */
export async function addMilkToCart(page: Page, cartons: string): Promise<void> {
  const product_id = articles.find(({ name }) => name.startsWith('Leche entera'))?.id;
  const body = { productItemRequestList: { items: [{ item_id: '', product_id, qty: cartons, options: [] }] } };
  const headers = { Authorization: 'Bearer sandbox-ana', 'Content-Type': 'application/json' };
  // Sends the request from the page, because only the page's requests are routed to this test's sandbox.
  await page.evaluate(([address, request]) => fetch(address, request), [
    `${BASE_URL}rest/${DEFAULT_STORE_CODE}/app/V1/cart/products?apiVersion=${API_VERSION}`,
    { method: 'POST', headers, body: JSON.stringify(body) },
  ] as const);
}

/** Types card number, expiry date and CVV, digits only as on a phone's number pad. */
export async function typeCard(page: Page): Promise<void> {
  for (const [index, digits] of ['4111111111111111', '1235', '123'].entries()) {
    await page.getByRole('textbox').nth(index).pressSequentially(digits);
  }
}

/**
 * Waits until the customer has seen an order's result for long enough: a button that is pressed earlier may have been
 * meant for the previous page. `others` is the number of orders that are still without a result.
 */
export async function waitUntilResultSeen(page: Page, others = 0) {
  // Wait for the page first: before the order is sent, it isn't in the storage either.
  const titles = [en('checkout.paymentSuccess'), es('checkout.paymentSuccess')];
  await page.getByRole('heading', { name: new RegExp(titles.join('|')) }).waitFor();
  await page.waitForFunction(
    (parts) => localStorage.getItem('root/CheckoutReducer')?.split('"sentAt"').length === parts,
    others + 1,
  );
}

/** Puts the app into the background, or back into the foreground. */
export const setInBackground = (page: Page, isInBackground: boolean) =>
  page.evaluate(
    (value) => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value });
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isInBackground ? 'hidden' : 'visible',
  );

/** Scrolls the home down until an element is visible. */
export async function scrollTo(page: Page, target: Locator) {
  await page.mouse.move(180, 300);
  await waitUntil(async () => {
    if (await target.isVisible()) {
      // Lists remove rows that are far away, so the target can disappear before it is on the screen.
      const isShown = await target.scrollIntoViewIfNeeded({ timeout: 1000 }).then(
        () => true,
        () => false,
      );
      if (isShown) return true;
    }
    await page.mouse.wheel(0, 300);
    return false;
  });
}

/** The number of unscratched cards, as the anniversary page shows it. */
export const getPendingCardsText = (scratchesNumber: number) =>
  `${en('pendingScratchesCard.header')} ${en('pendingScratchesCard.scratchesQuantity', {
    scratchesNumber,
    scratch: en('pendingScratchesCard.scratches'),
  })}`;
