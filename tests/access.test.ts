/*
 * Visits the app as three kinds of user, opens each scene that has a screen, and runs axe on it. A
 * script that runs before the app catches the router and the scene table while the app's modules
 * load, so that scenes can be opened by key instead of by taps. One page serves all scenes of a
 * visit, so each scene starts from a reset, and its dialogs are closed before axe runs. Findings
 * are collected across scenes, so one run reports them all.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { test } from 'node:test';
import type { AxeResults } from 'axe-core';
import type { Page } from 'playwright-core';
import { exampleParams } from '../phone/examples';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { es, startsWith } from './texts';

const app = setUpApp();

type Exports = Record<string, unknown>;
type Define = (factory: (...parts: unknown[]) => void, ...rest: unknown[]) => void;

/** Globals that this test adds to the page: the app's router and scene table, and axe. */
type PageGlobals = {
  app: {
    RouteManager: { route: (key: string, params: object) => void; currentScene: () => string };
    scenes: Readonly<Record<string, { screen: unknown }>>;
  };
  axe: { run: () => Promise<AxeResults> };
};

/**
 * Runs in the page before the app. Keeps `RouteManager` and `scenes` in `window.app` as soon as the app's modules
 * export them.
 */
function exposeModules() {
  // Placed in `window.app` at once and filled in later, so the tests must read it after the
  // modules have loaded.
  const kept: Exports = {};
  const bundle: { define?: Define } = {};
  // An accessor, because the bundle's own code assigns `__d` after this script has run and would
  // overwrite a plain value. The setter wraps the assigned function, and the getter hands out the
  // wrapper, so later module definitions pass through it.
  Object.defineProperty(window, '__d', {
    get: () => bundle.define,
    set(define: Define) {
      bundle.define = (factory, ...rest) =>
        define(
          (...parts) => {
            factory(...parts);
            // The fifth argument is the module object. Its exports are read after the factory has
            // run, as they are filled in by then.
            const { exports } = parts[4] as { exports: Exports };
            for (const name of ['RouteManager', 'scenes']) {
              if (Object.hasOwn(exports, name)) kept[name] = exports[name];
            }
          },
          ...rest,
        );
    },
  });
  Object.assign(window, { app: kept });
}

async function openApp(locale: string): Promise<Page> {
  const context = await app.newPhone({ ...usedPhoneOptions(app.address), locale });
  // esbuild makes functions call `__name`, which the page doesn't have. This defines it for the functions that run in
  // the page.
  await context.addInitScript('globalThis.__name = (named) => named');
  await context.addInitScript(exposeModules);
  const page = await context.newPage();
  await page.goto(app.address);
  await page.getByRole('tab').first().waitFor();
  // Evaluating the source defines `window.axe`. Once per page is enough, because scenes change
  // through the router, without a page load that would discard it.
  await page.evaluate(await readFile(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8'));
  return page;
}

const builtScenes = (page: Page) =>
  page.evaluate(() => {
    const { scenes } = (window as unknown as PageGlobals).app;
    return Object.keys(scenes).filter((key) => scenes[key]?.screen);
  });

/** Runs in the page. Waits until no element or attribute has changed for `time` milliseconds. */
function waitUntilUnchanged(time: number) {
  return new Promise<void>((resolve) => {
    // Started before any change, so a page that is already still resolves after `time` too. Each
    // change starts the wait anew: with 300, changes at 100 and 350 ms lead to an end at 650 ms.
    let rest = setTimeout(resolve, time);
    const changes = new MutationObserver(() => {
      clearTimeout(rest);
      rest = setTimeout(resolve, time);
    });
    changes.observe(document, { attributes: true, childList: true, subtree: true });
  });
}

const FUNCTION = 'a function';

/** Resets the app to the home, and then opens a scene. */
async function openScene(page: Page, key: string) {
  const example = (exampleParams as Readonly<Record<string, object>>)[key] ?? {};
  // Functions can't be passed into the page, and JSON would drop them. A callback travels as the
  // text of `FUNCTION`, and the page turns that text back into an async function that returns
  // true.
  const params = JSON.stringify(example, (_, value) => (typeof value === 'function' ? FUNCTION : value));
  await page.evaluate(
    ([key, params, marker]) => {
      const { RouteManager } = (window as unknown as PageGlobals).app;
      RouteManager.route('drawer', { type: 'reset' });
      RouteManager.route(
        key,
        JSON.parse(params, (_, value) => (value === marker ? async () => true : value)),
      );
    },
    [key, params, FUNCTION] as const,
  );
  // A tab that hasn't been visible yet keeps its spinner.
  await page.waitForFunction(() =>
    [...document.querySelectorAll('[role="progressbar"]')].every((spinner) => spinner.closest('[aria-hidden="true"]')),
  );
  // Comes after the wait for the spinners, since a page that is still loading can be unchanged for
  // 300 ms as well.
  await page.evaluate(waitUntilUnchanged, 300);
}

/** Closes the open dialogs, one after the other. */
async function closeDialogs(page: Page) {
  const buttons = page.getByRole('alertdialog').getByRole('button');
  // Counts again after each click, because closing one dialog can bring up another.
  while (await buttons.count()) await buttons.last().click();
}

async function findAccessibilityErrors(page: Page): Promise<string[]> {
  const { violations } = await page.evaluate(() => (window as unknown as PageGlobals).axe.run());
  return violations.flatMap(({ nodes }) => nodes.map(({ html, failureSummary }) => `${failureSummary} ${html}`));
}

const visits = {
  'a guest': { locale: 'en-GB', prepare: async () => undefined },
  'a customer with a full cart': {
    locale: 'es-ES',
    prepare: async (page: Page) => {
      await logIn(page, app.sandbox);
      await page.getByRole('button', { name: es('title.search'), exact: true }).click();
      await page.getByRole('textbox').fill('leche entera');
      await page.keyboard.press('Enter');
      await page
        .getByRole('button', { name: startsWith(`${es('button.add')}, Leche entera`) })
        .first()
        .click();
      // The 1 in the button's name shows that the product has reached the cart. Without this wait,
      // the scenes could open with an empty one.
      await page.getByRole('button', { name: `${es('title.cart')} 1` }).waitFor();
    },
  },
  'a customer whose requests all fail': {
    locale: 'en-GB',
    prepare: async (page: Page) => {
      await logIn(page, app.sandbox);
      // Follows the login, which needs working responses. The high count makes the failures last
      // through all scenes.
      await app.sandbox.prepareResponse({ match: { path: '*' }, times: 10_000, status: 500 });
    },
  },
};

for (const [who, { locale, prepare }] of Object.entries(visits)) {
  test(`axe finds no barrier for ${who} in any scene`, async () => {
    const page = await openApp(locale);
    await prepare(page);
    const found: string[] = [];
    for (const key of await builtScenes(page)) {
      await openScene(page, key);
      await closeDialogs(page);
      found.push(...(await findAccessibilityErrors(page)).map((finding) => `${key}: ${finding}`));
    }
    // Comparing text instead of a count makes the failure message show each finding with its
    // scene's key.
    assert.equal(found.join('\n\n'), '');
  });
}
