/*
 * Sends a stray second tap to the buttons of an order the moment they appear, and checks in the
 * sandbox's list of requests that it had no effect. A deliberate tap with a confirmation follows
 * for the same button and must have one. Cancelling and buying again go through the same round,
 * each starting from the list of orders that a push message opened.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();

/**
 * Opens a screen, and taps one of its buttons as soon as it appears, like the second tap of an accidental double tap.
 * The tap is sent from within the page: Playwright would send it too late on a busy machine.
 */
async function openAndTapAtOnce(page: Page, open: () => Promise<void>, name: string) {
  // Must not be awaited before `open()`: the promise settles after the tap, and the button to tap
  // appears only once the screen opens.
  const tapped = page.evaluate(
    (label) =>
      new Promise<void>((done) => {
        const observer = new MutationObserver(() => {
          const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === label);
          if (!button?.checkVisibility()) return;
          // Stops watching before the tap, so that changes caused by it cannot set off another
          // one.
          observer.disconnect();
          const { x, y } = button.getBoundingClientRect();
          // A `detail` of 2 is what browsers report for the second click of a double click. The
          // point lies 9 pixels inside the corner: a button at 20, 300 is tapped at 29, 309.
          button.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 2, clientX: x + 9, clientY: y + 9 }));
          done();
        });
        observer.observe(document.body, { childList: true, subtree: true });
      }),
    name,
  );
  await open();
  await tapped;
}

test('an accidental double tap on an order neither cancels it nor buys it again', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  const isRequested = async (path: string) =>
    (await app.sandbox.requests()).some((request) => request.method === 'POST' && request.path.includes(path));
  const openOrder = async () =>
    page
      .getByRole('button', { name: startsWith(`${en('button.see')}, `) })
      .first()
      .click();

  await app.sandbox.sendPushMessage({
    data: { action_type: '3', internal_link: 'orders', entity_id: '' },
    userInteraction: true,
  });
  for (const [button, path] of [
    [en('button.cancelOrder'), 'cancelorder'],
    [en('button.tryCart'), 'reorder'],
  ] as const) {
    await openAndTapAtOnce(page, openOrder, button);
    // A request that should not come cannot be waited for, so half a second is left for it to
    // arrive.
    await page.waitForTimeout(500);
    assert.equal(await isRequested(path), false, button);
    await page.getByRole('button', { name: button }).click();
    await page.getByRole('alertdialog').getByRole('button').first().click();
    // Also shows that the path fragment fits the real request; with a misspelt one, the check for
    // `false` above would pass for nothing.
    assert.equal(await isRequested(path), true, button);
    // Returns to the list, where the next round looks for an order to open.
    await page.goBack();
  }
});
