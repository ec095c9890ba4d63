/*
 * Describes the backend requests for Vemitos, coupons, gift cards, VemoBP and the wallet; sending
 * them is left to helpers such as `fetchAndStore` and `mutate`. Each endpoint combines an optional
 * response parser, a name and an HTTP method with a function that gets the Redux state and the
 * caller's arguments. That function returns the path and the token, and for POST requests also a
 * body. Store code and token come from `UserReducer`, so callers don't pass them. Some wallet
 * requests also read the selected card type or the typed form, which must be in the store
 * beforehand.
 */
import { endpoint } from '@/api/endpoint';
import { type Id, type Parser, id, listOf, record, text } from '@/api/parser';
import { apiVersion, apiPathWithoutVersion, apiPath } from '@/api/path';
import { type StatusBody, parseSuccess } from '@/api/statusBody';
import { parseCart } from '@/catalog/cart/cart.parser';
import { settings } from '@/platform/settings';
import { parseCoupons } from './coupons/coupons.parser';
import { parseGiftCardMovements, parseGiftCards } from './giftCards/giftCards.parser';
import type { GiftCardState } from './giftCards/giftCards.state';
import type { ExpiringVemitos, PointsHistoryEntry, VemitosType } from './vemitos/myVemitos.state';
import type { VemoBPBalanceInfo, VemoBPCardMovement, VemoBPState, VemoBPUserCard } from './vemoBP/vemoBP.state';
import { parseCardType, parseTransaction, parseUserCard } from './wallet/wallet.parser';
import type { WalletCardType, WalletTransaction, WalletUserCard } from './wallet/wallet.state';
import { parseCardsWithRestrictions, parseCheckoutInfo } from './wallet/walletCheckout.parser';

// Vemitos

export const getTotalVemitos = endpoint(record<{ vemitos?: string }>({}, { vemitos: text }))(
  'GET_TOTAL_VEMITOS',
  'GET',
  ({ UserReducer }) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`vemitos/customer/totalvemitos`,
    token: UserReducer.accessToken,
  }),
);

/**
 * The cast changes only the static type: `text` doesn't check whether the value is one of the
 * `VemitosType` values. Code that branches on the type should expect others. The quantity is text
 * too and needs a conversion before any arithmetic.
 */
const parseMovement = record<PointsHistoryEntry>(
  {},
  {
    transaction_type: text as Parser<VemitosType>,
    concept: text,
    created_at: text,
    expiration_date: text,
    vemitos_quantity: text,
  },
);

/**
 * `items` is optional, so callers have to handle a history without a list.
 */
export const getHistoryVemitosTable = endpoint(
  record<{ items?: PointsHistoryEntry[] }>({}, { items: listOf(parseMovement) }),
)('GET_HISTORY_VEMITOS_TABLE', 'GET', ({ UserReducer }) => ({
  path: apiPathWithoutVersion(UserReducer.storeCode)`vemitos/customer/history`,
  token: UserReducer.accessToken,
}));

/**
 * Despite its plural name, `packages` is a single object here, with one amount and one expiration
 * date.
 */
export const getVemitosAboutToExpire = endpoint(
  record<{ packages?: ExpiringVemitos }>(
    {},
    { packages: record({}, { available_vemitos: text, expiration_date: text }) },
  ),
)('GET_VEMITOS_ABOUT_EXPIRE', 'GET', ({ UserReducer }) => ({
  path: apiPathWithoutVersion(UserReducer.storeCode)`vemitos/customer/packages/nextoexpire`,
  token: UserReducer.accessToken,
}));

// Coupons

/**
 * Without `hasParam`, all coupons match. With it, only the coupons that are applied to the cart match (`value` is
 * true), or only those that aren't.
 */
export type AppliedFilter = { hasParam: boolean; value: boolean };

/**
 * `used` has three possible values but only two effects: undefined and false both send
 * `used=false`, and only true also adds `valid=true`. With `used` true, `checkout` false and
 * `applied` set to `{ hasParam: true, value: false }`, the query starts with
 * `active=true&valid=true&used=true&checkout=false&applied=false`.
 */
