import { useEffect, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MapView } from '@/platform/maps';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';
import { regionAround } from './region.rules';
import type { Shop } from './shop.state';
import { getShopPosition } from './shops.rules';

/** Size of the map's region, in degrees. */
const MAP_SPAN_DEGREES = 0.02;

/**
 * Delay in milliseconds before a map is rendered. Maps are slow: the screen opens first, and rows that scroll by
 * quickly render none.
 */
const RENDER_DELAY = 300;

/** Small map around a shop. Renders nothing if its position is unknown. */
export function ShopLocationMap({ shop, style }: { shop: Shop; style: StyleProp<ViewStyle> }) {
  const map = useMemo(() => {
    const position = getShopPosition(shop);
    if (!position) return undefined;
    const marker = { id: String(shop.id), position, name: shop.name, image: localAssets.icMarker };
    return { region: regionAround(position, MAP_SPAN_DEGREES), markers: [marker] };
  }, [shop]);
  const [isRendered, setIsRendered] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsRendered(true), RENDER_DELAY);
    return () => clearTimeout(timer);
  }, []);
  return map ? (
    <View style={[styles.place, style]}>{isRendered && <MapView {...map} showsCustomer={false} />}</View>
  ) : null;
}

const styles = StyleSheet.create({ place: { backgroundColor: Colors.graySoft } });
