import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { isLoggedIn } from '@/account/session/session.rules';
import { type Id, isSameId } from '@/api/parser';
import type { useLoad } from '@/api/useLoad';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { ExpandableList } from '@/ui/kit/ExpandableList';
import { Colors } from '@/ui/theme/colors';
import { getRefusedLines } from './cart.rules';
import { getCartLines } from './cart.lines';
import type { CartItem } from './cart.state';
import { CartFooter } from './CartFooter';
import { CartLine } from './CartLine';
import { CartNavBar } from './CartNavBar';
import { loadCartScreen } from './cartScreen.actions';
import { EmptyCart } from './EmptyCart';
import { PointsBlock } from './PointsBlock';
import { RecalculatingBanner } from './RecalculatingBanner';

type LoadState = ReturnType<typeof useLoad>;

const keyOf = ({ item_id }: CartItem) => String(item_id);

function CartLines({ isLoading, onRetry }: LoadState) {
  const lines = useAppSelector(({ CartReducer }) => getCartLines(CartReducer));
  const refusal = useAppSelector(({ CartReducer }) => CartReducer.refusal);
  const refusedLines = useMemo(() => getRefusedLines(lines, refusal), [lines, refusal]);
  const [openLineId, setOpenLineId] = useState<Id>();

  const renderEntry = useCallback(
    (line: CartItem, reveal: (view: ViewInstance | null) => void) => (
      <CartLine
        wasOpenedLast={isSameId(line.item_id, openLineId)}
        line={line}
        onPanelChange={setOpenLineId}
        refusal={refusedLines.includes(line) ? refusal : undefined}
        reveal={reveal}
      />
    ),
    [openLineId, refusedLines, refusal],
  );

  return (
    <ExpandableList
      ListHeaderComponent={PointsBlock}
      data={lines}
      initialNumToRender={6}
      keyExtractor={keyOf}
      onRefresh={onRetry}
      refreshing={isLoading}
      renderEntry={renderEntry}
    />
  );
}

function Content(loading: LoadState) {
  const isCustomer = useAppSelector(isLoggedIn);
  const hasLines = useAppSelector(({ CartReducer }) => getCartLines(CartReducer).length > 0);
  if (isCustomer && hasLines) {
    return (
      <>
        <CartLines {...loading} />
        <LoadErrorFooter {...loading} />
        <CartFooter />
      </>
    );
  }
  if (!isCustomer || !(loading.isLoading || loading.failure)) return <EmptyCart />;
  return <LoadStatus {...loading} />;
}

export function CartScreen() {
  const loading = useLoadOnFocus(loadCartScreen);
  return (
    <View style={styles.screen}>
      <CartNavBar />
      <View style={styles.content}>
        <Content {...loading} />
        <RecalculatingBanner />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white }, content: { flex: 1 } });
