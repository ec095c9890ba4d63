import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isLoggedIn } from '@/account/session/session.rules';
import type { Id } from '@/api/parser';
import type { LoadResults } from '@/api/result';
import { useLoad } from '@/api/useLoad';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useClose } from '@/app/router/useClose';
import { type AppThunk, useAppSelector } from '@/app/store';
import { type MapMarker, MapView } from '@/platform/maps';
import { localAssets } from '@/ui/assets';
import { MapCloseButton } from '@/ui/kit/MapCloseButton';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { PurchaseAddress } from '../orders/orders.state';
import { cameraFor, destinationOf, firstRegion, truckOf } from './deliveryMap.rules';
import { apiGetShippingTracking } from './trackingDelivery.actions';
import {
  getCalculatedTimeMessage,
  getStopLeft,
  getStopsLeftMessage,
  getTimeMessage,
  truckCallout,
} from './trackingDelivery.rules';
import type { DeliveryTracking } from './trackingDelivery.state';
import { useTracking } from './useTracking';

const useAddress = () =>
  useAppSelector(({ TrackingDeliveryReducer }) => TrackingDeliveryReducer.itemSelect?.shipping_address);

const addressLine = ({ region_label, street, postcode }: PurchaseAddress = {}) =>
  [strings('trackingDelivery.address'), region_label, street, postcode].filter(Boolean).join(' ');

function TruckMap({ tracking }: { tracking: DeliveryTracking }) {
  const address = useAddress();
  const config = useAppSelector(({ AppReducer }) => AppReducer.shippingMapConfig);
  const showsCustomer = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.acceptLocation);
  const [region] = useState(() => firstRegion(tracking));
  const camera = useMemo(() => cameraFor(tracking, config), [config, tracking]);
  const [truck, destination] = [truckOf(tracking), destinationOf(tracking)];
  const markers: MapMarker[] = [];
  if (destination) {
    const name = addressLine(address);
    markers.push({ id: 'destination', position: destination, name, picture: localAssets.icMapAddress });
  }
  if (truck) {
    const name = strings('homeDelivery.title');
    const callout = truckCallout(tracking, config);
    markers.push({ id: 'truck', position: truck, name, picture: localAssets.icMapTruck, callout });
  }
  return <MapView camera={camera} markers={markers} region={region} showsCustomer={showsCustomer} />;
}

const Line = ({ children }: { children: string }) =>
  children ? <VemoText color={Colors.white}>{children}</VemoText> : null;

function InfoPanel({ tracking }: { tracking: DeliveryTracking | null }) {
  const { bottom } = useSafeAreaInsets();
  const address = useAddress();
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
      <Line>{getCalculatedTimeMessage(tracking)}</Line>
      {getStopLeft(tracking) === undefined ? null : <Line>{getStopsLeftMessage(tracking)}</Line>}
      {address ? <Line>{addressLine(address)}</Line> : null}
      {address?.delivery_date ? (
        <Line>{`${strings('trackingDelivery.deadline')} ${address.delivery_date}`}</Line>
      ) : null}
    </ScrollView>
  );
}

/** Map with the truck, and the expected time of arrival. */
function Delivery({ id }: { id: Id }) {
  const loading = useTracking(id);
  const { location, errorDelivery } = useAppSelector(({ TrackingDeliveryReducer }) => TrackingDeliveryReducer);
  const status = errorDelivery ? undefined : loading;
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

const findDelivery = (): AppThunk<Promise<LoadResults>> => async (dispatch, getState) =>
  isLoggedIn(getState()) ? dispatch(apiGetShippingTracking()) : undefined;

/** Finds the current delivery: a push message opens the map without one. */
const UnknownDelivery = () => <LoadStatus {...useLoad(findDelivery)} empty={strings('map.messageError')} />;

/** Live map of a delivery. Polls the truck's position. */
export function MapsTrackingDeliveryScreen() {
  const close = useClose();
  const id = useAppSelector(({ TrackingDeliveryReducer }) => TrackingDeliveryReducer.itemSelect?.id);
  return (
    <View style={styles.screen}>
      {id ? <Delivery id={id} key={id} /> : <UnknownDelivery />}
      <MapCloseButton onPress={close} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  map: { flex: 1 },
  panel: { flexGrow: 0, maxHeight: '40%', backgroundColor: Colors.primary },
  lines: { gap: 4, padding: Style.PADDING_LESS0 },
});
