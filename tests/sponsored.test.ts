import assert from 'node:assert/strict';
import { test } from 'node:test';
import { english } from '../src/ui/texts/tables';
import { useApp } from './app';
import { rollTo, usedPhone } from './customer';

const app = useApp();

test('a guest invites a friend from the home, who gets the invitation no second time when its answer got lost', async () => {
  const { button, placeholder, sponsored } = english;
  const page = await app.open(usedPhone(app.address));
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  const banner = page.getByRole('button', { name: /friend/i });
  await page.getByRole('tab').first().waitFor();
  await rollTo(page, banner);
  await banner.click();
  await field(placeholder.name).fill('Eva');
  await page.keyboard.press('Enter');
  await page.keyboard.type('eva@example.com');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Come and see!');
  await page.getByRole('checkbox').click();
  await app.sandbox.next({ match: { path: 'customer/sponsorship' }, lost: true, times: 100 });
  await press(button.send);
  await field(placeholder.email).last().fill('ana@example.com');
  await press(button.continue);
  await field(placeholder.password).fill('velmarket');
  await press('Login');

  const dialog = page.getByRole('alertdialog');
  await dialog.getByText(english.error.networkError).waitFor();
  await dialog.getByRole('button').click();
  await app.sandbox.forgetNext();
  // Where the line breaks, the browser may have sent it again by itself.
  const sent = await app.sandbox.messages();
  assert.ok(sent.some(({ to, text }) => to === 'eva@example.com' && text.includes('Come and see!')));
  await press(button.send);
  await dialog.getByText(/eva@example.com may have your invitation/).waitFor();
  await dialog.getByRole('button', { name: button.cancel }).click();
  assert.deepEqual(await app.sandbox.messages(), sent);

  await field(placeholder.email).fill('leo@example.com');
  await press(button.send);
  await dialog.getByText(/We have invited Eva/).waitFor();
  await dialog.getByRole('button').click();
  assert.equal(await field(placeholder.message).inputValue(), '');
  await page.getByText(sponsored.sponsorAFriend).waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
