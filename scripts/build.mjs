// The app for the browser, Android and iOS, in dist/. Settings come from the environment: see settings.ts.
import { offline, prepare, run } from './tools.mjs';

prepare();
run('expo', ['export', '--platform', 'all', '--output-dir', 'dist', '--clear'], offline);
