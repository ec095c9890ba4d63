/*
 * Opens the rows of the menu one by one and returns from each, as a guest and as a customer, and
 * checks that double taps count once. The greeting serves as the sign that the menu is showing:
 * hidden means a scene has opened, visible means the way back worked. openAndReturn relies on it,
 * with leaveScene for the way out.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { anyValue, en, startsWith } from './texts';

const app = setUpApp();

/** The heading of the menu. */
const greeting = (page: Page) =>
  page
    .getByRole('heading', { name: startsWith(en('title.welcomeUser', { name: anyValue })) })
    .or(page.getByRole('heading', { name: en('title.welcome') }));
/**
 * Leaves out the logout button, which would end the customer's session midway, and the section
 * headers, which carry aria-expanded.
 */
const rows = (page: Page) =>
  page
    .getByRole('button', { name: new RegExp(`^(?!${en('button.logout')})`) })
    .and(page.locator(':not([aria-expanded])'));
const exitButton = (page: Page) =>
  page.getByRole('button', {
    name: new RegExp(`^(${en('title.back')}|${en('button.close')}|${en('button.saveSettings')})$`),
  });

/** Leaves a scene. Prefers a button with the text "Back": a "Close" button may belong to a part of the page. */
async function leaveScene(page: Page) {
  // count doesn't wait, so a button must be there before the choice below is made.
  await exitButton(page).last().waitFor();
  const back = exitButton(page).filter({ hasText: en('title.back') });
  await ((await back.count()) > 0 ? back : exitButton(page)).last().click();
}

/** Opens a row of the menu, which opens a scene, or a website in a new tab. Then returns to the menu. */
async function openAndReturn(page: Page, row: Locator) {
  // Both waits start before the click, so a tab that opens at once isn't missed.
  const site = page.context().waitForEvent('page');
  const scene = greeting(page).waitFor({ state: 'hidden' });
  await row.click();
  // A new tab yields its page, a hidden greeting yields undefined. The result thus tells which of
  // the two happened.
  const opened = await Promise.race([site, scene]);
  // The wait that lost may still run into its timeout later, and that is ignored.
  for (const promise of [site, scene]) promise.catch(() => undefined);
  if (opened) return opened.close();
  await leaveScene(page);
  await greeting(page).waitFor();
}

for (const who of ['guest', 'customer'] as const) {
  test(`a ${who} can open the rows of the menu and return`, async () => {
    const page = await app.open(usedPhoneOptions(app.address));
    if (who === 'customer') await logIn(page, app.sandbox);
    await page.getByRole('tab', { name: en('title.more') }).click();
    await greeting(page).waitFor();
    const sections = await page.getByRole('button', { expanded: false }).count();
    const visited = new Set<string>();
    // Goes one step beyond the number of collapsed sections, because one section is expected to be
    // open already: with 3 collapsed, the headers 0 to 3 are visited.
    for (let section = 0; section <= sections; section += 1) {
      const header = page.locator('[role="button"][aria-expanded]').nth(section);
      // An open section is left alone, since a click would fold it up.
      if ((await header.getAttribute('aria-expanded')) === 'false') await header.click();
      // The rows are counted anew each time, because the menu has been left and shown again in
      // between.
      for (let place = 0; place < (await rows(page).count()); place += 1) {
        const row = rows(page).nth(place);
        const name = await row.innerText();
        // Rows that remain visible from section to section are opened only once, recognised by
        // their text.
        if (visited.has(name)) continue;
        visited.add(name);
        await openAndReturn(page, row);
      }
    }
    assert.equal(visited.has(en('title.security')), who === 'customer');
    // Guards against a run that passes because it found hardly any rows.
    assert.ok(visited.size > 30, `only ${visited.size} rows`);
  });
}

/**
 * Both clicks happen in one call inside the page, so no timer or later event can run between them.
 * Two separate clicks by Playwright would leave the app time to react.
 */
const doubleTap = (control: Locator) =>
  control.evaluate((element: HTMLElement) => {
    element.click();
    element.click();
  });

test('a double tap opens only one scene, and goes back only one', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab', { name: en('title.more') }).click();
  await doubleTap(page.getByRole('button', { name: en('title.ourShops') }));
  await greeting(page).waitFor({ state: 'hidden' });
  // Leaving once must be enough: a second copy of the scene would keep the greeting hidden.
  await leaveScene(page);
  await greeting(page).waitFor({ timeout: 5000 });

  await page.getByRole('button', { name: en('title.ourShops') }).click();
  await greeting(page).waitFor({ state: 'hidden' });
  await doubleTap(exitButton(page).last());
  await greeting(page).waitFor({ timeout: 5000 });
});
