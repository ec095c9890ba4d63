import type { AppState } from '@/app/configuration/app.state';

type Config = Pick<
  AppState,
  | 'deliveryVemitosEnable'
  | 'deliveryVemitosLimit'
  | 'pickupVemitosEnable'
  | 'pickupVemitosLimit'
  | 'pickupPointVemitosEnable'
  | 'pickupPointVemitosLimit'
>;

const formatLimit = (isEnabled: unknown, points: unknown) => (isEnabled ? String(points ?? '') : '');

/**
 * Returns how many points make a delivery method free, or an empty string without such a limit. The keys are the
 * methods' names in the configured text.
 */
export const getPointsLimits = (config: Config) => ({
  DELIVERY_HOME: formatLimit(config.deliveryVemitosEnable, config.deliveryVemitosLimit),
  PICK_SHOP: formatLimit(config.pickupVemitosEnable, config.pickupVemitosLimit),
  PICK_POINT: formatLimit(config.pickupPointVemitosEnable, config.pickupPointVemitosLimit),
  // The configuration has no such limit for lockers.
  BOX_OFFICE: '',
});

type Limits = ReturnType<typeof getPointsLimits>;

const LIMIT_NAME_PATTERN = /DELIVERY_HOME|PICK_SHOP|PICK_POINT|BOX_OFFICE/g;

export const replaceLimitNames = (passage: string, limits: Limits): string =>
  passage.replace(LIMIT_NAME_PATTERN, (name) => limits[name as keyof Limits]);
