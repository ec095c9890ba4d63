import { exampleParams } from '../../phone/examples';
import { RouteManager } from '@/app/router/RouteManager';
import { type LeafSceneKey, scenes } from '@/app/router/scenes';
import {
  type SentRequest,
  openScene,
  advanceTime,
  setNetwork,
  startApp,
  resetPhone,
  setUpFakePhone,
} from './phone.fake';

const keys = (Object.keys(scenes) as LeafSceneKey[]).filter((key) => scenes[key].screen !== null && key !== 'app');

setUpFakePhone();

const STALE = '(stale)';

const isDisplayed = (field: string) => /name|title|label|text|description|message|street|city/.test(field);

/** Marks the strings of a response that customers may read. */
function markStale(body: unknown): unknown {
  if (Array.isArray(body)) return body.map(markStale);
  if (typeof body !== 'object' || body === null) return body;
  return Object.fromEntries(
    Object.entries(body).map(([field, value]) => [
      field,
      typeof value === 'string' && isDisplayed(field) ? `${value} ${STALE}` : markStale(value),
    ]),
  );
}

/**
 * Delays the responses to queries. If a query has been sent again in the meantime, its earlier response is marked as
 * stale.
 */
function holdQueries() {
  const sent: string[] = [];
  const held: (() => void)[] = [];
  setNetwork(async ({ name, send }: SentRequest) => {
    const response = await send();
    if (!name.startsWith('GET') || response.status !== 200) return response;
    const count = sent.push(name);
    await new Promise<void>((resolve) => held.push(resolve));
    const body: unknown = await response.json();
    return new Response(JSON.stringify(sent.includes(name, count) ? markStale(body) : body));
  });
  return {
    /** Responds to later requests at once. */
    stopHolding: () =>
      setNetwork(({ name, send }) => {
        sent.push(name);
        return send();
      }),
    respond: () => held.splice(0).forEach((resolve) => resolve()),
  };
}

test('no scene stores a stale response that arrives after a newer one', async () => {
  await resetPhone(false);
  const app = await startApp();
  /** Slices with stale data, and the scene that stored it. */
  const faults = new Map<string, LeafSceneKey>();
  for (const key of keys) {
    const queries = holdQueries();
    await openScene(key, exampleParams[key]);
    queries.stopHolding();
    await openScene(RouteManager.drawer, { type: 'reset' });
    await openScene(key, exampleParams[key]);
    queries.respond();
    await advanceTime();
    for (const [name, slice] of Object.entries(app.state())) {
      if (!faults.has(name) && JSON.stringify(slice).includes(STALE)) faults.set(name, key);
    }
    await openScene(RouteManager.drawer, { type: 'reset' });
  }
  await app.end();
  expect(Object.fromEntries(faults)).toEqual({});
}, 600_000);
