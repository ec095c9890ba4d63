/*
 * Lists the customer's purchases by year and month, with a button that adds a paper ticket by its
 * QR code. `loadPurchases` fills the store, `getListRows` turns the stored years into flat rows,
 * and `renderItem` picks a component by the row's `kind`. With an empty list, `loadPurchases`
 * first asks which months have purchases; with a filled one it only refetches the latest three
 * months.
 */
import { useLayoutEffect, useMemo } from 'react';
import { type ListRenderItem, StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadedList } from '@/ui/kit/LoadedList';
import { useBusy } from '@/ui/kit/useBusy';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { PaperlessTicketBanner } from '../consent/PaperlessTicketBanner';
import { PurchaseFooter } from '../purchase/PurchaseFooter';
import { apiPostDigitalTicketAdd, loadPurchases } from './digitalTicket.actions';
import { clearDataDigitalTicket } from './digitalTicket.state';
import { MonthLoadStatus, MonthRow, YearRow } from './MonthRow';
import { PurchaseTicketRow } from './PurchaseTicketRow';
import { type ListRow, getListRows } from './purchaseList.rules';

/**
 * Defined outside the component, so the list gets the same function on each render.
 */
const renderItem: ListRenderItem<ListRow> = ({ item }) => {
  switch (item.kind) {
    case 'year':
      return <YearRow year={item.year} />;
    case 'month':
      return <MonthRow month={item.month} year={item.year} />;
    // Stands in for the purchases of a month that has none to list, and tells whether it is
    // loading, failed or empty.
    case 'none':
      return <MonthLoadStatus month={item.month} year={item.year} />;
    case 'purchase':
      return <PurchaseTicketRow purchase={item.purchase} />;
  }
};

/** Scans a paper ticket and adds its purchase to the list. */
function ScanButton({ onAdded }: { onAdded: () => void }) {
  const dispatch = useAppDispatch();
  const [isAdding, during] = useBusy();
  const add = async (code: string) => {
    // Leave the scanner first, so that the button with its busy state is in view while the request
    // runs.
    RouteManager.pop();
    await during(dispatch(apiPostDigitalTicketAdd(code)));
    // Reload after an error, too: the ticket may have been added.
    onAdded();
  };
  const scan = () => {
    dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventDigitalTicketQrClick }));
    RouteManager.route(RouteManager.scan, {
      type: 'push',
      modalInfo: true,
      isProduct: false,
      // `void` drops the promise: nothing here waits for `add`, and `isAdding` shows its progress
      // instead.
      callback: (code) => void add(code),
    });
  };
  return <VemoButton buttonText={strings('digitalTicket.buttonName')} loading={isAdding} onPress={scan} />;
}

/** All purchases, in shops and online, grouped by month. */
export function DigitalTicketScreen() {
  const dispatch = useAppDispatch();
  // Clear the list of the last visit before it becomes visible.
  useLayoutEffect(() => void dispatch(clearDataDigitalTicket()), [dispatch]);
  // `loading.onRetry` also serves as the reload after a scan, passed to ScanButton as `onAdded`.
  const loading = useLoadOnFocus(loadPurchases);
  const years = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.dataDigitalTicketsDates);
  // The rows are rebuilt only when the stored years change, not on each change of the load status.
  const rows = useMemo(() => getListRows(years), [years]);
  return (
    <View style={styles.page}>
      <PaperlessTicketBanner />
      <LoadedList
        data={rows}
        empty={strings('digitalTicket.emptyList')}
        keyExtractor={({ key }) => key}
        loading={loading}
        renderItem={renderItem}
      />
      <PurchaseFooter>
        <ScanButton onAdded={loading.onRetry} />
      </PurchaseFooter>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white } });
