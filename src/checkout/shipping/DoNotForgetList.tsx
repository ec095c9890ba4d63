/*
 * Turns the suggested products in the checkout state into tiles that open a product when pressed.
 * DoNotForgetList reads the list and its loading flag, then chooses between tiles, a message and
 * nothing at all; it requests no data itself. DoNotForgetProductTile receives the whole product,
 * because showProduct is dispatched with it. In the state, an empty string stands for a list that
 * isn't there, which is not the same as an empty array.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { ProductImage } from '@/catalog/product/ProductImage';
import { ProductTags } from '@/catalog/product/ProductTags';
import { getProductMainImage, getProductShowUnit } from '@/catalog/product/product.rules';
import type { Product } from '@/catalog/product/product.state';
import { keepUnitOnLine } from '@/catalog/product/keepUnitOnLine';
import { showProduct } from '@/catalog/productsList/productCard.actions';
import { usePress } from '@/ui/kit/usePress';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { StepTitle } from './StepTitle';

/**
 * The Pressable is the first child and fills the tile, so its siblings are drawn over it and let
 * touches through with pointerEvents. A falsy special_price, such as an empty string, falls back
 * to price.
 */
function DoNotForgetProductTile({ product }: { product: Product }) {
  const dispatch = useAppDispatch();
  // The Pressable behind the tile and the button share this handler, so both dispatch the same
  // action.
  const open = usePress(() => dispatch(showProduct(product)));
  // With large text the name gets no line limit, because four lines could cut it off.
  const isLarge = useIsLargeText();
  return (
    <View style={styles.tile}>
      <Pressable accessibilityRole="button" aria-label={product.name} onPress={open} style={StyleSheet.absoluteFill} />
      <ProductImage name={getProductMainImage(product)} size="product_item" style={styles.picture} />
      <View style={styles.about}>
        <VemoText numberOfLines={isLarge ? undefined : 4} size="small">
          {keepUnitOnLine(product.name)}
        </VemoText>
        <ProductTags product={product} />
      </View>
      <View style={styles.end}>
        <Text style={styles.price}>
          {product.special_price || product.price}
          <Text style={styles.unit}>{getProductShowUnit(product)}</Text>
        </Text>
        <VemoButton
          accessibilityLabel={`${strings('button.add')}, ${product.name}`}
          buttonStyle={styles.button}
          buttonText={strings('button.add')}
          onPress={open}
          textSize="small"
          type="outlined"
        />
      </View>
    </View>
  );
}

/** Suggests products that the customer may have forgotten. */
export function DoNotForgetList() {
  // Holds an empty string or an array, so it must be compared with '' before map is called.
  const products = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.dataDoNotForget);
  const isLoading = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.isLoadingDoNotForget);
  // The check for '' is needed because an empty string also has length 0: without it, a failed
  // load would hide the section instead of showing the message.
  if (products !== '' && products.length === 0) return null;
  return (
    <>
      <StepTitle subtitle={strings('checkout.doNotForget')} />
      {products === ''
        ? !isLoading && <VemoText>{strings('productList.error.listClear')}</VemoText>
        : products.map((product) => <DoNotForgetProductTile key={product.product_id} product={product} />)}
    </>
  );
}

/**
 * The pointerEvents values belong to the tile's touch handling. 'none' on the name and price
 * passes their taps to the Pressable below, while 'box-none' on the end column does so for its
 * empty area but keeps the button pressable.
 */
const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS8,
    marginBottom: Style.PADDING_LESS5,
    padding: Style.PADDING_LESS8,
    borderWidth: 1,
    borderColor: Colors.grayInputBorder,
    borderRadius: SizeType.BORDER_RADIUS,
  },
  picture: { width: 64, height: 64, pointerEvents: 'none' },
  about: { flex: 1, gap: 4, pointerEvents: 'none' },
  end: { width: '30%', alignItems: 'center', gap: Style.PADDING_LESS5, pointerEvents: 'box-none' },
  price: {
    fontSize: Style.FONT_SIZE,
    fontWeight: '800',
    textAlign: 'center',
    color: Colors.primary,
    pointerEvents: 'none',
  },
  unit: { fontSize: Style.FONT_SIZE_SMALLER, fontWeight: '600' },
  button: { minHeight: 45, paddingVertical: 0, borderWidth: 1.5, backgroundColor: Colors.white },
});
