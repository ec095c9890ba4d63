import { Platform, type ViewStyle } from 'react-native';

export type Shadow = {
  platform: typeof Platform.OS;
  xOffset: number;
  yOffset: number;
  shadowColorIos: string;
  shadowOpacity: number;
  shadowRadius: number;
  elevation: number;
  shadowColorAndroid: string;
};

/** A shadow in the words of one of the phone's platforms. */
export function shadowGenerator(shadow: Shadow): ViewStyle {
  const { platform, xOffset, yOffset, shadowOpacity, shadowRadius, elevation } = shadow;
  if (platform === 'android') return { elevation, shadowColor: shadow.shadowColorAndroid };
  if (platform !== 'ios') return {};
  const shadowOffset = { width: xOffset, height: yOffset };
  return { shadowColor: shadow.shadowColorIos, shadowOffset, shadowOpacity, shadowRadius };
}

type ShadowStyle = Pick<Shadow, 'xOffset' | 'yOffset' | 'shadowOpacity' | 'shadowRadius' | 'elevation'> & {
  color: string;
};

/** A shadow on the running platform; browsers have words of their own for it. */
export function shadow({ color, ...style }: ShadowStyle): ViewStyle {
  if (Platform.OS !== 'web') {
    return shadowGenerator({ ...style, platform: Platform.OS, shadowColorIos: color, shadowColorAndroid: color });
  }
  const { xOffset: offsetX, yOffset: offsetY } = style;
  // What phones call a radius spreads to both sides of the edge.
  const blurRadius = 2 * style.shadowRadius;
  return { boxShadow: [{ offsetX, offsetY, blurRadius, color: translucent(color, style.shadowOpacity) }] };
}

/** A colour of six hexadecimal digits with an opacity. */
const translucent = (color: string, opacity: number): string =>
  color +
  Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0');

export const cardShadow = shadow({
  xOffset: -2,
  yOffset: 4,
  color: '#171717',
  shadowOpacity: 0.2,
  shadowRadius: 3,
  elevation: 4,
});
