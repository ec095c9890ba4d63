/*
 * Tests the three ways in which the app shows brochures: hosted pages, a provider's widget and PDF
 * files. The configuration given to `openBrochures` decides which one a test gets. Hosted pages
 * and the widget both appear in an iframe, so `firstPage` and `checkWidth` serve both, and `retry`
 * ends a failure that `disconnect` has prepared.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { phoneSizes, setUpApp } from './app';
import { submitPostalCode, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

async function openBrochures(config: Record<string, unknown> = {}): Promise<Page> {
  // Set before the app opens, so that it starts with this configuration.
  await app.sandbox.configure({ config });
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab', { name: en('drawer.brochure') }).click();
  return page;
}

const firstPage = (page: Page) => page.frameLocator('iframe').getByRole('img', { name: 'Página 1', exact: true });

/** Makes requests to a path fail with a network error, and the browser's retries, too. */
const disconnect = (path: string) => app.sandbox.prepareResponse({ match: { path }, times: 100, drop: true });

async function retry(page: Page) {
  const button = page.getByRole('button', { name: en('button.retry') });
  // The button proves that the request has failed. Clearing the prepared failures earlier could
  // let the request succeed, and then no button would appear.
  await button.waitFor();
  await app.sandbox.clearPreparedResponses();
  await button.click();
}

/** Checks that the brochure's first page fills the phone's width exactly. */
async function checkWidth(page: Page) {
  await firstPage(page).waitFor();
  const box = await firstPage(page).boundingBox();
  // On the small phone this means x 0 and width 360. An image without a box gives undefined values
  // and fails as well.
  assert.deepEqual([box?.x, box?.width], [0, phoneSizes.small.width]);
}

test('a customer opens a hosted brochure, and retries after a network error', async () => {
  await disconnect('hosted/*/*');
  const page = await openBrochures();
  await page.getByRole('button', { name: 'Offers of the week' }).click();
  await retry(page);
  await checkWidth(page);
  await page.getByRole('button', { name: en('title.back') }).click();
  await page.getByRole('button', { name: 'Cheeses of the islands' }).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('after a change of the postal code, the brochures are those of the new island', async () => {
  const page = await openBrochures();
  // The covers carry no island in their text, so the island is recognized by the folder in the
  // image's address.
  const coversOf = (island: string) => page.locator(`img[src*="brochures/${island}/"]`).first();
  await coversOf('gran-canaria').waitFor();
  await submitPostalCode(page, '38201');
  await page.getByRole('button', { name: 'Change postal code' }).click();
  await page.getByRole('tab', { name: en('drawer.brochure') }).click();
  await coversOf('tenerife').waitFor();
});

test("a customer opens an island's brochure in the provider's widget, and a tap on the link to other brochures doesn't leave it", async () => {
  const page = await openBrochures({ publitas_config: { enabled: false }, tiendeo: { enabled: true } });
  // Prepared before an island is chosen, so that the widget's script fails at its first load.
  await disconnect('slider.js');
  await page.getByRole('combobox').selectOption('Tenerife');
  await retry(page);
  await checkWidth(page);
  await page.frameLocator('iframe').getByRole('link', { name: 'Más folletos' }).click();
  // The first page must still be there after the tap on the link, at full width.
  await checkWidth(page);
  await page.getByRole('button', { name: en('title.back') }).click();
  await page.getByRole('combobox').waitFor();
});

test("a customer opens an island's PDF in the browser", async () => {
  const page = await openBrochures({ publitas_config: { enabled: false } });
  await page.getByRole('combobox').selectOption('La Palma');
  await page.getByText(en('brochure.infoSelectCatalog', { island: 'La Palma' })).waitFor();
  // Starts listening before the click, since the request could otherwise be missed. It listens on
  // the whole context, which also covers a PDF that opens in a new page.
  const asked = page.context().waitForEvent('request', (request) => request.url().endsWith('.pdf'));
  await page.getByRole('link', { name: 'Cheeses of the islands' }).click();
  const file = await fetch((await asked).url());
  // A PDF file begins with these characters, so an error page or the app's own index.html would
  // not pass.
  assert.match(await file.text(), /^%PDF/);
});
