import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { useApp } from './app';
import { usedPhone } from './customer';

const app = useApp();

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test('a guest finds the anniversary in the menu, reads the rules, and sees their cards after the login', async () => {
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
  await page.getByText(/^You have\s3\sPENDING PARTICIPATIONS$/).waitFor();
  const asked = (await app.sandbox.requests()).filter(({ path }) => path.endsWith('participations'));
  assert.ok(asked.every(({ status }) => status === 200));

  await press(page, 'See my participations');
  await page.getByText('You have won 1 breakfast').waitFor();
  await page.context().close();
});
