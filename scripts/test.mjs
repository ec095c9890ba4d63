// Every check: the quick ones, the tests beside the code, and the journeys in a real browser.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { browser, offline, prepare, root, run } from './tools.mjs';

prepare();
const CHROMIUM_PATH = browser();
await import('./check.mjs');
run('jest', ['--ci']);
run('expo', ['export', '--platform', 'web', '--output-dir', '.cache/app'], offline);
const journeys = readdirSync(join(root, 'tests'))
  .filter((name) => name.endsWith('.test.ts'))
  .map((name) => join('tests', name));
run('tsx', ['--test', '--test-concurrency=4', ...journeys], { CHROMIUM_PATH });
