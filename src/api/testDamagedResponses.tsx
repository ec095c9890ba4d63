import { screen } from '@testing-library/react-native';
import { ActivityIndicator } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';
import {
  type SentRequest,
  dialogMessages,
  openScene,
  resetPhone,
  setNetwork,
  setUpFakePhone,
  startApp,
} from './phone.fake';

export { selectOption, openScene, advanceTime, press, scanCode, typeAndSubmit } from './phone.fake';

/**
 * Runs customers' journeys through the whole app with malformed responses. The app must not crash or load forever, must
 * report failed changes, and must start again with what it has saved.
 *
 * By default, the responses are damaged in a few typical ways. To damage their fields one at a time, which takes much
 * longer:
 *   EVERY_DAMAGE=1 npx jest damagedResponses
 */

// Responses and their damages

type ReceivedResponse = { name: string; body: unknown };

/** Returns what the app receives instead of a response's body: a damaged copy, something else, or `NETWORK_ERROR`. */
type Damage = (body: unknown) => unknown;
/** Returns the damage for the response to a request, if there is one. */
type FindDamage = (request: string) => Damage | undefined;
type DamageCase = readonly [description: string, findDamage: FindDamage];

const NETWORK_ERROR = Symbol('no response');

let received: ReceivedResponse[] = [];
/** The sandbox's error responses, by the request's name. */
let refusals = new Map<string, string>();
let findDamage: FindDamage;

async function respondWithDamage({ name, send }: SentRequest): Promise<Response> {
  const response = await send();
  if (response.status !== 200) {
    refusals.set(name, `${response.status} ${await response.clone().text()}`);
    return response;
  }
  const body: unknown = await response.json();
  received.push({ name, body });
  const damage = findDamage(name);
  const damaged = damage ? damage(body) : body;
  if (damaged === NETWORK_ERROR) throw new TypeError('Network request failed');
  return new Response(typeof damaged === 'string' ? damaged : JSON.stringify(damaged));
}

type ObjectOrList = Record<string, unknown>;
/** True for objects and lists. */
const isObjectOrList = (value: unknown): value is ObjectOrList => typeof value === 'object' && value !== null;

/** Returns the paths of all fields: "homes.0.block_data.banner". */
function fieldPathsOf(body: unknown, path = ''): string[] {
  if (!isObjectOrList(body)) return [];
  return Object.entries(body).flatMap(([name, value]) => {
    const nested = fieldPathsOf(value, `${path}${name}.`);
    return Array.isArray(body) ? nested : [path + name, ...nested];
  });
}

/** Keeps only the first path of each field that occurs in several entries of a list. */
function withoutRepeatedFields(paths: readonly string[]): string[] {
  const byField = paths.map((path) => [path.replaceAll(/\b\d+\b/g, '*'), path] as const);
  return [...new Map(byField.toReversed()).values()];
}

/** Returns a copy with another value at the path, or without the field if `value` is undefined. */
function withField(body: unknown, path: string, value?: unknown): unknown {
  if (!isObjectOrList(body)) return body;
  const [name = '', ...rest] = path.split('.');
  const copy = (Array.isArray(body) ? [...body] : { ...body }) as ObjectOrList;
  if (rest.length > 0) copy[name] = withField(copy[name], rest.join('.'), value);
  else if (value === undefined) delete copy[name];
  else copy[name] = value;
  return copy;
}

const withoutField = (body: unknown, path: string) => withField(body, path);

type FieldDamage = (entry: unknown, field: string, index: number) => unknown;

/**
 * Damages one field of each entry of all lists: field number `first` of the first entry, the next one of the second.
 * Damages a field that contains an object or a list only if `first` is 0: otherwise nothing inside it would be tested.
 */
const damageEntries =
  (first: number, damageField: FieldDamage): Damage =>
  (body) => {
    if (!isObjectOrList(body)) return body;
    const damageNested = damageEntries(first, damageField);
    if (!Array.isArray(body)) {
      return Object.fromEntries(Object.entries(body).map(([name, value]) => [name, damageNested(value)]));
    }
    return body.map((entry: unknown, index) => {
      const isTested = (value: unknown) => first === 0 || !isObjectOrList(value);
      const fields = isObjectOrList(entry) ? Object.keys(entry).filter((name) => isTested(entry[name])) : [];
      return damageNested(damageField(entry, fields[(first + index) % fields.length] ?? '', first + index));
    });
  };

