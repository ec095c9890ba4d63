import type { KuplaConfig } from '@/app/configuration/globalConfig';
import { DateHelper } from '@/ui/format/DateHelper';
import { strings } from '@/ui/texts';
import { type Coupon, type CouponsState, type CouponSwitch, getActivatedCode, couponKey } from './coupons.state';

export const CouponHelper = {
  getEnabled: (config?: KuplaConfig | null) => config?.enabled || '',
  /** Full days before the onboarding appears again; 0 for never. */
  getOnboardingRespawnTime: (config?: KuplaConfig | null): number =>
    Number.parseInt(String(config?.onboarding_respawn_time || 0), 10),
};

/** Returns true if a coupon is shown as on. A change that the backend hasn't confirmed yet counts, too. */
export function isCouponOn(coupon: Coupon, switches: CouponsState['switches']): boolean {
  const wanted = switches[couponKey(coupon)];
  return wanted ? getActivatedCode(wanted) === coupon.coupon_code : Boolean(coupon.manual_selection);
}

/**
 * Returns the next change to send after `sent`, if one is needed: the customer may have moved the same switch again, or
 * the switch of another cart coupon. A failed change isn't retried.
 */
export function getNextSwitch(
  sent: CouponSwitch,
  isDone: boolean,
  wanted: CouponSwitch = sent,
): CouponSwitch | undefined {
  if (!isDone) return wanted.coupon.coupon_code === sent.coupon.coupon_code ? undefined : wanted;
  if (getActivatedCode(wanted) === getActivatedCode(sent)) return undefined;
  return wanted.active ? wanted : { ...sent, active: false };
}

const dateText = (key: 'availableFrom' | 'redeemedOn' | 'validUntil', value?: string): string => {
  const date = DateHelper.formatDateTime(value, 'L');
  return date && strings(`coupon.${key}`, { date });
};

/**
 * Returns a text with the date of redemption, expiry or start, depending on the coupon's state. Returns '' if the date
 * is unknown.
 */
export function formatCouponDates(coupon: Coupon, isRedeemed: boolean): string {
  if (isRedeemed) return dateText('redeemedOn', coupon.last_use_date);
  return coupon.is_active ? dateText('validUntil', coupon.end_date) : dateText('availableFrom', coupon.start_date);
}
