// What the commands share. Plain Node, without packages: it runs before anything is installed.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
const INSTALLED = join(root, 'node_modules', '.installed');

/** Without the `.env` file: its backend is for releases, not for development and tests. */
export const offline = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_DOTENV: '1' };

export function stop(line) {
  console.error(line);
  process.exit(1);
}

/** Installs the packages, unless this very list of them has been installed whole before. */
export function prepare() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 20)) {
    stop(`This needs Node 22.13 or newer; this is ${process.versions.node}.`);
  }
  const list = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(INSTALLED) && readFileSync(INSTALLED, 'utf8') === list) return;
  console.log('Installing the packages …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) stop('The packages could not be installed: look at the lines above, then run this again.');
  writeFileSync(INSTALLED, list);
}

const binary = (name) => join(root, 'node_modules', '.bin', process.platform === 'win32' ? `${name}.cmd` : name);

/** Starts an installed command; it ends with this process. */
export function start(name, args, { env = {}, ...options } = {}) {
  const child = spawn(binary(name), args, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: 'inherit',
    shell: process.platform === 'win32',
    ...options,
  });
  process.once('exit', () => child.kill());
  return child;
}

/** Runs an installed command to its end; a failure ends this process too. */
export function run(name, args, env = {}) {
  const { status } = spawnSync(binary(name), args, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) process.exit(status ?? 1);
}

const canListen = (port, host) =>
  new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, host, () => server.close(() => resolve(true)));
  });

/** Some systems let one program listen on all addresses beside another on the loopback address: both must be free. */
export const isFree = async (port) => (await canListen(port)) && canListen(port, '127.0.0.1');

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge'];
const usual = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Microsoft\\Edge\\Application\\msedge.exe',
];

function findBrowser() {
  const { CHROMIUM_PATH, PATH = '' } = process.env;
  const onPath = PATH.split(delimiter).flatMap((folder) => names.map((name) => join(folder, name)));
  return [CHROMIUM_PATH, ...onPath, ...usual].find((path) => path && existsSync(path));
}

const aptGet = (...args) =>
  spawnSync('apt-get', ['-qq', ...args], {
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    stdio: ['ignore', 'ignore', 'inherit'],
  }).status === 0;

/** The path of a Chromium, which is installed where that can be done without asking. */
export function browser() {
  const found = findBrowser();
  if (found) return found;
  const mayInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (mayInstall) {
    console.log('Installing Chromium …');
    aptGet('update');
    aptGet('install', '-y', 'chromium', 'fonts-liberation');
  }
  return (
    findBrowser() ??
    stop('No browser: install Chromium or Chrome, or give its path in CHROMIUM_PATH, then run this again.')
  );
}

/**
 * The start of a built app runs most of what its scripts hold: a browser that is told so compiles them while they load. In
 * their maps, all stands a line further down.
 */
export function compileEarly(folder) {
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  for (const [, script] of page.matchAll(/<script src="\/([^"]+)"/g)) {
    const [file, map] = [join(folder, script), join(folder, `${script}.map`)];
    writeFileSync(file, `//# allFunctionsCalledOnLoad\n${readFileSync(file, 'utf8')}`);
    if (!existsSync(map)) continue;
    const { sections, ...rest } = JSON.parse(readFileSync(map, 'utf8'));
    for (const { offset } of sections) offset.line += 1;
    writeFileSync(map, JSON.stringify({ ...rest, sections }));
  }
}
