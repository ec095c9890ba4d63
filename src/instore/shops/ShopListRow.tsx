import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Style } from '@/ui/theme';
import { ShopLocationMap } from './ShopLocationMap';
import { ShopRow } from './ShopRow';
import type { Shop } from './shop.state';

/** A shop in the results of the shop finder, with a small map. */
export const ShopListRow = memo(({ shop }: { shop: Shop }) => (
  <ShopRow map={<ShopLocationMap shop={shop} style={styles.map} />} shop={shop} />
));

const styles = StyleSheet.create({
  // Touches scroll the list, not the map.
  map: { height: 250, marginTop: Style.PADDING_LESS5, borderRadius: 5, overflow: 'hidden', pointerEvents: 'none' },
});
