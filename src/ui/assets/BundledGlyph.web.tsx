import outlines from './glyphOutlines.json';
import type { BundledGlyph as PhoneBundledGlyph } from './BundledGlyph';

// `overflow` keeps browsers from cutting off an icon that ends between two pixels.
const style = { flexShrink: 0, overflow: 'visible' } as const;

/** Icon as inline SVG. As an image, each icon would be a separate document for the browser. */
export const BundledGlyph: typeof PhoneBundledGlyph = ({ name, size, color }) => (
  <svg aria-hidden fill={color} height={size} style={style} viewBox={outlines[name].viewBox} width={size}>
    <path d={outlines[name].path} />
  </svg>
);
