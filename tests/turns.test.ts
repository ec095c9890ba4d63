/*
 * Tests queueing in a shop: a number at the fish counter, called step by step by the sandbox, and
 * a fast pass that a guest books and cancels after logging in. Both start from a link that carries
 * the shop's code, and the fast pass then opens through a push message. The first test reads the
 * customer's number from the screen and lets the sandbox call numbers until the display reaches
 * it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { phoneSizes, waitUntil, setUpApp } from './app';
import { logIn, openLink, usedPhoneOptions } from './customer';
import { en, es } from './texts';

const app = setUpApp();

const inShop = 'https://www.velmarket.example/vemoturn/?offline_store_code=4101';
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const choose = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click();
/** Finds queue numbers by the caption that screen readers announce before them. */
const numbers = (page: Page, caption: 'vemoTurn.currentTurn' | 'vemoTurn.yourTurn') =>
  page.getByText(new RegExp(`^${en(caption).replace('\n', ' ')} \\d+$`));

/** Taps a push message that opens a scene. */
const openByPushMessage = (internal_link: string) =>
  app.sandbox.sendPushMessage({ userInteraction: true, data: { action_type: '3', internal_link } });

test('a customer takes a number at the fish counter, is notified before their turn, and sees it called', async () => {
  // Shortens the app's interval before it starts, so that a called number soon shows on the
  // screen.
  await app.sandbox.configure({ config: { vemoturno_info: { update_frequency: 500 } } });
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await openLink(page, inShop);
  await press(page, `${en('vemoTurn.takeTurn')}, Fish`);
  const own = await numbers(page, 'vemoTurn.yourTurn').innerText();
  // Takes the digits at the end of the text: a caption followed by 42 gives 42. Without digits the
  // result is `NaN`, and the wait for the message below would fail.
  const number = Number(/\d+$/.exec(own)?.[0]);

  await app.sandbox.callNumbers(1);
  await page.getByRole('alertdialog').getByText(`you have number ${number}`).waitFor();
  await press(page, en('button.accept'));
  // Reads what is there at this moment without waiting, and joins several displays, or none, into
  // one string that can be compared.
  const called = async () => (await numbers(page, 'vemoTurn.currentTurn').allInnerTexts()).join();
  // Calls one number at a time and goes on only when the display has changed; otherwise calls
  // could outrun it and the customer's number might never be seen. With number 42 and 40 on show,
  // two rounds follow. The space before the number keeps 142 from passing for 42.
  for (let before = await called(); !before.includes(` ${number}`); before = await called()) {
    await app.sandbox.callNumbers(1);
    await waitUntil(async () => (await called()) !== before);
  }
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a guest books a fast pass, logs in, and cancels it', async () => {
  const page = await app.open({ ...usedPhoneOptions(app.address), viewport: phoneSizes.large, locale: 'es-ES' });
  await page.getByRole('tab').first().waitFor();
  await openLink(page, inShop);
  await press(page, es('button.close'));
  await openByPushMessage('fastPassReservation');
  await choose(page, '2');
  await choose(page, '9:00 - 10:00');
  await press(page, es('scheduleReservation.reservation'));
  // Booking as a guest leads to the login. The people and the time are not chosen again
  // afterwards, so the app has to carry them through it.
  await page.getByRole('textbox', { name: es('placeholder.email'), exact: true }).fill('ana@example.com');
  await press(page, es('button.continue'));
  const password = page.getByRole('textbox', { name: es('placeholder.password'), exact: true });
  await password.fill('velmarket');
  await password.press('Enter');

  await page.getByText(es('fastPass.twoPeople', { people: 2 })).waitFor();
  await page.getByText('Velmarket Triana').waitFor();
  await press(page, es('button.cancel'));
  await page.getByRole('alertdialog').getByText('Hemos anulado tu reserva.').waitFor();
  await press(page, es('button.accept'));
  // The dialog alone does not prove the cancellation; the booking must also leave the screen.
  await page.getByText(es('fastPass.twoPeople', { people: 2 })).waitFor({ state: 'detached' });
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
