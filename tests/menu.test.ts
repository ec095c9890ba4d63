import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';
import { en } from './texts';

const app = useApp();

const greeting = (page: Page) => page.getByRole('heading', { name: /^Hello/ });
const rows = (page: Page) =>
  page
    .getByRole('button', { name: new RegExp(`^(?!${en('button.logout')})`) })
    .and(page.locator(':not([aria-expanded])'));
const wayOut = (page: Page) =>
  page.getByRole('button', {
    name: new RegExp(`^(${en('title.back')}|${en('button.close')}|${en('button.saveSettings')})$`),
  });

/** Presses a row, and comes back from where it leads: a scene of the app, or a site in a tab of its own. */
async function visit(page: Page, row: Locator) {
  const site = page.context().waitForEvent('page');
  const scene = greeting(page).waitFor({ state: 'hidden' });
  await row.click();
  const opened = await Promise.race([site, scene]);
  for (const promise of [site, scene]) promise.catch(() => undefined);
  if (opened) return opened.close();
  await wayOut(page).last().waitFor();
  // A page may have something of its own to be closed.
  const back = wayOut(page).filter({ hasText: en('title.back') });
  await ((await back.count()) > 0 ? back : wayOut(page)).last().click();
  await greeting(page).waitFor();
}

for (const who of ['guest', 'customer'] as const) {
  test(`every row of the menu leads a ${who} somewhere, and back`, async () => {
    const page = await app.open(usedPhone(app.address));
    if (who === 'customer') await logIn(page, app.sandbox);
    await page.getByRole('tab', { name: en('title.more') }).click();
    await greeting(page).waitFor();
    const sections = await page.getByRole('button', { expanded: false }).count();
    const visited = new Set<string>();
    for (let section = 0; section <= sections; section += 1) {
      const header = page.locator('[role="button"][aria-expanded]').nth(section);
      if ((await header.getAttribute('aria-expanded')) === 'false') await header.click();
      for (let place = 0; place < (await rows(page).count()); place += 1) {
        const row = rows(page).nth(place);
        const name = await row.innerText();
        if (visited.has(name)) continue;
        visited.add(name);
        await visit(page, row);
      }
    }
    assert.equal(visited.has(en('title.security')), who === 'customer');
    assert.ok(visited.size > 30, `only ${visited.size} rows`);
    await page.context().close();
  });
}

const tapTwice = (control: Locator) =>
  control.evaluate((element: HTMLElement) => {
    element.click();
    element.click();
  });

test('two quick taps lead one step on, or one step back', async () => {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab', { name: en('title.more') }).click();
  await tapTwice(page.getByRole('button', { name: en('title.ourShops') }));
  await greeting(page).waitFor({ state: 'hidden' });
  await wayOut(page).last().waitFor();
  // A page may have something of its own to be closed.
  const back = wayOut(page).filter({ hasText: en('title.back') });
  await ((await back.count()) > 0 ? back : wayOut(page)).last().click();
  await greeting(page).waitFor({ timeout: 5000 });

  await page.getByRole('button', { name: en('title.ourShops') }).click();
  await greeting(page).waitFor({ state: 'hidden' });
  await tapTwice(wayOut(page).last());
  await greeting(page).waitFor({ timeout: 5000 });
});
