// Functions that the scripts in this folder share. Uses no packages, because it also installs them.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** Environment for builds without a network. Ignores the `.env` file, which contains the settings for releases. */
export const offline = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_DOTENV: '1' };

/** Prints an error message, and ends this process. */
export function exitWithError(message) {
  console.error(message);
  process.exit(1);
}

/** Returns when a file was last changed, in milliseconds. Returns 0 if there is no such file. */
const getChangeTime = (file) => statSync(join(root, file), { throwIfNoEntry: false })?.mtimeMs ?? 0;

/**
 * Installs the packages, unless they are up to date. npm writes `node_modules/.package-lock.json` at the end of each
 * installation, also after `npm install NAME`.
 */
export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 20)) {
    exitWithError(`This needs Node 22.13 or newer; this is ${process.versions.node}.`);
  }
  if (getChangeTime('node_modules/.package-lock.json') >= getChangeTime('package-lock.json')) return;
  console.log('Installing the packages …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) exitWithError('The packages could not be installed: look at the lines above, then run this again.');
}

const binary = (name) => join(root, 'node_modules', '.bin', process.platform === 'win32' ? `${name}.cmd` : name);

/** Starts a command of an installed package, and kills it when this process exits. */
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

/** Runs a command of an installed package, and waits for it. If it fails, this process exits, too. */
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

/**
 * Returns true if no program uses the port. Also tries 127.0.0.1: some systems let a program listen on all addresses
 * while another one uses the port on 127.0.0.1.
 */
export const isFree = async (port) => (await canListen(port)) && canListen(port, '127.0.0.1');

const browserNames = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge'];
const usualPaths = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Microsoft\\Edge\\Application\\msedge.exe',
];

function findBrowser() {
  const { CHROMIUM_PATH, PATH = '' } = process.env;
  const onPath = PATH.split(delimiter).flatMap((folder) => browserNames.map((name) => join(folder, name)));
  return [CHROMIUM_PATH, ...onPath, ...usualPaths].find((path) => path && existsSync(path));
}

const aptGet = (...args) =>
  spawnSync('apt-get', ['-qq', ...args], {
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    stdio: ['ignore', 'ignore', 'inherit'],
  }).status === 0;

/**
 * Returns the path of Chromium, Chrome or Edge. If none is found, installs Chromium, provided that this process may use
 * apt-get.
 */
export function findOrInstallBrowser() {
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
    exitWithError('No browser: install Chromium or Chrome, or give its path in CHROMIUM_PATH, then run this again.')
  );
}

/**
 * Makes Chromium browsers compile the startup scripts while loading them, which is faster. Adds a line to each script,
 * and adapts its source map.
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
