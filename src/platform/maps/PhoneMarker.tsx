import { useEffect, useRef, useState } from 'react';
import { Image, type ImageRequireSource, StyleSheet, Text } from 'react-native';
import { Callout, type MapMarker as PhoneMapMarker, Marker } from 'react-native-maps';
import { Texts } from '@/ui/theme';
import { GLIDE } from './motion';
import type { MapMarker } from './types';

export function PhoneMarker({ position, picture, onPress, callout }: MapMarker) {
  const marker = useRef<PhoneMapMarker>(null);
  // The phone itself moves the marker from there: a new coordinate would make it jump.
  const [start] = useState(position);
  const place = useRef(position);
  const { latitude, longitude } = position;
  const text = callout?.text;

  useEffect(() => {
    const { current } = place;
    if (latitude !== current.latitude || longitude !== current.longitude) {
      place.current = { latitude, longitude };
      marker.current?.animateMarkerToCoordinate(place.current, GLIDE);
    }
    if (!text) return undefined;
    // Android draws the words only when they are called up, and does so before what else has changed in the same frame.
    const frame = requestAnimationFrame(() => marker.current?.showCallout());
    return () => cancelAnimationFrame(frame);
  }, [latitude, longitude, text]);

  return (
    <Marker
      // An iPhone puts a picture's middle on the place, Android its foot.
      centerOffset={{ x: 0, y: -Image.resolveAssetSource(picture).height / 2 }}
      coordinate={start}
      image={picture as ImageRequireSource}
      onPress={onPress}
      ref={marker}
    >
      {callout && (
        <Callout>
          <Text style={[Texts.textSmall, styles.words, { width: callout.width }]}>{callout.text}</Text>
        </Callout>
      )}
    </Marker>
  );
}

const styles = StyleSheet.create({ words: { textAlign: 'center' } });
