// Everything that a newcomer needs to see the app: packages, the sandbox, the app.
// In the browser, or on a connected phone or emulator: `node scripts/start.mjs [android|ios] [options of expo run]`.
import { networkInterfaces } from 'node:os';
import { isFree, offline, prepare, run, start, stop } from './tools.mjs';

const APP = Number(process.env.PORT ?? 8081);
const SANDBOX = Number(process.env.SANDBOX_PORT ?? 4600);
const [phone, ...options] = process.argv.slice(2);
const address = `http://127.0.0.1:${APP}/`;

/** This computer, as a phone on the same network calls it. */
const ownAddress = () =>
  Object.values(networkInterfaces())
    .flat()
    .find(({ family, internal }) => family === 'IPv4' && !internal)?.address ?? '127.0.0.1';

prepare();
const isOwnBackend = Boolean(process.env.BASE_URL);
const command = phone ? `npm run ${phone}` : 'npm start';
if (!(await isFree(APP))) stop(`Port ${APP} is taken: end what uses it, or choose another: PORT=8082 ${command}`);
if (!isOwnBackend && !(await isFree(SANDBOX))) {
  stop(`Port ${SANDBOX} is taken: end what uses it, or choose another: SANDBOX_PORT=4601 ${command}`);
}

const backend = `http://${phone ? ownAddress() : '127.0.0.1'}:${SANDBOX}/`;
const env = { ...offline, BROWSER: 'none', BASE_URL: process.env.BASE_URL ?? backend };
// The phone's project is written anew each time, so that it follows app.config.js.
if (phone) run('expo', ['prebuild', '--platform', phone, '--no-install'], env);
const args = phone ? [`run:${phone}`, ...options] : ['start'];
const running = [start('expo', [...args, '--port', String(APP)], { env })];
if (!isOwnBackend) {
  const place = { SANDBOX_PORT: String(SANDBOX), ...(phone && { SANDBOX_HOST: '0.0.0.0' }) };
  running.push(start('tsx', ['sandbox/main.ts'], { env: { ...env, ...place } }));
}
for (const child of running) child.once('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(0));

const responseTo = async (url) => (await fetch(url)).text();

/** Requests both scripts once: the one for the start and the one with all other screens. The first build is slow. */
async function warmUp() {
  for (;;) {
    try {
      const script = /<script src="([^"]+)"/.exec(await responseTo(address))?.[1];
      if (script) {
        const url = new URL(script.replaceAll('&amp;', '&'), address);
        await responseTo(url);
        url.pathname = '/src/app/screens.bundle';
        return await responseTo(`${url}&modulesOnly=true&runModule=false`);
      }
    } catch {
      // Not listening yet.
    }
    await new Promise((resolve) => setTimeout(resolve, 300));
  }
}

if (!phone) {
  await warmUp();
  console.log(`\n  The app is ready: open ${address}\n`);
}
