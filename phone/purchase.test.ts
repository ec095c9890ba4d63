import { execFile } from 'node:child_process';
import { readFile, readdir } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { Platform } from 'react-native';
import { startPhone } from './native';

/** The phone's own; see `environment.js`. */
declare const network: { backend: string; fetch: typeof fetch };

/** The app as a store gets it, but for its form: phones read it as bytecode. */
async function build(system: string) {
  const folder = `.cache/${system}`;
  const command = [require.resolve('expo/bin/cli'), 'export', '--platform', system, '--output-dir', folder];
  const env = { ...process.env, NODE_ENV: 'production' as const, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
  await promisify(execFile)(process.execPath, [...command, '--no-bytecode', '--no-minify'], { env });
  const scripts = join(folder, '_expo/static/js', system);
  const [name = ''] = await readdir(scripts);
  return readFile(join(scripts, name), 'utf8');
}

test(
  'a new customer opens the app, logs in and buys',
  async () => {
    const bundle = await build(Platform.OS);
    const phone = startPhone(bundle, { system: Platform.OS, backend: network.backend, send: network.fetch });
    const press = async (...names: (string | RegExp)[]) => {
      for (const name of names) {
        await phone.press(name);
        await phone.settle();
      }
    };

    await press('Start', 'Accept', 'To buy');
    await phone.type('Postal Code', '35002');
    await press('Start shopping', 'Store');
    await phone.type('Email', 'ana@example.com');
    await press('Continue');
    await phone.type('Password', 'velmarket');
    await press('Login', 'Home', /^Add, Liquid detergent/, /^Cart/, 'Make an Order');
    // Where to, on which day, at which hour.
    await press(/Perojo/, /^\d\d /, /^\d\d:\d\d/, 'Continue');
    await phone.type('Card', '4111111111111111');
    await phone.type('MM/YY', '1235');
    await phone.type('Code CVV', '123');
    await press('Continue', 'Continue');
    await phone.see('Payment done successfully');
  },
  5 * 60_000,
);
