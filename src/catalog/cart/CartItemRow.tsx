import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { ScreenReaderText } from '@/ui/kit/ScreenReaderText';
import { Loading } from '@/ui/kit/Loading';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { usePress } from '@/ui/kit/usePress';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { ProductImage } from '../product/ProductImage';
import { ProductPrice } from '../product/ProductPrice';
import { keepUnitOnLine } from '../product/keepUnitOnLine';
import { getCartProductImage, getCartProductVemitos, getCartRowTotal } from './cart.rules';
import type { CartItem } from './cart.state';
import { AMOUNT_PLACEHOLDER } from './CartTotals';

/** Line of the cart, of a purchase, of a list or of a recipe. Products of purchases and recipes have no `item_id`. */
type Line = Omit<CartItem, 'item_id'>;

type CartItemRowProps = {
  line: Line;
  /** Called for a tap on the row. */
  onPress: () => void;
  /** True if `onPress` opens the product page. Screen readers then announce a button. */
  opensProductPage: boolean;
  /** Quantity, with its controls if there are any. */
  quantity: ReactNode;
  /** Appears below the row, such as an error message or a panel. */
  children?: ReactNode;
};

/** From this number of points on, products sold by weight say "1 point per 100 g" instead of the number. */
const MIN_POINTS_BY_WEIGHT = 100;

function Points({ line }: { line: Line }) {
  const points = getCartProductVemitos(line);
  if (!line.has_vemitos || !points) return null;
  const isWeighed = line.measure_unit === 'KG' || line.show_unit === 'KG';
  const isByWeight = isWeighed && Number(points) >= MIN_POINTS_BY_WEIGHT;
  return (
    <View style={styles.points}>
      <Text style={styles.pointsText}>
        {isByWeight ? strings('label.vemitoGrs') : `${points} ${strings('title.vemitos')}`}
      </Text>
    </View>
  );
}

function LinePrice({ line }: { line: Line }) {
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);
  return <ProductPrice color={isSale ? Colors.black : undefined} product={line} />;
}

/** Product with its quantity: a line of the cart, of a purchase, of a list or of a recipe. */
export function CartItemRow({ line, onPress, opensProductPage, quantity, children }: CartItemRowProps) {
  const isLarge = useIsLargeText();
  const press = usePress(onPress);
  return (
    <View style={styles.line}>
      <View style={styles.body}>
        {/* Lies behind the other elements, since a button can't contain the quantity's own buttons. */}
        <Pressable
          {...(opensProductPage
            ? { accessibilityRole: 'button', 'aria-label': line.name }
            : { accessible: false, tabIndex: -1 })}
          onPress={press}
          style={({ pressed }) => [
            StyleSheet.absoluteFill,
            opensProductPage ? pressed && styles.pressed : styles.still,
          ]}
        />
        <ProductImage name={getCartProductImage(line)} size="product_item" style={styles.picture} />
        <View style={styles.details}>
          <View style={[styles.top, isLarge && styles.stacked]}>
            <VemoText numberOfLines={isLarge ? undefined : 3} size="small" styles={!isLarge && styles.name}>
              {keepUnitOnLine(line.name)}
            </VemoText>
            <VemoText alignRight fontWeight="700">
              <ScreenReaderText>{`${strings('label.total')} `}</ScreenReaderText>
              {line.loading ? AMOUNT_PLACEHOLDER : getCartRowTotal(line)}
            </VemoText>
          </View>
          <View style={[styles.bottom, isLarge && styles.stacked]}>
            <View style={[styles.price, isLarge && styles.wide]}>
              <LinePrice line={line} />
              <Points line={line} />
            </View>
            {quantity}
          </View>
        </View>
        {line.loading && <Loading />}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { borderBottomWidth: 1, borderBottomColor: Colors.grayHeader, backgroundColor: Colors.white },
  body: { flexDirection: 'row', gap: 12, paddingTop: 12, paddingBottom: 8, paddingHorizontal: Style.PADDING_LESS0 },
  pressed: { backgroundColor: Colors.graySoft },
  still: { cursor: 'auto' },
  picture: { width: '30%', minHeight: 84, pointerEvents: 'none' },
  details: { flex: 1, justifyContent: 'space-between', pointerEvents: 'box-none' },
  top: { flexDirection: 'row', gap: 8, pointerEvents: 'none' },
  name: { flex: 1, lineHeight: 1.25 * Style.FONT_SIZE_SMALL },
  stacked: { flexDirection: 'column', alignItems: 'stretch' },
  wide: { maxWidth: '100%' },
  bottom: { flexDirection: 'row', alignItems: 'center', gap: 8, pointerEvents: 'box-none' },
  price: { maxWidth: '50%', gap: 2, pointerEvents: 'none' },
  points: {
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: Colors.primary,
  },
  pointsText: { fontSize: Math.max(Style.FONT_SIZE_SMALLER_1, 11), fontWeight: '700', color: Colors.white },
});
