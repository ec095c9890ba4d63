/*
 * Tests the messages a customer receives: alerts in the inbox, and notices that appear when the
 * app starts. The inbox is opened by a push message, while the notices are switched on in the
 * sandbox and show up after a reload. Each reload therefore stands for a new start of the app, and
 * shows which notices come back.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { waitUntil, setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

test('an alert that a customer has opened is shown as read', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  const openInbox = () =>
    app.sandbox.sendPushMessage({ userInteraction: true, data: { action_type: '3', internal_link: 'alert' } });
  const offer = page.getByRole('button', { name: new RegExp(`^Yoghurts and desserts, 3 for 2.*${en('days.today')}$`) });
  const colour = () => offer.getByText(en('days.today')).evaluate((day) => getComputedStyle(day).color);

  await openInbox();
  await offer.waitFor();
  // The test knows no fixed colors: it remembers the unread one and later expects a different one.
  const unread = await colour();
  await offer.click();
  await page.getByRole('heading', { name: en('title.onlineShopping') }).waitFor();
  // Opening the alert has led to the shop, so the inbox is opened a second time to see the alert's
  // new state.
  await openInbox();
  await offer.waitFor();
  await waitUntil(async () => (await colour()) !== unread);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a mandatory notice stays until it is confirmed; an optional one can be closed or turned off for good', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await app.sandbox.setEvents({ notices: true });
  const recall = page.getByRole('heading', { name: 'We are recalling a product' });
  const offer = page.getByRole('heading', { name: 'Your yoghurts, 3 for 2' });
  const close = page.getByRole('button', { name: en('button.close') });

  await page.reload();
  await recall.waitFor();
  // `count` doesn't wait, so the notice must be visible first; otherwise 0 would prove nothing.
  assert.equal(await close.count(), 0);
  // Meant for the first confirmation only: it fails with a dialog and the notice stays, and the
  // second press succeeds.
  await app.sandbox.prepareResponse({
    match: { path: '*/execute' },
    status: 400,
    body: { code: '-1', message: 'Try again' },
  });
  await page.getByRole('button', { name: 'I have read it' }).click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await page.getByRole('button', { name: 'I have read it' }).click();
  await recall.waitFor({ state: 'detached' });

  await page.reload();
  await offer.waitFor();
  await close.click();
  await offer.waitFor({ state: 'detached' });
  // Closing the notice lasts only until the next start. Here it comes back, and this time the
  // checkbox turns it off.
  await page.reload();
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'See the yoghurts' }).click();
  await page.getByRole('heading', { name: en('title.onlineShopping') }).waitFor();

  await app.sandbox.clearRequests();
  await page.reload();
  // Shows that the page has loaded, so that the missing notice below isn't just a late one.
  await page.getByRole('button', { name: 'This week, yoghurts 3 for 2' }).waitFor();
  assert.equal(await offer.count(), 0);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
