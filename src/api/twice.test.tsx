import { examples } from '../../phone/examples';
import { RouteManager } from '@/app/router/RouteManager';
import { type SceneName, scenes } from '@/app/router/scenes';
import { type Sent, open, advanceTime, setNetwork, start, resetPhone, setUpFakePhone } from './phone.fake';

/** All that a customer can open. */
const keys = (Object.keys(scenes) as SceneName[]).filter((key) => scenes[key].screen !== null && key !== 'app');

setUpFakePhone();

const OLD = '(out of date)';

const isWords = (name: string) => /name|title|label|text|description|message|street|city/.test(name);

/** All that is written in an answer for people to read, as it was before. */
function outOfDate(body: unknown): unknown {
  if (Array.isArray(body)) return body.map(outOfDate);
  if (typeof body !== 'object' || body === null) return body;
  return Object.fromEntries(
    Object.entries(body).map(([name, value]) => [
      name,
      typeof value === 'string' && isWords(name) ? `${value} ${OLD}` : outOfDate(value),
    ]),
  );
}

/** Keeps back the answers to all readings; whoever has asked the same again since gets what was true before. */
function holdReadings() {
  const asked: string[] = [];
  const held: (() => void)[] = [];
  setNetwork(async ({ name, send }: Sent) => {
    const response = await send();
    if (!name.startsWith('GET') || response.status !== 200) return response;
    const before = asked.push(name);
    await new Promise<void>((resolve) => held.push(resolve));
    const body: unknown = await response.json();
    return new Response(JSON.stringify(asked.includes(name, before) ? outOfDate(body) : body));
  });
  return {
    letThrough: () =>
      setNetwork(({ name, send }) => {
        asked.push(name);
        return send();
      }),
    answer: () => held.splice(0).forEach((resolve) => resolve()),
  };
}

test('no scene shows or keeps an older answer that comes after a newer one', async () => {
  await resetPhone(false);
  const app = await start();
  /** By slice, the first scene after which it is out of date. */
  const faults = new Map<string, SceneName>();
  for (const key of keys) {
    const readings = holdReadings();
    await open(key, examples[key]);
    readings.letThrough();
    await open(RouteManager.drawer, { type: 'reset' });
    await open(key, examples[key]);
    readings.answer();
    await advanceTime();
    for (const [name, slice] of Object.entries(app.state())) {
      if (!faults.has(name) && JSON.stringify(slice).includes(OLD)) faults.set(name, key);
    }
    await open(RouteManager.drawer, { type: 'reset' });
  }
  await app.end();
  expect(Object.fromEntries(faults)).toEqual({});
}, 600_000);
