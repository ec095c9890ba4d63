// How quick the app is on an old phone: beside an app with the same navigation, a store and one list.
import { join } from 'node:path';
import { browser, offline, prepare, root, run } from './tools.mjs';

prepare();
const CHROMIUM_PATH = browser();
const build = (name, project) =>
  run('expo', ['export', '--platform', 'web', '--output-dir', join(root, '.cache/bench', name), project], offline);
build('plain', 'scripts/plainApp');
build('app', '.');
run('tsx', ['scripts/measure.ts', '.cache/bench'], { CHROMIUM_PATH });
