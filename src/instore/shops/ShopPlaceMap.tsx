import { useEffect, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MapView } from '@/platform/maps';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';
import { regionAround } from './region.rules';
import type { Shop } from './shop.state';
import { positionOf } from './shops.rules';

/** Size of the map's region, in degrees. */
const SPAN = 0.02;

/** Maps are slow to render. Wait until the screen is open, and skip rows that only scroll by. In milliseconds. */
const DELAY = 300;

/** Small map around a shop. Renders nothing if its position is unknown. */
export function ShopPlaceMap({ shop, style }: { shop: Shop; style: StyleProp<ViewStyle> }) {
  const map = useMemo(() => {
    const position = positionOf(shop);
    if (!position) return undefined;
    const marker = { id: String(shop.id), position, name: shop.name, picture: localAssets.icMarker };
    return { region: regionAround(position, SPAN), markers: [marker] };
  }, [shop]);
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDrawn(true), DELAY);
    return () => clearTimeout(timer);
  }, []);
  return map ? (
    <View style={[styles.place, style]}>{isDrawn && <MapView {...map} showsCustomer={false} />}</View>
  ) : null;
}

const styles = StyleSheet.create({ place: { backgroundColor: Colors.graySoft } });
