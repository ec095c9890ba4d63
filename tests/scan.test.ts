/*
 * Holds barcodes in front of a fake camera and checks what the app makes of them. Both tests get
 * their page from openWithCamera, log in, walk to a screen with a scanner and then show a drawn
 * barcode. The results are judged by the screen and by the requests that app.sandbox has recorded.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { articles } from '../sandbox/catalog/articles';
import { getBarcode } from '../sandbox/catalog/barcodes';
import { createServer } from '../sandbox/server';
import { setUpApp } from './app';
import { installFakeCamera, showToCamera } from './camera';
import { logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();
/**
 * Here it only draws barcode images. The requests that the tests check are those of app.sandbox.
 */
const sandbox = createServer();

const drawBarcode = async (code: string) =>
  Buffer.from(await (await sandbox.request(`/media/barcodes/${code}.png`)).arrayBuffer());

async function openWithCamera(): Promise<Page> {
  const context = await app.newPhone(usedPhoneOptions(app.address));
  // Comes before the page is created, so that the fake camera is in place when the app loads.
  await installFakeCamera(context);
  const page = await context.newPage();
  await page.goto(app.address);
  return page;
}

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const lightConditions = [{}, { brightness: 0.4 }];

test('a customer scans ten products, in good and in dim light, and adds one to the cart', async () => {
  const page = await openWithCamera();
  await logIn(page, app.sandbox);
  await page.getByRole('tab').first().click();
  await press(page, startsWith(en('title.search')));
  await press(page, en('title.scan'));
  // The index checks in the loop count on ten articles: the tenth one stays open, so that it can
  // be added to the cart afterwards.
  const ten = articles.filter(({ isWeighed, choices }) => !isWeighed && !choices).slice(0, 10);
  for (const [index, article] of ten.entries()) {
    if (index > 0) await press(page, en('button.initCamera'));
    // Starts to listen before the barcode is shown, because a quick answer would otherwise be
    // missed.
    const answered = page.waitForResponse(/catalog\/ean/);
    // The light alternates: articles 0, 2, 4 and so on get the normal picture, articles 1, 3, 5
    // and so on a brightness of 0.4.
    await showToCamera(page, await drawBarcode(getBarcode(article)), lightConditions[index % lightConditions.length]);
    const { name } = await (await answered).json();
    await page.getByRole('heading', { name }).waitFor();
    // Takes the barcode away, so that the next scan cannot read the same article again.
    await showToCamera(page, null);
    if (index < 9) await press(page, en('button.close'));
  }
  const bought = page.waitForResponse(/cart\/products/);
  await press(page, startsWith(`${en('button.add')}, `));
  assert.equal((await bought).status(), 200);
  const scanned = (await app.sandbox.requests()).filter(({ path }) => path.includes('/catalog/ean/'));
  // Compares the whole list in order, so a misread, skipped or repeated lookup fails the test.
  assert.deepEqual(
    scanned.map(({ path }) => path.split('/').at(-1)),
    ten.map(getBarcode),
  );
});

test('a customer adds a loyalty card with the camera', async () => {
  const page = await openWithCamera();
  await logIn(page, app.sandbox);
  await page.getByRole('tab').last().click();
  for (const name of [
    startsWith(en('title.myCardsVelmarket')),
    en('button.addCard'),
    'Purse',
    en('coupon.takeAPicture'),
  ])
    await press(page, name);
  await showToCamera(page, await drawBarcode('2810004100044'));
  await page.getByLabel(en('wallet.cardPIN'), { exact: true }).fill('1234');
  await press(page, en('button.addCard'));
  await press(page, en('wallet.goToMyCards'));
  await press(page, '2 of 2');
  await page.getByText('+20,00€').waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
