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

/** Returns the shadow style for Android or iOS, and an empty style for other platforms. */
export function shadowGenerator(shadow: Shadow): ViewStyle {
  const { platform, xOffset, yOffset, shadowOpacity, shadowRadius, elevation } = shadow;
  if (platform === 'android') return { elevation, shadowColor: shadow.shadowColorAndroid };
  if (platform !== 'ios') return {};
  const shadowOffset = { width: xOffset, height: yOffset };
  return { shadowColor: shadow.shadowColorIos, shadowOffset, shadowOpacity, shadowRadius };
}

type ShadowOptions = Pick<Shadow, 'xOffset' | 'yOffset' | 'shadowOpacity' | 'shadowRadius' | 'elevation'> & {
  color: string;
};

/** Returns the shadow style for the current platform, browsers included. */
export function createShadow({ color, ...style }: ShadowOptions): ViewStyle {
  if (Platform.OS !== 'web') {
    return shadowGenerator({ ...style, platform: Platform.OS, shadowColorIos: color, shadowColorAndroid: color });
  }
  const { xOffset: offsetX, yOffset: offsetY } = style;
  // A CSS shadow needs twice the radius to be as soft as one on iOS.
  const blurRadius = 2 * style.shadowRadius;
  return { boxShadow: [{ offsetX, offsetY, blurRadius, color: withOpacity(color, style.shadowOpacity) }] };
}

/** Adds an opacity to a color in the form "#171717". */
const withOpacity = (color: string, opacity: number): string =>
  color +
  Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0');

export const cardShadow = createShadow({
  xOffset: -2,
  yOffset: 4,
  color: '#171717',
  shadowOpacity: 0.2,
  shadowRadius: 3,
  elevation: 4,
});
