/*
 * Turns preference changes into the request that the backend expects, and checks whether an
 * account holds the values of such a request. The conversion is asynchronous because the phone
 * number has to be awaited. The check compares values as text, since the account may return
 * another type than the one that was sent.
 */
import { toBackendPhone } from '@/ui/forms/rules/phones';
import type { CustomerExtraInfo, UserExtraInfoState } from './extraInfo.state';

/** Preferences to change. The others stay unchanged. */
export type ExtraInfoChange = Partial<
  Pick<
    UserExtraInfoState,
    | 'acceptAnalysis'
    | 'acceptAnniversary2020'
    | 'acceptLocation'
    | 'acceptPolitics'
    | 'acceptWifi'
    | 'corrivelaRealPostcode'
    | 'criteriaValue'
    | 'defaultPickupShop'
    | 'dni'
    | 'idIslandSelect'
    | 'newsletters'
    | 'notifications'
    | 'offers'
    | 'onlyDigitalTicket'
    | 'phone'
    | 'sendVemoTurnPush'
    | 'w540StoreCode'
  >
> & { buyingForPostcode?: string };

/**
 * Tests for `undefined` before the truth value, so that switching a choice off sends "0". A plain
 * truth test would turn `false` into `null`, which leaves the old choice in place.
 */
const toYesNo = (choice: boolean | undefined) => (choice === undefined ? null : choice ? '1' : '0');

/** Converts a change to the backend's format: `null` leaves a value unchanged, a hyphen clears it. */
export const toExtraInfoRequest = async (change: ExtraInfoChange) => ({
  accept_analysis: change.acceptAnalysis ?? null,
  accept_location: change.acceptLocation ?? null,
  only_digital_ticket: toYesNo(change.onlyDigitalTicket),
  send_vemoturn_push: toYesNo(change.sendVemoTurnPush),
  w540_store_code: change.w540StoreCode || null,
  default_pickup_shop: change.defaultPickupShop || null,
  product_replace: change.criteriaValue || null,
  accept_politics: change.acceptPolitics ?? null,
  accept_wifi: change.acceptWifi ?? null,
  receive_newsletter: toYesNo(change.newsletters),
  receive_notifications: toYesNo(change.notifications),
  receive_offers: toYesNo(change.offers),
  corrivela_real_postcode: change.corrivelaRealPostcode || null,
  buying_for_postcode: change.buyingForPostcode || null,
  customer_island: change.idIslandSelect || null,
  customer_telephone: (await toBackendPhone(change.phone)) || null,
  dni: change.dni || null,
  accept_anniversary2020: change.acceptAnniversary2020,
});

type SentExtraInfo = { readonly [Name in keyof CustomerExtraInfo]?: unknown };

/** Returns true if the account contains all values that were sent. */
export const accountMatches = (sent: SentExtraInfo, account: CustomerExtraInfo): boolean =>
  Object.entries(sent).every(([name, value]) => {
    // A missing or `null` field counts as an empty string, so a value cleared with a hyphen
    // matches either form.
    const saved = account[name as keyof CustomerExtraInfo] ?? '';
    // Skips `null` and `undefined`, which request no change. An island sent as "3" matches a saved
    // 3.
    return (value ?? undefined) === undefined || String(saved) === (value === '-' ? '' : String(value));
  });
