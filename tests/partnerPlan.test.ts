import assert from 'node:assert/strict';
import { test } from 'node:test';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';

const app = useApp();

test("a customer links their card of the partner's plan, looks at it, and removes it", async () => {
  await app.sandbox.configure({ config: { wallet_show_in_account: false } });
  const page = await app.open(usedPhone(app.address));
  await logIn(page, app.sandbox);
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  const field = (name: string) => page.getByRole('textbox', { name });

  await page.getByRole('tab', { name: 'More' }).click();
  await press('VemoBP Plan');
  await press('Add card');
  await field('VemoBP card').fill('7056904100010032');
  await field('VemoBP user').fill('ana');
  await field('VemoBP password').fill('somebody’s');
  // From now on the list of cards is slow: it holds up no login, and nobody is told that they have no card.
  await app.sandbox.next({ match: { path: 'customer/bpcard' }, times: 10, delay: 60_000 });
  await press('Continue');
  await page.getByText(/don’t belong together/).waitFor();
  await press('Accept');
  assert.equal(await field('VemoBP user').inputValue(), 'ana');
  await field('VemoBP password').fill('velmarket');
  await field('VemoBP password').press('Enter');
  await field('VemoBP password').waitFor({ state: 'detached' });
  assert.equal(await page.getByRole('button', { name: 'Add card' }).count(), 0);
  await app.sandbox.forgetNext();

  await page.getByText('Card *0032').waitFor();
  await press(/^MOVEMENTS/);
  await press(/^Fuel/);
  await page.getByText('ACCUMULATED: ').waitFor();
  await page.goBack();
  await page.getByText('ACCUMULATED: ').waitFor({ state: 'detached' });
  await page.goBack();
  await press('Remove');
  await page.getByRole('button', { name: 'Add card' }).waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
});