export const getCoupons = endpoint(parseCoupons)(
  'GET_COUPONS',
  'GET',
  ({ UserReducer }, used: boolean | undefined, checkout: boolean, applied?: AppliedFilter) => {
    // Conditions that don't hold leave false or undefined in the array, and the filter below drops
    // them. `applied=false` survives, because it is a non-empty string.
    const query = [
      'active=true',
      used && 'valid=true',
      `used=${Boolean(used)}`,
      `checkout=${checkout}`,
      applied?.hasParam && `applied=${applied.value}`,
      apiVersion.raw,
    ];
    // The version is one of the joined query entries, which is why the path comes from the helper
    // without a version.
    return {
      path: `${apiPathWithoutVersion(UserReducer.storeCode)`kupla/coupons`}?${query.filter(Boolean).join('&')}`,
      token: UserReducer.accessToken,
    };
  },
);

/** Activates or deactivates a coupon. */
export const postActivateCoupon = endpoint(parseSuccess)(
  'POST_ACTIVE_COUPON',
  'POST',
  ({ UserReducer }, couponCode: string, active: boolean) => ({
    path: apiPath(UserReducer.storeCode)`kupla/coupons/active`,
    token: UserReducer.accessToken,
    body: { activeCouponRequest: { coupon_code: couponCode, active } },
  }),
);

/** Adds a coupon to the account by its code. */
export const postAssignCoupon = endpoint(parseSuccess)(
  'POST_ASSIGN_COUPON',
  'POST',
  ({ UserReducer }, couponCode: string) => ({
    path: apiPath(UserReducer.storeCode)`kupla/coupons/add`,
    token: UserReducer.accessToken,
    body: { addCouponRequest: { coupon_code: couponCode } },
  }),
);

// Gift cards

export const getCustomerGiftCards = endpoint(parseGiftCards)('GET_CUSTOMER_GIFT_CARDS', 'GET', ({ UserReducer }) => ({
  path: apiPathWithoutVersion(UserReducer.storeCode)`customer/giftcards`,
  token: UserReducer.accessToken,
}));

/**
 * Expects the number as the list returned it, with its leading zeros, because it becomes part of
 * the path. This differs from adding a card, where the number is converted and "0010 0041 0001 8"
 * is sent as 10004100018.
 */
export const getCustomerGiftCardMovements = endpoint(parseGiftCardMovements)(
  'GET_CUSTOMER_GIFT_CARD_MOVEMENTS',
  'GET',
  ({ UserReducer }, cardNumber: string) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`customer/giftcardmovements/${cardNumber}`,
    token: UserReducer.accessToken,
  }),
);

/** The backend expects the card's number as a JSON number, without spaces. */
export const postCustomerGiftCardAdd = endpoint<StatusBody>()(
  'POST_CUSTOMER_GIFT_CARD_ADD',
  'POST',
  ({ UserReducer }, { cardNumber }: Pick<GiftCardState, 'cardNumber'>) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`customer/addgiftcard`,
    token: UserReducer.accessToken,
    body: { giftCardRequest: { card_number: Number.parseInt(cardNumber.replaceAll(/\s/g, ''), 10) } },
  }),
);

/**
 * The path alone identifies the card, so there is no body. `apiDelGiftCard` later filters the
 * stored list by the same string, so a number with spaces or without its zeros would match no
 * entry there.
 */
export const delCustomerGiftCard = endpoint<StatusBody>()(
  'DEL_CUSTOMER_GIFT_CARD',
  'DELETE',
  ({ UserReducer }, cardNumber: string) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`customer/giftcards/${cardNumber}`,
    token: UserReducer.accessToken,
  }),
);

// VemoBP

const parseBalance = record<VemoBPBalanceInfo>({}, { total_amount: text, expiration_text: text });

/**
 * Only the id is required, since the request that removes a card refers to it by `bp_card_id`. The
 * number, the QR code and both balances may be absent. The two balances have the same structure
 * and share a parser.
 */
const parsePlanCard = record<VemoBPUserCard>(
  { bp_card_id: id },
  { number: text, bp_card_qr: text, bp_balance_info: parseBalance, vm_balance_info: parseBalance },
);

/**
 * Returns the cards in `bp_cards`, which may be absent. A card without an id doesn't satisfy the
 * parser.
 */
export const getVemoBPCards = endpoint(
  record<{ bp_cards?: VemoBPUserCard[] }>({}, { bp_cards: listOf(parsePlanCard) }),
)('GET_VEMO_BP_CARDS', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`customer/bpcard`,
  token: UserReducer.accessToken,
}));

/**
 * Amounts and dates stay text, as the backend sends them. Sorting or adding them up needs a
 * conversion first.
 */
const parsePlanMovement = record<VemoBPCardMovement>(
  {},
  { reference: text, store: text, date: text, amount: text, accumulated: text, burned: text },
);

