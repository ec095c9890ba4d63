import { StyleSheet } from 'react-native';
import { ShopRow } from '@/instore/shops/ShopRow';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { BlackFridayShop } from './blackFriday.state';

type BlackFridayShopRowProps = { shop: BlackFridayShop; onSelect: (shop: BlackFridayShop) => void };

/** A shop where orders of the sale can be collected. */
export function BlackFridayShopRow({ shop, onSelect }: BlackFridayShopRowProps) {
  const select = strings('button.select');
  return (
    <ShopRow linkColor={TextColors.accentOrange} shop={shop}>
      <VemoButton
        accessibilityLabel={`${select}, ${shop.name}`}
        buttonColor={Colors.orangeBlackFriday}
        buttonStyle={styles.button}
        buttonText={select}
        onPress={() => onSelect(shop)}
      />
    </ShopRow>
  );
}

const styles = StyleSheet.create({ button: { marginBottom: Style.PADDING - Style.PADDING_LESS5 } });
