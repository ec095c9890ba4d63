/*
 * Answers the request for coupons with one sample coupon, built anew each time in the language of
 * the request. Asking for used or applied coupons gives an empty list instead; the other filters
 * change nothing.
 */
import type { Coupon } from '@/loyalty/coupons/coupons.state';
import { speak } from './configuration/texts';
import { oneOf, optional } from './contract';
import { operation } from './operation';

export const couponForFruit = 'FRUTA3';

/**
 * Counted from the moment of the request, so the coupon has always started yesterday and has 20
 * days left, however long the sandbox runs.
 */
const after = (days: number) => new Date(Date.now() + days * 24 * 3_600_000).toISOString();

const fruit = (language: 'es' | 'en'): Coupon => {
  const say = speak(language);
  return {
    coupon_code: couponForFruit,
    name: say('3 € en fruta y verdura', '3 € off fruit and vegetables'),
    short_description: say('En compras de más de 15 €', 'When you spend more than 15 €'),
    long_description: say(
      'Se descuenta una vez, de la fruta y la verdura fresca.',
      'Taken off once, from fresh fruit and vegetables.',
    ),
    balance: '3 €',
    start_date: after(-1),
    end_date: after(20),
    manual_selection: false,
    is_active: true,
  };
};

/**
 * Query values arrive as text, hence strings and not booleans.
 */
const yesNo = oneOf('true', 'false');

export const coupons = [
  operation(
    'GET',
    'kupla/coupons',
    {
      token: 'customer',
      query: { active: oneOf('true'), valid: optional(yesNo), used: yesNo, checkout: yesNo, applied: optional(yesNo) },
    },
    ({ query: { used, applied }, language }) => ({
      items: used === 'true' || applied === 'true' ? [] : [fruit(language)],
    }),
  ),
];
