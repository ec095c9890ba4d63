import assert from 'node:assert/strict';
import { test } from 'node:test';
import { serveApp } from './app';

/** In kilobytes. A feature adds its rows in the tables to the start; its screens and actions come with `screens.ts`. */
const LIMIT = 1240;

test('the start loads no more than it needs', async () => {
  const { address, stop } = await serveApp();
  const read = async (path: string) => (await fetch(new URL(path, address))).text();
  const scripts = [...(await read('')).matchAll(/<script src="([^"]+)"/g)].map(([, path = '']) => path);
  assert.notEqual(scripts.length, 0);
  const texts = await Promise.all(scripts.map(read));
  stop();
  const size = Math.ceil(Buffer.byteLength(texts.join('')) / 1000);
  const advice =
    'Look for an import that only a later screen needs, in a state file, a scene table or a file of the home, ' +
    'and make it where that screen stands: screens and their actions are loaded after the start.';
  assert.ok(size <= LIMIT, `The scripts of the start have ${size} kB, ${size - LIMIT} more than the limit. ${advice}`);
});
