/*
 * Shows a live map of one delivery, with an info panel below it and a close button. `itemSelect`
 * in `TrackingDeliveryReducer` decides what is rendered: with an id, `DeliveryMap` polls and draws
 * that delivery; without one, `CurrentDeliveryLoader` requests the current deliveries, and the
 * screen switches to the map once the store holds a selection. The map and the panel both read
 * `location` from the same reducer, so they describe the same position.
 */
import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isLoggedIn } from '@/account/session/session.rules';
import type { Id } from '@/api/parser';
import type { LoadResults } from '@/api/result';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useClose } from '@/app/router/useClose';
import { useOwnChoice } from '@/app/router/useOwnData';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { type MapMarker, MapView } from '@/platform/maps';
import { localAssets } from '@/ui/assets';
import { MapCloseButton } from '@/ui/kit/MapCloseButton';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { PurchaseAddress } from '../orders/orders.state';
import { getMapCamera, getDestinationPosition, getInitialRegion, getTruckPosition } from './deliveryMap.rules';
import { apiGetShippingTracking, updateItemSelect } from './trackingDelivery.actions';
import {
  getCalculatedTimeMessage,
  getStopLeft,
  getStopsLeftMessage,
  getTimeMessage,
  getTruckCallout,
} from './trackingDelivery.rules';
import type { DeliveryTracking } from './trackingDelivery.state';
import { usePolledTracking } from './usePolledTracking';

/**
 * The address belongs to the selected delivery, not to the polled tracking data, so it can be
 * shown before the first position arrives.
 */
const useDeliveryAddress = () =>
  useAppSelector(({ TrackingDeliveryReducer }) => TrackingDeliveryReducer.itemSelect?.shipping_address);

/**
 * Missing parts are filtered out before joining, so they leave no double spaces. Without a region,
 * "Main Street 5" and "35001" become the label followed by "Main Street 5 35001"; without an
 * address, only the label remains.
 */
const formatDestination = ({ region_label, street, postcode }: PurchaseAddress = {}) =>
  [strings('trackingDelivery.address'), region_label, street, postcode].filter(Boolean).join(' ');

function TruckMap({ tracking }: { tracking: DeliveryTracking }) {
  const address = useDeliveryAddress();
  const config = useAppSelector(({ AppReducer }) => AppReducer.shippingMapConfig);
  const showsCustomer = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.acceptLocation);
  // The initialiser runs only on the first render, so later positions don't change the initial
  // region. They reach the map through the camera and the markers.
  const [region] = useState(() => getInitialRegion(tracking));
  // Keeps the same camera object until the tracking data or the configuration changes, so other
  // renders don't hand the map a new one. It is `undefined` if automatic zoom is off or either
  // position is unknown.
  const camera = useMemo(() => getMapCamera(tracking, config), [config, tracking]);
  const [truck, destination] = [getTruckPosition(tracking), getDestinationPosition(tracking)];
  const markers: MapMarker[] = [];
  // A coordinate that is 0 or absent gives no position, so the marker is left out instead of being
  // drawn at latitude or longitude 0. The same holds for the truck below.
  if (destination) {
    const name = formatDestination(address);
    markers.push({ id: 'destination', position: destination, name, image: localAssets.icMapAddress });
  }
  if (truck) {
    const name = strings('homeDelivery.title');
    const callout = getTruckCallout(tracking, config);
    markers.push({ id: 'truck', position: truck, name, image: localAssets.icMapTruck, callout });
  }
  return <MapView camera={camera} markers={markers} region={region} showsCustomer={showsCustomer} />;
}

/**
 * An empty text renders nothing at all, because an empty row would still add the gap between the
 * lines.
 */
const InfoLine = ({ children }: { children: string }) =>
  children ? <VemoText color={Colors.white}>{children}</VemoText> : null;

/**
 * `tracking` is null until a position is known. The panel is rendered even then, because the
 * address and the deadline come from the selected delivery.
 */
