import type { KuplaConfig } from '@/app/configuration/globalConfig';
import { DateHelper } from '@/ui/format/DateHelper';
import { strings } from '@/ui/texts';
import { type Coupon, type CouponsState, type CouponSwitch, codeOn, couponKey } from './coupons.state';

export const CouponHelper = {
  /** Whether the coupon programme is on. */
  getEnabled: (config?: KuplaConfig | null) => config?.enabled || '',
  /** The whole days after which the onboarding comes back; 0 for never. */
  getOnboardingRespawnTime: (config?: KuplaConfig | null): number =>
    Number.parseInt(String(config?.onboarding_respawn_time || 0), 10),
};

/** Where a coupon's switch stands: the customer is ahead of the backend. */
export function isCouponOn(coupon: Coupon, switches: CouponsState['switches']): boolean {
  const wanted = switches[couponKey(coupon)];
  return wanted ? codeOn(wanted) === coupon.coupon_code : Boolean(coupon.manual_selection);
}

/** What the customer still wants in a coupon's place after an answer. What wasn't done isn't tried again. */
export function nextSwitch(sent: CouponSwitch, isDone: boolean, wanted: CouponSwitch = sent): CouponSwitch | undefined {
  if (!isDone) return wanted.coupon.coupon_code === sent.coupon.coupon_code ? undefined : wanted;
  if (codeOn(wanted) === codeOn(sent)) return undefined;
  return wanted.active ? wanted : { ...sent, active: false };
}

const dateText = (key: 'availableFrom' | 'redeemedOn' | 'validUntil', value?: string): string => {
  const date = DateHelper.formatDateTime(value, 'L');
  return date && strings(`coupon.${key}`, { date });
};

/** What a coupon's card says of its dates, if anything. */
export function datesOf(coupon: Coupon, isRedeemed: boolean): string {
  if (isRedeemed) return dateText('redeemedOn', coupon.last_use_date);
  return coupon.is_active ? dateText('validUntil', coupon.end_date) : dateText('availableFrom', coupon.start_date);
}
