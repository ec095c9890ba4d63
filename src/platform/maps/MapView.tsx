import { useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
import PhoneMap from 'react-native-maps';
import { useSceneShown } from '@/app/router/useSceneShown';
import { settings } from '@/platform/settings';
import { MarkerList } from './MarkerList';
import { PhoneMarker } from './PhoneMarker';
import { GLIDE } from './motion';
import type { MapComponent } from './types';
import { useMoves } from './useMoves';
import { useScreenReader } from './useScreenReader';

/** Android gets its maps from a service that wants a key: without one, the first map would end the app. */
const hasMaps = () => Platform.OS !== 'android' || settings.GOOGLE_MAPS_KEY !== '';

export const MapView: MapComponent = (props) => {
  const { region, camera, markers, showsCustomer } = props;
  const map = useRef<PhoneMap>(null);
  const tellMove = useMoves(props, (next) => map.current?.animateToRegion(next));
  const isHeard = useScreenReader();
  /** After a scene that covered it, Android opens a map anew, with its markers where they were at first. */
  const [openings, setOpenings] = useState(0);
  const isReady = openings > 0;
  const isShown = useSceneShown();

  useEffect(() => {
    if (!isReady || !camera) return;
    const { center, altitude, zoom } = camera;
    // From an altitude of 0, nothing but the ground could be seen.
    map.current?.animateCamera({ center, zoom, ...(altitude > 0 && { altitude }) }, { duration: GLIDE });
  }, [camera, isReady]);

  if (isHeard || !hasMaps()) return <MarkerList markers={markers} />;
  // Android never adds markers to a map that was covered before it was ready: a new one replaces it.
  if (!isReady && !isShown) return null;
  return (
    <PhoneMap
      initialRegion={region}
      moveOnMarkerPress={false}
      onMapReady={() => setOpenings((count) => count + 1)}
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
      {isReady && markers.map((marker) => <PhoneMarker key={`${openings} ${marker.id}`} {...marker} />)}
    </PhoneMap>
  );
};

const styles = StyleSheet.create({ map: { flex: 1 } });
