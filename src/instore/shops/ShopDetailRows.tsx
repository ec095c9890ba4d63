import { getAsset } from '@/ui/assets';
import { ShopDetailRow } from './ShopDetailRow';
import type { Shop } from './shop.state';
import { formatShopAddress } from './shops.rules';

/** Address, opening hours and phone number of a shop, as far as they are known. */
export function ShopDetailRows({ shop }: { shop: Shop }) {
  const { 'location-pin': pin, clock, phone } = getAsset();
  const rows = [
    { image: pin, description: formatShopAddress(shop) },
    { image: clock, description: shop.hours },
    { image: phone, description: shop.telephone },
  ];
  return rows.map(
    ({ image, description }, index) =>
      description && <ShopDetailRow description={description} image={image} key={index} size={18} />,
  );
}
