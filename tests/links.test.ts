/*
 * Checks what deep links do, for a guest when a link starts the app and for a customer when links
 * reach the running app. Both tests read the same table of links, and recognise the scene by its
 * heading.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, openLink, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).first();

/**
 * Each entry holds the path, the heading a guest sees and the heading a customer sees.
 */
const links = [
  ['vemoturn/?offline_store_code=4102', en('title.login'), en('vemoTurn.title')],
  [
    'velmarket_shippingpolls/?id=41000&type=1',
    en('title.createVMAccount', { appName: en('global.appName') }),
    en('title.myShopping'),
  ],
  [
    'velmarket_shippingpolls/?id=100007002&type=2',
    en('title.createVMAccount', { appName: en('global.appName') }),
    en('title.myOrderDetail'),
  ],
] as const;

test('a link that starts the app shows a guest the login or the registration, and disappears from the URL', async () => {
  // The third link is left out because a guest would get the same heading as for the second.
  for (const [path, title] of links.slice(0, 2)) {
    const page = await app.open({ ...usedPhoneOptions(app.address), path });
    await heading(page, title).waitFor();
    assert.equal(page.url(), app.address);
  }
});

test('links open their scenes for a logged-in customer', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab', { name: en('title.home') }).waitFor();
  await logIn(page, app.sandbox);
  for (const [path, , title] of links) {
    await openLink(page, `https://www.velmarket.example/${path}`);
    await heading(page, title).waitFor();
  }
  // The third link's scene has replaced the second link's, so Back returns to the first link's scene.
  await page.goBack();
  await heading(page, en('vemoTurn.title')).waitFor();
  const requests = await app.sandbox.requests();
  // Takes the latest such PUT. The 4102 expected in it is the offline_store_code of the first
  // link, so the code must travel from the URL to the backend.
  const saved = requests.findLast(({ method, path }) => method === 'PUT' && path.endsWith('customer/extrainfo'));
  assert.match(JSON.stringify(saved?.body), /"w540_store_code":"4102"/);
});
