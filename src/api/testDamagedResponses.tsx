import { screen } from '@testing-library/react-native';
import { ActivityIndicator } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';
import { type Sent, open, setNetwork, start, resetPhone, told, setUpFakePhone } from './phone.fake';

export { choose, open, advanceTime, press, scan, type } from './phone.fake';

/**
 * Walks the roads of a customer through the whole app, with answers that aren't what they should be: the app doesn't crash,
 * waits for nothing, says what was not done, and starts again from what it has saved.
 *
 * Each time, every answer comes as a web page once, and once all records of all answers have gaps. This tries every
 * damage on every answer, and takes each of its members away, or puts something odd in its place, one at a time. It takes
 * half an hour:
 *   EVERY_DAMAGE=1 npx jest answers
 */

// Answers and their damages

type Exchange = { name: string; body: unknown };

/** Gives what arrives in the place of an answer's body. */
type Damage = (body: unknown) => unknown;
type Damages = (name: string) => Damage | undefined;

const LOST = Symbol('no answer');

let exchanges: Exchange[] = [];
/** Why the sandbox has refused a request, by the request's name. */
let refusals = new Map<string, string>();
let damages: Damages;

async function damagedLine({ name, send }: Sent): Promise<Response> {
  const response = await send();
  if (response.status !== 200) {
    refusals.set(name, `${response.status} ${await response.clone().text()}`);
    return response;
  }
  const body: unknown = await response.json();
  exchanges.push({ name, body });
  const damage = damages(name);
  const arrives = damage ? damage(body) : body;
  if (arrives === LOST) throw new TypeError('Network request failed');
  return new Response(typeof arrives === 'string' ? arrives : JSON.stringify(arrives));
}

type Holder = Record<string, unknown>;
const isHolder = (value: unknown): value is Holder => typeof value === 'object' && value !== null;

/** Where all members of an answer stand: "homes.0.block_data.banner". */
function membersOf(body: unknown, place = ''): string[] {
  if (!isHolder(body)) return [];
  return Object.entries(body).flatMap(([name, value]) => {
    const under = membersOf(value, `${place}${name}.`);
    return Array.isArray(body) ? under : [place + name, ...under];
  });
}

/** Of the same member of many records, the first one stands for all. */
function kindsOf(members: readonly string[]): string[] {
  const kinds = members.map((member) => [member.replaceAll(/\d+/g, '*'), member] as const);
  return [...new Map(kinds.toReversed()).values()];
}

/** Puts something else in a member's place, or nothing. */
function changed(body: unknown, member: string, value?: unknown): unknown {
  if (!isHolder(body)) return body;
  const [name = '', ...rest] = member.split('.');
  const copy = (Array.isArray(body) ? [...body] : { ...body }) as Holder;
  if (rest.length > 0) copy[name] = changed(copy[name], rest.join('.'), value);
  else if (value === undefined) delete copy[name];
  else copy[name] = value;
  return copy;
}

const without = (body: unknown, member: string) => changed(body, member);

/**
 * Of each record of a list another member is damaged, of the first one that of the given number. Only from 0 may it be one
 * that holds others: without an answer's only list, nothing would be tried of what is in it.
 */
const inTurn =
  (first: number, harm: (record: unknown, member: string, index: number) => unknown): Damage =>
  (body) => {
    if (!isHolder(body)) return body;
    const within = inTurn(first, harm);
    if (!Array.isArray(body)) {
      return Object.fromEntries(Object.entries(body).map(([name, value]) => [name, within(value)]));
    }
    return body.map((entry: unknown, index) => {
      const names = isHolder(entry) ? Object.keys(entry).filter((name) => first === 0 || !isHolder(entry[name])) : [];
      return within(harm(entry, names[(first + index) % names.length] ?? '', first + index));
    });
  };

/** The answer itself is a record, too. */
const wholeInTurn =
  (...harm: Parameters<typeof inTurn>): Damage =>
  (body) =>
    [inTurn(...harm)([body])].flat()[0];

const withGaps = (first: number) => wholeInTurn(first, without);

/** Three in a row hold a record: no text can be one, and drawing it ends the page. */
const odd = [{}, 0, [], { a: null }, 'nonsense', [null]];
const withOddities = (first: number) =>
  wholeInTurn(first, (record, member, index) =>
    isHolder(record) && member in record ? { ...record, [member]: odd[(first + index) % odd.length] } : record,
  );

const webPage = '<html></html>';
const whole = { webPage, nothing: '', nonsense: 7, null: null, 'an empty list': [], 'an empty record': {}, LOST };

const only =
  (name: string, damage: Damage): Damages =>
  (asked) =>
    asked === name ? damage : undefined;

function everyDamage({ name, body }: Exchange): [string, Damages][] {
  const wholes = Object.entries(whole).map(([how, arrives]) => [`${name}: ${how}`, only(name, () => arrives)] as const);
  const members = kindsOf(membersOf(body)).flatMap((member) => [
    [`${name}: without ${member}`, only(name, (body) => without(body, member))] as const,
    [`${name}: without a text in ${member}`, only(name, (body) => changed(body, member, { a: null }))] as const,
    [`${name}: without a record in ${member}`, only(name, (body) => changed(body, member, 7))] as const,
  ]);
  return [...wholes, ...members].map(([how, damage]) => [how, damage]);
}

const GAPS = 'all with gaps';