function InfoPanel({ tracking }: { tracking: DeliveryTracking | null }) {
  const { bottom } = useSafeAreaInsets();
  const address = useDeliveryAddress();
  const time = getTimeMessage(tracking);
  useScreenReaderMessage(time);
  return (
    <ScrollView
      contentContainerStyle={[styles.lines, { paddingBottom: Style.PADDING_LESS0 + bottom }]}
      style={styles.panel}
    >
      {time ? (
        <VemoText color={Colors.white} fontWeight="700" size="h5">
          {time}
        </VemoText>
      ) : null}
      <InfoLine>{getCalculatedTimeMessage(tracking)}</InfoLine>
      {getStopLeft(tracking) === undefined ? null : <InfoLine>{getStopsLeftMessage(tracking)}</InfoLine>}
      {address ? <InfoLine>{formatDestination(address)}</InfoLine> : null}
      {address?.delivery_date ? (
        <InfoLine>{`${strings('trackingDelivery.deadline')} ${address.delivery_date}`}</InfoLine>
      ) : null}
    </ScrollView>
  );
}

/** Map with the truck, and the expected time of arrival. */
function DeliveryMap({ id }: { id: Id }) {
  const loading = usePolledTracking(id);
  const { location, errorDelivery } = useAppSelector(({ TrackingDeliveryReducer }) => TrackingDeliveryReducer);
  // A refused request means that there is no position. Other errors are shown: the last position may be old.
  const isRefused = errorDelivery && (!loading.failure || loading.failure === 'refused');
  // Dropping the status leaves `LoadStatus` with just its `empty` text, so a refused request looks
  // like a missing position. For example, with a known position and another kind of failure, the
  // status is kept, and the error appears between the map and the panel.
  const status = isRefused ? undefined : loading;
  return (
    <>
      <View style={styles.map}>
        {location ? <TruckMap tracking={location} /> : <LoadStatus {...status} empty={strings('map.messageError')} />}
      </View>
      {location && status?.failure ? <LoadStatus {...status} isInline /> : null}
      <InfoPanel tracking={location} />
    </>
  );
}

/**
 * Resolves to `undefined` without a request if the customer isn't logged in.
 */
const fetchCurrentDelivery = (): AppThunk<Promise<LoadResults>> => async (dispatch, getState) =>
  isLoggedIn(getState()) ? dispatch(apiGetShippingTracking()) : undefined;

/** Loads and selects the current delivery. A push message opens the map without a selected delivery. */
const CurrentDeliveryLoader = () => (
  <LoadStatus {...useLoadOnFocus(fetchCurrentDelivery)} empty={strings('trackingDelivery.noDelivery')} />
);

/** Live map of a delivery. Polls the truck's position. */
export function MapsTrackingDeliveryScreen() {
  const close = useClose();
  const dispatch = useAppDispatch();
  const delivery = useAppSelector(({ TrackingDeliveryReducer }) => TrackingDeliveryReducer.itemSelect);
  // If there is no own choice, `{}` is stored. It has no id, so the screen falls back to
  // `CurrentDeliveryLoader`.
  useOwnChoice(delivery, (own) => dispatch(updateItemSelect(own ?? {})));
  // The id is also the `key` of `DeliveryMap`. Selecting another delivery therefore remounts the
  // map, and `TruckMap` computes a new initial region instead of keeping the one of the previous
  // truck.
  const id = delivery?.id;
  return (
    <View style={styles.screen}>
      {id ? <DeliveryMap id={id} key={id} /> : <CurrentDeliveryLoader />}
      <MapCloseButton onPress={close} />
    </View>
  );
}

/**
 * The panel takes only the height of its content, up to 40% of the screen, and scrolls beyond
 * that. The map fills the rest.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  map: { flex: 1 },
  panel: { flexGrow: 0, maxHeight: '40%', backgroundColor: Colors.primary },
  lines: { gap: 4, padding: Style.PADDING_LESS0 },
});
