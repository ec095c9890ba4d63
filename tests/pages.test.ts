/*
 * Opens a prepared privacy text from the advertising settings and checks its links and the way
 * back. The sandbox supplies the HTML before the app starts, and the app shows it in an iframe.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { en } from './texts';

const app = setUpApp();

test('links within a page scroll, others open a new tab, and Back returns to the privacy dialog', async () => {
  // The tall paragraph pushes the heading far down, so reaching it takes scrolling.
  const content =
    '<a href="#end">To the end</a> <a href="https://www.velmarket.example/">Our shops</a>' +
    '<p style="height: 2000px"></p><h2 id="end">The end</h2>';
  await app.sandbox.prepareResponse({ match: { path: 'cms/page/*' }, body: { content } });
  const page = await app.open();
  await page.getByRole('button', { name: 'Start' }).click();
  await page.getByRole('button', { name: en('button.setUp') }).click();
  await page.getByRole('button', { name: 'Advertising' }).click();
  await page.getByRole('link', { name: 'More information' }).click();

  const text = page.frameLocator('iframe');
  // Starts listening before the click, as the event could otherwise be missed.
  const outside = page.waitForEvent('popup');
  await text.getByRole('link', { name: 'Our shops' }).click();
  await outside;
  await text.getByRole('link', { name: 'To the end' }).click();
  assert.ok(await text.getByRole('heading', { name: 'The end' }).isVisible());
  // `isVisible` is also true for an element outside the viewport, so the scroll position is what
  // proves the jump.
  assert.ok((await text.locator('html').evaluate(({ scrollTop }) => scrollTop)) > 0);

  await page.getByRole('button', { name: en('title.back') }).click();
  await page.getByRole('button', { name: en('button.accept'), exact: true }).waitFor();
});
