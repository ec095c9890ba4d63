import { FlatList, type ListRenderItem, StyleSheet, View } from 'react-native';
import { NoContent } from '@/ui/kit/NoContent';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { usePull } from '@/ui/kit/usePull';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TicketProductRow } from '../purchase/TicketProductRow';
import { OrderBar } from './OrderBar';
import { OrderData } from './OrderData';
import { OrderTotals } from './OrderTotals';
import type { PurchaseItem } from './orders.state';
import { useOrder } from './useOrder';

const renderItem: ListRenderItem<PurchaseItem> = ({ item }) => <TicketProductRow item={item} />;

const keyOf = ({ product_id }: PurchaseItem, index: number) => `${product_id} ${index}`;

/** Where an order is, when it comes, what it cost; then all the rest. */
export function OrdersDetailScreen() {
  const { order, loading } = useOrder();
  const pull = usePull(loading);
  if (!order) {
    return (
      <View style={styles.screen}>
        <NoContent {...loading} empty={strings('orders.emptyList')} />
      </View>
    );
  }
  const { items } = order;
  return (
    <View style={styles.screen}>
      {loading.failure && items ? <NoContent {...loading} isLine /> : null}
      <FlatList
        ListEmptyComponent={<NoContent {...loading} empty={strings('orders.emptyListProducts')} />}
        ListFooterComponent={items ? <OrderTotals order={order} /> : null}
        ListHeaderComponent={<OrderData order={order} />}
        data={items}
        keyExtractor={keyOf}
        refreshControl={<PullToRefresh {...pull} />}
        renderItem={renderItem}
        style={styles.list}
      />
      <OrderBar order={order} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white }, list: { flex: 1 } });
