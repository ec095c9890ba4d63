/*
 * Declares the requests for shops, scanned products, Wi-Fi, counter queues and FastPass. Each
 * `endpoint` joins a parser for the response with an action name, an HTTP method and a function
 * that builds the request from the state and an optional argument. The shop, product, Wi-Fi and
 * queue requests take the store code, and the token where one is sent, from the state. The
 * FastPass requests get them from the caller, except `getFastPassBook`, which reads the state to
 * leave out guests.
 */
import { type Session, isLoggedIn } from '@/account/session/session.rules';
import { endpoint } from '@/api/endpoint';
import { listOf, record, text } from '@/api/parser';
import { apiPathWithoutVersion, apiPath } from '@/api/path';
import type { StatusBody } from '@/api/statusBody';
import { parseProduct } from '@/catalog/product/product.state';
import {
  type FastPassState,
  parseAffluence,
  parseFastPassBooking,
  parseFastPassTimeslots,
} from './fastPass/fastPass.state';
import { type VemoTurnItem, parseTakeNumberResponse, parseQueues } from './queueTurn/vemoTurn.state';
import { type Shop, parseShop } from './shops/shop.state';

/**
 * Fetches the whole list of shops, not a single one. It sends no token, so the request doesn't
 * depend on a login.
 */
export const getShop = endpoint(record({ shops: listOf(parseShop) }))('GET_SHOP', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`shops`,
}));

/** Fetches the product that has the given barcode. */
export const getScan = endpoint(parseProduct)('GET_SCAN', 'GET', ({ UserReducer }, code: string) => ({
  path: apiPath(UserReducer.storeCode)`catalog/ean/${code}`,
}));

/** Fetches the URL of the shop's Wi-Fi portal. */
export const getWifiUrl = endpoint(record<{ url?: string }>({}, { url: text }))(
  'GET_WIFI_URL',
  'GET',
  ({ UserReducer }) => ({ path: apiPath(UserReducer.storeCode)`wifi/url`, token: UserReducer.accessToken }),
);

// VemoTurn: queues at the shop's counters

export const getVemoTurn = endpoint(parseQueues)('GET_VEMO_TURN', 'GET', ({ UserReducer, UserExtraInfoReducer }) => ({
  path: apiPathWithoutVersion(UserReducer.storeCode)`vemoturns?shop_code=${UserExtraInfoReducer.w540StoreCode}`,
  token: UserReducer.accessToken,
}));

/** Takes a number at the counter of `section`, or at every counter without it. */
export const postVemoTurn = endpoint(parseTakeNumberResponse)(
  'POST_VEMO_TURN',
  'POST',
  ({ UserReducer, UserExtraInfoReducer }, section?: Pick<VemoTurnItem, 'section_id'>) => ({
    path: apiPath(UserReducer.storeCode)`vemoturn`,
    token: UserReducer.accessToken,
    body: {
      vemoturn: { shop_code: UserExtraInfoReducer.w540StoreCode, section_id: section?.section_id ?? null },
    },
  }),
);

// FastPass: booked entries to a shop

type ShopId = Pick<Shop, 'id'>;
/**
 * `storeCode` goes into the start of the path and `shop.id` to its end: a shop with the id 7 gives
 * `fastpass/affluence/7`. The caller passes the store code, so these requests don't follow the one
 * in `UserReducer`.
 */
type ShopInStore = Pick<Session, 'storeCode'> & { shop: ShopId };

/** Fetches how crowded a shop is. */
export const getFastPassAffluence = endpoint(parseAffluence)(
  'GET_FAST_PASS_AFFLUENCE',
  'GET',
  (_state, { storeCode, shop }: ShopInStore) => ({ path: apiPath(storeCode)`fastpass/affluence/${shop.id}` }),
);

/**
 * Fetches the entry times of one shop. Like the affluence, it needs no token.
 */
export const getFastPassTimeslots = endpoint(parseFastPassTimeslots)(
  'GET_FAST_PASS_TIMESLOTS',
  'GET',
  (_state, { storeCode, shop }: ShopInStore) => ({ path: apiPath(storeCode)`fastpass/timeslots/${shop.id}` }),
);

/** Sends nothing for guests: they have no booking. */
export const getFastPassBook = endpoint(parseFastPassBooking)('GET_FAST_PASS_BOOK', 'GET', (state) =>
  isLoggedIn(state)
    ? { path: apiPath(state.UserReducer.storeCode)`fastpass/book`, token: state.UserReducer.accessToken }
    : undefined,
);

/**
 * Books the chosen timeslot for `schedulePeople` people. Choose the slot first: without
 * `scheduleHours`, `timeslot_id` is undefined. The response goes through the same parser as in
 * `getFastPassBook`, so both give a booking of the same shape.
 */
export const postFastPassBook = endpoint(parseFastPassBooking)(
  'POST_FAST_PASS_BOOK',
  'POST',
  (
    _state,
    {
      accessToken,
      storeCode,
      scheduleHours,
      schedulePeople,
    }: Session & Pick<FastPassState, 'scheduleHours' | 'schedulePeople'>,
  ) => ({
    path: apiPath(storeCode)`fastpass/book`,
    token: accessToken,
    body: { timeslotBookRequest: { timeslot_id: scheduleHours?.id, people: schedulePeople } },
  }),
);

/** A response without a message counts as a failure. */
export const delFastPassBook = endpoint(record<StatusBody>({ message: text }))(
  'DEL_FAST_PASS',
  'DELETE',
  (_state, { accessToken, storeCode }: Session) => ({
    path: apiPath(storeCode)`fastpass/book`,
    token: accessToken,
  }),
);
