/*
 * Keeps a point history for the sandbox's customers and derives from it the balance, the points
 * that expire next and the history response. No total is stored, so a movement added by
 * applyOrderPoints shows in the next request. Amounts are stored without a sign, and the
 * movement's type decides whether they add or subtract. Histories run from the latest entry to the
 * oldest: applyOrderPoints keeps that order by putting new movements in front, and
 * findNextToExpire relies on it.
 */
import { type PointsHistoryEntry, type VemitosType, vemitosType } from '@/loyalty/vemitos/myVemitos.state';
import type { Cart } from '@/catalog/cart/cart.state';
import { getCart } from '../cart/getCart';
import { getAvailableRewards, getChosenRewards } from '../cart/rewards';
import { pickTranslation } from '../catalog/articles';
import type { BilingualText } from '../catalog/shelf';
import type { Language } from '../configuration/texts';
import { oneOf, optional } from '../contract';
import { DAY, timeInDays } from '../days';
import { operation } from '../operation';
import type { Shopper } from '../checkoutChoices';
import { createResettableState } from '../state';

/**
 * `points` is a positive amount even for losses; isGain gives the sign. A negative number here
 * would be counted the wrong way round in getPoints.
 */
type Movement = { type: VemitosType; concept: BilingualText; points: number; time: number };

const { ACUMMULATION, REDEEMED, EXPIRED, REFUNDED, DEDUCTED } = vemitosType;

/** Unused points expire after half a year. */
const LIFETIME = 182 * DAY;

/**
 * `days` is the age of the movement, so 3 means three days ago and 0 is used for an order placed
 * now.
 */
const createMovement = (days: number, type: VemitosType, points: number, concept: BilingualText): Movement => ({
  type,
  concept,
  points,
  time: timeInDays(-days),
});

const shopPurchaseText: BilingualText = 'Compra en Velmarket Triana / Purchase at Velmarket Triana';
const online: BilingualText = 'Compra online / Online purchase';
const paperBagsText: BilingualText = 'Bolsas de papel / Paper bags';
const loafText: BilingualText = 'Pan de puño / Round loaf';
const unusedPointsText: BilingualText = 'Vemitos sin usar / Unused Vemitos';
const returnedItemText: BilingualText = 'Artículo devuelto / Returned item';

/** Point history of the last year by customer id, the latest entry first. */
const histories = createResettableState(
  () =>
    new Map<string, readonly Movement[]>([
      [
        '1000',
        [
          createMovement(3, ACUMMULATION, 25, online),
          createMovement(19, REDEEMED, 10, paperBagsText),
          createMovement(48, ACUMMULATION, 10, shopPurchaseText),
          createMovement(168, ACUMMULATION, 35, shopPurchaseText),
          createMovement(170, EXPIRED, 30, unusedPointsText),
          createMovement(352, ACUMMULATION, 30, shopPurchaseText),
        ],
      ],
      [
        '1001',
        [
          createMovement(2, ACUMMULATION, 45, shopPurchaseText),
          createMovement(9, DEDUCTED, 15, returnedItemText),
          createMovement(40, ACUMMULATION, 20, online),
          createMovement(61, REFUNDED, 40, loafText),
          createMovement(62, REDEEMED, 40, loafText),
          createMovement(103, ACUMMULATION, 55, shopPurchaseText),
          createMovement(131, REDEEMED, 10, paperBagsText),
          createMovement(140, ACUMMULATION, 50, shopPurchaseText),
          createMovement(176, ACUMMULATION, 95, online),
          createMovement(180, EXPIRED, 35, unusedPointsText),
          createMovement(262, REDEEMED, 40, loafText),
          createMovement(305, REDEEMED, 10, paperBagsText),
          createMovement(362, ACUMMULATION, 85, shopPurchaseText),
        ],
      ],
      ['1002', [createMovement(33, ACUMMULATION, 15, shopPurchaseText)]],
    ]),
);

/**
 * A customer without a history gets an empty list, so the balance is 0 and nothing expires.
 */
const getPointsHistory = ({ id }: Shopper['customer']): readonly Movement[] => histories.now.get(id) ?? [];

/**
 * The other three types (redeemed, expired, deducted) count as losses. A new type would be a loss
 * too unless it is added here.
 */
const isGain = ({ type }: Movement) => type === ACUMMULATION || type === REFUNDED;
const sumOf = (movements: readonly Movement[]) => movements.reduce((sum, { points }) => sum + points, 0);

