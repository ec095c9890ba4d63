/*
 * Describes the campaigns' requests: the seasonal sale, the anniversary's scratch cards and
 * raffle, and invitations. Each endpoint joins a parser for the answer with a function that builds
 * path, token and body, mostly from the user's state. Scratching a card and inviting a friend also
 * take their data as arguments. Paths start from a store code, so the same request goes to another
 * store once the customer has changed it.
 */
import type { Session } from '@/account/session/session.rules';
import { endpoint } from '@/api/endpoint';
import { type Id, id, listOf, record, text } from '@/api/parser';
import { apiPath } from '@/api/path';
import type { RequestType } from '@/api/requestTypes';
import { parseShop } from '@/instore/shops/shop.state';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import type { AnniversaryState } from './anniversary/anniversary.state';
import type { BlackFridayShop, SaleIsland } from './blackFriday/blackFriday.state';
import type { RGPDFormState } from './raffle/rgpdForm.state';
import { parseCampaignResponse, parseCodeResponse, parsePersonalDataResponse } from './responses.parser';
import { parseParticipations } from './scratches/scratches.parser';
import type { SponsoredState } from './sponsored/sponsored.state';

// The seasonal sale

const parseIsland = record<SaleIsland>({ id: text, label: text }, { cities: listOf(text) });

/**
 * Sends no token, so guests can load the islands as well. An island may lack `cities`:
 * `toIslandRows` then uses an empty list.
 */
export const getBlackFridayIslands = endpoint(record({ shop_islands: listOf(parseIsland) }))(
  'GET_BLACK_FRIDAY_ISLANDS',
  'GET',
  ({ UserReducer }) => ({ path: apiPath(UserReducer.storeCode)`blackfriday/islands` }),
);

/**
 * Without a `store_code` a shop couldn't be entered, so it's required. The other three fields are
 * optional.
 */
const parseInSale = record<BlackFridayShop>(
  { store_code: text },
  { pickup_shop_id: id, description: text, black_friday_postcode: text },
);

/**
 * Each shop passes two parsers: `parseShop` reads what all shops have, then `parseInSale` adds the
 * fields of the sale. Both get the same `onDrop`.
 */
export const getBlackFridayShop = endpoint(
  record({ shops: listOf((received, onDrop) => parseInSale(parseShop(received, onDrop), onDrop)) }),
)('GET_BLACK_FRIDAY_SHOP', 'GET', ({ UserReducer }) => ({ path: apiPath(UserReducer.storeCode)`blackfriday/shops` }));

// The anniversary's scratch cards and raffle

/** Exchanges a code for a scratch card. */
export const postAnniversaryRasca = endpoint(parseCampaignResponse)(
  'POST_ANNIVERSARY_RASCA',
  'POST',
  (_state, campaign: Session & Pick<AnniversaryState, 'anniversaryRascaCode'>) => ({
    path: apiPath(campaign.storeCode)`anniversary2020/rasca?rasca_code=${campaign.anniversaryRascaCode}`,
    token: campaign.accessToken,
    body: {},
  }),
);

/**
 * Asks for all cards, without the `scratch` filter that `cards` adds to the same path.
 */
export const getAllParticipations = endpoint(parseParticipations)(
  'GET_ALL_PARTICIPATIONS',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`anniversary2020/customer/participations`,
    token: UserReducer.accessToken,
  }),
);

/**
 * Creates one endpoint for each value of the filter, because each has its own request type. The
 * boolean is written into the query as `scratch=true` or `scratch=false`.
 */
const cards = (tag: RequestType, isScratched: boolean) =>
  endpoint(parseParticipations)(tag, 'GET', ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`anniversary2020/customer/participations?scratch=${isScratched}`,
    token: UserReducer.accessToken,
  }));
const scratchedCards = cards('GET_SCRATCHED_PARTICIPATIONS', true);
const unscratchedCards = cards('GET_UNSCRATCHED_PARTICIPATIONS', false);

/** Fetches the customer's scratched cards, or those that aren't scratched yet. */
export const getParticipationsByScratchValue = (isScratched = false) =>
  isScratched ? scratchedCards() : unscratchedCards();

/**
 * Here the code goes in the body, whereas `postAnniversaryRasca` puts it in the query and sends an
 * empty body.
 */
export const postScratchParticipation = endpoint(parseCodeResponse)(
  'POST_SCRATCH_PARTICIPATION',
  'POST',
  ({ UserReducer }, code: Id) => ({
    path: apiPath(UserReducer.storeCode)`anniversary2020/scratch`,
    token: UserReducer.accessToken,
    body: { rasca_code: code },
  }),
);

/**
 * The code has the same field name, `rasca_code`, as when a card is scratched, but the path
 * differs.
 */
export const postRegisterCodeForRaffle = endpoint(parseCodeResponse)(
  'POST_ASSOCIATE_TO_RAFFLE',
  'POST',
  ({ UserReducer }, code: Id) => ({
    path: apiPath(UserReducer.storeCode)`anniversary2020/registerParticipation`,
    token: UserReducer.accessToken,
    body: { rasca_code: code },
  }),
);

/**
 * The island may be missing; only its `value` is sent. The phone number is converted first, which
 * is why the request below is built asynchronously.
 */
type PersonalData = Pick<RGPDFormState, 'dni' | 'phone'> & Partial<Pick<RGPDFormState, 'island'>>;

/** Sends the personal data that the raffle requires. */
export const postRgpdUserForm = endpoint(parsePersonalDataResponse)(
  'POST_RGPD_REGISTER',
  'POST',
  async ({ UserReducer }, { dni, phone, island }: PersonalData) => ({
    path: apiPath(UserReducer.storeCode)`anniversary2020/customer/rgpd`,
    token: UserReducer.accessToken,
    body: { taxvat: dni, phone: await toBackendPhone(phone), island: island ? island.value : undefined },
  }),
);

// Inviting a friend

export const postSponsorship = endpoint(parseCampaignResponse)(
  'POST_SPONSORSHIP',
  'POST',
  (
    { UserReducer },
    { name, email, message }: Pick<SponsoredState, 'email' | 'message' | 'name'>,
    customerToken: string,
  ) => ({
    path: apiPath(UserReducer.storeCode)`customer/sponsorship`,
    token: customerToken,
    body: { sponsorshipRequest: { name, email, message } },
  }),
);
