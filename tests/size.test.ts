/*
 * Adds up the scripts named in the start page and fails when they exceed a limit; scripts that are
 * loaded later with import() do not count.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { serveApp } from './app';

/** In kB. When this limit was set, the scripts had 1400 kB, which left 10 % for new features. */
const LIMIT = 1540;

const ADVICE = `
Screens and actions belong into the scripts that are loaded after the start. Look for a new import of them, or of a
package, in a state file, a scene table or a file of the home, and load it with import() or through screens.ts.
If the start needs all of it, check "npm run bench" and raise LIMIT to the new size plus 10 %.`;

test('the scripts that the app loads at the start stay small', async () => {
  const { address, stop } = await serveApp();
  const load = async (path: string) => (await fetch(new URL(path, address))).text();
  const urls = [...(await load('')).matchAll(/<script src="([^"]+)"/g)].map(([, url = '']) => url);
  const scripts = await Promise.all(urls.map(load));
  stop();
  // Without this check, a page in which no script was found would pass with 0 kB.
  assert.notEqual(scripts.length, 0);
  // Counts 1000 bytes as 1 kB and rounds up, so 1,540,001 bytes are already too many.
  const size = Math.ceil(Buffer.byteLength(scripts.join('')) / 1000);
  assert.ok(size <= LIMIT, `They have ${size} kB, the limit is ${LIMIT} kB.${ADVICE}`);
});
