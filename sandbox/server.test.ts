/*
 * Tests a running sandbox over HTTP, as the app would use it, and through its control client. The
 * tests cover rejected requests, prepared responses, dropped connections, push messages,
 * configuration changes, images, customer data and a port in use. Shared helpers send requests as
 * a guest unless a test passes other headers. Several tests depend on order within themselves,
 * since one request uses up or changes what the next one sees.
 */
import { setUpSandbox } from './setUpSandbox';
import { startSandbox } from './server';

const { client: sandbox, address } = setUpSandbox();
const store = '/rest/velmarket_gc/app/V1';
const guest = { Authorization: 'Bearer sandbox-anonymous', 'Content-Type': 'application/json' };
/**
 * Copies the guest headers to keep the content type, because headers passed to `send` replace the
 * default ones completely.
 */
const carmen = { ...guest, Authorization: 'Bearer sandbox-carmen' };

/**
 * The options come after the default, so `{ headers: {} }` really sends no token, which one of the
 * rejection cases needs.
 */
const send = (path: string, options?: RequestInit) => fetch(new URL(path, address), { headers: guest, ...options });
const fetchJson = async (path: string, options?: RequestInit) => (await send(path, options)).json();

const kuplaConfig = async () => (await fetchJson(`${store}/config/info?apiVersion=12`)).kupla_config;
const pushRegistration = (body: object) => ({ method: 'POST', body: JSON.stringify(body) });
/**
 * The fields of a valid registration, lacking only the wrapper object. The cases below send it
 * unwrapped, or wrapped with one field spoiled, so that a single fault is reported.
 */
const phone = { phone_id: '1', token: 'abc', device: 'android' };

// Each row holds the name of the case, path, options, expected status and expected fault. The
// fault is compared as a whole text, so a change of wording in the contract checks has to be
// repeated here.
test.each<[string, string, RequestInit, number, string]>([
  ['an unknown path', `${store}/nowhere?apiVersion=12`, {}, 404, `there is no ${store}/nowhere`],
  ['an unknown store', '/rest/undefined/app/V1/config/info?apiVersion=12', {}, 404, 'there is no store "undefined"'],
  [
    'the wrong method',
    `${store}/config/info?apiVersion=12`,
    { method: 'PUT' },
    405,
    `${store}/config/info takes GET, not PUT`,
  ],
  ['no apiVersion', `${store}/config/info`, {}, 400, 'query.apiVersion is missing'],
  ['another apiVersion', `${store}/config/info?apiVersion=11`, {}, 400, 'query.apiVersion must be "12", not "11"'],
  [
    'an unknown query parameter',
    `${store}/config/info?apiVersion=12&lang=es`,
    {},
    400,
    'query.lang is not part of the contract',
  ],
  ['no token', '/', { headers: {} }, 401, 'the Authorization header is missing'],
  [
    'a guest token for customer data',
    `${store}/customer/info?apiVersion=12`,
    {},
    401,
    'this needs a customer, not the anonymous token',
  ],
  ['a customer token for a guest request', '/', { headers: carmen }, 401, 'this goes with the anonymous token'],
  [
    'no wrapper object',
    '/rest/app/V1/customer/pushnotification',
    pushRegistration(phone),
    400,
    'body.phone_id is not part of the contract',
  ],
  [
    'a field of the wrong type',
    '/rest/app/V1/customer/pushnotification',
    pushRegistration({ pushNotificationRequest: { ...phone, token: null } }),
    400,
    'body.pushNotificationRequest.token must be a text, not null',
  ],
])('rejects and logs a request with %s', async (_, path, options, status, fault) => {
  const response = await send(path, options);
  expect(response.status).toBe(status);
  expect(await response.json()).toMatchObject({ message: fault });
  // An array in `toMatchObject` must also have the same length, so this proves that the request
  // was logged exactly once.
  expect(await sandbox.rejectedRequests()).toMatchObject([{ status, fault }]);
});

test('sends a prepared response to matching requests, as often as specified', async () => {
  const body = { code: -9, parameters: { default_store_code: 'velmarket_tf' } };
  await sandbox.prepareResponse({ match: { method: 'GET', path: 'config/*' }, times: 2, status: 404, body, delay: 50 });
  const path = `${store}/config/info?apiVersion=12`;
  const start = Date.now();

  // A request that doesn't match goes through as usual and uses up neither of the two prepared
  // responses.
  expect((await send('/')).status).toBe(200);
  const first = await send(path);
  expect([first.status, await first.json()]).toEqual([404, body]);
  // A little less than the delay of 50 ms, because timers and the clock can differ by a few
  // milliseconds.
  expect(Date.now() - start).toBeGreaterThanOrEqual(45);
  expect((await send(path)).status).toBe(404);
  // The third matching request gets the usual response again, since `times` was 2.
  expect((await send(path)).status).toBe(200);
});

test('drops a connection without a response', async () => {
  await sandbox.prepareResponse({ match: { path: '/' }, drop: true });
  await expect(send('/')).rejects.toThrow();
  expect((await send('/')).status).toBe(200);
  // The dropped request is logged too, with null because no status was ever sent. The second
  // request shows that a prepared drop without `times` applies once.
  expect((await sandbox.requests()).map(({ status }) => status)).toEqual([null, 200]);
});

