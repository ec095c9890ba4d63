/*
 * Shows the inbox as a list that is loaded when the screen gets the focus. The rows come from the
 * store, so a later fetch updates them without further work here. Pressing a row dispatches
 * `openAlert`, which also marks the alert as read and then refetches the inbox.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetCoupons } from '@/loyalty/coupons/coupons.actions';
import { LoadedList } from '@/ui/kit/LoadedList';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { apiGetAlerts, openAlert } from './alerts.actions';
import { AlertRow } from './AlertRow';

/**
 * Defined outside the screen to stay the same component between renders; an inline one would
 * remount the lines each time.
 */
const Separator = () => <View style={styles.line} />;

/** Inbox with the chain's messages to the customer. */
export function AlertScreen() {
  const dispatch = useAppDispatch();
  const alerts = useAppSelector(({ AlertsReducer }) => AlertsReducer.alertsData);
  const loading = useLoadOnFocus(apiGetAlerts);

  // Prefetch the coupons: an alert can open one of them.
  useEffect(() => {
    // Nothing here waits for these two requests, so the inbox doesn't depend on their result.
    void dispatch(apiGetCoupons());
    void dispatch(apiGetCoupons(true));
  }, [dispatch]);

  return (
    <LoadedList
      ItemSeparatorComponent={Separator}
      data={alerts}
      empty={strings('alerts.emptyList')}
      keyExtractor={({ id }) => String(id)}
      loading={loading}
      renderItem={({ item }) => <AlertRow alert={item} onPress={() => dispatch(openAlert(item))} />}
    />
  );
}

const styles = StyleSheet.create({
  line: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.grayLineSoft },
});
