// The app for the browser, Android and iOS, in dist/app. Settings come from the environment: see settings.ts.
import { mkdirSync, readFileSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { offline, prepare, root, run } from './tools.mjs';

const app = join(root, 'dist/app');
const maps = join(root, 'dist/maps');

prepare();
rmSync(join(root, 'dist'), { recursive: true, force: true });
run('expo', ['export', '--platform', 'all', '--output-dir', 'dist/app', '--source-maps', '--clear'], offline);

// The start runs most of what its scripts hold: a browser that knows it compiles them while they load.
const startScripts = readFileSync(join(app, 'index.html'), 'utf8').matchAll(/<script src="\/([^"]+)"/g);
for (const [, script] of startScripts) {
  const [file, map] = [join(app, script), join(app, `${script}.map`)];
  writeFileSync(file, `//# allFunctionsCalledOnLoad\n${readFileSync(file, 'utf8')}`);
  const { sections, ...rest } = JSON.parse(readFileSync(map, 'utf8'));
  for (const { offset } of sections) offset.line += 1;
  writeFileSync(map, JSON.stringify({ ...rest, sections }));
}

// They make crash reports readable for us, and are nothing for customers to load.
for (const file of readdirSync(app, { recursive: true }).filter((name) => name.endsWith('.map'))) {
  const platform = join(maps, basename(dirname(file)));
  mkdirSync(platform, { recursive: true });
  renameSync(join(app, file), join(platform, basename(file)));
}
