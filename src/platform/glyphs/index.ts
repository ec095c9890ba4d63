import FontAwesome from '@expo/vector-icons/FontAwesome';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import SimpleLineIcons from '@expo/vector-icons/SimpleLineIcons';
import { renderToImageAsync } from 'expo-font';
import { codeOf } from './codeOf';
import type { DrawGlyph } from './types';

const fonts = { FontAwesome, MaterialIcons, SimpleLineIcons };

export const drawGlyph: DrawGlyph = async (font, name, size, color) => {
  const { glyphMap, getFontFamily, loadFont } = fonts[font];
  const glyph = codeOf(name, glyphMap);
  await loadFont();
  return renderToImageAsync(glyph, { fontFamily: getFontFamily(), size, color });
};
