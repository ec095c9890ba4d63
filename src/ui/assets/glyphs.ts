import type { ImageSourcePropType, ImageURISource } from 'react-native';
import { drawGlyph } from '@/platform/glyphs';
import type { IconFont } from '@/platform/glyphs/types';
import { glyphImages } from './glyphImages';
import { GlyphMaps, type GlyphName } from './glyphSets';

/** Returns the images of all bundled icons, by name. They are white: set a `tintColor`. */
export const getAsset = (): Readonly<Record<GlyphName, ImageSourcePropType>> => glyphImages;

/** Renders an icon from an icon font as an image. Use it for icons that `getAsset` doesn't contain. */
export const getIcon = (
  name: string,
  size: number,
  color: string,
  font: IconFont = GlyphMaps.SIMPLE_LINE_ICONS,
): Promise<ImageURISource> => drawGlyph(font, name, size, color);
