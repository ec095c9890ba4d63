import assert from 'node:assert/strict';
import { test } from 'node:test';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';

const app = useApp();

test('a customer adds a card in spite of wrong numbers and a wrong PIN, and takes both of theirs out again', async () => {
  const page = await app.open(usedPhone(app.address));
  const button = (name: RegExp | string) => page.getByRole('button', { name }).last();
  const told = async (words: RegExp) => {
    await page.getByRole('alertdialog', { name: words }).getByRole('button').click();
  };
  const add = async (number: string, pin: string) => {
    await page.getByLabel('Card number').fill(number);
    await page.getByLabel('Card PIN', { exact: true }).fill(pin);
    await button('Add card').click();
  };
  const remove = async () => {
    await button('Delete card, Velmarket purse').click();
    await page.getByRole('link', { name: 'Delete card' }).click();
    await told(/removed/);
  };
  await logIn(page, app.sandbox);
  await page.getByRole('tab').last().click();
  await button(/^My cards/).click();
  await button('Add card').click();
  await button('Purse').click();
  await button('Enter number').click();

  await add('28100', '0000');
  await page.getByText('Invalid card').waitFor();
  await page.getByText('Invalid pin').waitFor();
  await add('2810 0041 00020', '1234');
  await told(/somebody else/);
  await add('2810 0041 00044', '4321');
  await told(/PIN/);
  await page.getByLabel('Card PIN', { exact: true }).fill('1234');
  await button('Add card').click();
  await button('Go to My Cards').click();

  await button('2 of 2').click();
  await page.getByText('+20,00€').waitFor();
  await remove();
  await page.getByText('+30,00€').waitFor();
  await remove();
  await page.getByText(/Currently you do not have any Velmarket card/).waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