test('sends push messages to connected apps', async () => {
  const message = { message: 'Tu compra está en camino', data: { action_type: '1' } };
  // The result is the number of connected apps, so it is 0 before anyone listens.
  expect(await sandbox.sendPushMessage(message)).toBe(0);

  const connection = new AbortController();
  // Resolves once the response has begun. The app is registered before the opening comment is
  // written, so the next message can't miss it.
  const stream = await fetch(new URL('/_sandbox/push', address), { signal: connection.signal });
  expect(await sandbox.sendPushMessage(message)).toBe(1);

  let heard = '';
  // Streaming mode holds back an incomplete character at the end of a chunk. The "á" in the
  // message takes two bytes, which could arrive separately.
  const decoder = new TextDecoder();
  for await (const chunk of stream.body ?? []) {
    heard += decoder.decode(chunk, { stream: true });
    // The first chunk may hold only the opening comment, so reading goes on until data arrives.
    // Without the break the loop would wait forever, as the stream stays open.
    if (heard.includes('data:')) break;
  }
  connection.abort();
  expect(heard).toContain(`data: ${JSON.stringify(message)}\n\n`);
});

test('changes the configuration until null or a reset restores the default', async () => {
  const usual = await kuplaConfig();

  await sandbox.configure({ config: { kupla_config: { enabled: false, enabled_checkout: false } } });
  // Null restores this one setting. The other setting from the first call stays changed, which
  // shows that changes are merged and not replaced.
  await sandbox.configure({ config: { kupla_config: { enabled: null } } });
  expect(await kuplaConfig()).toEqual({ ...usual, enabled_checkout: false });

  await sandbox.reset();
  expect(await kuplaConfig()).toEqual(usual);
});

test('serves every image in the configuration', async () => {
  const config = await fetchJson(`${store}/config/info?apiVersion=12`);
  const { images_base_host: host, images_paths: paths, sales_path: sales } = config;
  const pages = [...config.onboarding, ...config.digital_ticket_onboarding, ...config.kupla_onboarding];
  // `sales_data` is JSON inside a text field, so it needs parsing of its own. Its keys become
  // folders in the picture paths.
  const islands: [string, { ofertas: { id: string }[] }][] = Object.entries(JSON.parse(config.sales_data));
  const pictures = [
    ...(JSON.stringify(config).match(/http[^"]*\.png/g) ?? []),
    ...pages.flatMap(({ image, icon }) => [image, icon].map((name) => `${host}${paths.onboarding}/${name}`)),
    ...config.w540_sections.map(({ icon }: { icon: string }) => host + icon),
    host + config.w540_config.qr_image,
    ...islands.flatMap(([key, { ofertas }]) => ofertas.map(({ id }) => `${host}${sales}/${key}/${id}.jpg`)),
  ];
  const missing = [];
  // The set avoids fetching a picture twice when several entries share it.
  for (const picture of new Set(pictures)) {
    const { headers } = await fetch(picture, { method: 'HEAD' });
    // The content type decides, not the file name: the offers end in .jpg but also have to be
    // served as PNG. Collecting the failures shows all of them in one run.
    if (headers.get('content-type') !== 'image/png') missing.push(picture);
  }
  expect(missing).toEqual([]);
});

test("saves a customer's changes, and selects the store for the postcode", async () => {
  const path = `${store}/customer/extrainfo?apiVersion=12`;
  const before = await fetchJson(path, { headers: carmen });
  // Every field of the request with null, which leaves the saved value as it is. Each save then
  // fills in only what it changes.
  const nothing = {
    accept_analysis: null,
    accept_location: null,
    accept_politics: null,
    accept_wifi: null,
    only_digital_ticket: null,
    send_vemoturn_push: null,
    receive_newsletter: null,
    receive_notifications: null,
    receive_offers: null,
    w540_store_code: null,
    default_pickup_shop: null,
    product_replace: null,
    corrivela_real_postcode: null,
    buying_for_postcode: null,
    customer_island: null,
    customer_telephone: null,
    dni: null,
  };
  const save = (changes: object) =>
    fetchJson(path, {
      method: 'PUT',
      headers: carmen,
      body: JSON.stringify({ customerInfo: { ...nothing, ...changes } }),
    });

  expect(await save({ receive_offers: '0', buying_for_postcode: '38201' })).toMatchObject({ code: '0' });
  // Compares the whole record, so it also shows that no other field changed. The store isn't sent:
  // the postcode 38201 selects it.
  const moved = { ...before, receive_offers: '0', buying_for_postcode: '38201', store_code: 'velmarket_tf' };
  expect(await fetchJson(path, { headers: carmen })).toEqual(moved);

  // A dash clears the postcode, which is then returned as an empty text. The store now follows
  // from pickup shop 501, and the refusal of offers from the first save remains.
  await save({ buying_for_postcode: '-', default_pickup_shop: '501' });
  const picksUp = { ...moved, buying_for_postcode: '', default_pickup_shop: '501', store_code: 'velmarket_lp' };
  expect(await fetchJson(path, { headers: carmen })).toEqual(picksUp);
});

test('reports in one line that the port is in use', async () => {
  // The sandbox under test already occupies this port, so a second start on it has to fail.
  const port = Number(address.port);
  await expect(startSandbox({ port, quiet: true })).rejects.toThrow(
    `Port ${port} is taken. Set SANDBOX_PORT to another one.`,
  );
});
