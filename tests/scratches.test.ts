/*
 * Plays the scratch card game against the sandbox, including a lost response and an interruption
 * by a push message. Each test starts with openCards, which logs in, opens the hub by a push
 * message and waits until card A1000001 is listed. From there the tests open a card, scratch it,
 * and compare the messages on the screen with the requests in the sandbox or the state saved on
 * the phone.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { waitUntilStill, waitUntil, setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

/**
 * The exact option only affects names given as strings. A pattern such as /A1000001/ still matches
 * a part of the name.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** Taps a push message that opens a scene. */
const openByPushMessage = (internal_link: string) =>
  app.sandbox.sendPushMessage({ data: { action_type: '3', internal_link, entity_id: '' }, userInteraction: true });

const openHub = () => openByPushMessage('anniversaryContainer');

async function openCards(): Promise<Page> {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await openHub();
  await button(page, 'Scratch').click();
  await button(page, /A1000001/).waitFor();
  return page;
}

/** Returns the number of requests that scratched a card. */
const countScratched = async () =>
  (await app.sandbox.requests()).filter(({ path }) => path.endsWith('/scratch')).length;

test('a customer scratches a winning card with the keyboard, and a losing one with the mouse', async () => {
  const page = await openCards();
  // A locator is looked up anew at each use, so it can be defined before a card is open and serves
  // for both cards.
  const scratchButton = button(page, en('pendingScratchesCard.button'));
  await button(page, /A1000001/).press('Enter');
  await scratchButton.press('Enter');
  await page.getByText(en('registerCodeForRaffle.winModal.congratsTitle'), { exact: true }).waitFor();
  await button(page, en('whereIsScratchModal.acceptButton')).press('Enter');
  await page
    .getByText(en('pendingScratchesCarousel.afterParticipation.banner.wonPrize.subtitle', { prizeName: 'breakfast' }))
    .waitFor();
  assert.equal(await countScratched(), 1);

  // The indicator is a slider, so the arrow key moves on from the first card to the second one.
  await page.getByRole('slider', { name: en('pendingScratchesCarousel.indicator') }).press('ArrowRight');
  await button(page, /A1000002/).click();
  // The mouse works with fixed coordinates. They would miss the card if its position were measured
  // while it is still moving.
  await waitUntilStill(scratchButton);
  // Finds the drawing by the mask inside it. The XPath compares name() because a plain "svg" step
  // does not match elements of the SVG namespace. Without a box, assert.fail() ends the test here.
  const { x, y } =
    (await page.locator('mask').locator('xpath=ancestor::*[name()="svg"]').boundingBox()) ?? assert.fail();
  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 300, y + 20, { steps: 10 });
  // A single stroke along the top is not enough to scratch the card, so the count still has to be
  // 1.
  assert.equal(await countScratched(), 1);
  for (const [left, top] of [
    [20, 60],
    [300, 100],
    [20, 140],
  ] as const) {
    // The button is still down, so this continues the stroke in a zigzag: from (300, 20) to (20,
    // 60), (300, 100) and (20, 140), relative to the corner of the drawing. The steps produce
    // mouse moves in between instead of one jump.
    await page.mouse.move(x + left, y + top, { steps: 10 });
  }
  await page.mouse.up();
  await page.getByText(en('pendingScratchesCarousel.afterParticipation.banner.notWonPrize')).waitFor();
  await scratchButton.waitFor({ state: 'detached' });
  assert.equal(await countScratched(), 2);
  await button(page, en('title.back')).click();
  await page.getByText(en('pendingScratchesCard.noScratches')).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a prize is shown once, also when the response gets lost and the app is closed', async () => {
  const page = await openCards();
  // The answer to the scratch gets lost, and the one about the participations takes a minute. The
  // app is therefore reloaded before it has learned the result.
  await app.sandbox.prepareResponse({ match: { path: 'anniversary2020/scratch' }, lost: true });
  await app.sandbox.prepareResponse({ match: { path: 'customer/participations' }, delay: 60_000 });
  await button(page, /A1000001/).click();
  await button(page, en('pendingScratchesCard.button')).click();
  // Reloading is only meaningful once the open participation is in localStorage. The "[{" at the
  // end of the text demands a list with at least one entry, as an empty list would read "[]".
  await page.waitForFunction(() =>
    localStorage.getItem('root/ScratchesReducer')?.includes('"unseenParticipations":[{'),
  );
  // The app checks whether the card was scratched, and is closed before the response.
  await waitUntil(async () => (await app.sandbox.requests()).some(({ query }) => query.scratch === 'true'));

  // Stands for closing and restarting the app: its memory is gone, while localStorage remains.
  await page.reload();
  await page.getByRole('tab').first().waitFor();
  await openHub();
  await page.getByText(en('registerCodeForRaffle.winModal.congratsTitle'), { exact: true }).waitFor();
  await button(page, en('whereIsScratchModal.acceptButton')).click();
  await button(page, 'Scratch').click();
  await button(page, /A1000002/).waitFor();
  // If the prize were shown again, it would cover this button.
  await button(page, en('title.back')).click();
});

test('a push message that is tapped while a scratch card is open covers the card, which is still there afterwards', async () => {
  const page = await openCards();
  const scratchButton = button(page, en('pendingScratchesCard.button'));
  await button(page, /A1000001/).click();
  await scratchButton.waitFor();
  // Opens the cart on top of the card. The scratch button has to leave the page, and it must work
  // again once the cart is closed.
  await openByPushMessage('cart');
  await scratchButton.waitFor({ state: 'detached' });
  await button(page, en('button.close')).click();
  await scratchButton.click();
  await page.getByText(en('registerCodeForRaffle.winModal.congratsTitle'), { exact: true }).waitFor();
});
