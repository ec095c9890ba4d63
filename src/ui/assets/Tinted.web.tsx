import type { CSSProperties } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { Tinted as PhoneTinted } from './Tinted';

function shapeOf(source: ImageSourcePropType): CSSProperties {
  const address = typeof source === 'object' && 'uri' in source ? source.uri : String(source);
  return { mask: `url("${address}") center / contain no-repeat` };
}

/** One element: for a tint React Native's picture takes nine in the browser, and a filter. */
export const Tinted: typeof PhoneTinted = ({ source, size, color }) => {
  const shape = source === undefined ? undefined : { backgroundColor: color, ...shapeOf(source) };
  return <div style={{ flexShrink: 0, width: size, height: size, ...shape }} />;
};