/** Like `damageEntries`, but also damages a field of the body itself. */
const damageBodyAndEntries =
  (first: number, damageField: FieldDamage): Damage =>
  (body) =>
    [damageEntries(first, damageField)([body])].flat()[0];

const withMissingFields = (first: number) => damageBodyAndEntries(first, withoutField);

/** React can't render objects: one in the place of a string may crash the screen. */
const wrongValues = [{}, 0, [], { a: null }, 'nonsense', [null]];
const withWrongValues = (first: number) =>
  damageBodyAndEntries(first, (entry, field, index) =>
    isObjectOrList(entry) && field in entry
      ? { ...entry, [field]: wrongValues[(first + index) % wrongValues.length] }
      : entry,
  );

const webPage = '<html></html>';
const replacements = {
  'a web page': webPage,
  nothing: '',
  'a number': 7,
  null: null,
  'an empty list': [],
  'an empty object': {},
  'a network error': NETWORK_ERROR,
};

const damageOnly =
  (name: string, damage: Damage): FindDamage =>
  (request) =>
    request === name ? damage : undefined;

function buildAllDamageCases({ name, body }: ReceivedResponse): DamageCase[] {
  const replaced = Object.entries(replacements).map(([description, replacement]): DamageCase => [
    `${name}: ${description}`,
    damageOnly(name, () => replacement),
  ]);
  const damaged = withoutRepeatedFields(fieldPathsOf(body)).flatMap((path): DamageCase[] => [
    [`${name}: field ${path} is missing`, damageOnly(name, (intact) => withoutField(intact, path))],
    [`${name}: field ${path} is an object`, damageOnly(name, (intact) => withField(intact, path, { a: null }))],
    [`${name}: field ${path} is a number`, damageOnly(name, (intact) => withField(intact, path, 7))],
  ]);
  return [...replaced, ...damaged];
}

const MISSING_FIELDS = 'all responses with missing fields';

const DUPLICATE_MESSAGE = 'It has been done already';
/** Simulates a phone that retries a change after a lost response: the backend refuses the duplicate. */
const refuseDuplicate = () => ({ code: '-1', message: DUPLICATE_MESSAGE });

/** A selection of damages, to save time. */
const buildTypicalDamageCases = (responses: readonly ReceivedResponse[]): DamageCase[] => [
  ...[0, 1, 2].map((first): DamageCase => [`${MISSING_FIELDS}, from ${first}`, () => withMissingFields(first)]),
  ...[0, 1, 2].map((first): DamageCase => [
    `all responses with wrong values, from ${first}`,
    () => withWrongValues(first),
  ]),
  ...responses.map(({ name }): DamageCase => [`${name}: a web page`, damageOnly(name, () => webPage)]),
  ...responses.map(({ name }): DamageCase =>
    name.startsWith('GET')
      ? [`${name}: with wrong values`, damageOnly(name, withWrongValues(1))]
      : [`${name}: refused as a duplicate`, damageOnly(name, refuseDuplicate)],
  ),
];

type Journey = {
  isGuest?: boolean;
  steps: () => Promise<void>;
  /** Requests that the journey must send: "GET customer/addresses". Their responses are also damaged one by one. */
  sends: readonly string[];
  /** Changes for which the app finds out whether they were saved after all. It needn't report an error then. */
  verifiable?: readonly string[];
  /**
   * Changes for which the app can't find out whether they were saved. If the phone sends one twice, the app may show
   * the backend's refusal of the second request.
   */
  unverifiable?: readonly string[];
};

// Faults

/** The app needs no field of these responses: an empty object isn't a failure. */
const ALLOWED_EMPTY_RESPONSES = /^POST customer\/(check|contact|login\/resendemail): an empty object$/;

const errorMessages = [strings('error.server400'), strings('error.server500'), strings('error.networkError')];

