/*
 * Draws one shop as a single button with a marker, the name and the address. It keeps no state:
 * the caller picks the marker and handles the press. The address is cut after three lines, except
 * with large text, where it may take as many as it needs.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { Shop } from './shop.state';
import { formatShopAddress } from './shops.rules';

/**
 * `onSelect` gets no argument, so the caller must bind it to the shop of this row.
 */
type ShopTileRowProps = { shop: Shop; marker: ImageSourcePropType; onSelect: () => void };

/** A found shop that the customer can choose. */
export const ShopTileRow = ({ shop, marker, onSelect }: ShopTileRowProps) => (
  <Touchable accessibilityRole="button" onPress={onSelect} style={styles.tile}>
    <Image aria-hidden resizeMode="contain" source={marker} style={styles.marker} />
    <View style={styles.texts}>
      <VemoText color={TextColors.accent} fontWeight="600">
        {shop.name}
      </VemoText>
      <VemoText color={TextColors.quiet} numberOfLines={useIsLargeText() ? undefined : 3} size="small">
        {formatShopAddress(shop)}
      </VemoText>
    </View>
  </Touchable>
);

/**
 * `flex: 1` limits the texts to the width beside the marker, so that long addresses wrap.
 */
const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS8,
    padding: Style.PADDING_LESS8,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: Colors.grayInputBorder,
    backgroundColor: Colors.white,
  },
  marker: { width: 40, height: 40 },
  texts: { flex: 1, gap: 2 },
});
