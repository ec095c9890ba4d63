import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { en } from './texts';

const app = setUpApp();

/** Returns the actions of a customer who uses the keyboard and a screen reader. */
function createScreenReader(page: Page) {
  const { keyboard } = page;
  /** Returns role, name and state of the focused control, as a screen reader announces them. */
  const announced = async () => {
    const control = page.locator(':focus');
    if ((await control.count()) === 0) return '';
    const [line = ''] = (await control.ariaSnapshot()).split('\n');
    return /^- (\w+ "(?:[^"\\]|\\.)*"(?: \[\w+\])?)/.exec(line)?.[1] ?? line;
  };
  const waitForFocus = async (expected: string, next: () => Promise<void>, maxTries: number) => {
    const heard: string[] = [];
    while (heard.length < maxTries) {
      heard.push(await announced());
      if (heard.at(-1)?.startsWith(expected)) return heard.at(-1) ?? '';
      await next();
    }
    return assert.fail(`“${expected}” was not said, but: ${heard.join(', ')}`);
  };
  // Holds each key for 40 milliseconds, like a fast typist.
  const goTo = (control: string, key = 'Tab') => waitForFocus(control, () => keyboard.press(key, { delay: 40 }), 80);
  return {
    goTo,
    press: async (control: string, key?: string) => {
      await goTo(control, key);
      await keyboard.press('Enter');
    },
    type: async (field: string, text: string) => {
      await goTo(field);
      await keyboard.type(text);
      await keyboard.press('Enter');
    },
    /** Waits until the app has moved the focus to a heading or control. */
    arriveAt: (heading: string) => waitForFocus(heading, () => new Promise((resolve) => setTimeout(resolve, 200)), 50),
  };
}

test('a new customer fills the cart with keyboard and screen reader, at double font size', async () => {
  // Delays the home's content. Until it is loaded, the home has no heading that could get the focus.
  await app.sandbox.prepareResponse({ match: { path: 'home' }, delay: 2000 });
  const page = await app.open({ textScale: 2 });
  const { goTo, press, type, arriveAt } = createScreenReader(page);
  await page.getByRole('button', { name: 'Start' }).waitFor({ state: 'attached' });
  await press('button "Start"');
  await arriveAt('heading "Your privacy"');
  await press(`button "${en('button.accept')}"`);
  await arriveAt('heading "Offers of the week"');

  await press(`tab "${en('title.toBuy')}"`, 'Shift+Tab');
  await arriveAt(`textbox "${en('placeholder.postalCode')}"`);
  await type(`textbox "${en('placeholder.postalCode')}"`, '35002');
  await arriveAt(`heading "${en('title.onlineShopping')}"`);
  await press('button "Dairy and eggs"');
  await arriveAt('button "Dairy and eggs" [expanded]');
  await press('button "Milk and plant drinks"');
  await arriveAt('heading "Milk and plant drinks"');

  assert.match(await goTo('button "Whole milk Velmarket 1 L'), /0,92 €/);
  await press(`button "${en('button.add')}, Whole milk Velmarket 1 L"`);
  await arriveAt(`heading "${en('title.login')}"`);
  await type(`textbox "${en('placeholder.email')}`, 'ana@example.com');
  await arriveAt(`heading "${en('title.introduceYourPassword')}"`);
  await type(`textbox "${en('placeholder.password')}`, 'velmarket');

  await arriveAt(`textbox "${en('product.quantity')}, Whole milk Velmarket 1 L"`);
  await press('button "+, Whole milk Velmarket 1 L"');
  await press(`button "${en('title.cart')} 2"`, 'Shift+Tab');
  await arriveAt(`heading "${en('title.cart')}"`);
  await goTo(`button "${en('button.makeAnOrder')}"`);
  assert.match(
    await page.getByRole('main').ariaSnapshot(),
    new RegExp(`Whole milk Velmarket 1 L ${en('label.total')} 1,84 € 0,92 €`),
  );
});
