/*
 * Lets tests and the sandbox's own page watch and steer a running sandbox over HTTP. The
 * middleware logs a request, takes the first prepared response that matches it, and then answers
 * with that, cuts the connection or passes the request on. The routes read, fill and clear the
 * same lists, and hand other changes to the modules that own the data. Calls under `/_sandbox`
 * skip the middleware's work, so they neither show up in the log nor use up a prepared response.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import type { HttpBindings } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { Hono, type HonoRequest, type MiddlewareHandler } from 'hono';
import { streamSSE } from 'hono/streaming';
import { overrideConfig } from './app';
import { getPrintedCodes } from './campaigns/cards';
import { articles, pickTranslation, getArticleName } from './catalog/articles';
import { getBarcode } from './catalog/barcodes';
import type { PreparedResponse, ReceivedRequest } from './client';
import { messages } from './codes';
import { anything, dictionary, flag, parseJsonBody, number, optional, record, text } from './contract';
import { customers } from './customers';
import { giftCards } from './loyalty/issuedGiftCards';
import { removeStore } from './places';
import { moveTrucks, advanceOrders } from './purchases/purchases';
import { connectPushClient, sendPushMessage } from './push';
import { callNumbers } from './instore/queueTurns';
import { createResettableState, resetState } from './state';
import { setReservationDuration } from './checkout/timeSlots';
import { changeSandboxEvents } from './sandboxEvents';
import { walletCards } from './loyalty/walletCards';
import { switchShippingMethods } from './checkout/shippingMethods';
import { phoneWifiRoutes } from './instore/wifi';

/**
 * An entry is added before its request is answered and completed later through the same object, so
 * a `status` of null means that no answer has been sent yet, or that the connection was cut.
 */
const requests = createResettableState((): ReceivedRequest[] => []);
const preparedResponses = createResettableState((): PreparedResponse[] => []);
/** Ends running delays when it is aborted. */
const delayAborter = createResettableState(() => new AbortController());

/**
 * Beyond this number, each new request pushes the oldest one out.
 */
const LOG_LENGTH = 1000;

/** True if the sandbox sends the prepared response, and not its usual one. */
const replacesResponse = (prepared?: PreparedResponse): prepared is PreparedResponse =>
  prepared?.status !== undefined || prepared?.body !== undefined;

/** Logs requests and applies prepared responses. */
export const interceptRequests: MiddlewareHandler<{ Bindings: HttpBindings }> = async (context, next) => {
  const { req } = context;
  // Browsers send OPTIONS by themselves before some cross-origin requests. Such a request could
  // otherwise take a prepared response that names no method, and the real request after it would
  // miss it.
  if (req.method === 'OPTIONS' || req.path.startsWith('/_sandbox')) return next();

  const received = await logRequest(req);
  // Taken before the delay, so the use is already counted while the request waits. Clearing the
  // prepared responses in the meantime only ends the delay: the rest of this one still applies.
  const prepared = takePreparedResponse(received);
  if (prepared?.delay) {
    // Without `ref: false`, a stopped sandbox keeps its process running until the delay ends.
    const options = { signal: delayAborter.now.signal, ref: false };
    // Aborting makes the timer reject. The catch turns that into an early end of the wait, and the
    // request goes on normally.
    await wait(prepared.delay, undefined, options).catch(() => {});
  }
  // With `lost`, the request is handled and its effects stay, but the client never hears of it.
  // With `drop` alone, it isn't handled at all.
  if (prepared?.lost) {
    await next();
    received.fault = context.error?.message;
  }
  if (prepared?.drop || prepared?.lost) {
    // The client sees a broken connection instead of an HTTP status. The returned marker tells the
    // Node adapter not to write a response to the closed socket.
    context.env.incoming.socket.destroy();
    return RESPONSE_ALREADY_SENT;
  }
  // A prepared response with only a delay has no status or body, so the usual handler still
  // answers, just later.
  if (replacesResponse(prepared)) context.res = createResponse(prepared);
  else await next();

  received.status = context.res.status;
  received.fault = context.error?.message;
};

async function logRequest(request: HonoRequest): Promise<ReceivedRequest> {
  const { method, path } = request;
  const time = new Date().toISOString();
  // Hono keeps the text it has read, so a handler can read the body again from the same request.
  const body = parseJson(await request.text());
  const received = { method, path, query: request.query(), headers: request.header(), body, time, status: null };
  requests.now.push(received);
  if (requests.now.length > LOG_LENGTH) requests.now.shift();
  return received;
}

/**
 * Falls back to the raw text, so form data, broken JSON and an empty body are logged as strings
 * instead of failing the request.
 */
function parseJson(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}

/**
 * The earliest prepared match wins. Without `match.method`, the request's method is compared with
 * itself and fits.
 */
