import { type ColorValue, processColor } from 'react-native';
import { Colors } from './colors';

/**
 * Colors for texts and thin icons, with enough contrast on white and on `Colors.grayCart`. For texts on colored areas,
 * use `textColorOn`.
 */
export const TextColors = {
  text: Colors.primaryText,
  /** Buttons, chosen options and highlights. */
  accent: Colors.primary,
  /** Like `accent`, for the express store and the seasonal sale. */
  accentOrange: '#8F5200',
  /** Secondary texts, placeholders and disabled controls. */
  quiet: '#666666',
  error: Colors.redError,
} as const;

/** Converts a channel (0 to 255) from sRGB to linear light, as the contrast formula needs it. */
const toLinearLight = (channel: number): number => {
  const share = channel / 255;
  return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
};

function getLuminance(color: ColorValue): number {
  const argb = Number(processColor(color));
  const [red, green, blue] = [16, 8, 0].map((shift) => toLinearLight((argb >> shift) & 0xff)) as [
    number,
    number,
    number,
  ];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Returns the WCAG contrast ratio. Small texts need 4.5, large ones and thin icons 3. */
export function getContrastRatio(one: ColorValue, other: ColorValue): number {
  const lights = [getLuminance(one), getLuminance(other)];
  return (Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05);
}

/** Returns the text color for a colored area: white or black, whichever has more contrast. */
export const textColorOn = (area: ColorValue): string =>
  getContrastRatio(Colors.white, area) > getContrastRatio(Colors.black, area) ? Colors.white : Colors.black;
