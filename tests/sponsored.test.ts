/*
 * Takes a guest through inviting a friend, with a login halfway: first while responses to the
 * sponsorship request get lost, then with the server back to normal. The list of e-mails held by
 * the sandbox after the lost responses is the yardstick for what follows, since declining the
 * app's question must leave it as it was. The steps form one chain: later ones use the form, the
 * login and the dialogs that earlier ones left behind.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { scrollTo, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

test('a guest invites a friend; if the response got lost, the app asks before it sends the invitation again', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  const banner = page.getByRole('button', { name: /friend/i });
  await page.getByRole('tab').first().waitFor();
  await scrollTo(page, banner);
  await banner.click();
  await field(en('placeholder.name')).fill('Eva');
  await page.keyboard.press('Enter');
  await page.keyboard.type('eva@example.com');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Come and see!');
  await page.getByRole('checkbox').click();
  // A lost response still lets the request take effect: the e-mail to Eva turns up below although
  // the app reports a network error. The high count also covers repeated attempts, so none is
  // answered before the preparation is cleared.
  await app.sandbox.prepareResponse({ match: { path: 'customer/sponsorship' }, lost: true, times: 100 });
  await press(en('button.send'));
  await field(en('placeholder.email')).last().fill('ana@example.com');
  await press(en('button.continue'));
  await field(en('placeholder.password')).fill('velmarket');
  await press(en('title.login'));

  const dialog = page.getByRole('alertdialog');
  await dialog.getByText(en('error.networkError')).waitFor();
  await dialog.getByRole('button').click();
  await app.sandbox.clearPreparedResponses();
  // The browser may have retried the request, so there can be several e-mails.
  const sent = await app.sandbox.messages();
  assert.ok(sent.some(({ to, text }) => to === 'eva@example.com' && text.includes('Come and see!')));
  await press(en('button.send'));
  await dialog.getByText(/eva@example.com may have your invitation/).waitFor();
  await dialog.getByRole('button', { name: en('button.cancel') }).click();
  // Compares the whole list, so one more e-mail would fail the test even if it equalled an earlier
  // one.
  assert.deepEqual(await app.sandbox.messages(), sent);

  // With another address the same button leads straight to the success dialog, without the
  // question asked for Eva's first address.
  await field(en('placeholder.email')).fill('leo@example.com');
  await press(en('button.send'));
  await dialog.getByText(/We have invited Eva/).waitFor();
  await dialog.getByRole('button').click();
  assert.equal(await field(en('placeholder.message')).inputValue(), '');
  await page.getByText(en('sponsored.sponsorAFriend')).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
