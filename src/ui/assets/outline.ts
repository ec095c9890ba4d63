/** Shape of an icon, as an SVG path. */
export type Outline = { viewBox: string; path: string };

export const svgOf = ({ viewBox, path }: Outline): string =>
  `<svg xmlns='http://www.w3.org/2000/svg' viewBox='${viewBox}' fill='white'><path d='${path}'/></svg>`;
