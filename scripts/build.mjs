// Writes the app for the browser and the bundles for Android and iOS to dist/app. Settings: see docs/releasing.md.
import { mkdirSync, readdirSync, renameSync, rmSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { compileEarly, installPackages, offline, root, run } from './tools.mjs';

const app = join(root, 'dist/app');
const maps = join(root, 'dist/maps');

installPackages();
rmSync(join(root, 'dist'), { recursive: true, force: true });
run('expo', ['export', '--platform', 'all', '--output-dir', 'dist/app', '--source-maps', '--clear'], {
  ...offline,
  EXPO_NO_DOTENV: '0',
});

compileEarly(app);

// Keep source maps out of the published app.
for (const file of readdirSync(app, { recursive: true }).filter((name) => name.endsWith('.map'))) {
  const platform = join(maps, basename(dirname(file)));
  mkdirSync(platform, { recursive: true });
  renameSync(join(app, file), join(platform, basename(file)));
}
