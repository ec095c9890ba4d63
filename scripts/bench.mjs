// Measures the app in a browser with a slowed-down processor. Compares its start with that of a minimal app:
// `plainApp`, with the same navigation library, a Redux store and one list.
import { join } from 'node:path';
import { compileEarly, findOrInstallBrowser, installPackages, offline, root, run } from './tools.mjs';

installPackages();
const CHROMIUM_PATH = findOrInstallBrowser();
function build(name, project) {
  const folder = join(root, '.cache/bench', name);
  run('expo', ['export', '--platform', 'web', '--output-dir', folder, project], offline);
  compileEarly(folder);
}
build('plain', 'scripts/plainApp');
build('app', '.');
run('tsx', ['scripts/measure.ts', '.cache/bench'], { CHROMIUM_PATH });
