import type { KuplaConfig } from '@/app/configuration/globalConfig';

export const CouponHelper = {
  /** Whether the coupon programme is on. */
  getEnabled: (config?: KuplaConfig | null) => config?.enabled || '',
};
