import { useEffect, useRef, useState } from 'react';
import { Image, type ImageRequireSource, Platform, StyleSheet, Text, View } from 'react-native';
import { Callout, type MapMarker as PhoneMapMarker, Marker } from 'react-native-maps';
import { useTextScale } from '@/platform/textScale';
import { Style, Texts } from '@/ui/theme';
import { GLIDE } from './motion';
import type { MapMarker } from './types';

/** Android gives all words the room that the first ones took: it is enough for two lines. */
const LINE = 1.4 * Style.FONT_SIZE_SMALL;

export function PhoneMarker({ position, picture, onPress, callout }: MapMarker) {
  const scale = useTextScale();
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

  // An iPhone draws only what stands in a marker, Android reliably only what is given as its image.
  const isInside = Platform.OS === 'ios';
  return (
    <Marker
      // An iPhone puts a picture's middle on the place, Android its foot.
      centerOffset={{ x: 0, y: -(Image.resolveAssetSource(picture)?.height ?? 0) / 2 }}
      coordinate={start}
      image={isInside ? undefined : (picture as ImageRequireSource)}
      onPress={onPress}
      ref={marker}
    >
      {isInside && <Image source={picture} />}
      {callout && (
        <Callout>
          <View style={[styles.box, { width: callout.width, minHeight: 2 * LINE * scale }]}>
            <Text style={[Texts.textSmall, styles.words]}>{callout.text}</Text>
          </View>
        </Callout>
      )}
    </Marker>
  );
}

const styles = StyleSheet.create({
  box: { justifyContent: 'center' },
  words: { textAlign: 'center' },
});
