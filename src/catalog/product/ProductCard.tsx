/*
 * Draws a product card whose bottom control follows the cart in the store. The card looks up the
 * product's cart line and hands it to the control, which chooses between a stepper and an add
 * button. Their presses dispatch cart actions, and the changed line comes back through the
 * selector. Pressing the details opens the product, while the cart control and the button for
 * lists lie outside that pressable area and handle their own presses. The number of columns
 * decides how the card is sized.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { ListType } from '@/content/lists/lists.state';
import { openAddToLists } from '@/content/lists/openAddToLists';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { useBusy } from '@/ui/kit/useBusy';
import { usePress } from '@/ui/kit/usePress';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { quantityDecrease, quantityIncrease, applyTypedQuantity, removeProducts } from '../cart/cartLine.actions';
import { getUnitsLabel } from '../cart/cart.rules';
import { getCartLines } from '../cart/cart.lines';
import type { CartItem } from '../cart/cart.state';
import { addToCartFromList, openListedProduct } from '../productsList/productCard.actions';
import { ProductImage } from './ProductImage';
import { ProductPrice } from './ProductPrice';
import { ProductTags } from './ProductTags';
import { QuantityStepper } from './QuantityStepper';
import {
  getHasOptions,
  getOldPriceIfExistsSpecialPrice,
  getProductInCart,
  getProductMainImage,
  getPromotion,
} from './product.rules';
import type { Product } from './product.state';
import { CARD_GAP, CARD_IMAGE_HEIGHT, useCardGrid } from './useCardGrid';
import { keepUnitOnLine } from './keepUnitOnLine';
import { isAtMinimum } from './quantity.rules';

/**
 * `loading` lets the owner of the list mark the product as busy, in addition to the requests that
 * the card starts itself.
 */
type CardProduct = Product & { loading?: boolean };

type ProductCardProps = {
  /**
   * The card is memoized and compares its props by reference. Pass the same product object and the
   * same `open` function between renders, or the card renders again each time.
   */
  product: CardProduct;
  /**
   * Creates the thunk that is dispatched when the details are pressed.
   */
  open?: (product: Product) => AppThunk;
  /** True if the card has the colors of the seasonal sale. */
  isSale?: boolean;
};

/**
 * `line` is undefined while the product isn't in the cart.
 */
type ControlProps = { product: CardProduct; line?: CartItem; isSale: boolean };

/**
 * An outlined "Add" button needs its color for the text as well. A filled "Added" button gets no
 * text color here, so the button's own default applies. In a sale the button goes from black to
 * orange.
 */
const getAddButtonColors = (isAdded: boolean, isSale: boolean) => {
  const main = isSale ? Colors.black : Colors.primary;
  if (!isAdded) return { buttonColor: main, buttonTextColor: main };
  return { buttonColor: isSale ? Colors.orangeBlackFriday : main };
};

type AddButtonProps = ControlProps & { isBusy?: boolean; onPress: () => void };

function AddButton({ product, line, isSale, isBusy, onPress }: AddButtonProps) {
  // The label is also part of the accessibility label, followed by the product's name, because a
  // grid holds many buttons with the same text.
  const label = strings(line ? 'button.added' : 'button.add');
  return (
    <VemoButton
      {...getAddButtonColors(Boolean(line), isSale)}
      accessibilityLabel={`${label}, ${product.name}`}
      buttonStyle={[styles.button, !line && styles.add]}
      buttonText={label}
      loading={isBusy}
      onPress={onPress}
      textSize="small"
      type={line ? 'fulfilled' : 'outlined'}
    />
  );
}

/** "Add" or "Added" button. A product in the cart gets a stepper instead if it is sold by units and has no options. */
function CartControl({ product, line, isSale }: ControlProps) {
  const dispatch = useAppDispatch();
  const [isRunning, during] = useBusy();
  // Adding and removing go through here, so that the control is busy until they end. Steps and
  // typed quantities are dispatched directly: the stepper must stay on the screen to count further
  // taps while a request is pending.
  const run = (action: AppThunk<Promise<boolean>>) => void during(dispatch(action));
  const isBusy = isRunning || product.loading;
  // While the control is busy, the button with its loading state replaces the stepper, even for a
  // product in the cart. Products sold by weight or with options keep the "Added" button, and
  // pressing it runs the same action as "Add".
  const hasStepper = line && !isBusy && product.measure_unit !== 'KG' && !getHasOptions(product);
  // `onRemove` is passed only at the minimum: with a minimum of 2, a quantity of 2 offers removal
  // and a quantity of 3 offers a decrease.
  return hasStepper ? (
    <QuantityStepper
      label={getUnitsLabel(line.qty)}
      variant={isSale ? 'sale' : 'filled'}
      name={product.name}
      onDecrease={() => dispatch(quantityDecrease(line))}
      onIncrease={() => dispatch(quantityIncrease(line))}
      onRemove={isAtMinimum(line) ? () => run(removeProducts(line)) : undefined}
      spokenLabel={strings('product.pieces', { count: Number(line.qty), product: product.name })}
      typing={{ value: line.qty, onType: (text) => dispatch(applyTypedQuantity(line, text)) }}
    />
  ) : (
    <AddButton
      isBusy={isBusy}
      isSale={isSale}
      line={line}
      onPress={() => run(addToCartFromList(product))}
      product={product}
    />
  );
}

