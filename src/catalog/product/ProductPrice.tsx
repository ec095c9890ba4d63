import { StyleSheet, Text, View } from 'react-native';
import { ScreenReaderText } from '@/ui/kit/ScreenReaderText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getOldPriceIfExistsSpecialPrice, getProductShowUnit } from './product.rules';
import type { Product } from './product.state';

type ProductPriceProps = {
  product: Pick<Product, 'price' | 'special_price' | 'show_unit' | 'pum_text'>;
  /** True if the price has the font sizes of the product page. */
  large?: boolean;
  /**
   * True for cards side by side: the second line then takes space even if it is empty, so that the prices are aligned.
   */
  inGrid?: boolean;
  color?: string;
};

type PriceTextProps = { text?: string; large: boolean };

const OldPrice = ({ text, large }: PriceTextProps) => (
  <Text>
    <ScreenReaderText>{`${strings('product.before')} `}</ScreenReaderText>
    <Text style={[styles.old, large && styles.largeOld]}>{text}</Text>
  </Text>
);

const MeasurePrice = ({ text, large }: PriceTextProps) => (
  <Text numberOfLines={1} style={[styles.measure, large && styles.largeOld]}>
    {text}
  </Text>
);

/** Current price. Can include the old price and the price per litre, kilogram or piece. */
export function ProductPrice({ product, large = false, inGrid = false, color = Colors.primary }: ProductPriceProps) {
  const { price = '', special_price = '', pum_text } = product;
  const old = getOldPriceIfExistsSpecialPrice(price, special_price);
  const unit = getProductShowUnit(product);
  // A price with a unit is already per kilogram: don't show the price per kilogram twice.
  const measure = unit ? '' : pum_text;
  return (
    <View>
      <View style={styles.row}>
        <Text style={[styles.price, large && styles.largePrice, { color }]}>
          {special_price || price}
          {unit ? <Text style={large ? styles.largeUnit : styles.unit}>{unit}</Text> : null}
        </Text>
        {old ? <OldPrice large={large} text={`${old}${unit}`} /> : null}
      </View>
      {measure || inGrid ? <MeasurePrice large={large} text={measure} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: Style.PADDING_LESS4 },
  price: { fontSize: 1.125 * Style.FONT_SIZE, fontWeight: '800' },
  largePrice: { fontSize: Style.FONT_SIZE_TITLE_BIGGER },
  unit: { fontSize: Style.FONT_SIZE_SMALLER, fontWeight: '600' },
  largeUnit: { fontSize: Style.FONT_SIZE, fontWeight: '600' },
  old: { fontSize: Style.FONT_SIZE_SMALLER, color: Colors.neutralLightGrey2, textDecorationLine: 'line-through' },
  largeOld: { fontSize: Style.FONT_SIZE },
  measure: {
    minHeight: 1.3 * Style.FONT_SIZE_SMALLER,
    fontSize: Style.FONT_SIZE_SMALLER,
    color: Colors.neutralLightGrey2,
  },
});
