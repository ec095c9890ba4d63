import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Link } from '@/ui/kit/Link';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { ShopDetailRows } from './ShopDetailRows';
import { ShopPlaceMap } from './ShopPlaceMap';
import type { Shop } from './shop.state';

type ShopListRowProps = { shop: Shop; onOpen: (shop: Shop) => void };

/** A shop that was found, and where it stands. */
export const ShopListRow = memo(({ shop, onOpen }: ShopListRowProps) => {
  const more = strings('shop.seeMoreInformation');
  return (
    <View style={styles.row}>
      <VemoText accessibilityRole="header" color={Ink.accent} fontWeight="600" size="h5">
        {shop.name}
      </VemoText>
      <ShopDetailRows shop={shop} />
      <ShopPlaceMap shop={shop} style={styles.map} />
      <Link accessibilityLabel={`${more}, ${shop.name}`} onPress={() => onOpen(shop)} textStyle={styles.link}>
        {more}
      </Link>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    gap: Style.PADDING_LESS3,
    marginHorizontal: Style.PADDING,
    paddingTop: Style.PADDING,
    paddingBottom: Style.PADDING_LESS5,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayLineSoft,
  },
  // A finger on it rolls the list.
  map: { height: 250, marginTop: Style.PADDING_LESS5, borderRadius: 5, overflow: 'hidden', pointerEvents: 'none' },
  link: { color: Ink.accent },
});
