import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { atRest, until, useApp } from './app';
import { logIn, usedPhone } from './customer';
import { en } from './texts';

const app = useApp();

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** Opens a scene as a message does that the customer has tapped. An app that has just started may not hear it yet. */
const openByMessage = (scene: string) =>
  until(async () => {
    const data = { action_type: '3', internal_link: scene, entity_id: '' };
    return (await app.sandbox.push({ data, userInteraction: true })) > 0;
  });

const openHub = () => openByMessage('anniversaryContainer');

async function openCards(): Promise<Page> {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await openHub();
  await button(page, 'Scratch').click();
  await button(page, /A1000001/).waitFor();
  return page;
}

/** How often the backend was asked to open a card. */
const sent = async () => (await app.sandbox.requests()).filter(({ path }) => path.endsWith('/scratch')).length;

test('a customer scratches a card with the keyboard and wins, and another with a finger and does not', async () => {
  const page = await openCards();
  const luck = button(page, en('pendingScratchesCard.button'));
  await button(page, /A1000001/).press('Enter');
  await luck.press('Enter');
  await page.getByText(en('registerCodeForRaffle.winModal.congratsTitle'), { exact: true }).waitFor();
  await button(page, en('whereIsScratchModal.acceptButton')).press('Enter');
  await page
    .getByText(en('pendingScratchesCarousel.afterParticipation.banner.wonPrize.subtitle', { prizeName: 'breakfast' }))
    .waitFor();
  assert.equal(await sent(), 1);

  await page.getByRole('slider', { name: en('pendingScratchesCarousel.indicator') }).press('ArrowRight');
  await button(page, /A1000002/).click();
  await atRest(luck);
  const { x, y } =
    (await page.locator('mask').locator('xpath=ancestor::*[name()="svg"]').boundingBox()) ?? assert.fail();
  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 300, y + 20, { steps: 10 });
  assert.equal(await sent(), 1);
  for (const [left, top] of [
    [20, 60],
    [300, 100],
    [20, 140],
  ] as const) {
    await page.mouse.move(x + left, y + top, { steps: 10 });
  }
  await page.mouse.up();
  await page.getByText(en('pendingScratchesCarousel.afterParticipation.banner.notWonPrize')).waitFor();
  await luck.waitFor({ state: 'detached' });
  assert.equal(await sent(), 2);
  await button(page, en('title.back')).click();
  await page.getByText(en('pendingScratchesCard.noScratches')).waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});

test('a prize is shown once, also when the line is lost while the card is scratched, and the app ends then', async () => {
  const page = await openCards();
  await app.sandbox.next({ match: { path: 'anniversary2020/scratch' }, lost: true });
  await app.sandbox.next({ match: { path: 'customer/participations' }, delay: 60_000 });
  await button(page, /A1000001/).click();
  await button(page, en('pendingScratchesCard.button')).click();
  await page.waitForFunction(() =>
    localStorage.getItem('root/ScratchesReducer')?.includes('"unseenParticipations":[{'),
  );
  // The app asks what has become of the card, and ends before it hears.
  await until(async () => (await app.sandbox.requests()).some(({ query }) => query.scratch === 'true'));

  await page.reload();
  await page.getByRole('tab').first().waitFor();
  await openHub();
  await page.getByText(en('registerCodeForRaffle.winModal.congratsTitle'), { exact: true }).waitFor();
  await button(page, en('whereIsScratchModal.acceptButton')).click();
  await button(page, 'Scratch').click();
  await button(page, /A1000002/).waitFor();
  // Another prize would stand above it.
  await button(page, en('title.back')).click();
  await page.context().close();
});

test('a message that is opened while a card is scratched comes first, and the card waits', async () => {
  const page = await openCards();
  const luck = button(page, en('pendingScratchesCard.button'));
  await button(page, /A1000001/).click();
  await luck.waitFor();
  await openByMessage('cart');
  await luck.waitFor({ state: 'detached' });
  await button(page, en('button.close')).click();
  await luck.click();
  await page.getByText(en('registerCodeForRaffle.winModal.congratsTitle'), { exact: true }).waitFor();
  await page.context().close();
});
