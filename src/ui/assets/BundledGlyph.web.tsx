import outlines from './glyphOutlines.json';
import type { BundledGlyph as PhoneOwnGlyph } from './BundledGlyph';

// The browser cuts at whole pixels what ends between two.
const style = { flexShrink: 0, overflow: 'visible' } as const;

/** Drawn in the page itself: as a picture, each would be a document of its own for the browser. */
export const BundledGlyph: typeof PhoneOwnGlyph = ({ name, size, color }) => (
  <svg aria-hidden fill={color} height={size} style={style} viewBox={outlines[name].viewBox} width={size}>
    <path d={outlines[name].path} />
  </svg>
);
