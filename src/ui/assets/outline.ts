/** Shape of an icon, as an SVG path. */
export type GlyphOutline = { viewBox: string; path: string };

export const toSvg = ({ viewBox, path }: GlyphOutline): string =>
  `<svg xmlns='http://www.w3.org/2000/svg' viewBox='${viewBox}' fill='white'><path d='${path}'/></svg>`;
