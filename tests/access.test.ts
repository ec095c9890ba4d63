import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { test } from 'node:test';
import type { AxeResults } from 'axe-core';
import type { Page } from 'playwright-core';
import { examples } from '../phone/examples';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';
import { es, startsWith } from './texts';

const app = useApp();

type Exports = Record<string, unknown>;
type Define = (factory: (...parts: unknown[]) => void, ...rest: unknown[]) => void;

/** What the page has for a test: the app's route helper, its table of scenes, and axe. */
type Inside = {
  inside: {
    RouteManager: { route: (key: string, params: object) => void; currentScene: () => string };
    scenes: Readonly<Record<string, { screen: unknown }>>;
  };
  axe: { run: () => Promise<AxeResults> };
};

/** Runs in the page before the app, and keeps two exports of its modules as they are loaded. */
function keepInside() {
  const kept: Exports = {};
  const bundle: { define?: Define } = {};
  Object.defineProperty(window, '__d', {
    get: () => bundle.define,
    set(define: Define) {
      bundle.define = (factory, ...rest) =>
        define(
          (...parts) => {
            factory(...parts);
            const { exports } = parts[4] as { exports: Exports };
            for (const name of ['RouteManager', 'scenes']) {
              if (Object.hasOwn(exports, name)) kept[name] = exports[name];
            }
          },
          ...rest,
        );
    },
  });
  Object.assign(window, { inside: kept });
}

async function openApp(locale: string): Promise<Page> {
  const context = await app.newPhone({ ...usedPhone(app.address), locale });
  // The tests' compiler calls this for each function that it names.
  await context.addInitScript('globalThis.__name = (named) => named');
  await context.addInitScript(keepInside);
  const page = await context.newPage();
  await page.goto(app.address);
  await page.getByRole('tab').first().waitFor();
  await page.evaluate(await readFile(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8'));
  return page;
}

const builtScenes = (page: Page) =>
  page.evaluate(() => {
    const { scenes } = (window as unknown as Inside).inside;
    return Object.keys(scenes).filter((key) => scenes[key]?.screen);
  });

/** Runs in the page, until nothing has changed there for some milliseconds: all has come, and faded in. */
function restOf(time: number) {
  return new Promise<void>((resolve) => {
    let rest = setTimeout(resolve, time);
    const changes = new MutationObserver(() => {
      clearTimeout(rest);
      rest = setTimeout(resolve, time);
    });
    changes.observe(document, { attributes: true, childList: true, subtree: true });
  });
}

const FUNCTION = 'a function';

/** Opens a scene above the home, with its example. */
async function openScene(page: Page, key: string) {
  const example = (examples as Readonly<Record<string, object>>)[key] ?? {};
  const params = JSON.stringify(example, (_, value) => (typeof value === 'function' ? FUNCTION : value));
  await page.evaluate(
    ([key, params, marker]) => {
      const { RouteManager } = (window as unknown as Inside).inside;
      RouteManager.route('drawer', { type: 'reset' });
      RouteManager.route(
        key,
        JSON.parse(params, (_, value) => (value === marker ? async () => true : value)),
      );
    },
    [key, params, FUNCTION] as const,
  );
  await page.waitForFunction(() => !document.querySelector('[role="progressbar"]'));
  await page.evaluate(restOf, 300);
}

/** Failed requests may have opened some, one after the other. */
async function closeDialogs(page: Page) {
  const buttons = page.getByRole('alertdialog').getByRole('button');
  while (await buttons.count()) await buttons.last().click();
}

async function findings(page: Page): Promise<string[]> {
  const { violations } = await page.evaluate(() => (window as unknown as Inside).axe.run());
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
      await page.getByRole('button', { name: `${es('title.cart')} 1` }).waitFor();
    },
  },
  'a customer whose requests all fail': {
    locale: 'en-GB',
    prepare: async (page: Page) => {
      await logIn(page, app.sandbox);
      await app.sandbox.next({ match: { path: '*' }, times: 10_000, status: 500 });
    },
  },
};

for (const [who, { locale, prepare }] of Object.entries(visits)) {
  test(`nothing shuts ${who} out of a scene`, async () => {
    const page = await openApp(locale);
    await prepare(page);
    const found: string[] = [];
    for (const key of await builtScenes(page)) {
      await openScene(page, key);
      await closeDialogs(page);
      found.push(...(await findings(page)).map((finding) => `${key}: ${finding}`));
    }
    await page.context().close();
    assert.equal(found.join('\n\n'), '');
  });
}
