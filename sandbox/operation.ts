import type { HonoRequest } from 'hono';
import { readSettings } from '../settings';
import type { Language } from './configuration/texts';
import { ContractError, parseJsonBody, oneOf, record, type Checked, type Fields } from './contract';
import { customers, type Customer } from './customers';
import { defaultStore, isStore } from './places';

const settings = readSettings(process.env);

/** Customer that the handler gets, by the kind of token that the operation accepts. */
type CustomerByTokenKind = {
  anonymous: undefined;
  customer: Customer;
  /** `undefined` for guests: they send the anonymous token. */
  either: Customer | undefined;
};

type Contract<Token, Query, Body> = {
  token: Token;
  /** False if the app sends no `apiVersion`. */
  versioned?: false;
  /** Query parameters besides `apiVersion`. */
  query?: Query;
  /** Fields of the JSON body. Leave it out if the app sends none. */
  body?: Body;
};

type PathParams<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | PathParams<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never;

type Input<Path extends string, Token extends keyof CustomerByTokenKind, Query extends Fields, Body extends Fields> = {
  /** Store code from the path. */
  store: string;
  customer: CustomerByTokenKind[Token];
  params: Readonly<Record<PathParams<Path>, string>>;
  query: Checked<Query>;
  body: Checked<Body>;
  language: Language;
  /** The sandbox's own URL, as the app reached it. */
  origin: string;
};

export type Operation = {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  path: string;
  respond: (request: HonoRequest) => Promise<Response>;
};

/** Error response to a valid request. */
export const refused = (
  outcome: { code: string; message?: string; code_id?: string; error?: string },
  status = 400,
): Response => Response.json(outcome, { status });

export const getFullPath = (path: string) => (path.startsWith('/') ? path : `/rest/:store/app/V1/${path}`);

/**
 * Declares a request that the app can send, and its handler. The path is relative to `/rest/{store}/app/V1/`, unless it
 * begins with a slash. The handler returns the JSON body, or a `Response` if the status isn't 200. Parameters and
 * fields that `contract` doesn't name are rejected.
 */
export function operation<
  Path extends string,
  Token extends keyof CustomerByTokenKind,
  Query extends Fields = Record<never, never>,
  Body extends Fields = Record<never, never>,
>(
  method: Operation['method'],
  path: Path,
  contract: Contract<Token, Query, Body>,
  handle: (input: Input<Path, Token, Query, Body>) => object | Promise<object>,
): Operation {
  const version: Fields = contract.versioned === false ? {} : { apiVersion: oneOf(settings.API_VERSION) };
  const query = record({ ...version, ...contract.query });
  return {
    method,
    path: getFullPath(path),
    respond: async (request) => {
      const input = {
        store: getStore(request),
        customer: customerGetters[contract.token](getToken(request)),
        params: request.param(),
        query: query(request.query(), 'query'),
        body: await parseBody(request, contract.body),
        language: request.header('accept-language')?.startsWith('en') ? 'en' : 'es',
        origin: new URL(request.url).origin,
      } as Input<Path, Token, Query, Body>;
      const result = await handle(input);
      return result instanceof Response ? result : Response.json(result);
    },
  };
}

function getStore(request: HonoRequest): string {
  const store = request.param('store') ?? defaultStore;
  if (isStore(store)) return store;
  // When the app starts, it switches to the store that this response names.
  const details = { code: -9, parameters: { default_store_code: defaultStore } };
  throw new ContractError(`there is no store "${store}"`, 404, details);
}

function getToken(request: HonoRequest): string {
  const header = request.header('authorization');
  if (header === undefined) throw new ContractError('the Authorization header is missing', 401);
  if (!header.startsWith('Bearer '))
    throw new ContractError(`the Authorization header "${header}" holds no bearer token`, 401);
  return header.slice('Bearer '.length);
}

const isAnonymous = (token: string) => token === settings.APP_ACCESS_TOKEN_ANONIMOUS;

function findCustomerByToken(token: string): Customer {
  const customer = customers.now.find((customer) => customer.token === token);
  if (customer) return customer;
  throw new ContractError(
    isAnonymous(token) ? 'this needs a customer, not the anonymous token' : `no customer has the token "${token}"`,
    401,
  );
}

const customerGetters: { [Token in keyof CustomerByTokenKind]: (token: string) => CustomerByTokenKind[Token] } = {
  anonymous: (token) => {
    if (!isAnonymous(token)) throw new ContractError('this goes with the anonymous token', 401);
    return undefined;
  },
  customer: findCustomerByToken,
  either: (token) => (isAnonymous(token) ? undefined : findCustomerByToken(token)),
};

async function parseBody(request: HonoRequest, fields: Fields | undefined): Promise<unknown> {
  if (fields) return record(fields)(await parseJsonBody(request), 'body');
  if ((await request.text()) !== '') throw new ContractError('this takes no body');
  return {};
}
