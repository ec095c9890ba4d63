/*
 * Keeps the coupons that exist and, apart from them, which customer has which. The issued coupons
 * are fixed data by code, while the customers' lists are resettable state that holds only codes
 * and times of use. Giving or redeeming a coupon stores a new list for the customer and leaves the
 * old array untouched. Validity is counted in days from today, so the examples stay current,
 * expired or upcoming whenever the sandbox runs.
 */
import type { BilingualText } from '../catalog/shelf';
import type { Customer } from '../customers';
import { timeInDays } from '../days';
import { createResettableState } from '../state';

/**
 * Of the two days, `from` may be negative for a coupon that has already started, and a negative
 * `until` means that it has expired. PAN1, from -40 to -2, ended two days ago.
 */
type IssuedCoupon = {
  /**
   * The Spanish text comes first, then " / " and the English one.
   */
  name: BilingualText;
  /**
   * Without terms, the coupon list shows an empty description.
   */
  terms?: BilingualText;
  /** Maximum discount, in cents. */
  cents: number;
  /** Minimum purchase, in cents. */
  minimum: number;
  /** Category that the coupon is for. Default: all articles. */
  category?: string;
  /**
   * Path below the media folder of the sandbox. Coupons without a picture get an empty address.
   */
  picture?: string;
  /** First valid day, as a number of days from today. */
  from: number;
  /** Last valid day, as a number of days from today. */
  until: number;
};

/**
 * Serves both as a key of the map below and in the customers' starting lists, which have to agree:
 * a customer's code without an issued coupon is silently left out of the coupon list.
 */
export const fruitCouponCode = 'FRUTA3';
export const anniversaryCouponCode = 'ANIVERSARIO5';

/**
 * Any value up to 0 makes a coupon active today.
 */
const PAST_START_DAY = -10;

/** Digital coupons, by their codes. */
export const issuedCoupons = new Map<string, IssuedCoupon>([
  [
    fruitCouponCode,
    {
      name: '3 € en fruta y verdura / 3 € off fruit and vegetables',
      terms:
        'Para fruta y verdura fresca, en compras desde 15 €. Se descuenta una sola vez. / For fresh fruit and vegetables, when you spend 15 € or more. Taken off once.',
      cents: 300,
      minimum: 1500,
      category: 'Fruta y verdura',
      picture: 'coupons/fruit.png',
      from: PAST_START_DAY,
      until: 20,
    },
  ],
  [
    'DESAYUNO1',
    {
      name: '1 € en el desayuno / 1 € off breakfast',
      terms:
        'Para café, cereales, galletas y todo lo del desayuno. Se descuenta una sola vez. / For coffee, cereal, biscuits and all that is breakfast. Taken off once.',
      cents: 100,
      minimum: 0,
      category: 'Desayuno y merienda',
      picture: 'coupons/coffee.png',
      from: PAST_START_DAY,
      until: 6,
    },
  ],
  [
    'PESCADO4',
    {
      name: '4 € en la pescadería / 4 € off at the fish counter',
      terms: 'Para pescado y marisco, en compras desde 20 €. / For fish and seafood, when you spend 20 € or more.',
      cents: 400,
      minimum: 2000,
      category: 'Pescadería',
      picture: 'coupons/fish.png',
      from: 5,
      until: 19,
    },
  ],
  [
    'PAN1',
    {
      name: '1 € en panadería / 1 € off bread and pastries',
      cents: 100,
      minimum: 0,
      category: 'Panadería y dulces',
      from: -40,
      until: -2,
    },
  ],
  [
    'VERANO6',
    {
      name: '6 € en toda la compra / 6 € off the whole purchase',
      terms: 'En compras desde 40 €. / When you spend 40 € or more.',
      cents: 600,
      minimum: 4000,
      from: PAST_START_DAY,
      until: 30,
    },
  ],
  // A prize of the anniversary's scratch cards.
  [
    anniversaryCouponCode,
    {
      name: '5 € de aniversario / 5 € for our anniversary',
      terms: 'En compras desde 20 €. Se descuenta una sola vez. / When you spend 20 € or more. Taken off once.',
      cents: 500,
      minimum: 2000,
      picture: 'anniversary/coupon.png',
      from: PAST_START_DAY,
      until: 30,
    },
  ],
  [
    'NAVIDAD5',
    {
      name: '5 € para la cena de Navidad / 5 € off Christmas dinner',
      terms: 'En compras desde 50 €. / When you spend 50 € or more.',
      cents: 500,
      minimum: 5000,
      from: -400,
      until: -340,
    },
  ],
]);

/** A customer's coupon. `used` is the time of the order that redeemed it. */
type CustomerCoupon = { code: string; used?: number };

/**
 * The function builds a new map each time it is called, so changes to one map can't leak into the
 * next. Both redeemed PAN1 coupons were used 12 and 3 days ago, within that coupon's validity.
 */
const customerCoupons = createResettableState(
  () =>
    new Map<string, readonly CustomerCoupon[]>([
      [
        '1000',
        [
          { code: fruitCouponCode },
          { code: 'DESAYUNO1' },
          { code: 'PESCADO4' },
          { code: 'PAN1', used: timeInDays(-12) },
        ],
      ],
      ['1001', [{ code: 'DESAYUNO1' }, { code: fruitCouponCode }, { code: 'PAN1', used: timeInDays(-3) }]],
    ]),
);

/**
 * Customers without an entry get an empty list, which also hides the public discount codes from
 * them.
 */
export const getCoupons = ({ id }: Pick<Customer, 'id'>): readonly CustomerCoupon[] =>
  customerCoupons.now.get(id) ?? [];

/**
 * Puts the new coupon first. It doesn't look for duplicates, so callers must check that the
 * customer doesn't have the code yet, as the request for adding coupons does.
 */
export const giveCoupon = (customer: Pick<Customer, 'id'>, code: string): void =>
  void customerCoupons.now.set(customer.id, [{ code }, ...getCoupons(customer)]);

/** Marks the coupons of an order as used. */
export const redeemCoupons = (customer: Pick<Customer, 'id'>, codes: readonly string[] = []): void =>
  void customerCoupons.now.set(
    customer.id,
    getCoupons(customer).map((coupon) => (codes.includes(coupon.code) ? { ...coupon, used: Date.now() } : coupon)),
  );