type StartedApp = Awaited<ReturnType<typeof startApp>>;

function findFaults({ state }: StartedApp): string[] {
  if (screen.queryByText(strings('error.appCrash'))) return ['crashes'];
  const busy = Object.entries(state()).flatMap(([slice, fields]) =>
    Object.entries(fields)
      .filter(([field, value]) => /^is(Loading|Get|Post)/.test(field) && value === true)
      .map(([field]) => `${slice}.${field} stays true`),
  );
  return screen.UNSAFE_queryAllByType(ActivityIndicator).length > 0 ? [...busy, 'shows a spinner forever'] : busy;
}

const startupRequests = ['GET /', 'GET config/version', 'GET config/info'];

/** Restarts the app with what it has saved. Only the requests of the start get a response. */
async function findFaultsAfterRestart(): Promise<string[]> {
  findDamage = (name) => (startupRequests.includes(name) ? undefined : () => NETWORK_ERROR);
  const app = await startApp();
  await openScene(RouteManager.menuCategories);
  await openScene(RouteManager.cart);
  const faults = RouteManager.currentScene() === 'cart' ? findFaults(app) : ['does not open'];
  await app.end();
  return faults.map((fault) => `after a restart: ${fault}`);
}

async function findFaultsWith(
  [description, attempted]: DamageCase,
  { isGuest = false, steps, verifiable = [], unverifiable = [] }: Journey,
): Promise<string[]> {
  // Free memory: mocks keep the arguments of all calls.
  jest.clearAllMocks();
  findDamage = attempted;
  dialogMessages.length = 0;
  await resetPhone(isGuest);
  const app = await startApp();
  await steps();
  const isAbout = (name: string) => description.startsWith(name);
  const isDone = ALLOWED_EMPTY_RESPONSES.test(description) || verifiable.some(isAbout);
  const mustReport = /^(POST|PUT) .*: (?!field|refused)/.test(description) && !isDone;
  const isSilent = mustReport && !dialogMessages.some((message) => errorMessages.includes(message));
  const isWrong = dialogMessages.includes(DUPLICATE_MESSAGE) && !unverifiable.some(isAbout);
  const faults = [
    ...findFaults(app),
    ...(isSilent ? ["doesn't report the failure"] : []),
    ...(isWrong ? ['reports a change as refused, though it was applied'] : []),
  ];
  await app.end();
  // By default, restarts the app only after responses with missing fields. With `EVERY_DAMAGE`, after every damage.
  const isSaved = description.startsWith(MISSING_FIELDS) || process.env.EVERY_DAMAGE;
  return [...faults, ...(isSaved ? await findFaultsAfterRestart() : [])].map((fault) => `${description}: ${fault}`);
}

/** Creates a test for each journey. The keys are the tests' titles. */
export function testDamagedResponses(journeys: Readonly<Record<string, Journey>>): void {
  setUpFakePhone();
  beforeEach(() => setNetwork(respondWithDamage));

  test.each(Object.entries(journeys))(
    '%s',
    async (_, journey) => {
      findDamage = () => undefined;
      received = [];
      refusals = new Map();
      await resetPhone(Boolean(journey.isGuest));
      const app = await startApp();
      await journey.steps();
      expect(findFaults(app)).toEqual([]);
      await app.end();
      const bodies = new Map(received.map(({ name, body }) => [name, body]));
      const missing = journey.sends.filter((name) => !bodies.has(name));
      expect(missing.map((name) => `${name}: ${refusals.get(name) ?? 'not sent'}`)).toEqual([]);
      // The parsers drop nothing of an intact response.
      expect(console.log).not.toHaveBeenCalledWith(expect.stringMatching(/^[A-Z_]+: /));

      const responses = journey.sends.map((name) => ({ name, body: bodies.get(name) }));
      const attempts = process.env.EVERY_DAMAGE
        ? responses.flatMap(buildAllDamageCases)
        : buildTypicalDamageCases(responses);
      const faults: string[] = [];
      for (const attempt of attempts) faults.push(...(await findFaultsWith(attempt, journey)));
      expect(faults).toEqual([]);
    },
    3_600_000,
  );
}
