import type { ImageURISource } from 'react-native';

export type IconFont = 'FontAwesome' | 'MaterialIcons' | 'SimpleLineIcons';

/**
 * Renders an icon of a font as an image. `size` is the font size in points. Rejects if the font doesn't contain the
 * icon.
 */
export type DrawGlyph = (font: IconFont, name: string, size: number, color: string) => Promise<ImageURISource>;
