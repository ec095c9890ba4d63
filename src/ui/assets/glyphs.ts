import type { ImageSourcePropType, ImageURISource } from 'react-native';
import { drawGlyph } from '@/platform/glyphs';
import type { IconFont } from '@/platform/glyphs/types';
import { glyphImages } from './glyphImages';
import { GlyphMaps, type GlyphName } from './glyphSets';

/** The white glyph images by name, to be tinted by the screen that shows them. They ship with the app. */
export const getAsset = (): Readonly<Record<GlyphName, ImageSourcePropType>> => glyphImages;

/** Draws any other glyph. */
export const getIcon = (
  name: string,
  size: number,
  color: string,
  font: IconFont = GlyphMaps.SIMPLE_LINE_ICONS,
): Promise<ImageURISource> => drawGlyph(font, name, size, color);