/**
 * Takes an `Id`, the type of `bp_card_id`, whereas the movements of a gift card are requested by
 * card number.
 */
export const getVemoBPMovements = endpoint(
  record<{ bp_card_movements?: VemoBPCardMovement[] }>({}, { bp_card_movements: listOf(parsePlanMovement) }),
)('GET_VEMO_BP_MOVEMENTS', 'GET', ({ UserReducer }, cardId: Id) => ({
  path: apiPathWithoutVersion(UserReducer.storeCode)`customer/bpcardmovements/${cardId}`,
  token: UserReducer.accessToken,
}));

/** Links the customer's VemoBP card to the account and the cart. */
export const postVemoBPLogin = endpoint(parseCart)(
  'POST_VEMO_BP_LOGIN',
  'POST',
  ({ UserReducer }, { cardNumber, username, password }: Pick<VemoBPState, 'cardNumber' | 'password' | 'username'>) => ({
    path: apiPath(UserReducer.storeCode)`vemobp/login`,
    token: UserReducer.accessToken,
    body: { bpLoginRequest: { card: cardNumber, username, password } },
  }),
);

/** Removes the VemoBP card from the cart. It stays in the account. */
export const postVemoBPLoginRemove = endpoint(parseCart)('POST_VEMO_BP_LOGIN_REMOVE', 'POST', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`vemobp/remove`,
  token: UserReducer.accessToken,
  body: {},
}));

/** Removes a VemoBP card from the account. */
export const postVemoBPCardRemove = endpoint<StatusBody>()(
  'POST_VEMO_BP_CARD_REMOVE',
  'POST',
  ({ UserReducer }, cardId: Id) => ({
    path: apiPath(UserReducer.storeCode)`customer/removebpcard`,
    token: UserReducer.accessToken,
    body: { bpCard: { bp_card_id: cardId } },
  }),
);

/** Pays with the balance of the VemoBP card, or cancels that. */
export const postVemoBPBurn = endpoint(parseCart)('POST_VEMO_BP_BURN', 'POST', ({ UserReducer }, burn: boolean) => ({
  path: apiPath(UserReducer.storeCode)`vemobp/burn/${burn ? 1 : 0}`,
  token: UserReducer.accessToken,
  body: {},
}));

// Wallet. Some requests need the card type that the customer has selected: `WalletReducer` contains it.

const parseCardTypes = record<{ items?: WalletCardType[] }>({}, { items: listOf(parseCardType) });
/**
 * Shared by the requests for all wallet cards and for those of one type, so both results can be
 * handled by the same code.
 */
const parseUserCards = record<{ items?: WalletUserCard[] }>({}, { items: listOf(parseUserCard) });

/**
 * Uses the same parser as the request for the types of the customer's own cards. Only the path
 * tells the two lists apart, so a mix-up wouldn't show in the types.
 */
export const getWalletCardTypes = endpoint(parseCardTypes)('GET_WALLET_CARD_TYPES', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`wallet/cardtypes`,
  token: UserReducer.accessToken,
}));

/** Fetches the types of the customer's cards. */
export const getWalletUserCardTypes = endpoint(parseCardTypes)(
  'GET_WALLET_USER_CARD_TYPES',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`wallet/customer/cardtypes`,
    token: UserReducer.accessToken,
  }),
);

/**
 * Sends no card type, so the selection in `WalletReducer` doesn't affect the result.
 */
export const getWalletCards = endpoint(parseUserCards)('GET_WALLET_CARDS', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`wallet/cards`,
  token: UserReducer.accessToken,
}));

/**
 * Reads the type from the store instead of taking an argument, so the selection must be stored
 * before this is dispatched. With a selected `cardId` of 7, the request asks for `type=7`.
 */
export const getWalletOneTypeUserCards = endpoint(parseUserCards)(
  'GET_WALLET_ONE_TYPE_USER_CARDS',
  'GET',
  ({ UserReducer, WalletReducer }) => ({
    path: apiPath(UserReducer.storeCode)`wallet/cards?type=${WalletReducer.cardId}`,
    token: UserReducer.accessToken,
  }),
);

/**
 * The card's type comes from the store, but its number from the caller. The two have to belong
 * together: the selected type must be that of the given card. `getWalletCardRestricts` avoids this
 * dependency by taking both as arguments.
 */