const AGAIN = 'It has been done already';
/** The answer got lost on its way, and the phone has sent the change again by itself: that is refused. */
const sentTwice = () => ({ code: '-1', message: AGAIN });

/** What a record can't do without stands at its beginning, and the screens draw the first records. */
const someDamages = (answers: readonly Exchange[]): [string, Damages][] => [
  ...[0, 1, 2].map((first): [string, Damages] => [`${GAPS}, from ${first}`, () => withGaps(first)]),
  ...[0, 1, 2].map((first): [string, Damages] => [`all with oddities, from ${first}`, () => withOddities(first)]),
  ...answers.map(({ name }): [string, Damages] => [`${name}: a web page`, only(name, () => webPage)]),
  ...answers
    .filter(({ name }) => name.startsWith('GET'))
    .map(({ name }): [string, Damages] => [`${name}: with an oddity`, only(name, withOddities(1))]),
  ...answers
    .filter(({ name }) => !name.startsWith('GET'))
    .map(({ name }): [string, Damages] => [`${name}: without need, a second time`, only(name, sentTwice)]),
];

export type Road = {
  isGuest?: boolean;
  walk: () => Promise<void>;
  /** The requests that are met on it first: "GET customer/addresses". Their answers are damaged. */
  sends: readonly string[];
  /** Changes of which the app finds out by itself that they were done, when their answer can't be used. */
  verifiable?: readonly string[];
  /** Changes of which nobody can find out: what the backend answers last counts. */
  unverifiable?: readonly string[];
};

// What must not come of it

/** What these answer when all went well holds nothing of which the app could know it. */
const SAYS_NOTHING = /^POST customer\/(check|contact|login\/resendemail): an empty record$/;

const failures = [strings('error.server400'), strings('error.server500'), strings('error.networkError')];

type App = Awaited<ReturnType<typeof start>>;

function faultsOf({ state }: App): string[] {
  if (screen.queryByText(strings('error.appCrash'))) return ['crashes'];
  const busy = Object.entries(state()).flatMap(([slice, fields]) =>
    Object.entries(fields)
      .filter(([field, value]) => /^is(Loading|Get|Post)/.test(field) && value === true)
      .map(([field]) => `${slice}.${field} stays on`),
  );
  return screen.UNSAFE_queryAllByType(ActivityIndicator).length > 0 ? [...busy, 'a spinner stays'] : busy;
}

const opening = ['GET /', 'GET config/version', 'GET config/info'];

/** Starts again where only the gate gets answers: all else comes from what was saved. */
async function faultsOfNextStart(): Promise<string[]> {
  damages = (name) => (opening.includes(name) ? undefined : () => LOST);
  const app = await start();
  await open(RouteManager.menuCategories);
  await open(RouteManager.cart);
  const faults = RouteManager.currentScene() === 'cart' ? faultsOf(app) : ['does not open'];
  await app.end();
  return faults.map((fault) => `next start: ${fault}`);
}

async function faultsWith(
  how: string,
  damage: Damages,
  { isGuest = false, walk, verifiable = [], unverifiable = [] }: Road,
): Promise<string[]> {
  // They hold all that they were called with; the memory would be full before the last attempt.
  jest.clearAllMocks();
  damages = damage;
  told.length = 0;
  await resetPhone(isGuest);
  const app = await start();
  await walk();
  const isDone = SAYS_NOTHING.test(how) || verifiable.some((name) => how.startsWith(name));
  const isUntold = /^(POST|PUT) .*: (?!without)/.test(how) && !isDone && !told.some((text) => failures.includes(text));
  const isWrong = told.includes(AGAIN) && !unverifiable.some((name) => how.startsWith(name));
  const faults = [
    ...faultsOf(app),
    ...(isUntold ? ["doesn't say that it failed"] : []),
    ...(isWrong ? ['says that it was refused, though it was done'] : []),
  ];
  await app.end();
  // Of a whole answer that can't be read nothing is saved.
  const isSaved = how.startsWith(GAPS) || process.env.EVERY_DAMAGE;
  return [...faults, ...(isSaved ? await faultsOfNextStart() : [])].map((fault) => `${how}: ${fault}`);
}

/** Tests the roads through a feature. */
export function testDamagedResponses(roads: Readonly<Record<string, Road>>): void {
  setUpFakePhone();
  beforeEach(() => setNetwork(damagedLine));

  test.each(Object.entries(roads))(
    '%s',
    async (_, road) => {
      damages = () => undefined;
      exchanges = [];
      refusals = new Map();
      await resetPhone(Boolean(road.isGuest));
      const app = await start();
      await road.walk();
      expect(faultsOf(app)).toEqual([]);
      await app.end();
      const bodies = new Map(exchanges.map(({ name, body }) => [name, body]));
      const missing = road.sends.filter((name) => !bodies.has(name));
      expect(missing.map((name) => `${name}: ${refusals.get(name) ?? 'not sent'}`)).toEqual([]);
      // The parsers drop nothing of an intact response.
      expect(console.log).not.toHaveBeenCalledWith(expect.stringMatching(/^[A-Z_]+: /));

      const answers = road.sends.map((name) => ({ name, body: bodies.get(name) }));
      const attempts = process.env.EVERY_DAMAGE ? answers.flatMap(everyDamage) : someDamages(answers);
      const faults: string[] = [];
      for (const [how, damage] of attempts) faults.push(...(await faultsWith(how, damage, road)));
      expect(faults).toEqual([]);
    },
    3_600_000,
  );
}