const Badge = ({ text }: { text: string }) => (
  <Text numberOfLines={1} style={styles.badge}>
    {text}
  </Text>
);

function Badges({ product }: { product: Product }) {
  // Only the presence of an old price matters here, since the badge has a fixed text. Missing
  // prices are passed as empty strings.
  const isCheaper = getOldPriceIfExistsSpecialPrice(product.price ?? '', product.special_price ?? '');
  const promotion = getPromotion(product);
  return (
    <View style={styles.badges}>
      {isCheaper ? <Badge text={strings('product.offer')} /> : null}
      {promotion ? <Badge text={promotion} /> : null}
    </View>
  );
}

/** Product in a grid, with its offers, price and cart button. */
export const ProductCard = memo(function ProductCard({
  product,
  open = openListedProduct,
  isSale = false,
}: ProductCardProps) {
  const dispatch = useAppDispatch();
  // Selects one line instead of the whole cart, so that a change to another product doesn't have
  // to render this card again.
  const line = useAppSelector(({ CartReducer }) => getProductInCart(product, getCartLines(CartReducer)));
  const press = usePress(() => dispatch(open(product)));
  const { columns, rowHeight } = useCardGrid();
  // With one column the card takes the full width, grows with its content and shows the whole
  // name. Otherwise it takes half the width and the fixed row height, the name is cut after four
  // lines, and the automatic margin pushes the price to the bottom, so that neighbors line up.
  const hasOneColumn = columns === 1;
  return (
    <View style={[styles.cell, hasOneColumn ? styles.fullWidth : [styles.half, { height: rowHeight }]]}>
      <View style={styles.card}>
        <Pressable accessibilityRole="button" onPress={press} style={styles.details}>
          <ProductImage name={getProductMainImage(product)} size="product_list" style={styles.picture} />
          <Badges product={product} />
          <Text numberOfLines={hasOneColumn ? undefined : 4} style={styles.name}>
            {keepUnitOnLine(product.name)}
          </Text>
          <ProductTags inGrid={!hasOneColumn} product={product} />
          <View style={hasOneColumn ? styles.priceBelow : styles.price}>
            <ProductPrice color={isSale ? Colors.black : undefined} inGrid={!hasOneColumn} product={product} />
          </View>
        </Pressable>
        <CartControl isSale={isSale} line={line} product={product} />
        {getHasOptions(product) ? null : (
          <Touchable
            accessibilityRole="button"
            aria-label={`${strings('button.addToList')}, ${product.name}`}
            onPress={() => dispatch(openAddToLists(ListType.LISTS_USER, product))}
            style={styles.lists}
          >
            {[1, 2, 3].map((dot) => (
              <View key={dot} style={[styles.dot, isSale && styles.saleDot]} />
            ))}
          </Touchable>
        )}
      </View>
    </View>
  );
});

/**
 * Each cell has half a gap of padding, so two neighbors are one gap apart. The badges end
 * `TOUCH_SIZE - CARD_GAP` before the right edge of the details, which the card's padding already
 * insets by `CARD_GAP`. Together that is `TOUCH_SIZE`, the width of the button for lists in the
 * corner, so the badges don't run under it. Change these sizes together.
 */
const styles = StyleSheet.create({
  cell: { padding: CARD_GAP / 2 },
  half: { width: '50%' },
  fullWidth: { width: '100%' },
  card: {
    flexGrow: 1,
    flexShrink: 1,
    padding: CARD_GAP,
    borderWidth: 1,
    borderColor: Colors.grayHeader,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  details: { flexGrow: 1, flexShrink: 1, marginBottom: CARD_GAP },
  // Shrinks if the name is long or there are many tags.
  picture: { flexShrink: 1, height: CARD_IMAGE_HEIGHT, marginBottom: CARD_GAP / 2 },
  badges: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: TOUCH_SIZE - CARD_GAP,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 4,
  },
  badge: {
    maxWidth: '100%',
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: Math.max(Style.FONT_SIZE_SMALLER_1, 11),
    lineHeight: 20,
    fontWeight: '700',
    color: Colors.white,
    backgroundColor: Colors.price,
  },
  name: {
    marginBottom: CARD_GAP / 2,
    fontSize: Style.FONT_SIZE_SMALL,
    lineHeight: 1.25 * Style.FONT_SIZE_SMALL,
    color: Colors.neutralBlack,
  },
  price: { marginTop: 'auto' },
  priceBelow: { marginTop: CARD_GAP },
  button: { minHeight: TOUCH_SIZE, paddingVertical: 0 },
  add: { borderWidth: 1.5 },
  lists: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
  },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: TextColors.accent },
  saleDot: { backgroundColor: TextColors.accentOrange },
});
