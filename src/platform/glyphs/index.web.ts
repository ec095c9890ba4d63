/*
 * Turns one glyph into a data URI: it finds the character, loads the font, measures the text,
 * sizes the canvas to fit and then draws. Measuring has to come before sizing, and drawing after
 * it.
 */
import { PixelRatio } from 'react-native';
import { getGlyphCharacter } from './getGlyphCharacter';
import type { DrawGlyph } from './types';

/** Downloads the icon font and renders the icon on a canvas. */
export const drawGlyph: DrawGlyph = async (font, name, size, color) => {
  const { [font]: icons } = await import('./fonts');
  const glyph = getGlyphCharacter(name, icons.glyphMap);
  await icons.loadFont();

  // Draws in device pixels but reports points: at a ratio of 3, size 20 is drawn at 60px, and a
  // canvas 66 pixels wide returns a width of 22.
  const scale = PixelRatio.get();
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The browser has no canvas');
  const face = `${size * scale}px "${icons.getFontFamily()}"`;
  // A canvas doesn't wait for fonts: without this, it could measure and draw with a fallback font.
  await document.fonts.load(face, glyph);
  context.font = face;
  const { width, fontBoundingBoxAscent, fontBoundingBoxDescent } = context.measureText(glyph);
  canvas.width = Math.ceil(width);
  canvas.height = Math.ceil(fontBoundingBoxAscent + fontBoundingBoxDescent);
  // Changing the size has reset the canvas, including its font.
  context.font = face;
  context.fillStyle = color;
  // The y coordinate is the baseline, so the ascent moves the glyph down into the canvas.
  context.fillText(glyph, 0, fontBoundingBoxAscent);
  return { uri: canvas.toDataURL(), width: canvas.width / scale, height: canvas.height / scale };
};