/**
 * For customer 1000, the gains 25 + 10 + 35 + 30 make 100 and the losses 10 + 30 make 40, which
 * leaves 60.
 */
const getPoints = (customer: Shopper['customer']): number =>
  getPointsHistory(customer).reduce(
    (sum, movement) => sum + (isGain(movement) ? movement.points : -movement.points),
    0,
  );

/** Points that the customer can spend on the next order, including those that it earns. */
export const getSpendablePoints = (shopper: Shopper): number =>
  getPoints(shopper.customer) + Number(getCart(shopper).total_vemitos_qty);

/** Points that expire next. The oldest ones are spent first. */
function findNextToExpire(customer: Shopper['customer']) {
  // Oldest first, because the oldest points are used up first. toReversed makes a copy, so the
  // stored history keeps its order.
  const history = getPointsHistory(customer).toReversed();
  // Expired and deducted points count as used just like redeemed ones; otherwise points that are
  // already gone would be reported as about to expire.
  let used = sumOf(history.filter((movement) => !isGain(movement)));
  // For customer 1000, 40 points are used. The gain of 30 from 352 days ago is used up and leaves
  // 10 to cover; the next gain of 35, from 168 days ago, keeps 25 points, which expire in 182 -
  // 168 = 14 days.
  for (const { points, time } of history.filter(isGain)) {
    // A gain equal to `used` is spent completely, so the comparison is strict and the search goes
    // on with the next gain.
    if (points > used) return { points: points - used, time: time + LIFETIME };
    used -= points;
  }
  // Reached when the history is empty or the losses cover the gains.
  return undefined;
}

/** Formats a timestamp as "YYYY-MM-DD HH:mm:ss". */
const dateText = (time: number) => new Date(time).toISOString().slice(0, 19).replace('T', ' ');

const toHistoryEntry = ({ type, concept, points, time }: Movement, language: Language): PointsHistoryEntry => ({
  transaction_type: type,
  concept: pickTranslation(concept, language),
  created_at: dateText(time),
  expiration_date: type === ACUMMULATION ? dateText(time + LIFETIME) : '',
  vemitos_quantity: String(points),
});

/** Deducts the points for an order's rewards, and adds those that it earns. */
export function applyOrderPoints(shopper: Shopper, cart: Cart): void {
  const english = getChosenRewards({ ...shopper, language: 'en' });
  // The two lists are matched by index, so both calls must give the rewards in the same order. The
  // names are joined as "Spanish / English", the form of the other concepts.
  const spent = getChosenRewards({ ...shopper, language: 'es' }).map(({ name, vemitos_qty }, index) =>
    createMovement(0, REDEEMED, Number(vemitos_qty), `${name} / ${english[index]?.name}`),
  );
  const earned = createMovement(0, ACUMMULATION, Number(cart.total_vemitos_qty), online);
  // Drops movements without points, such as the earned one for an order that earns nothing.
  const movements = [earned, ...spent].filter(({ points }) => points > 0);
  // The new movements go in front to keep the latest first. The map gets a new array, so a list
  // that was read earlier stays as it was.
  histories.now.set(shopper.customer.id, [...movements, ...getPointsHistory(shopper.customer)]);
}

/**
 * `as const` keeps the literal types 'customer' and false, which would otherwise widen to string
 * and boolean.
 */
const unversionedContract = { token: 'customer', versioned: false } as const;

export const pointOperations = [
  operation('GET', 'vemitos/customer/totalvemitos', unversionedContract, ({ customer }) => ({
    vemitos: String(getPoints(customer)),
  })),

  operation('GET', 'vemitos/customer/totalvemitosplusquote', unversionedContract, (shopper) => ({
    vemitos: String(getSpendablePoints(shopper)),
  })),

  operation('GET', 'vemitos/customer/history', unversionedContract, ({ customer, language }) => ({
    items: getPointsHistory(customer).map((movement) => toHistoryEntry(movement, language)),
  })),

  operation('GET', 'vemitos/customer/packages/nextoexpire', unversionedContract, ({ customer }) => {
    // With nothing left to expire, the response still has `packages`, as an object without fields.
    const next = findNextToExpire(customer);
    return {
      packages: next ? { available_vemitos: String(next.points), expiration_date: dateText(next.time) } : {},
    };
  }),

  operation('GET', 'vemitos/rewards', { ...unversionedContract, query: { step: optional(oneOf('0')) } }, (locale) => ({
    items: getAvailableRewards(locale),
  })),
];
