/*
 * Lists the products in `scanRecentData` and brings their data up to date while the customer looks
 * at them. A row first draws what the store holds, then dispatches `refetchScan`, whose result
 * replaces the product in the store and so redraws the row. Pressing a row hands its stored
 * product to `showAndReloadProduct`. An empty list shows a text instead.
 */
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useIsVisible } from '@/app/router/useIsVisible';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getProductMainImage } from '@/catalog/product/product.rules';
import type { Product } from '@/catalog/product/product.state';
import { ProductImage } from '@/catalog/product/ProductImage';
import { ProductPrice } from '@/catalog/product/ProductPrice';
import { showAndReloadProduct } from '@/catalog/productsList/productCard.actions';
import { Glyph } from '@/ui/assets';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { refetchScan } from './scan.actions';

/**
 * A row fetches for itself, so a product whose row isn't rendered causes no request.
 */
function ScannedProduct({ product }: { product: Product }) {
  const dispatch = useAppDispatch();
  const { product_id: id } = product;
  const isVisible = useIsVisible();
  // Runs when the row mounts and again when `isVisible` turns true, so coming back to the list
  // refreshes it. The effect depends on the id, not on `product`: `updateScan` stores a new object
  // with the same id, and depending on that object would start a fetch after every response.
  useEffect(() => {
    if (isVisible) void dispatch(refetchScan(id));
  }, [dispatch, id, isVisible]);
  return (
    <Touchable accessibilityRole="button" onPress={() => dispatch(showAndReloadProduct(product))} style={styles.row}>
      <ProductImage name={getProductMainImage(product)} size="product_list" style={styles.picture} />
      <View style={styles.about}>
        <VemoText numberOfLines={3}>{product.name}</VemoText>
        <ProductPrice color={Colors.price} product={product} />
      </View>
      <Glyph color={TextColors.accent} name="arrow-right" size={16} />
    </Touchable>
  );
}

const RowSeparator = () => <View style={styles.line} />;

/** Recently scanned products, newest first. */
export function ScanRecentScreen() {
  // The reducer already keeps this list in display order and without repeated ids, which
  // `keyExtractor` needs for unique keys.
  const products = useAppSelector(({ ScanReducer }) => ScanReducer.scanRecentData);
  return (
    <FlatList
      ItemSeparatorComponent={RowSeparator}
      ListEmptyComponent={<LoadStatus empty={strings('scan.emptyList')} />}
      contentContainerStyle={styles.list}
      data={products}
      keyExtractor={({ product_id }) => String(product_id)}
      renderItem={({ item }) => <ScannedProduct product={item} />}
      style={styles.page}
      // Keeps only the rows near the visible ones rendered: each of them refetches its product.
      windowSize={3}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  list: { flexGrow: 1, paddingHorizontal: Style.PADDING },
  row: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING_LESS8, paddingVertical: Style.PADDING_LESS8 },
  picture: { width: 80, height: 80 },
  about: { flex: 1, gap: 4 },
  line: { height: 1, backgroundColor: Colors.grayInputBorder },
});
