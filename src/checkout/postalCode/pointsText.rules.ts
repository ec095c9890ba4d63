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

const formatFreeShippingPoints = (isEnabled: unknown, points: unknown) => (isEnabled ? String(points ?? '') : '');

/**
 * Returns how many points make a delivery method free, or an empty string without such a limit. The keys are the
 * methods' names in the configured text.
 */
export const getFreeShippingPoints = (config: Config) => ({
  DELIVERY_HOME: formatFreeShippingPoints(config.deliveryVemitosEnable, config.deliveryVemitosLimit),
  PICK_SHOP: formatFreeShippingPoints(config.pickupVemitosEnable, config.pickupVemitosLimit),
  PICK_POINT: formatFreeShippingPoints(config.pickupPointVemitosEnable, config.pickupPointVemitosLimit),
  // The configuration has no such limit for lockers.
  BOX_OFFICE: '',
});

type FreeShippingPoints = ReturnType<typeof getFreeShippingPoints>;

const METHOD_NAME_PATTERN = /DELIVERY_HOME|PICK_SHOP|PICK_POINT|BOX_OFFICE/g;

export const insertFreeShippingPoints = (passage: string, limits: FreeShippingPoints): string =>
  passage.replace(METHOD_NAME_PATTERN, (name) => limits[name as keyof FreeShippingPoints]);
