import { type ReactElement, useCallback, useEffect, useMemo, useState } from 'react';
import { FlatList, KeyboardAvoidingView, type ListRenderItem, Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isLoggedIn } from '@/account/session/session.rules';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Spinner } from '@/ui/kit/Spinner';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getCartItems, getRefusedLines } from './cart.rules';
import type { CartItem } from './cart.state';
import { CartFooter } from './CartFooter';
import { CartLine } from './CartLine';
import { CartNavBar } from './CartNavBar';
import { openCart, reloadCart } from './cartScreen.actions';
import { EmptyCart } from './EmptyCart';
import { NoCart } from './NoCart';
import { PointsBlock } from './PointsBlock';
import { RecalculatingBanner } from './RecalculatingBanner';
import { useReveal } from './useReveal';

type Loading = { isLoading: boolean; reload: () => void };

const keyOf = ({ item_id }: CartItem) => item_id;

function Lines({ isLoading, reload }: Loading) {
  const { top } = useSafeAreaInsets();
  const { cart, refusal } = useAppSelector(({ CartReducer }) => CartReducer);
  const lines = getCartItems(cart);
  const refused = useMemo(() => getRefusedLines(lines, refusal), [lines, refusal]);
  const [unfolded, setUnfolded] = useState<string>();
  const { list, frame, onScroll, reveal } = useReveal<CartItem>();

  const renderItem = useCallback<ListRenderItem<CartItem>>(
    ({ item }) => (
      <CartLine
        isUnfolded={item.item_id === unfolded}
        line={item}
        onUnfold={setUnfolded}
        refusal={refused.includes(item) ? refusal : undefined}
        reveal={reveal}
      />
    ),
    [unfolded, refused, refusal, reveal],
  );

  return (
    <KeyboardAvoidingView
      behavior="padding"
      // iOS moves the scrolled lines by itself.
      enabled={Platform.OS === 'android'}
      keyboardVerticalOffset={top + Style.NAV_BAR_HEIGHT}
      style={styles.rest}
    >
      <View collapsable={false} ref={frame} style={styles.rest}>
        <FlatList
          ListHeaderComponent={PointsBlock}
          automaticallyAdjustKeyboardInsets
          data={lines}
          initialNumToRender={6}
          keyExtractor={keyOf}
          keyboardShouldPersistTaps="handled"
          onRefresh={reload}
          onScroll={onScroll}
          ref={list}
          refreshing={isLoading}
          renderItem={renderItem}
          scrollEventThrottle={16}
        />
      </View>
    </KeyboardAvoidingView>
  );
}

function Content(loading: Loading): ReactElement {
  const isCustomer = useAppSelector(isLoggedIn);
  const cart = useAppSelector(({ CartReducer }) => CartReducer.cart);
  if (isCustomer && getCartItems(cart).length > 0) {
    return (
      <>
        <Lines {...loading} />
        <CartFooter />
      </>
    );
  }
  if (isCustomer && loading.isLoading) {
    return (
      <>
        <PointsBlock />
        <Spinner />
      </>
    );
  }
  return isCustomer && !cart ? <NoCart onRetry={loading.reload} /> : <EmptyCart />;
}

/** What the customer is about to buy. */
export function CartScreen() {
  const dispatch = useAppDispatch();
  const [isLoading, setIsLoading] = useState(true);
  useEffect(() => void dispatch(openCart()).then(() => setIsLoading(false)), [dispatch]);
  const reload = async () => {
    setIsLoading(true);
    await dispatch(reloadCart());
    setIsLoading(false);
  };

  return (
    <View style={styles.screen}>
      <CartNavBar />
      <View style={styles.rest}>
        <Content isLoading={isLoading} reload={() => void reload()} />
        <RecalculatingBanner />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white }, rest: { flex: 1 } });
