// Every check: the quick ones, the tests beside the code, and the journeys in a real browser. `npm test cart login` runs
// these two journeys alone.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { browser, offline, prepare, root, run } from './tools.mjs';

prepare();
const CHROMIUM_PATH = browser();
const named = process.argv.slice(2).map((name) => `${name}.test.ts`);
if (named.length === 0) {
  await import('./check.mjs');
  run('jest', ['--ci']);
}
run('expo', ['export', '--platform', 'web', '--output-dir', '.cache/app'], offline);
const all = readdirSync(join(root, 'tests')).filter((name) => name.endsWith('.test.ts'));
const journeys = (named.length > 0 ? named : all).map((name) => join('tests', name));
run('tsx', ['--test', '--test-concurrency=4', ...journeys], { CHROMIUM_PATH });
