// Measures how fast the app is on a slow phone, compared with a minimal app: the same navigation, a store and one list.
import { join } from 'node:path';
import { browser, compileEarly, offline, prepare, root, run } from './tools.mjs';

prepare();
const CHROMIUM_PATH = browser();
function build(name, project) {
  const folder = join(root, '.cache/bench', name);
  run('expo', ['export', '--platform', 'web', '--output-dir', folder, project], offline);
  compileEarly(folder);
}
build('plain', 'scripts/plainApp');
build('app', '.');
run('tsx', ['scripts/measure.ts', '.cache/bench'], { CHROMIUM_PATH });
