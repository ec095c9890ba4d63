import { type ColorValue, processColor } from 'react-native';
import { Colors } from './colors';

/**
 * The colours of texts and thin glyphs on white and pale grounds, where all of them can be read.
 * The brighter greens, oranges and greys of `Colors` are for areas; `textColorOn` tells what can be read on an area.
 */
export const TextColors = {
  text: Colors.primaryText,
  /** What can be pressed, is chosen or stands out. */
  accent: Colors.primary,
  /** The accent of the shop's special modes. */
  accentOrange: '#8F5200',
  /** What matters less, hints in fields, and what can't be pressed now. */
  quiet: '#666666',
  error: Colors.redError,
} as const;

/** Colours are stored with a gamma curve: the eye's measure needs the light itself. */
const linearLight = (channel: number): number => {
  const share = channel / 255;
  return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
};

function luminance(color: ColorValue): number {
  const argb = Number(processColor(color));
  const [red, green, blue] = [16, 8, 0].map((shift) => linearLight((argb >> shift) & 0xff)) as [number, number, number];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** How well one colour can be read on another: small texts need 4.5, large ones and thin glyphs 3. */
export function contrast(one: ColorValue, other: ColorValue): number {
  const lights = [luminance(one), luminance(other)];
  return (Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05);
}

/** What is written on a coloured area: white or black, whichever can be read better. */
export const textColorOn = (area: ColorValue): string =>
  contrast(Colors.white, area) > contrast(Colors.black, area) ? Colors.white : Colors.black;
