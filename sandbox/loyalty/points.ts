import { type PointsHistoryEntry, type VemitosType, vemitosType } from '@/loyalty/vemitos/myVemitos.state';
import type { Cart } from '@/catalog/cart/cart.state';
import { getCart } from '../cart/getCart';
import { getAvailableRewards, getChosenRewards } from '../cart/rewards';
import { pickTranslation } from '../catalog/articles';
import type { Names } from '../catalog/shelf';
import type { Language } from '../configuration/texts';
import { oneOf, optional } from '../contract';
import { DAY, timeInDays } from '../days';
import { operation } from '../operation';
import type { Shopper } from '../checkoutChoices';
import { resettable } from '../state';

type Movement = { type: VemitosType; concept: Names; points: number; time: number };

const { ACUMMULATION, REDEEMED, EXPIRED, REFUNDED, DEDUCTED } = vemitosType;

/** Unused points expire after half a year. */
const LIFETIME = 182 * DAY;

const movement = (days: number, type: VemitosType, points: number, concept: Names): Movement => ({
  type,
  concept,
  points,
  time: timeInDays(-days),
});

const atShop: Names = 'Compra en Velmarket Triana / Purchase at Velmarket Triana';
const online: Names = 'Compra online / Online purchase';
const bags: Names = 'Bolsas de papel / Paper bags';
const loaf: Names = 'Pan de puño / Round loaf';
const unused: Names = 'Vemitos sin usar / Unused Vemitos';
const returned: Names = 'Artículo devuelto / Returned item';

/** Point history of the last year by customer id, the latest entry first. */
const histories = resettable(
  () =>
    new Map<string, readonly Movement[]>([
      [
        '1000',
        [
          movement(3, ACUMMULATION, 25, online),
          movement(19, REDEEMED, 10, bags),
          movement(48, ACUMMULATION, 10, atShop),
          movement(168, ACUMMULATION, 35, atShop),
          movement(170, EXPIRED, 30, unused),
          movement(352, ACUMMULATION, 30, atShop),
        ],
      ],
      [
        '1001',
        [
          movement(2, ACUMMULATION, 45, atShop),
          movement(9, DEDUCTED, 15, returned),
          movement(40, ACUMMULATION, 20, online),
          movement(61, REFUNDED, 40, loaf),
          movement(62, REDEEMED, 40, loaf),
          movement(103, ACUMMULATION, 55, atShop),
          movement(131, REDEEMED, 10, bags),
          movement(140, ACUMMULATION, 50, atShop),
          movement(176, ACUMMULATION, 95, online),
          movement(180, EXPIRED, 35, unused),
          movement(262, REDEEMED, 40, loaf),
          movement(305, REDEEMED, 10, bags),
          movement(362, ACUMMULATION, 85, atShop),
        ],
      ],
      ['1002', [movement(33, ACUMMULATION, 15, atShop)]],
    ]),
);

const getPointsHistory = ({ id }: Shopper['customer']): readonly Movement[] => histories.now.get(id) ?? [];

const isGain = ({ type }: Movement) => type === ACUMMULATION || type === REFUNDED;
const sumOf = (movements: readonly Movement[]) => movements.reduce((sum, { points }) => sum + points, 0);

const getPoints = (customer: Shopper['customer']): number =>
  getPointsHistory(customer).reduce(
    (sum, movement) => sum + (isGain(movement) ? movement.points : -movement.points),
    0,
  );

/** Points that expire next. The oldest ones are spent first. */
function nextToExpire(customer: Shopper['customer']) {
  const history = getPointsHistory(customer).toReversed();
  let used = sumOf(history.filter((movement) => !isGain(movement)));
  for (const { points, time } of history.filter(isGain)) {
    if (points > used) return { points: points - used, time: time + LIFETIME };
    used -= points;
  }
  return undefined;
}

/** "YYYY-MM-DD HH:mm:ss" */
const dateText = (time: number) => new Date(time).toISOString().slice(0, 19).replace('T', ' ');

const toHistoryEntry = ({ type, concept, points, time }: Movement, language: Language): PointsHistoryEntry => ({
  transaction_type: type,
  concept: pickTranslation(concept, language),
  created_at: dateText(time),
  expiration_date: type === ACUMMULATION ? dateText(time + LIFETIME) : '',
  vemitos_quantity: String(points),
});

/** Deducts the points for an order's rewards, and adds those that it earns. */
export function bookPoints(shopper: Shopper, cart: Cart): void {
  const english = getChosenRewards({ ...shopper, language: 'en' });
  const spent = getChosenRewards({ ...shopper, language: 'es' }).map(({ name, vemitos_qty }, index) =>
    movement(0, REDEEMED, Number(vemitos_qty), `${name} / ${english[index]?.name}`),
  );
  const earned = movement(0, ACUMMULATION, Number(cart.total_vemitos_qty), online);
  const movements = [earned, ...spent].filter(({ points }) => points > 0);
  histories.now.set(shopper.customer.id, [...movements, ...getPointsHistory(shopper.customer)]);
}

const unversioned = { token: 'customer', versioned: false } as const;

export const points = [
  operation('GET', 'vemitos/customer/totalvemitos', unversioned, ({ customer }) => ({
    vemitos: String(getPoints(customer)),
  })),

  operation('GET', 'vemitos/customer/totalvemitosplusquote', unversioned, (shopper) => ({
    vemitos: String(getPoints(shopper.customer) + Number(getCart(shopper).total_vemitos_qty)),
  })),

  operation('GET', 'vemitos/customer/history', unversioned, ({ customer, language }) => ({
    items: getPointsHistory(customer).map((movement) => toHistoryEntry(movement, language)),
  })),

  operation('GET', 'vemitos/customer/packages/nextoexpire', unversioned, ({ customer }) => {
    const next = nextToExpire(customer);
    return {
      packages: next ? { available_vemitos: String(next.points), expiration_date: dateText(next.time) } : {},
    };
  }),

  operation('GET', 'vemitos/rewards', { ...unversioned, query: { step: optional(oneOf('0')) } }, (locale) => ({
    items: getAvailableRewards(locale),
  })),
];