function takePreparedResponse({ method, path }: ReceivedRequest): PreparedResponse | undefined {
  const prepared = preparedResponses.now.find(
    ({ match }) => (match.method ?? method) === method && pathPattern(match.path).test(path),
  );
  if (!prepared) return undefined;
  // Counts this use: `times: 2` becomes 1 and stays in the list, then 0 and is removed. Without
  // `times`, it serves one request.
  prepared.times = (prepared.times ?? 1) - 1;
  if (prepared.times <= 0) preparedResponses.now = preparedResponses.now.filter((other) => other !== prepared);
  return prepared;
}

/** Matches the end of a path, in whole segments. A star stands for any text. */
function pathPattern(path: string): RegExp {
  const plain = path.split('*').map((piece) => piece.replace(/[\\^$.|?+()[\]{}]/g, String.raw`\$&`));
  return new RegExp(`(^|/)${plain.join('.*')}$`);
}

function createResponse({ status = 200, body, headers }: PreparedResponse): Response {
  // Text goes out unchanged, so a test can send invalid JSON. A missing body becomes null, which
  // statuses such as 204 require, whereas a body of null is sent as the text `null`.
  const content = typeof body === 'string' ? body : body === undefined ? null : JSON.stringify(body);
  return new Response(content, { status, headers: { 'Content-Type': 'application/json', ...headers } });
}

/**
 * `delay` is in milliseconds, as the timer takes it.
 */
const preparedResponseSchema = record({
  match: record({ method: optional(text), path: text }),
  times: optional(number),
  status: optional(number),
  body: anything,
  headers: optional(dictionary(text)),
  delay: optional(number),
  drop: optional(flag),
  lost: optional(flag),
});

const configChangesSchema = record({ config: optional(dictionary(anything)), version: optional(dictionary(anything)) });

const isUnassignedCard = ({ holder }: { holder?: string }) => holder === undefined;

/**
 * Requests under `/_sandbox/`, for tests, for the sandbox's own page, and for push messages and Wi-Fi in the browser.
 */
export const controlRoutes = new Hono()
  .route('/wifi', phoneWifiRoutes)
  .get('/', (context) => context.html(readFileSync(join(__dirname, 'page.html'), 'utf8')))
  .post('/reset', (context) => {
    resetState();
    return context.json({});
  })
  .get('/requests', (context) => context.json(requests.now))
  .delete('/requests', (context) => {
    // Requests still being answered keep writing to their old entries, which no longer show up
    // here.
    requests.now = [];
    return context.json({});
  })
  .get('/customers', (context) =>
    context.json(
      customers.now.map(({ email, phone, password, loginAsksFor }) => ({ email, phone, password, loginAsksFor })),
    ),
  )
  .get('/cards', (context) =>
    context.json([
      ...walletCards.now
        .filter(isUnassignedCard)
        .map(({ kind, number, pin }) => ({ name: pickTranslation(kind.description, 'en'), number, pin })),
      ...giftCards.now.filter(isUnassignedCard).map(({ number }) => ({ name: 'Gift card', number })),
    ]),
  )
  .get('/codes', (context) =>
    context.json(
      Object.entries(getPrintedCodes()).map(([code, { gives, prize, isUsed }]) => ({
        code,
        gives: isUsed
          ? 'already used'
          : gives === 'raffle'
            ? 'takes part in the raffle'
            : `scratch card: ${prize ?? 'no prize'}`,
      })),
    ),
  )
  .get('/barcodes', (context) =>
    context.json(
      articles.slice(0, 6).map((article) => ({ name: getArticleName(article, 'en'), code: getBarcode(article) })),
    ),
  )
  .get('/messages', (context) => context.json(messages.now))
  .post('/next', async (context) => {
    preparedResponses.now.push(preparedResponseSchema(await parseJsonBody(context.req), 'body'));
    return context.json({});
  })
  .delete('/next', (context) => {
    preparedResponses.now = [];
    // An aborted signal stays aborted. Without the new controller, every later delay would end at
    // once.
    delayAborter.now.abort();
    delayAborter.now = new AbortController();
    return context.json({});
  })
  .patch('/config', async (context) => {
    overrideConfig(configChangesSchema(await parseJsonBody(context.req), 'body'));
    return context.json({});
  })
  .patch('/events', async (context) => {
    changeSandboxEvents(await parseJsonBody(context.req));
    return context.json({});
  })
  .post('/orders/next', (context) => {
    advanceOrders();
    return context.json({});
  })
  .post('/trucks', async (context) => {
    moveTrucks(record({ seconds: number })(await parseJsonBody(context.req), 'body').seconds);
    return context.json({});
  })
  .patch('/reservations', async (context) => {
    setReservationDuration(await parseJsonBody(context.req));
    return context.json({});
  })
  .patch('/shipping-methods', async (context) => {
    switchShippingMethods(await parseJsonBody(context.req));
    return context.json({});
  })
  .delete('/stores/:code', (context) => {
    removeStore(context.req.param('code'));
    return context.json({});
  })
  .post('/numbers', async (context) => {
    callNumbers(record({ count: number })(await parseJsonBody(context.req), 'body').count);
    return context.json({});
  })
  .get('/push', (context) => streamSSE(context, connectPushClient))
  .post('/push', async (context) => context.json({ heard: await sendPushMessage(await parseJsonBody(context.req)) }));
