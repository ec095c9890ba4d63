import type { CSSProperties } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { TintedImage as PhoneTintedImage } from './TintedImage';

function createMaskStyle(source: ImageSourcePropType): CSSProperties {
  const url = typeof source === 'object' && 'uri' in source ? source.uri : String(source);
  return { mask: `url("${url}") center / contain no-repeat` };
}

/** Image in a single color. A CSS mask needs only one element: for `tintColor`, React Native Web would render eight. */
export const TintedImage: typeof PhoneTintedImage = ({ source, size, color }) => {
  const style = source === undefined ? undefined : { backgroundColor: color, ...createMaskStyle(source) };
  return <div style={{ flexShrink: 0, width: size, height: size, ...style }} />;
};
