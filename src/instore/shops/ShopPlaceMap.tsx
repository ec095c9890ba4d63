import { useMemo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { MapView } from '@/platform/maps';
import { localAssets } from '@/ui/assets';
import { around } from './region.rules';
import type { Shop } from './shop.state';
import { positionOf } from './shops.rules';

/** How many degrees are shown around the shop. */
const SPAN = 0.02;

/** The streets around a shop, if it is known where it stands. */
export function ShopPlaceMap({ shop, style }: { shop: Shop; style: StyleProp<ViewStyle> }) {
  const map = useMemo(() => {
    const position = positionOf(shop);
    if (!position) return undefined;
    const marker = { id: shop.id, position, name: shop.name, picture: localAssets.icMarker };
    return { region: around(position, SPAN), markers: [marker] };
  }, [shop]);
  return map ? (
    <View style={style}>
      <MapView {...map} showsCustomer={false} />
    </View>
  ) : null;
}
