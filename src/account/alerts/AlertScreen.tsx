import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetCoupons } from '@/loyalty/coupons/coupons.actions';
import { NoContent } from '@/ui/kit/NoContent';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { apiGetAlerts, openAlert } from './alerts.actions';
import { AlertRow } from './AlertRow';

const Line = () => <View style={styles.line} />;

/** What the chain has written to the customer. */
export function AlertScreen() {
  const dispatch = useAppDispatch();
  const alerts = useAppSelector(({ AlertsReducer }) => AlertsReducer.alertsData);
  const hasAlerts = alerts.length > 0;
  const loading = useLoad(apiGetAlerts);

  // An alert may lead to one of them.
  useEffect(() => {
    void dispatch(apiGetCoupons());
    void dispatch(apiGetCoupons(true));
  }, [dispatch]);

  return (
    <View style={styles.screen}>
      {hasAlerts && loading.failure ? <NoContent {...loading} isLine /> : null}
      <FlatList
        ItemSeparatorComponent={Line}
        ListEmptyComponent={<NoContent {...loading} empty={strings('alerts.emptyList')} />}
        contentContainerStyle={styles.list}
        data={alerts}
        keyExtractor={({ id }) => id}
        refreshControl={<PullToRefresh onRefresh={loading.onRetry} refreshing={hasAlerts && loading.isLoading} />}
        renderItem={({ item }) => <AlertRow alert={item} onPress={() => dispatch(openAlert(item))} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  list: { flexGrow: 1 },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.grayLineSoft },
});
