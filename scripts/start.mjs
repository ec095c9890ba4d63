// Everything that a newcomer needs to see the app: packages, the sandbox, the app.
import { isFree, offline, prepare, start, stop } from './tools.mjs';

const APP = Number(process.env.PORT ?? 8081);
const SANDBOX = Number(process.env.SANDBOX_PORT ?? 4600);
const address = `http://127.0.0.1:${APP}/`;

prepare();
const isOwnBackend = Boolean(process.env.BASE_URL);
if (!(await isFree(APP))) stop(`Port ${APP} is taken: end what uses it, or choose another: PORT=8082 npm start`);
if (!isOwnBackend && !(await isFree(SANDBOX))) {
  stop(`Port ${SANDBOX} is taken: end what uses it, or choose another: SANDBOX_PORT=4601 npm start`);
}

const env = { ...offline, BROWSER: 'none', BASE_URL: process.env.BASE_URL ?? `http://127.0.0.1:${SANDBOX}/` };
const running = [start('expo', ['start', '--port', String(APP)], { env })];
if (!isOwnBackend) running.push(start('tsx', ['sandbox/main.ts'], { env: { ...env, SANDBOX_PORT: String(SANDBOX) } }));
for (const child of running) child.once('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(0));

/** The first page is slow to build: it is asked for here, so that it is there when the address is opened. */
async function warmUp() {
  for (;;) {
    try {
      const page = await (await fetch(address)).text();
      const script = /<script src="([^"]+)"/.exec(page)?.[1];
      if (script) return await (await fetch(new URL(script.replaceAll('&amp;', '&'), address))).text();
    } catch {
      // Not listening yet.
    }
    await new Promise((resolve) => setTimeout(resolve, 300));
  }
}

await warmUp();
console.log(`\n  The app is ready: open ${address}\n`);
