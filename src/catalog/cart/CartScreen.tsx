import { useCallback, useMemo, useState } from 'react';
import { FlatList, type ListRenderItem, StyleSheet, View } from 'react-native';
import { isLoggedIn } from '@/account/session/session.rules';
import { useLoad } from '@/api/useLoad';
import { useAppSelector } from '@/app/store';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';
import { NoContent } from '@/ui/kit/NoContent';
import { useReveal } from '@/ui/kit/useReveal';
import { Colors } from '@/ui/theme/colors';
import { getRefusedLines } from './cart.rules';
import { getLines } from './cart.lines';
import type { CartItem } from './cart.state';
import { CartFooter } from './CartFooter';
import { CartLine } from './CartLine';
import { CartNavBar } from './CartNavBar';
import { openCart } from './cartScreen.actions';
import { EmptyCart } from './EmptyCart';
import { PointsBlock } from './PointsBlock';
import { RecalculatingBanner } from './RecalculatingBanner';

type Loading = ReturnType<typeof useLoad>;

const keyOf = ({ item_id }: CartItem) => item_id;

function Lines({ isLoading, onRetry }: Loading) {
  const lines = useAppSelector(({ CartReducer }) => getLines(CartReducer));
  const refusal = useAppSelector(({ CartReducer }) => CartReducer.refusal);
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
    <AboveKeyboard>
      <View collapsable={false} ref={frame} style={styles.rest}>
        <FlatList
          ListHeaderComponent={PointsBlock}
          automaticallyAdjustKeyboardInsets
          data={lines}
          initialNumToRender={6}
          keyExtractor={keyOf}
          keyboardShouldPersistTaps="handled"
          onRefresh={onRetry}
          onScroll={onScroll}
          ref={list}
          refreshing={isLoading}
          renderItem={renderItem}
          scrollEventThrottle={16}
        />
      </View>
    </AboveKeyboard>
  );
}

function Content(loading: Loading) {
  const isCustomer = useAppSelector(isLoggedIn);
  const hasLines = useAppSelector(({ CartReducer }) => getLines(CartReducer).length > 0);
  if (isCustomer && hasLines) {
    return (
      <>
        {loading.failure ? <NoContent {...loading} isLine /> : null}
        <Lines {...loading} />
        <CartFooter />
      </>
    );
  }
  if (!isCustomer || !(loading.isLoading || loading.failure)) return <EmptyCart />;
  return <NoContent {...loading} />;
}

/** What the customer is about to buy. */
export function CartScreen() {
  const loading = useLoad(openCart);
  return (
    <View style={styles.screen}>
      <CartNavBar />
      <View style={styles.rest}>
        <Content {...loading} />
        <RecalculatingBanner />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white }, rest: { flex: 1 } });
