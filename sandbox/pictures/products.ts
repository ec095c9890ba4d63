import { leaf, placeShape } from './pieces';
import type { Brand, DrawProduct } from './packs';

/** Image widths, by the folder that the app requests. The largest size has no folder. */
const sizes: Readonly<Record<string, number>> = { small: 360, medium: 480 };

const drawShadow = (x: number, y: number, width: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${width * 0.13}" opacity="0.1"/>`;

/** Views of a product: alone, with leaves around it, and as a close-up. */
const productViews: readonly ((piece: string) => string)[] = [
  (piece) => `${drawShadow(50, 90, 34)}${placeShape(piece, 50, 50, 82)}`,
  (piece) =>
    `<circle cx="50" cy="48" r="42" fill="#EAF4D8"/>${placeShape(leaf('#B5DF62'), 20, 62, 34, -38)}${placeShape(leaf('#9BD348'), 82, 60, 30, 42)}
    ${drawShadow(50, 86, 30)}${placeShape(piece, 50, 52, 66)}`,
  (piece) => placeShape(piece, 50, 58, 150),
];

/** Maximum number of views of a product. */
export const VIEW_COUNT = productViews.length;

export function drawProduct(
  picture: DrawProduct,
  maker: Brand,
  view: number,
  size: string | undefined,
): string | undefined {
  const draw = productViews[view - 1];
  const width = size === undefined ? 900 : sizes[size];
  if (!draw || width === undefined) return undefined;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${width}" viewBox="0 0 100 100" font-family="Fredoka" font-weight="600">
    <rect width="100" height="100" fill="#fff"/>${draw(picture(maker))}</svg>`;
}
