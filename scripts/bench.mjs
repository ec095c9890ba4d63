// How quick the app is on an old phone: the built app beside an empty one, in a browser that has a quarter of its speed.
import { join } from 'node:path';
import { browser, offline, prepare, root, run } from './tools.mjs';

prepare();
const CHROMIUM_PATH = browser();
const build = (name, project) =>
  run('expo', ['export', '--platform', 'web', '--output-dir', join(root, '.cache/bench', name), project], offline);
build('empty', 'scripts/emptyApp');
build('app', '.');
run('tsx', ['scripts/measure.ts', '.cache/bench'], { CHROMIUM_PATH });
