/*
 * Tests how codes are exchanged for scratch cards, from the screen that a push message opens. A
 * code passes through up to three steps: typing it, logging in, and giving personal data. The
 * tests interrupt this path with a failed request, a refused code and a lost response, and check
 * what the form keeps each time.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, getPendingCardsText, usedPhoneOptions } from './customer';
import { en, es } from './texts';

const app = setUpApp();

const openByPushMessage = (internal_link: string) =>
  app.sandbox.sendPushMessage({ data: { action_type: '3', internal_link, entity_id: '' }, userInteraction: true });

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * Takes the last match, as several buttons can match: a text given as `name` also matches longer
 * names that contain it.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const closeDialog = (page: Page) => page.getByRole('alertdialog').getByRole('button').click();

async function fillInPersonalData(page: Page, strings: typeof en) {
  await field(page, strings('placeholder.dni')).fill('12345678z');
  await field(page, strings('placeholder.phone')).fill('612345678');
  await page.getByRole('checkbox').last().click();
}

test('a guest types a code, logs in, gives their personal data, and gets a scratch card', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await openByPushMessage('anniversary');
  const code = field(page, en('anniversary.ticketCode'));
  await code.fill('gana2027');
  await code.press('Enter');
  await field(page, en('placeholder.email')).fill('ana@example.com');
  await press(page, en('button.continue'));
  await field(page, en('placeholder.password')).fill('velmarket');
  await press(page, en('title.login'));

  // The code isn't typed again after the login, so it must have been kept.
  await press(page, en('anniversary.registerScratch'));
  await fillInPersonalData(page, en);
  // The high count also covers repeated requests, so saving the personal data surely fails until
  // the responses are cleared.
  await app.sandbox.prepareResponse({ match: { method: 'PUT', path: 'customer/extrainfo' }, drop: true, times: 100 });
  await press(page, en('button.accept'));
  await closeDialog(page);
  await app.sandbox.clearPreparedResponses();
  // After the error the form must still hold what was typed, because the next press sends it
  // without filling it in again.
  assert.equal(await field(page, en('placeholder.dni')).inputValue(), '12345678z');
  await press(page, en('button.accept'));
  await closeDialog(page);
  await page.getByRole('heading', { name: en('anniversary.registeredTicket') }).waitFor();
  // A registered code leaves the field empty, whereas a refused one stays for correction, as the
  // next test checks.
  assert.equal(await code.inputValue(), '');

  await openByPushMessage('anniversaryContainer');
  await page.getByText(getPendingCardsText(3)).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a customer corrects a refused code; a code whose response is lost is registered', async () => {
  const page = await app.open({ ...usedPhoneOptions(app.address), locale: 'es-ES' });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await openByPushMessage('anniversary');
  const code = field(page, es('anniversary.ticketCode'));
  await code.fill('USADO2027');
  await code.press('Enter');
  await fillInPersonalData(page, es);
  await press(page, es('button.accept'));
  await closeDialog(page);
  await page.getByText('Este código ya se ha usado.').waitFor();
  assert.equal(await code.inputValue(), 'USADO2027');

  // Unlike `drop`, `lost` stands for a request that is carried out although its answer never
  // arrives. The app must then show the code as registered instead of an error.
  await app.sandbox.prepareResponse({ match: { path: 'anniversary2020/rasca' }, lost: true });
  await code.fill('SUERTE2027');
  // The personal data was given along with the refused code, so the form isn't filled in again
  // here.
  await press(page, es('anniversary.registerOtherScratch'));
  await page.getByRole('heading', { name: es('anniversary.registeredTicket') }).waitFor();
  await page.getByText(/SUERTE2027/).waitFor();
});
