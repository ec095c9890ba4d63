import { useEffect, useRef, useState } from 'react';
import { Image, type ImageRequireSource, Platform, StyleSheet, Text, View } from 'react-native';
import { Callout, type MapMarker as PhoneMapMarker, Marker } from 'react-native-maps';
import { useTextScale } from '@/platform/textScale';
import { Style, Texts } from '@/ui/theme';
import { MOVE_DURATION } from './duration';
import type { MapMarker } from './types';

/**
 * Height of a line in the callout. Android keeps the size that the callout has with its first text, so there is always
 * room for two lines.
 */
const LINE_HEIGHT = 1.4 * Style.FONT_SIZE_SMALL;

export function NativeMarker({ position, image, onPress, callout }: MapMarker) {
  const scale = useTextScale();
  const marker = useRef<PhoneMapMarker>(null);
  // Keep the first coordinate: the native marker animates from there, and a new one would make it jump.
  const [firstPosition] = useState(position);
  const lastPosition = useRef(position);
  const { latitude, longitude } = position;
  const text = callout?.text;

  useEffect(() => {
    const { current } = lastPosition;
    if (latitude !== current.latitude || longitude !== current.longitude) {
      lastPosition.current = { latitude, longitude };
      marker.current?.animateMarkerToCoordinate(lastPosition.current, MOVE_DURATION);
    }
    if (!text) return undefined;
    // Android renders the callout only when it is opened. Wait for the next frame, or it would show the old text.
    const frame = requestAnimationFrame(() => marker.current?.showCallout());
    return () => cancelAnimationFrame(frame);
  }, [latitude, longitude, text]);

  // iPhones only show an image that is a child of the marker. On Android, only the `image` property is reliable.
  const isIos = Platform.OS === 'ios';
  return (
    <Marker
      // iPhones put the center of the image on the position, Android its lower edge.
      centerOffset={{ x: 0, y: -(Image.resolveAssetSource(image)?.height ?? 0) / 2 }}
      coordinate={firstPosition}
      image={isIos ? undefined : (image as ImageRequireSource)}
      onPress={onPress}
      ref={marker}
    >
      {isIos && <Image source={image} />}
      {callout && (
        <Callout>
          <View style={[styles.box, { width: callout.width, minHeight: 2 * LINE_HEIGHT * scale }]}>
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
