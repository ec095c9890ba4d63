import { useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
import PhoneMap from 'react-native-maps';
import { settings } from '@/platform/settings';
import { useIsSceneOnTop } from '@/ui/kit/useIsSceneOnTop';
import { MarkerList } from './MarkerList';
import { NativeMarker } from './NativeMarker';
import { MOVE_DURATION } from './duration';
import type { MapComponent } from './types';
import { useSyncMapRegion } from './useMapRegion';
import { useIsScreenReaderOn } from './useIsScreenReaderOn';

/** Google's maps need a key on Android. Without one, the first map would crash the app. */
const hasMaps = () => Platform.OS !== 'android' || settings.GOOGLE_MAPS_KEY !== '';

export const MapView: MapComponent = (props) => {
  const { region, camera, markers, showsCustomer } = props;
  const map = useRef<PhoneMap>(null);
  const reportMove = useSyncMapRegion(props, (next) => map.current?.animateToRegion(next));
  const hasScreenReader = useIsScreenReaderOn();
  /**
   * How often the map has loaded. Android loads it again after another scene has covered it, and puts the markers back
   * at their first positions. The keys of the markers contain this count, so that React then creates new ones.
   */
  const [loadCount, setLoadCount] = useState(0);
  const isReady = loadCount > 0;
  const isSceneVisible = useIsSceneOnTop();

  useEffect(() => {
    if (!isReady || !camera) return;
    const { center, altitude, zoom } = camera;
    // An altitude of 0 would show nothing but the ground.
    map.current?.animateCamera({ center, zoom, ...(altitude > 0 && { altitude }) }, { duration: MOVE_DURATION });
  }, [camera, isReady]);

  if (hasScreenReader || !hasMaps()) return <MarkerList markers={markers} />;
  // Android never adds markers to a map that was covered before it was ready: a new map replaces it.
  if (!isReady && !isSceneVisible) return null;
  return (
    <PhoneMap
      initialRegion={region}
      moveOnMarkerPress={false}
      onMapReady={() => setLoadCount((count) => count + 1)}
      onRegionChangeComplete={reportMove}
      pitchEnabled={false}
      ref={map}
      rotateEnabled={false}
      showsMyLocationButton={false}
      showsUserLocation={showsCustomer}
      style={styles.map}
      toolbarEnabled={false}
      userInterfaceStyle="light"
    >
      {isReady && markers.map((marker) => <NativeMarker key={`${loadCount} ${marker.id}`} {...marker} />)}
    </PhoneMap>
  );
};

const styles = StyleSheet.create({ map: { flex: 1 } });
