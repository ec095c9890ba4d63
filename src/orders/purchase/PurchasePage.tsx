import type { ComponentProps, ReactElement, ReactNode } from 'react';
import { type ListRenderItem, StyleSheet, View } from 'react-native';
import { LoadedList } from '@/ui/kit/LoadedList';
import { Colors } from '@/ui/theme/colors';
import type { PurchaseItem } from '../orders/orders.state';
import { TicketProductRow } from './TicketProductRow';

type PurchasePageProps = Pick<ComponentProps<typeof LoadedList>, 'loading' | 'empty' | 'header'> & {
  /** What was bought, once that is known. */
  items?: readonly PurchaseItem[];
  totals?: ReactElement;
  /** What can be done with it now. */
  bar: ReactNode;
};

const renderItem: ListRenderItem<PurchaseItem> = ({ item }) => <TicketProductRow item={item} />;
const none: PurchaseItem[] = [];

/** One purchase, online or in a shop: what was bought, and what it cost. */
export const PurchasePage = ({ items, totals, bar, ...list }: PurchasePageProps) => (
  <View style={styles.page}>
    <LoadedList
      {...list}
      ListFooterComponent={items && totals}
      data={items ?? none}
      keyExtractor={(_, index) => String(index)}
      renderItem={renderItem}
    />
    {bar}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white } });
