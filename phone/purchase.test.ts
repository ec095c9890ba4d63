/*
 * Tests the release bundle as a customer would use it, on a simulated phone with the sandbox as
 * its backend. The bundle is built once, for the platform of the current Jest project, and each
 * test starts its own phone from it. Tests find buttons and fields by their English texts. The
 * analytics server is shared by the whole file, so its counts go on from test to test.
 */
import { execFile } from 'node:child_process';
import { readFile, readdir } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { Platform } from 'react-native';
import type { Settings } from '../settings';
import { startAnalyticsServer } from './analyticsServer';
import { en, startsWith } from '../tests/texts';
import { startPhone } from './native';

/** Added by `environment.js`. */
declare const network: { backend: string; fetch: typeof fetch };

/**
 * Builds the release bundle, and returns it as JavaScript instead of bytecode. `ANALYTICS_KEY` adds the analytics
 * package.
 */
async function buildBundle(system: string) {
  const folder = `.cache/${system}`;
  const command = [require.resolve('expo/bin/cli'), 'export', '--platform', system, '--output-dir', folder];
  // `process.env` comes first, so that the values below win. They apply to the build; a running
  // app gets the settings that `startApp` passes to the phone.
  const env = {
    ...process.env,
    NODE_ENV: 'production' as const,
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    ANALYTICS_KEY: 'test',
    ANALYTICS_HOST: 'http://127.0.0.1',
  };
  await promisify(execFile)(process.execPath, [...command, '--no-bytecode', '--no-minify'], { env });
  const scripts = join(folder, '_expo/static/js', system);
  // Looks the file up, because its name isn't known in advance. The first entry is taken as the
  // bundle.
  const [name = ''] = await readdir(scripts);
  return readFile(join(scripts, name), 'utf8');
}

/**
 * Set in `beforeAll`, so `startApp` only works after that.
 */
let bundle: string;
let server: Awaited<ReturnType<typeof startAnalyticsServer>>;

/** Starts the app on a new phone. */
function startApp(settings?: Partial<Settings>) {
  // The test's own settings come last and can replace the sandbox's address.
  const phone = startPhone(bundle, {
    system: Platform.OS,
    settings: { BASE_URL: network.backend, ...settings },
    send: network.fetch,
  });
  // Waits after each press, because the next name may be on a screen that this press opens.
  const press = async (...names: (string | RegExp)[]) => {
    for (const name of names) {
      await phone.press(name);
      await phone.settle();
    }
  };
  // `press` comes last, to replace the phone's own function, which takes one name at a time.
  return { ...phone, press };
}

jest.setTimeout(2 * 60_000);

// The build has its own limit of five minutes. The limit above applies to each test.
beforeAll(async () => {
  server = await startAnalyticsServer();
  bundle = await buildBundle(Platform.OS);
}, 5 * 60_000);

afterAll(() => server.stop());

test('a customer opens the app on a new phone, logs in and orders', async () => {
  const phone = startApp();
  await phone.press('Start', en('button.accept'), en('title.toBuy'));
  await phone.type(en('placeholder.postalCode'), '35002');
  await phone.press(en('button.startShopping'), en('title.store'));
  await phone.type(en('placeholder.email'), 'ana@example.com');
  await phone.press(en('button.continue'));
  await phone.type(en('placeholder.password'), 'velmarket');
  await phone.press(
    en('title.login'),
    en('title.home'),
    startsWith(`${en('button.add')}, Liquid detergent`),
    startsWith(en('title.cart')),
    en('button.makeAnOrder'),
  );
  // Choose an address, a day and a time slot.
  await phone.press(/Perojo/, /^\d\d /, /^\d\d:\d\d/, en('button.continue'));
  // A well-known test number. Its check digit is right, so a form that verifies card numbers
  // accepts it.
  await phone.type(en('placeholder.card'), '4111111111111111');
  await phone.type(en('placeholder.cardExpireDate'), '1235');
  await phone.type(en('placeholder.cardCVV'), '123');
  // The second button is matched by the beginning of its name, which leaves room for more text
  // after it.
  await phone.press(en('button.continue'), startsWith(en('button.continue')));
  await phone.see(en('checkout.paymentSuccess'));
});

test('analytics events are sent only while the customer consents', async () => {
  const phone = startApp({ ANALYTICS_KEY: 'test', ANALYTICS_HOST: server.host });
  await phone.press('Start');
  await phone.leaveAndReturn();
  // The app sends its events when it goes into the background. Checking after that shows that none
  // were held back for later, before the customer has answered about consent.
  expect(server.countRequests()).toBe(0);

  await phone.press(en('button.accept'), en('title.more'));
  // The app sends events when it goes into the background, but not before the analytics package is loaded.
  for (let tries = 0; tries < 50 && server.events.length === 0; tries += 1) await phone.leaveAndReturn();
  // `toMatchObject` ignores further properties of an event, but the array must have exactly these
  // two events, in this order.
  expect(server.events).toMatchObject([
    { event: 'AnalyticsEventUserActivity', properties: { app_section: 'myAccountGroup' } },
    { event: '$screen', properties: { screen_name: 'myAccountGroup', ad_storage: 'granted' } },
  ]);

  // Requests up to here were allowed. From now on the number must not change, and it also covers
  // requests that carry no events, which `events` wouldn't show.
  const requests = server.countRequests();
  await phone.press(en('title.customerSupport'), /^Configure my data/);
  await phone.switchOff('Analytical');
  await phone.settle();
  await phone.press(en('button.saveSettings'), en('title.store'));
  await phone.leaveAndReturn();
  expect(server.countRequests()).toBe(requests);
});
