import type { ComponentProps, ReactElement, ReactNode } from 'react';
import { type ListRenderItem, StyleSheet, View } from 'react-native';
import { LoadedList } from '@/ui/kit/LoadedList';
import { Colors } from '@/ui/theme/colors';
import type { PurchaseItem } from '../orders/orders.state';
import { TicketProductRow } from './TicketProductRow';

type PurchasePageProps = Pick<ComponentProps<typeof LoadedList>, 'loading' | 'empty' | 'header'> & {
  /** Products. `undefined` until they are loaded. */
  items?: readonly PurchaseItem[];
  totals?: ReactElement;
  /** Buttons at the bottom. */
  footer: ReactNode;
};

const renderItem: ListRenderItem<PurchaseItem> = ({ item }) => <TicketProductRow item={item} />;
const noItems: PurchaseItem[] = [];

/** Page of one purchase, online or in a shop: products, totals and buttons. */
export const PurchasePage = ({ items, totals, footer, ...list }: PurchasePageProps) => (
  <View style={styles.page}>
    <LoadedList
      {...list}
      ListFooterComponent={items && totals}
      data={items ?? noItems}
      keyExtractor={(_, index) => String(index)}
      renderItem={renderItem}
    />
    {footer}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white } });
