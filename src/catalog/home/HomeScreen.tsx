/*
 * Turns the home's blocks from the store into rows and shows them in a virtualized list, with the
 * notice bar above it. After the first frame it dispatches `loadHomeScreen`, which starts the
 * requests; their responses reach the screen only through the store. A change of store loads the
 * home and the categories again. While there are no rows, `EmptyHome` takes their place and tells
 * loading from failure by itself.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, type ListRenderItem, StyleSheet, Text, View } from 'react-native';
import { isLoggedIn } from '@/account/session/session.rules';
import { useReloadOnStoreChange } from '@/account/session/useReloadOnStoreChange';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CustomerQrCard } from '@/loyalty/qrCode/CustomerQrCard';
import { useHeightAboveKeyboard } from '@/platform/window/useHeightAboveKeyboard';
import { KeyboardAvoidingArea } from '@/ui/kit/KeyboardAvoidingArea';
import { useKeepScrollPosition } from '@/ui/kit/useKeepScrollPosition';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { apiGetCategories } from '../categories/categories.actions';
import { ProductCard } from '../product/ProductCard';
import { showProduct } from '../productsList/productCard.actions';
import { useRefetchOnReturn } from '../useRefetchOnReturn';
import { CustomerCardButton } from './CustomerCardButton';
import { EmptyHome } from './EmptyHome';
import { apiGetHome, loadHomeScreen, refetchHome } from './home.actions';
import { type HomeRow, getHomeRows } from './home.rows';
import { HomeBanner } from './HomeBanner';
import { HomeHeaderAlertBar } from './HomeHeaderAlertBar';
import { HomeRefreshControl } from './HomeRefreshControl';
import { HOME_BANNER_HEIGHT, rowStyles } from './metrics';

/** Rows of the first render: a banner, a title and products fill a phone's screen. */
const FIRST_ROWS = 3;

/** Size of the QR code. It shrinks with the card's height on short screens. */
const QR_CODE_SIZE = Math.min(130, HOME_BANNER_HEIGHT - 44);

/** Minimum height of a window with `CustomerCardButton` below the list, in points. At 400 % zoom, it scrolls away. */
const MIN_HEIGHT_FOR_BUTTON = 300;

/** Home: the chain's banners, recommended products and the customer's card. */
export function HomeScreen() {
  const dispatch = useAppDispatch();
  const blocks = useAppSelector(({ HomeReducer }) => HomeReducer.data);
  const isCustomer = useAppSelector(isLoggedIn);
  // The rows depend on the login too, so they are derived again when the customer logs in or out.
  // Otherwise the array stays the same and the list has no new data to compare.
  const rows = useMemo(() => getHomeRows(blocks, isCustomer), [blocks, isCustomer]);
  // URL of a QR code that couldn't be loaded. Remembered here, because the card unmounts when it is far out of view.
  const [brokenCode, setBrokenCode] = useState<string>();
  // The list and `useKeepScrollPosition` share this ref. The hook's `above` and `list` props
  // belong on the view over the list and on the list itself.
  const list = useRef<FlatList<HomeRow>>(null);
  const scrollKeeper = useKeepScrollPosition(list);
  // At a height of 300 the button stays fixed below the list; at 299 it becomes the list's header
  // and scrolls with the rows. An open keyboard reduces the height, so the button can move while
  // the customer types.
  const hasFixedButton = useHeightAboveKeyboard() >= MIN_HEIGHT_FOR_BUTTON;

  // Paint the first frame before sending the requests.
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    // A frame callback runs before the paint, so the timer inside it moves the requests behind
    // that paint.
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => dispatch(loadHomeScreen()));
    });
    // Unmounting can happen before or after the frame. Before it, `timer` is still undefined,
    // which `clearTimeout` ignores; after it, only clearing the timer stops the dispatch.
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [dispatch]);

  // Without an argument, `apiGetHome` opens no error dialog if it fails.
  useReloadOnStoreChange(() => {
    void dispatch(apiGetHome());
    void dispatch(apiGetCategories());
  });

  useRefetchOnReturn(refetchHome);

  // `brokenCode` is the only outside value that can change here. It must stay in the dependencies,
  // or the card's row would keep getting the earlier URL.
  const renderItem = useCallback<ListRenderItem<HomeRow>>(
    ({ item }) => {
      switch (item.kind) {
        case 'banner':
          return <HomeBanner banner={item.banner} />;
        case 'card':
          return (
            <CustomerQrCard
              brokenImageUrl={brokenCode}
              codeSize={QR_CODE_SIZE}
              onImageBroken={setBrokenCode}
              style={rowStyles.banner}
            />
          );
        case 'title':
          return (
            <Text accessibilityRole="header" style={[rowStyles.title, styles.title]}>
              {item.text}
            </Text>
          );
        // One row holds several products. Their `product_id` is the key, so it has to be unique
        // within the row.
        case 'products':
          return (
            <View style={rowStyles.products}>
              {item.products.map((product) => (
                <ProductCard key={product.product_id} open={showProduct} product={product} />
              ))}
            </View>
          );
      }
    },
    [brokenCode],
  );

  // `hasContent` decides how a failed pull is reported: with rows, `apiGetHome(true)` shows an
  // error over them; without rows, `EmptyHome` already shows the reason, so no dialog is needed.
  return (
    <View style={styles.page}>
      <View {...scrollKeeper.above}>
        <HomeHeaderAlertBar />
      </View>
      <KeyboardAvoidingArea>
        <FlatList
          {...scrollKeeper.list}
          ListEmptyComponent={EmptyHome}
          ListHeaderComponent={hasFixedButton ? undefined : CustomerCardButton}
          automaticallyAdjustKeyboardInsets
          contentContainerStyle={styles.content}
          data={rows}
          initialNumToRender={FIRST_ROWS}
          keyboardShouldPersistTaps="handled"
          maxToRenderPerBatch={2}
          ref={list}
          refreshControl={<HomeRefreshControl hasContent={rows.length > 0} />}
          renderItem={renderItem}
          windowSize={5}
        />
      </KeyboardAvoidingArea>
      {hasFixedButton && <CustomerCardButton />}
    </View>
  );
}

/**
 * `flexGrow` stretches the content to the list's height, so that `EmptyHome` can use the whole
 * area when there are no rows.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.graySoft },
  content: { flexGrow: 1 },
  title: {
    textAlign: 'center',
    fontSize: Style.FONT_SIZE_TITLE,
    fontWeight: '800',
    color: Colors.primary,
  },
});
