import type { ImageURISource } from 'react-native';

export type IconFont = 'FontAwesome' | 'MaterialIcons' | 'SimpleLineIcons';

/** Draws a font's glyph `size` points large; fails when the font has no glyph of that name. */
export type DrawGlyph = (font: IconFont, name: string, size: number, color: string) => Promise<ImageURISource>;
