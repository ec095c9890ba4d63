/*
 * Shows one product from the `ProductReducer` state, which it shares with other screens that can
 * put their own product there. When the screen starts a load, it writes its id into that state,
 * and by comparing the id it knows later whether the state is still its own. The first load, a
 * retry and a reload after a change of store all go through `claimPage`. When the state has been
 * replaced, `useOwnData` hands back the screen's own copy, which is restored and, if necessary,
 * loaded again. `Content` and the footer read the product from the store, not from props.
 */
import { useCallback, useId, useLayoutEffect, useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { selectStoreCode } from '@/account/session/session.rules';
import { useReloadOnStoreChange } from '@/account/session/useReloadOnStoreChange';
import type { ScreenProps } from '@/app/router/scene';
import { useOwnData } from '@/app/router/useOwnData';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { ListType } from '@/content/lists/lists.state';
import { openAddToLists } from '@/content/lists/openAddToLists';
import { Glyph } from '@/ui/assets';
import { KeyboardAvoidingArea } from '@/ui/kit/KeyboardAvoidingArea';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { Spinner } from '@/ui/kit/Spinner';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { loadProductPage, refetchProduct, restoreProductPage } from '../product/product.actions';
import { setProductState } from '../product/product.state';
import { ProductPrice } from '../product/ProductPrice';
import { ProductTags } from '../product/ProductTags';
import type { ProductDetailParams } from '../scenes';
import { useRefetchOnReturn } from '../useRefetchOnReturn';
import { ProductActionButtons } from './ProductActionButtons';
import { ProductImageGallery } from './ProductImageGallery';
import { ProductInfoBlock } from './ProductInfoBlock';
import { ProductOptions } from './ProductOptions';
import { ProductTitleBlock } from './ProductTitleBlock';
import { reloadProductPage } from './productDetail.actions';

function StockNotice() {
  const { blackFridayStore, blackFridayStockAdviceMsg } = useAppSelector(({ AppReducer }) => AppReducer);
  return blackFridayStore || blackFridayStockAdviceMsg ? (
    <VemoText center size="small" styles={styles.notice}>
      {blackFridayStockAdviceMsg}
    </VemoText>
  ) : null;
}

function AddToListButton() {
  const dispatch = useAppDispatch();
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);
  return (
    <VemoButton
      buttonText={strings('button.addToList')}
      iconLeft={
        <Glyph color={isSale ? TextColors.accentOrange : TextColors.accent} name="options-vertical" size={18} />
      }
      iconLeftMargin={0.25}
      onPress={() => dispatch(openAddToLists(ListType.LISTS_USER))}
      type="text"
    />
  );
}

/** Shows the data that is already known, and the rest after it has been fetched. */
function Content() {
  // Title, price, image and tags depend only on `data`, so a failed fetch doesn't remove what a
  // card has already supplied. The blocks after them exclude each other: spinner, failure, or
  // options and details. During a retry, `isLoading` hides the earlier failure.
  const { data, isLoading, loadFailed } = useAppSelector(({ ProductReducer }) => ProductReducer);
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);
  return (
    <>
      <ProductTitleBlock product={data} />
      {data ? <ProductPrice color={isSale ? Colors.black : undefined} large product={data} /> : null}
      <ProductImageGallery product={data} />
      {data ? <ProductTags product={data} /> : null}
      {isLoading ? (
        <View aria-busy style={styles.loading}>
          <Spinner />
        </View>
      ) : null}
      {!isLoading && loadFailed ? <LoadStatus failure={loadFailed} /> : null}
      {!isLoading && !loadFailed && data ? (
        <>
          <ProductOptions />
          <StockNotice />
          <ProductInfoBlock product={data} />
          <AddToListButton />
        </>
      ) : null}
    </>
  );
}

export function ProductDetailScreen({ lastScene, ...params }: ScreenProps<ProductDetailParams>) {
  // The effect below depends on these three values and not on `params`: the rest pattern creates a
  // new object at each render, which would start a load each time.
  const { product_id, dontLoadProduct, dontRefreshQuantity } = params;
  const dispatch = useAppDispatch();
  const { top, bottom } = useSafeAreaInsets();
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);

  const page = useAppSelector(({ ProductReducer }) => ProductReducer);
  const store = useAppSelector(selectStoreCode);
  // Differs for each mounted screen, even if two of them show the same product. Comparing
  // `product_id` couldn't tell those two apart.
  const screen = useId();
  const isOwn = page.screen === screen;
  // Starts a load and marks the state as belonging to this screen. The load isn't awaited, so the
  // page counts as its own while the request is still running.
  const claimPage = useCallback(
    (load: AppThunk<Promise<void>>) => {
      void dispatch(load);
      // Comes after the dispatch, because the synchronous part of the load has run by then. In the
      // reverse order, a load that begins by replacing the state would erase the id.
      dispatch(setProductState({ prop: 'screen', value: screen }));
    },
    [dispatch, screen],
  );

  // Runs before the first paint: the state may still contain another product.
  useLayoutEffect(
    () => claimPage(loadProductPage({ product_id, dontLoadProduct, dontRefreshQuantity })),
    [claimPage, product_id, dontLoadProduct, dontRefreshQuantity],
  );

  const reload = () => claimPage(reloadProductPage(params));
  // A screen whose state has been replaced must not reload here, as that would overwrite the
  // product of the screen above. It catches up when its state is restored, by comparing the store
  // codes.
  useReloadOnStoreChange(() => isOwn && reload());

  useRefetchOnReturn(refetchProduct);

  // Keeps the state together with the store code it was shown for. The memo gives a new pair only
  // if one of the two has changed.
  const shown = useMemo(() => ({ page, store }), [page, store]);
  useOwnData(shown, isOwn, (own) => {
    if (!own) return;
    dispatch(restoreProductPage(own.page));
    // A copy saved during a load or after a failure is incomplete, and one from another store may
    // have other prices. For example, if the store code becomes 'east' while another product is on
    // top, the old page is restored first and then fetched again. A complete copy from the same
    // store needs no request.
    if (own.page.isLoading || own.page.loadFailed || own.store !== store) reload();
  });

  // The top inset is part of the scrolled content, so the page can move up behind the status bar.
  // The close button has the same top offset, which puts it level with the title while the page
  // isn't scrolled.
  return (
    <View style={styles.page}>
      <KeyboardAvoidingArea footerInset={bottom}>
        <ScrollView contentContainerStyle={[styles.content, { paddingTop: top + Style.PADDING_LESS5 }]}>
          <Content />
        </ScrollView>
        <ProductActionButtons lastScene={lastScene} onRetry={reload} />
      </KeyboardAvoidingArea>
      <FloatingCloseButton
        containerStyle={[styles.close, { top: top + Style.PADDING_LESS5 }]}
        imageStyle={isSale && { tintColor: TextColors.accentOrange }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { padding: Style.PADDING_LESS5, borderRadius: 5, backgroundColor: Colors.grayCart },
  page: { flex: 1, backgroundColor: Colors.white },
  content: { gap: 12, paddingHorizontal: Style.PADDING_LESS0, paddingBottom: Style.PADDING_LESS0 },
  loading: { height: Style.DEVICE_HEIGHT / 4, borderRadius: 8, backgroundColor: Colors.grayCart },
  close: {
    right: Style.PADDING_LESS5,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 0,
    borderRadius: TOUCH_SIZE / 2,
    // The page scrolls behind the close button, which would be hard to see without a background.
    backgroundColor: Colors.white,
  },
});
