import type { KuplaConfig } from '@/app/configuration/globalConfig';

export const CouponHelper = {
  /** Whether the coupon programme is on. */
  getEnabled: (config?: KuplaConfig | null) => config?.enabled || '',
  /** The whole days after which the onboarding comes back; 0 for never. */
  getOnboardingRespawnTime: (config?: KuplaConfig | null): number =>
    Number.parseInt(String(config?.onboarding_respawn_time || 0), 10),
};
