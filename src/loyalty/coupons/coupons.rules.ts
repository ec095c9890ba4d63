import type { KuplaConfig } from '@/app/configuration/globalConfig';
import { DateHelper } from '@/ui/format/DateHelper';
import { strings } from '@/ui/texts';
import type { Coupon, CouponsState } from './coupons.state';

export const CouponHelper = {
  /** Whether the coupon programme is on. */
  getEnabled: (config?: KuplaConfig | null) => config?.enabled || '',
  /** The whole days after which the onboarding comes back; 0 for never. */
  getOnboardingRespawnTime: (config?: KuplaConfig | null): number =>
    Number.parseInt(String(config?.onboarding_respawn_time || 0), 10),
};

/** Where a coupon's switch stands: the customer is ahead of the backend. */
export const isOn = ({ coupon_code, manual_selection = false }: Coupon, switches: CouponsState['switches']): boolean =>
  switches[coupon_code] ?? manual_selection;

const dateText = (key: 'availableFrom' | 'redeemedOn' | 'validUntil', value?: string): string => {
  const date = DateHelper.formatDateTime(value, 'L');
  return date && strings(`coupon.${key}`, { date });
};

/** What a coupon's card says of its dates, if anything. */
export function datesOf(coupon: Coupon, isRedeemed: boolean): string {
  if (isRedeemed) return dateText('redeemedOn', coupon.last_use_date);
  return coupon.is_active ? dateText('validUntil', coupon.end_date) : dateText('availableFrom', coupon.start_date);
}
