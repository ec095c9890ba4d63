import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { useApp } from './app';
import { usedPhone } from './customer';

const app = useApp();

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test('a guest finds the anniversary, logs in on the way, and puts a card that has won into the raffle, too', async () => {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab', { name: 'More' }).click();
  await press(page, 'Anniversary');
  await page.getByRole('link', { name: 'Direct prizes' }).click();
  await page.getByRole('heading', { name: 'Direct prizes' }).waitFor();
  await press(page, 'Back');

  await press(page, 'See my participations');
  await page.getByRole('textbox', { name: 'Email' }).fill('carmen@velmarket.example');
  await press(page, 'Continue');
  await page.getByRole('textbox', { name: 'Password' }).fill('Guanche1');
  await press(page, 'Login');
  await page.getByText('You have won 1 breakfast').waitFor();
  await press(page, 'Back');
  await page.getByText(/^You have\s3\sPENDING PARTICIPATIONS$/).waitFor();

  await press(page, 'See my participations');
  await page.getByText('You have won 1 breakfast').waitFor();
  await press(page, 'Filter, All my participations');
  await page.getByRole('radio', { name: 'Participations with unredeemed prize' }).click();
  await press(page, 'Enter the raffle, C1001004');
  await press(page, 'Confirm register in the raffle');
  await page.getByLabel('DNI/NIE/CIF').fill('12345678Z');
  await page.getByLabel('Phone').fill('612345678');
  await press(page, 'Select an island, Islands');
  await page.getByRole('radio', { name: 'Tenerife' }).click();
  await page.getByRole('checkbox').click();
  await press(page, 'Accept');
  await page.getByRole('alertdialog').getByRole('button').click();
  await press(page, 'Confirm register in the raffle');
  await page.getByRole('alertdialog', { name: 'Your code was registered correctly!' }).getByRole('button').click();
  await press(page, 'Go back to my participations');
  await page.getByRole('button', { name: 'Filter, Participations with unredeemed prize' }).waitFor();
  const entered = page.getByText('Weekly raffle: Raffle of week 2');
  await entered.waitFor();
  assert.equal(await entered.count(), 1);
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
