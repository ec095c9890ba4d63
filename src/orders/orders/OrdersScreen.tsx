/*
 * Shows the customer's orders as rows with status, total, number and date, and opens one through
 * its button. The screen starts the loading and reads the result from the store, so orders reach
 * the list through the reducer and not from the loading hook. Each row dispatches `openOrder`
 * itself, which leaves the list without callbacks to pass down.
 */
import { memo } from 'react';
import { type ListRenderItem, StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadedList } from '@/ui/kit/LoadedList';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { openOrder } from './openOrder';
import { apiGetCustomerOrdersList } from './orders.actions';
import type { Order } from './orders.state';

/**
 * `memo` compares `order` by reference, so rows with the same object are skipped when the list
 * renders again. The store has to replace a changed order, not edit it in place, or its row keeps
 * the old text.
 */
const OrderRow = memo(function OrderRow({ order }: { order: Order }) {
  const dispatch = useAppDispatch();
  // Large text puts the total below the status and aligns it left. The second line stays a row in
  // both cases.
  const isLarge = useIsLargeText();
  return (
    <View style={styles.row}>
      <View style={!isLarge && styles.line}>
        <VemoText fontWeight="600" styles={!isLarge && styles.rest}>
          {order.status_label}
        </VemoText>
        <VemoText alignRight={!isLarge} fontWeight="700">
          {order.grand_total}
        </VemoText>
      </View>
      <View style={styles.line}>
        <View style={styles.rest}>
          <VemoText color={TextColors.quiet} size="small">
            {order.increment_id}
          </VemoText>
          <VemoText color={TextColors.quiet} size="small">
            {order.created_at}
          </VemoText>
        </View>
        <VemoButton
          accessibilityLabel={`${strings('button.see')}, ${order.increment_id}`}
          buttonStyle={styles.see}
          buttonText={strings('button.see')}
          fullWidth={false}
          onPress={() => dispatch(openOrder(order))}
          type={ButtonType.TEXT}
        />
      </View>
    </View>
  );
});

/**
 * Kept outside the component, so the list gets the same function on each render.
 */
const renderItem: ListRenderItem<Order> = ({ item }) => <OrderRow order={item} />;

/**
 * Relies on each order having its own `increment_id`: two without one would share the key
 * 'undefined'.
 */
const keyOf = ({ increment_id }: Order) => String(increment_id);

/** List of the customer's online orders, newest first. */
export function OrdersScreen() {
  const loading = useLoadOnFocus(apiGetCustomerOrdersList);
  const orders = useAppSelector(({ OrdersReducer }) => OrdersReducer.orders);
  return (
    <LoadedList
      data={orders}
      empty={strings('orders.emptyList')}
      keyExtractor={keyOf}
      loading={loading}
      renderItem={renderItem}
    />
  );
}

/**
 * `rest` takes the free width, which pushes the total and the button to the right edge.
 * `minHeight` lets a row grow with its text.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 80,
    justifyContent: 'center',
    paddingTop: 12,
    paddingBottom: 4,
    paddingHorizontal: Style.PADDING_LESS0,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayHeader,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  rest: { flex: 1, gap: 4 },
  see: { paddingLeft: Style.PADDING },
});
