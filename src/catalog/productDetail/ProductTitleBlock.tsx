/*
 * Shows the head of the product page: badges for an offer and a promotion, and the name below
 * them. Both badges are derived from `product`, and their row is left out if neither applies. The
 * sale flag from the store only changes the colour of the name.
 */
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import {
  getOldPriceIfExistsSpecialPrice,
  getProductPrice,
  getProductPriceSpecial,
  getPromotionDescription,
} from '../product/product.rules';
import type { Product } from '../product/product.state';
import { keepUnitOnLine } from '../product/keepUnitOnLine';

const Badge = ({ text }: { text: string }) => (
  <VemoText color={Colors.white} fontWeight="700" size="smaller" styles={styles.badge}>
    {text}
  </VemoText>
);

/** Name of the product, with badges about its offers. */
export function ProductTitleBlock({ product }: { product: Product | null }) {
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);
  // Any old price that isn't empty counts as an offer. The price itself isn't shown here.
  const isOnOffer = getOldPriceIfExistsSpecialPrice(getProductPrice(product), getProductPriceSpecial(product)) !== '';
  const promotion = getPromotionDescription(product);
  // Without a product the name is empty, so it gets no header role and screen readers don't meet
  // an empty heading.
  return (
    <View style={styles.block}>
      {isOnOffer || promotion ? (
        <View style={styles.badges}>
          {isOnOffer ? <Badge text={strings('product.offer')} /> : null}
          {promotion ? <Badge text={promotion} /> : null}
        </View>
      ) : null}
      <VemoText
        accessibilityRole={product ? 'header' : undefined}
        color={isSale ? Colors.black : Colors.primary}
        fontWeight="800"
        size="h5"
        styles={styles.name}
      >
        {keepUnitOnLine(product?.name ?? '')}
      </VemoText>
    </View>
  );
}

/**
 * The right margin keeps long names from running under the close button. `overflow` is needed on
 * iOS, where the background of a text otherwise ignores the rounded corners.
 */
const styles = StyleSheet.create({
  // At least as high as the close button beside it, even before the name is loaded.
  block: { minHeight: TOUCH_SIZE, justifyContent: 'center', gap: 6, marginRight: TOUCH_SIZE },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: Colors.price,
  },
  name: { lineHeight: 1.2 * Style.FONT_SIZE_TITLE },
});
