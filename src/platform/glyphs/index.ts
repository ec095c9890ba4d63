import { renderToImageAsync } from 'expo-font';
import { codeOf } from './codeOf';
import { fonts } from './fonts';
import type { DrawGlyph } from './types';

export const drawGlyph: DrawGlyph = async (font, name, size, color) => {
  const { default: icons } = await fonts[font]();
  const glyph = codeOf(name, icons.glyphMap);
  await icons.loadFont();
  return renderToImageAsync(glyph, { fontFamily: icons.getFontFamily(), size, color });
};
