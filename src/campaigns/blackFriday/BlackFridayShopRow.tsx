import { StyleSheet, View } from 'react-native';
import { ShopDetailRows } from '@/instore/shops/ShopDetailRows';
import { Link } from '@/ui/kit/Link';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import type { BlackFridayShop } from './blackFriday.state';

type BlackFridayShopRowProps = {
  shop: BlackFridayShop;
  onOpen: (shop: BlackFridayShop) => void;
  onSelect: (shop: BlackFridayShop) => void;
};

/** A shop at which the sale's orders can be collected. */
export function BlackFridayShopRow({ shop, onOpen, onSelect }: BlackFridayShopRowProps) {
  const [more, select] = [strings('shop.seeMoreInformation'), strings('button.select')];
  return (
    <View style={styles.row}>
      <VemoText accessibilityRole="header" color={Ink.accent} fontWeight="600" size="h5">
        {shop.name}
      </VemoText>
      <ShopDetailRows shop={shop} />
      <Link accessibilityLabel={`${more}, ${shop.name}`} onPress={() => onOpen(shop)} textStyle={styles.link}>
        {more}
      </Link>
      <VemoButton
        accessibilityLabel={`${select}, ${shop.name}`}
        buttonColor={Colors.orangeBlackFriday}
        buttonText={select}
        onPress={() => onSelect(shop)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    gap: Style.PADDING_LESS3,
    marginHorizontal: Style.PADDING,
    paddingVertical: Style.PADDING,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayLineSoft,
  },
  link: { color: Ink.accentOrange },
});
