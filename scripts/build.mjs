// The app for the browser, Android and iOS, in dist/app. Settings come from the environment: see settings.ts.
import { mkdirSync, readdirSync, renameSync, rmSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { compileEarly, offline, prepare, root, run } from './tools.mjs';

const app = join(root, 'dist/app');
const maps = join(root, 'dist/maps');

prepare();
rmSync(join(root, 'dist'), { recursive: true, force: true });
run('expo', ['export', '--platform', 'all', '--output-dir', 'dist/app', '--source-maps', '--clear'], offline);

compileEarly(app);

// They make crash reports readable for us, and are nothing for customers to load.
for (const file of readdirSync(app, { recursive: true }).filter((name) => name.endsWith('.map'))) {
  const platform = join(maps, basename(dirname(file)));
  mkdirSync(platform, { recursive: true });
  renameSync(join(app, file), join(platform, basename(file)));
}
