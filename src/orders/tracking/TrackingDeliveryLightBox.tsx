/*
 * Shows a modal about the customer's current delivery, with its expected time on a button that
 * leads to the map. A polled thunk selects the delivery and updates its position in the store; the
 * component renders the message and the time from there. The polling status decides whether that
 * data can still be shown as current.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isLoggedIn } from '@/account/session/session.rules';
import { type LoadResults, withoutMessage } from '@/api/result';
import { usePolledLoad } from '@/api/usePolledLoad';
import { RouteManager } from '@/app/router/RouteManager';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useClose } from '@/app/router/useClose';
import { type AppThunk, useAppSelector } from '@/app/store';
import { Backdrop } from '@/ui/kit/Backdrop';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { VemoButton } from '@/ui/kit/VemoButton';
import { useSidePadding } from '@/ui/kit/useSidePadding';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { hideDeliveryBar } from './openDelivery';
import { apiGetShippingTracking, apiGetTrackingDelivery, updateItemSelect } from './trackingDelivery.actions';
import { getTimeMessage } from './trackingDelivery.rules';
import { useTrackingInterval } from './usePolledTracking';

/**
 * Selects the first current delivery, and fetches its position. Hides the delivery bar, which would show the same.
 */
const loadCurrentDelivery = (): AppThunk<Promise<LoadResults>> => async (dispatch, getState) => {
  // Without a login there is nothing to request, so the thunk ends before it touches the selection
  // or the bar.
  if (!isLoggedIn(getState())) return undefined;
  // This must be read before the request, which selects a delivery itself if there is none.
  // Afterwards, the two cases couldn't be told apart.
  const hadSelection = Boolean(getState().TrackingDeliveryReducer.itemSelect?.id);
  const result = await dispatch(apiGetShippingTracking());
  // Comes before the check of the result, so the bar is hidden even if the request has failed.
  dispatch(hideDeliveryBar());
  // Reads the state again, because the request may have replaced the deliveries.
  const { dataDeliveryBox: delivery } = getState().TrackingDeliveryReducer;
  // Without a selection, `apiGetShippingTracking` has done the rest.
  if (result.is !== 'done' || !hadSelection) return withoutMessage(result);
  // Replaces an earlier selection with the first current delivery. If there is none, `{}` clears
  // the selection, and the next line returns without requesting a position.
  dispatch(updateItemSelect(delivery ?? {}));
  return delivery?.id ? withoutMessage(await dispatch(apiGetTrackingDelivery(delivery.id, true))) : result;
};

/** Modal about the current delivery, with a button to its map. */
export function TrackingDeliveryLightBox() {
  const { top } = useSafeAreaInsets();
  const close = useClose();
  const { isLoading, failure } = usePolledLoad(loadCurrentDelivery, useTrackingInterval());
  const text = useAppSelector(({ AppReducer }) => AppReducer.shippingTopBarMessage) ?? '';
  const { dataDeliveryBox, location } = useAppSelector(({ TrackingDeliveryReducer }) => TrackingDeliveryReducer);
  // The delivery counts as over only after a load that has ended without a failure. While loading
  // or after an error, the usual text and the map button remain, so a missing response isn't
  // mistaken for a missing delivery.
  const isOver = !isLoading && !failure && !dataDeliveryBox;
  const message = isOver ? strings('trackingDelivery.noDelivery') : text;
  // After a failure, the last known time is no longer true.
  const time = failure ? '' : getTimeMessage(location);
  useScreenReaderMessage(message);
  // No delivery is passed along: the map screen uses the one that `loadCurrentDelivery` has
  // selected in the store.
  const openMap = () => {
    close();
    RouteManager.route(RouteManager.mapsTrackingDelivery);
  };
  return (
    <View style={[styles.page, useSidePadding()]}>
      <View style={[styles.box, { paddingTop: top + Style.PADDING_LESS5 }]}>
        <VemoText center color={Colors.white} fontWeight="600" styles={styles.message}>
          {message}
        </VemoText>
        {isOver ? null : (
          <VemoButton
            buttonStyle={styles.button}
            buttonText={time || strings('digitalTicketDetail.seeDeliveryMap')}
            loading={isLoading}
            onPress={openMap}
            type="outlined"
          />
        )}
        <FloatingCloseButton containerStyle={[styles.close, { top }]} imageStyle={styles.cross} onPress={close} />
      </View>
      {/* Covers the rest of the screen: a tap outside the box closes the modal. */}
      <Backdrop onPress={close} style={styles.beneath} />
    </View>
  );
}

/**
 * The box is at least a fifth of the screen high and grows with its text. `beneath` fills the
 * remaining height, which makes that whole area react to taps.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.translucentModalBackground },
  box: {
    minHeight: Style.DEVICE_HEIGHT / 5,
    gap: Style.PADDING_LESS5,
    padding: Style.PADDING_LESS5,
    backgroundColor: Colors.primary,
  },
  message: { marginVertical: 'auto', paddingHorizontal: Style.PADDING5 },
  button: { borderWidth: 1, backgroundColor: Colors.white },
  close: { padding: Style.PADDING_LESS8 },
  cross: { tintColor: Colors.white },
  beneath: { flex: 1 },
});
