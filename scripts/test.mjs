// Runs the quick checks, the unit tests, and the end-to-end tests in a real browser.
// `npm test cart login` runs only tests/cart.test.ts and tests/login.test.ts.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { findOrInstallBrowser, installPackages, offline, root, run } from './tools.mjs';

installPackages();
const CHROMIUM_PATH = findOrInstallBrowser();
const selected = process.argv.slice(2).map((name) => `${name}.test.ts`);
if (selected.length === 0) {
  await import('./check.mjs');
  run('jest', ['--ci'], offline);
}
run('expo', ['export', '--platform', 'web', '--output-dir', '.cache/app'], offline);
const all = readdirSync(join(root, 'tests')).filter((name) => name.endsWith('.test.ts'));
const journeys = (selected.length > 0 ? selected : all).map((name) => join('tests', name));
run('tsx', ['--test', '--test-concurrency=4', ...journeys], { CHROMIUM_PATH });
