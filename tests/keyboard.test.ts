import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { useApp } from './app';
import { buyMilk, logIn, typeCard, usedPhone } from './customer';
import { en } from './texts';

const app = useApp();

/** Waits until the keyboard's place is where it should be. */
const at = (page: Page, role: 'button' | 'heading' | 'tab' | 'textbox', name: string | RegExp) =>
  page.locator(':focus').and(page.getByRole(role, { name })).waitFor({ timeout: 4000 });

async function press(page: Page, name: string) {
  await page.getByRole('button', { name, exact: true }).last().focus();
  await page.keyboard.press('Enter');
}

/** What is said to screen readers stands apart from the page: here it can be looked into. */
const hearAll = `
  const { attachShadow } = Element.prototype;
  Element.prototype.attachShadow = function () { return attachShadow.call(this, { mode: 'open' }); };`;

test('the keyboard keeps its place from scene to scene, and what happens is said', async () => {
  const phone = await app.newPhone(usedPhone(app.address));
  await phone.addInitScript(hearAll);
  const page = await phone.newPage();
  await page.goto(app.address);
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await page.getByRole('tab').first().focus();
  await page.keyboard.press('Enter');
  await at(page, 'tab', en('title.toBuy'));

  await press(page, 'Dairy and eggs');
  await press(page, 'Milk and plant drinks');
  await at(page, 'heading', 'Milk and plant drinks');

  await press(page, `${en('button.add')}, Whole milk Velmarket 1 L`);
  await at(page, 'textbox', /Whole milk Velmarket 1 L/);
  await press(page, `${en('button.removeArticle')}, Whole milk Velmarket 1 L`);
  await at(page, 'button', `${en('button.add')}, Whole milk Velmarket 1 L`);
  await page.keyboard.press('Enter');
  await press(page, `${en('title.cart')} 1`);
  await page.getByRole('button', { name: en('button.clearCart') }).focus();
  // The key is held down, and answers nothing.
  for (let repeat = 0; repeat < 3; repeat += 1) await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await press(page, en('button.cancel'));
  await at(page, 'button', en('button.clearCart'));
  await page.goBack();
  await at(page, 'button', `${en('title.cart')} 1`);
  await press(page, en('title.back'));
  await at(page, 'button', 'Milk and plant drinks');

  await press(page, en('title.search'));
  await page.keyboard.type('milk');
  await page.keyboard.press('Enter');
  await page
    .getByRole('status')
    .getByText(/results with "milk"/)
    .waitFor();
});

test('who pays by keyboard is led to each new step: the next Enter orders nothing, and leaves no confirmation unread', async () => {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await buyMilk(page, '6');
  await press(page, en('title.cart'));
  await press(page, en('button.makeAnOrder'));
  for (const name of [/Perojo/, /^\d\d /, /^\d\d:\d\d/]) await page.getByRole('radio', { name }).first().press('Space');
  await press(page, en('button.continue'));
  await at(page, 'button', en('checkout.stepPayment'));
  await typeCard(page);
  await press(page, en('button.continue'));
  await at(page, 'button', en('checkout.stepOrder'));
  await press(page, en('button.continue'));
  await at(page, 'heading', en('checkout.paymentSuccess'));
});
