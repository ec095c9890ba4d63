import type { ImageURISource } from 'react-native';
import { drawGlyph } from '@/platform/glyphs';
import type { IconFont } from '@/platform/glyphs/types';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { GlyphMaps, glyphSets, type GlyphName } from './glyphSets';

type GlyphImages = Readonly<Partial<Record<GlyphName, ImageURISource>>>;

const images: Partial<Record<GlyphName, ImageURISource>> = {};

export const getIcon = (
  name: string,
  size: number,
  color: string,
  font: IconFont = GlyphMaps.SIMPLE_LINE_ICONS,
): Promise<ImageURISource> => drawGlyph(font, name, size, color);

/** A set's images are added together, or none of them when one can't be drawn. */
async function addSet(font: IconFont): Promise<void> {
  const names: readonly GlyphName[] = glyphSets[font];
  const drawn = await Promise.all(names.map((name) => getIcon(name, Style.ICON_SIZE, Colors.white, font)));
  Object.assign(images, Object.fromEntries(names.map((name, i) => [name, drawn[i]])));
}

/** Draws the app's glyphs; finished when every set is ready or has failed. */
export async function getAssets(): Promise<void> {
  await Promise.allSettled(Object.values(GlyphMaps).map(addSet));
}

/** The white glyph images by name, to be tinted by the screen that shows them. */
export function getAsset(): GlyphImages {
  if (Object.keys(images).length === 0) {
    console.log('No singleton - getAssets()');
    void getAssets();
  }
  return images;
}
