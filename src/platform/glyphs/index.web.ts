import outlines from './outlines.json';
import type { DrawGlyph } from './types';

type Outlines = {
  readonly [font: string]: { readonly height: number; readonly glyphs: Readonly<Record<string, Outline>> };
};
type Outline = { readonly width: number; readonly path: string };

const EM = 512;
const known: Outlines = outlines;

/** The app's own glyphs come from their outlines, so that no icon font is downloaded for them. */
export const drawGlyph: DrawGlyph = async (font, name, size, color) => {
  const outline = known[font]?.glyphs[name];
  if (!outline) return (await import('./fromFont')).drawFromFont(font, name, size, color);

  const height = known[font]?.height ?? EM;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${outline.width} ${height}" width="${outline.width}" height="${height}" fill="${color}"><path d="${outline.path}"/></svg>`;
  return {
    uri: `data:image/svg+xml,${encodeURIComponent(drawing)}`,
    width: (outline.width / EM) * size,
    height: (height / EM) * size,
  };
};
