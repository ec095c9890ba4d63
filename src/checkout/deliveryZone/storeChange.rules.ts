import type { CustomerExtraInfo } from '@/account/session/extraInfo.state';
import type { Place } from '@/account/session/place.rules';
import type { BlackFridayShop } from '@/campaigns/blackFriday/blackFriday.state';
import type { DeliveryZone, PickupShop } from '../postalCode/postalCode.state';

export const placeInZone = (zone: DeliveryZone, postalCode: string, known: Place): Place => ({
  ...known,
  shopCodeId: '',
  storeDescription: zone.description,
  storeCodeId: zone.id,
  storeCode: zone.store_code,
  postalCode,
  matched: true,
  defaultPickupShop: zone.pickup_shop_id,
});

export const placeAtShop = ({ id, store_code }: PickupShop, postalCode: string, known: Place): Place => ({
  ...known,
  shopCodeId: id,
  storeCodeId: '',
  storeCode: store_code,
  postalCode,
  matched: false,
  defaultPickupShop: id,
});

/** Where an account buys outside of the seasonal sale, as far as it knows. */
export const usualPostcode = (
  { corrivela_real_postcode: real, buying_for_postcode: current }: CustomerExtraInfo,
  { black_friday_postcode: sale }: BlackFridayShop,
) => real || (current === sale ? undefined : current);