export const getWalletCardTransactions = endpoint(
  record<{ items?: WalletTransaction[] }>({}, { items: listOf(parseTransaction) }),
)('GET_WALLET_CARD_TRANSACTIONS', 'GET', ({ UserReducer, WalletReducer }, cardNumber: string) => ({
  path: apiPath(UserReducer.storeCode)`wallet/cardhistory/${WalletReducer.cardId}/${cardNumber}`,
  token: UserReducer.accessToken,
}));

/**
 * Fetches a card's restrictions: the first string of the list, if any, describes them. `cardId` is the id of the card's
 * type.
 */
export const getWalletCardRestricts = endpoint(listOf(text))(
  'GET_WALLET_CARD_RESTRICTS',
  'GET',
  ({ UserReducer }, cardId: Id, cardNumber: string) => ({
    path: apiPath(UserReducer.storeCode)`wallet/cardrestricts/${cardId}/${cardNumber}`,
    token: UserReducer.accessToken,
  }),
);

/** Adds the card that was typed into the wallet's form. */
export const postWalletAssignCard = endpoint(parseSuccess)(
  'POST_WALLET_CARD_ASSIGN',
  'POST',
  ({ UserReducer, WalletReducer: form }) => ({
    path: apiPath(UserReducer.storeCode)`wallet/card/assign`,
    token: UserReducer.accessToken,
    body: {
      card: {
        card_type: { code: form.cardType, id: form.cardId },
        number: form.cardNumber,
        pin_code: form.password,
        accept_wallet_crm: true,
      },
    },
  }),
);

/** Removes a card from the wallet. */
export const postWalletRemove = endpoint(parseSuccess)(
  'POST_WALLET_REMOVE',
  'POST',
  ({ UserReducer, WalletReducer }, cardNumber: string) => ({
    path: apiPath(UserReducer.storeCode)`wallet/card/remove`,
    token: UserReducer.accessToken,
    body: {
      card: {
        card_type: {
          code: WalletReducer.cardType,
          id: WalletReducer.cardId,
          name: null,
          active: null,
          image: null,
          description: null,
        },
        number: cardNumber,
        status_label: null,
        balance_amount: null,
        has_restrict: null,
        history: null,
        pin_code: settings.WALLET_REMOVE_PIN_CODE,
        accept_wallet_crm: true,
      },
    },
  }),
);

/** Fetches the cart's payments with wallet cards. */
export const getWalletCheckoutInfo = endpoint(parseCheckoutInfo)(
  'GET_WALLET_CHECKOUT_INFO',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`wallet/checkout/info`,
    token: UserReducer.accessToken,
  }),
);

/** Fetches the wallet cards with restrictions, and the products in the cart that each of them can't pay for. */
export const getWalletCardsWithRestrictions = endpoint(parseCardsWithRestrictions)(
  'GET_WALLET_CARDS_WITH_RESTRICTIONS',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`wallet/checkout/restricted`,
    token: UserReducer.accessToken,
  }),
);

/**
 * The part of a payment that one wallet card covers. As in the path of the card's history, the
 * type's id accompanies the number.
 */
export type CardAmount = {
  card_type_id: Id;
  card_number: string;
  /**
   * Text that is sent unchanged, so the caller is responsible for its format.
   */
  amount_to_apply: string;
};

/**
 * Takes a list, so the amounts of several cards fit into one request. The list is sent as it is,
 * even if it is empty. The response is parsed only as a success or a refusal: the cart's resulting
 * payments come from `getWalletCheckoutInfo`.
 */
export const postWalletApplyCardAmount = endpoint(parseSuccess)(
  'POST_WALLET_APPLY_CARD_AMOUNT',
  'POST',
  ({ UserReducer }, items: readonly CardAmount[]) => ({
    path: apiPath(UserReducer.storeCode)`wallet/checkout/apply`,
    token: UserReducer.accessToken,
    body: { checkoutApplyCardRequest: { items } },
  }),
);

/**
 * Has the same body as the request that applies amounts, including the name
 * `checkoutApplyCardRequest`. Only the path makes it a removal. The type still demands
 * `amount_to_apply` for each card.
 */
export const postWalletRemoveCardAmount = endpoint(parseSuccess)(
  'POST_WALLET_REMOVE_CARD_AMOUNT',
  'POST',
  ({ UserReducer }, items: readonly CardAmount[]) => ({
    path: apiPath(UserReducer.storeCode)`wallet/checkout/remove`,
    token: UserReducer.accessToken,
    body: { checkoutApplyCardRequest: { items } },
  }),
);
