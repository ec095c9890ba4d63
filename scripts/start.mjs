// Installs the packages, and starts the app: for the browser, or on a connected phone or emulator. Also starts the
// sandbox, unless `BASE_URL` is set. `node scripts/start.mjs [android|ios] [options of expo run]`
import { networkInterfaces } from 'node:os';
import { installPackages, isFree, offline, run, start, exitWithError } from './tools.mjs';

const APP = Number(process.env.PORT ?? 8081);
const SANDBOX = Number(process.env.SANDBOX_PORT ?? 4600);
const [phone, ...options] = process.argv.slice(2);
const appUrl = `http://127.0.0.1:${APP}/`;

/** Returns this computer's IP address, for phones on the same network. */
const localAddress = () =>
  Object.values(networkInterfaces())
    .flat()
    .find(({ family, internal }) => family === 'IPv4' && !internal)?.address ?? '127.0.0.1';

installPackages();
const hasBackendUrl = Boolean(process.env.BASE_URL);
const command = phone ? `npm run ${phone}` : 'npm start';
if (!(await isFree(APP)))
  exitWithError(`Port ${APP} is taken: stop the program that uses it, or choose another port: PORT=8082 ${command}`);
if (!hasBackendUrl && !(await isFree(SANDBOX))) {
  exitWithError(
    `Port ${SANDBOX} is taken: stop the program that uses it, or choose another port: SANDBOX_PORT=4601 ${command}`,
  );
}

const backend = `http://${phone ? localAddress() : '127.0.0.1'}:${SANDBOX}/`;
const env = { ...offline, BROWSER: 'none', BASE_URL: process.env.BASE_URL ?? backend };
// Update the native project at each start: app.config.js may have changed.
if (phone) run('expo', ['prebuild', '--platform', phone, '--no-install'], env);
const args = phone ? [`run:${phone}`, ...options] : ['start'];
const running = [start('expo', [...args, '--port', String(APP)], { env })];
if (!hasBackendUrl) {
  const sandboxEnv = { SANDBOX_PORT: String(SANDBOX), ...(phone && { SANDBOX_HOST: '0.0.0.0' }) };
  running.push(start('tsx', ['sandbox/main.ts'], { env: { ...env, ...sandboxEnv } }));
}
for (const child of running) child.once('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(0));

const textOf = async (url) => (await fetch(url)).text();

/** Makes the development server build the app's scripts in advance: their first build is slow. */
async function warmUp() {
  for (;;) {
    try {
      const script = /<script src="([^"]+)"/.exec(await textOf(appUrl))?.[1];
      if (script) {
        const url = new URL(script.replaceAll('&amp;', '&'), appUrl);
        await textOf(url);
        url.pathname = '/src/app/screens.bundle';
        return await textOf(`${url}&modulesOnly=true&runModule=false`);
      }
    } catch {
      // The server isn't listening yet.
    }
    await new Promise((resolve) => setTimeout(resolve, 300));
  }
}

if (!phone) {
  await warmUp();
  console.log(`\n  The app is ready: open ${appUrl}\n`);
}
