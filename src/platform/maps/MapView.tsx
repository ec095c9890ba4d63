import { useRef } from 'react';
import { Image, type ImageRequireSource, Platform, StyleSheet } from 'react-native';
import PhoneMap, { Marker } from 'react-native-maps';
import { settings } from '@/platform/settings';
import { MarkerList } from './MarkerList';
import type { MapComponent } from './types';
import { useMoves } from './useMoves';
import { useScreenReader } from './useScreenReader';

/** Android gets its maps from a service that wants a key: without one, the first map would end the app. */
const hasMaps = () => Platform.OS !== 'android' || settings.GOOGLE_MAPS_KEY !== '';

export const MapView: MapComponent = (props) => {
  const { region, markers, showsCustomer } = props;
  const map = useRef<PhoneMap>(null);
  const tellMove = useMoves(props, (next) => map.current?.animateToRegion(next));
  const isHeard = useScreenReader();

  if (isHeard || !hasMaps()) return <MarkerList markers={markers} />;
  return (
    <PhoneMap
      initialRegion={region}
      moveOnMarkerPress={false}
      onRegionChangeComplete={tellMove}
      pitchEnabled={false}
      ref={map}
      rotateEnabled={false}
      showsMyLocationButton={false}
      showsUserLocation={showsCustomer}
      style={styles.map}
      toolbarEnabled={false}
      userInterfaceStyle="light"
    >
      {markers.map(({ id, position, picture, onPress }) => (
        <Marker
          // An iPhone puts a picture's middle on the place, Android its foot.
          centerOffset={{ x: 0, y: -Image.resolveAssetSource(picture).height / 2 }}
          coordinate={position}
          image={picture as ImageRequireSource}
          key={id}
          onPress={onPress}
        />
      ))}
    </PhoneMap>
  );
};

const styles = StyleSheet.create({ map: { flex: 1 } });
