import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import type { HttpBindings } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { Hono, type HonoRequest, type MiddlewareHandler } from 'hono';
import { streamSSE } from 'hono/streaming';
import { override } from './app';
import { printedCodes } from './campaigns/cards';
import { articles, inLanguage, nameOf } from './catalog/articles';
import { barcodeOf } from './catalog/barcodes';
import type { NextAnswer, ReceivedRequest } from './client';
import { messages } from './codes';
import { anything, dictionary, flag, jsonIn, number, optional, record, text } from './contract';
import { customers } from './customers';
import { giftCards } from './loyalty/issuedGiftCards';
import { driveOn, moveOrdersOn } from './purchases/purchases';
import { listen, push } from './push';
import { callNumbers } from './instore/queueTurns';
import { resettable, resetState } from './state';
import { changeHolds } from './checkout/timeSlots';
import { changeUnderWay } from './underWay';
import { walletCards } from './loyalty/walletCards';
import { changeWays } from './checkout/ways';
import { phoneWifi } from './instore/wifi';

const requests = resettable((): ReceivedRequest[] => []);
const nextAnswers = resettable((): NextAnswer[] => []);
/** Aborting it ends all running delays. */
const delays = resettable(() => new AbortController());

const LOG_LENGTH = 1000;

/** True if the response replaces that of the backend. */
const answersItself = (answer?: NextAnswer): answer is NextAnswer =>
  answer?.status !== undefined || answer?.body !== undefined;

/** Logs each request of the app. Delays, replaces or drops its response if a test has prepared that. */
export const observe: MiddlewareHandler<{ Bindings: HttpBindings }> = async (context, next) => {
  const { req } = context;
  if (req.method === 'OPTIONS' || req.path.startsWith('/_sandbox')) return next();

  const received = await note(req);
  const answer = takeAnswer(received);
  if (answer?.delay) await wait(answer.delay, undefined, { signal: delays.now.signal }).catch(() => {});
  if (answer?.lost) await next();
  if (answer?.drop || answer?.lost) {
    context.env.incoming.socket.destroy();
    return RESPONSE_ALREADY_SENT;
  }
  if (answersItself(answer)) context.res = responseOf(answer);
  else await next();

  received.status = context.res.status;
  received.fault = context.error?.message;
};

async function note(request: HonoRequest): Promise<ReceivedRequest> {
  const { method, path } = request;
  const time = new Date().toISOString();
  const body = readable(await request.text());
  const received = { method, path, query: request.query(), headers: request.header(), body, time, status: null };
  requests.now.push(received);
  if (requests.now.length > LOG_LENGTH) requests.now.shift();
  return received;
}

function readable(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}

function takeAnswer({ method, path }: ReceivedRequest): NextAnswer | undefined {
  const answer = nextAnswers.now.find(
    ({ match }) => (match.method ?? method) === method && pattern(match.path).test(path),
  );
  if (!answer) return undefined;
  answer.times = (answer.times ?? 1) - 1;
  if (answer.times <= 0) nextAnswers.now = nextAnswers.now.filter((other) => other !== answer);
  return answer;
}

/** Matches the end of a path, in whole segments. A star stands for any text. */
function pattern(path: string): RegExp {
  const plain = path.split('*').map((piece) => piece.replace(/[\\^$.|?+()[\]{}]/g, String.raw`\$&`));
  return new RegExp(`(^|/)${plain.join('.*')}$`);
}

function responseOf({ status = 200, body, headers }: NextAnswer): Response {
  const content = typeof body === 'string' ? body : body === undefined ? null : JSON.stringify(body);
  return new Response(content, { status, headers: { 'Content-Type': 'application/json', ...headers } });
}

const nextAnswer = record({
  match: record({ method: optional(text), path: text }),
  times: optional(number),
  status: optional(number),
  body: anything,
  headers: optional(dictionary(text)),
  delay: optional(number),
  drop: optional(flag),
  lost: optional(flag),
});

const changes = record({ config: optional(dictionary(anything)), version: optional(dictionary(anything)) });

const isFree = ({ holder }: { holder?: string }) => holder === undefined;

/** Requests under `/_sandbox/`, for tests and for the sandbox's own page. */
export const control = new Hono()
  .route('/wifi', phoneWifi)
  .get('/', (context) => context.html(readFileSync(join(__dirname, 'page.html'), 'utf8')))
  .post('/reset', (context) => {
    resetState();
    return context.json({});
  })
  .get('/requests', (context) => context.json(requests.now))
  .delete('/requests', (context) => {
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
        .filter(isFree)
        .map(({ kind, number, pin }) => ({ name: inLanguage(kind.description, 'en'), number, pin })),
      ...giftCards.now.filter(isFree).map(({ number }) => ({ name: 'Gift card', number })),
    ]),
  )
  .get('/codes', (context) =>
    context.json(
      Object.entries(printedCodes()).map(([code, { gives, prize, isUsed }]) => ({
        code,
        gives: isUsed
          ? 'nothing: used already'
          : gives === 'raffle'
            ? 'a place in the raffle'
            : `a card with ${prize ?? 'no prize'}`,
      })),
    ),
  )
  .get('/barcodes', (context) =>
    context.json(articles.slice(0, 6).map((article) => ({ name: nameOf(article, 'en'), code: barcodeOf(article) }))),
  )
  .get('/messages', (context) => context.json(messages.now))
  .post('/next', async (context) => {
    nextAnswers.now.push(nextAnswer(await jsonIn(context.req), 'body'));
    return context.json({});
  })
  .delete('/next', (context) => {
    nextAnswers.now = [];
    delays.now.abort();
    delays.now = new AbortController();
    return context.json({});
  })
  .patch('/config', async (context) => {
    override(changes(await jsonIn(context.req), 'body'));
    return context.json({});
  })
  .patch('/underway', async (context) => {
    changeUnderWay(await jsonIn(context.req));
    return context.json({});
  })
  .post('/orders/next', (context) => {
    moveOrdersOn();
    return context.json({});
  })
  .post('/trucks', async (context) => {
    driveOn(record({ seconds: number })(await jsonIn(context.req), 'body').seconds);
    return context.json({});
  })
  .patch('/holds', async (context) => {
    changeHolds(await jsonIn(context.req));
    return context.json({});
  })
  .patch('/ways', async (context) => {
    changeWays(await jsonIn(context.req));
    return context.json({});
  })
  .post('/numbers', async (context) => {
    callNumbers(record({ count: number })(await jsonIn(context.req), 'body').count);
    return context.json({});
  })
  .get('/push', (context) => streamSSE(context, listen))
  .post('/push', async (context) => context.json({ heard: await push(await jsonIn(context.req)) }));
