/*
 * Follows a customer through their purchases: reading them again after a network error, buying an
 * old one again, adding a paper ticket by camera, and switching to digital tickets. Failures are
 * prepared in `app.sandbox` just before the tap that meets them and cleared before the next
 * attempt, which must then succeed. The scanned picture comes from a second server that the test
 * asks directly.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { createServer } from '../sandbox/server';
import { setUpApp } from './app';
import { installFakeCamera, showToCamera } from './camera';
import { logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();
const sandbox = createServer();
const DAY = 24 * 3_600_000;

/**
 * A string fits any part of a name, whatever its case, so several buttons can match; the last one
 * in the page is taken.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

async function openPurchases(page: Page) {
  await page.getByRole('tab').last().click();
  await press(page, startsWith(en('title.myShopping')));
}

test('a customer retries after a network error, opens an old purchase, and buys it again', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await logIn(page, app.sandbox);
  await openPurchases(page);
  // Hiding the purchases and showing them again makes the app load them while their responses are
  // being dropped.
  await press(page, en('button.hidden'));
  await app.sandbox.prepareResponse({ match: { path: 'customer/purchases' }, times: 50, drop: true });
  await press(page, en('button.show'));
  await page.getByRole('button', { name: en('button.retry') }).waitFor();
  // Has to come before the retry, which would otherwise use up another of the 50 dropped responses
  // and fail as well.
  await app.sandbox.clearPreparedResponses();
  await press(page, en('button.retry'));
  await press(page, /^4101-/);
  await page.getByRole('heading', { name: /^Velmarket/ }).waitFor();
  await press(page, en('digitalTicketDetail.repurchase'));
  await press(page, en('button.goToCart'));
  await page.getByRole('button', { name: en('button.makeAnOrder') }).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a customer scans a paper ticket, and chooses digital tickets from then on', async () => {
  const context = await app.newPhone(usedPhoneOptions(app.address));
  await installFakeCamera(context);
  const page = await context.newPage();
  await page.goto(app.address);
  await logIn(page, app.sandbox);
  await openPurchases(page);
  await press(page, en('digitalTicket.buttonName'));
  await press(page, en('digitalTicket.modalInfoTicket.button'));
  const ticket = await sandbox.request('/media/qr/tickets/99001.png');
  await showToCamera(page, Buffer.from(await ticket.arrayBuffer()));
  await page
    .getByRole('alertdialog', { name: /among your purchases/ })
    .getByRole('button')
    .click();
  // The ticket is looked for under yesterday's month, which need not be the current one: on 1
  // March this gives "February". The heading is matched by its beginning, and the first match is
  // taken.
  const yesterday = new Date(Date.now() - DAY).toLocaleString('en-GB', { month: 'long' });
  const month = page.getByRole('button', { name: new RegExp(`^${yesterday}`) }).first();
  // A month may already be unfolded, and a tap would then fold it and hide the ticket.
  if ((await month.getAttribute('aria-expanded')) === 'false') await month.click();
  await page.getByRole('button', { name: /^4101-0099001/ }).waitFor();

  const paperless = page.getByRole('switch', { name: en('digitalTicket.textTicketDigital') });
  // Limited to PUT, so that other requests to the same path still get their answers.
  await app.sandbox.prepareResponse({ match: { method: 'PUT', path: 'customer/extrainfo' }, times: 50, drop: true });
  await paperless.click();
  await page
    .getByRole('alertdialog', { name: en('error.networkError') })
    .getByRole('button')
    .click();
  await app.sandbox.clearPreparedResponses();
  // After the failure the switch must be off again, or the next tap would turn it off instead of
  // on.
  assert.equal(await paperless.isChecked(), false);
  await paperless.click();
  // Including the state in the search makes the test wait for it, whereas `isChecked()` would look
  // just once.
  await page.getByRole('switch', { name: en('digitalTicket.textTicketDigital'), checked: true }).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
