/*
 * Draws a glyph of an icon font as an image through `expo-font`. An unknown name rejects before
 * the font itself is loaded.
 */
import { renderToImageAsync } from 'expo-font';
import { getGlyphCharacter } from './getGlyphCharacter';
import type { DrawGlyph } from './types';

export const drawGlyph: DrawGlyph = async (font, name, size, color) => {
  const { [font]: icons } = await import('./fonts');
  const glyph = getGlyphCharacter(name, icons.glyphMap);
  await icons.loadFont();
  return renderToImageAsync(glyph, { fontFamily: icons.getFontFamily(), size, color });
};
