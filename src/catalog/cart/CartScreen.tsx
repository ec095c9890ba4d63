/*
 * Shows the cart's lines, the empty cart or the state of loading, and keeps the id of the line
 * whose panel is open. The cart loads on focus and again when the store changes, and that loading
 * state is handed down to the list and the status views. Lines report an opened or closed panel
 * through `onPanelChange`; the id then flows back to the header, the lines and the footer.
 */
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { isLoggedIn } from '@/account/session/session.rules';
import { useReloadOnStoreChange } from '@/account/session/useReloadOnStoreChange';
import { type Id, isSameId } from '@/api/parser';
import type { useLoad } from '@/api/useLoad';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { ExpandableList } from '@/ui/kit/ExpandableList';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { usePullToRefresh } from '@/ui/kit/usePullToRefresh';
import { Colors } from '@/ui/theme/colors';
import { useOwnPanel } from '../product/useOwnPanel';
import { getRefusedLines } from './cart.rules';
import { getCartLines } from './cart.lines';
import type { CartItem } from './cart.state';
import { CartFooter } from './CartFooter';
import { CartLine } from './CartLine';
import { CartNavBar } from './CartNavBar';
import { loadCartScreen, saveClosedPanel } from './cartScreen.actions';
import { EmptyCart } from './EmptyCart';
import { PointsBlock } from './PointsBlock';
import { RecalculatingBanner } from './RecalculatingBanner';

type LoadState = ReturnType<typeof useLoad>;
type PanelProps = { openLineId: Id | undefined; onPanelChange: (itemId?: Id) => void };

const keyOf = ({ item_id }: CartItem) => String(item_id);

function CartLines({ openLineId, onPanelChange, ...loading }: LoadState & PanelProps) {
  const lines = useAppSelector(({ CartReducer }) => getCartLines(CartReducer));
  const refusal = useAppSelector(({ CartReducer }) => CartReducer.refusal);
  // Keeps the same array until the lines or the refusal change, so that `renderEntry` stays the
  // same as well. `includes` below compares references, so the result has to hold the very objects
  // from `lines`.
  const refusedLines = useMemo(() => getRefusedLines(lines, refusal), [lines, refusal]);
  const pull = usePullToRefresh(loading);

  const renderEntry = useCallback(
    (line: CartItem, reveal: (view: ViewInstance | null) => void) => (
      <CartLine
        wasOpenedLast={isSameId(line.item_id, openLineId)}
        line={line}
        onPanelChange={onPanelChange}
        refusal={refusedLines.includes(line) ? refusal : undefined}
        reveal={reveal}
      />
    ),
    [onPanelChange, openLineId, refusedLines, refusal],
  );

  return (
    <ExpandableList
      ListHeaderComponent={PointsBlock}
      data={lines}
      initialNumToRender={6}
      keyExtractor={keyOf}
      refreshControl={<PullToRefresh {...pull} />}
      renderEntry={renderEntry}
    />
  );
}

function Content({ openLineId, onPanelChange, ...loading }: LoadState & PanelProps) {
  const isCustomer = useAppSelector(isLoggedIn);
  const hasLines = useAppSelector(({ CartReducer }) => getCartLines(CartReducer).length > 0);
  // Lines win over loading and failure: a cart already in the store stays visible during a reload,
  // and an error appears below it.
  if (isCustomer && hasLines) {
    return (
      <>
        <CartLines {...loading} onPanelChange={onPanelChange} openLineId={openLineId} />
        <LoadErrorFooter {...loading} />
        <CartFooter openLineId={openLineId} />
      </>
    );
  }
  // A guest sees the empty cart in any case. A customer sees it only once loading has ended
  // without a failure, so an error is never mistaken for an empty cart.
  if (!isCustomer || !(loading.isLoading || loading.failure)) return <EmptyCart />;
  return <LoadStatus {...loading} />;
}

export function CartScreen() {
  const dispatch = useAppDispatch();
  const loading = useLoadOnFocus(loadCartScreen);
  useReloadOnStoreChange(loading.onRetry);
  const [openLineId, setOpenLineId] = useState<Id>();
  // The product in the store may belong to another screen, so a page counts as this panel's only
  // if its `item_id` is that of the open line. With no open line, there is nothing to match.
  useOwnPanel(
    openLineId === undefined ? undefined : ({ data }) => isSameId(data?.item_id, openLineId),
    (page) => void dispatch(saveClosedPanel(page)),
  );
  return (
    <View style={styles.screen}>
      <CartNavBar openLineId={openLineId} />
      <View style={styles.content}>
        <Content {...loading} onPanelChange={setOpenLineId} openLineId={openLineId} />
        <RecalculatingBanner />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white }, content: { flex: 1 } });
