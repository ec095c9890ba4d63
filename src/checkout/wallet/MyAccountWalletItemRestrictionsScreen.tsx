import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { ProductImage } from '@/catalog/product/ProductImage';
import { getCartItems, getCartProductImage, getCartQuantityLabel } from '@/catalog/cart/cart.rules';
import type { CartItem } from '@/catalog/cart/cart.state';
import { WalletHelper } from '@/loyalty/wallet/wallet.rules';
import { setWalletState } from '@/loyalty/wallet/wallet.state';
import { apiPostRemoveProducts } from '@/loyalty/wallet/walletCheckout.actions';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { CancelButton } from './CancelButton';

const Explanation = () => (
  <View style={styles.header}>
    <TitleMyAccount containerStyle={styles.title} title={strings('title.cardRestrictions')} />
    <VemoText color={TextColors.text}>
      {`${strings('wallet.restrictions.first')} `}
      <VemoText color={Colors.black}>{strings('wallet.restrictions.second')}</VemoText>
      {` ${strings('wallet.restrictions.third')}`}
    </VemoText>
  </View>
);

const RestrictedLine = ({ line }: { line: CartItem }) => (
  <View accessible style={styles.line}>
    <ProductImage name={getCartProductImage(line)} size="product_item" style={styles.picture} />
    <View style={styles.about}>
      <VemoText numberOfLines={useIsLargeText() ? undefined : 3}>{WalletHelper.getCartName(line)}</VemoText>
      <VemoText color={TextColors.quiet} size="small">
        {line.measure_unit === 'KG' ? getCartQuantityLabel(line) : WalletHelper.getCartQty(line)}
      </VemoText>
    </View>
    <VemoText fontWeight="700" numberOfLines={1}>
      {WalletHelper.getCartTotalPriceProduct(line)}
    </VemoText>
  </View>
);

/** Returns the products that a card can't pay for. They stay listed if the cart changes. */
function useRestrictedLines(): CartItem[] {
  const cart = useAppSelector(({ CartReducer }) => CartReducer.cart);
  const restrictions = useAppSelector(({ WalletReducer }) => WalletReducer.restrictedProductsData);
  const [lines] = useState(() => WalletHelper.getRestrictedProductsInfo(cart, restrictions));
  return lines;
}

/** Returns to the cart if no products are left. */
const leaveEmptyCheckout = (): AppThunk => (_, getState) => {
  if (getCartItems(getState().CartReducer.cart).length === 0) RouteManager.popTo(RouteManager.cart);
};

/** Lists the products that a card can't pay for, with a button that removes them from the cart. */
export function MyAccountWalletItemRestrictionsScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const { bottom } = useSafeAreaInsets();
  const lines = useRestrictedLines();
  const isLoading = useAppSelector(({ WalletReducer }) => WalletReducer.isLoadingPostRemoveProducts);
  useEffect(() => () => void dispatch(setWalletState({ prop: 'restrictedProductsData', value: [] })), [dispatch]);

  const closeAfterRemoval = () => {
    close();
    dispatch(leaveEmptyCheckout());
  };
  return (
    <View style={styles.page}>
      <FlatList
        ListHeaderComponent={Explanation}
        contentContainerStyle={styles.list}
        data={lines}
        keyExtractor={({ item_id }) => String(item_id)}
        renderItem={({ item }) => <RestrictedLine line={item} />}
      />
      <View style={[styles.footer, { paddingBottom: bottom }]}>
        <VemoButton
          buttonText={strings('wallet.removeProducts')}
          disabled={lines.length === 0}
          loading={isLoading}
          onPress={() => void dispatch(apiPostRemoveProducts(closeAfterRemoval))}
        />
        <CancelButton />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  list: { paddingHorizontal: Style.PADDING },
  header: { paddingBottom: Style.PADDING },
  title: { width: '100%', marginTop: Style.PADDING, marginBottom: Style.PADDING_LESS8 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS8,
    paddingVertical: Style.PADDING_LESS5,
    borderTopWidth: 1,
    borderTopColor: Colors.grayInputBorder,
  },
  picture: { width: 72, height: 72 },
  about: { flex: 1, gap: 4 },
  footer: { paddingTop: Style.PADDING_LESS8, paddingHorizontal: Style.PADDING },
});
