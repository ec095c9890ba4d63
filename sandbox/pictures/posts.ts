/*
 * Draws the images of posts as complete SVG documents. Each dish combines pieces on a plate with
 * two gradient colours, and is built once, when the module loads. `drawPost` looks up a name among
 * dishes and banners alike, and puts the drawing found on a gradient with a pale disc behind it.
 */
import { banners } from './banners';
import * as fresh from './fresh';
import * as piece from './pieces';

const { placeShape } = piece;

/**
 * `from` and `to` colour the gradient, from the upper left to the lower right. `still` is SVG
 * markup for an area of 200 by 200 units.
 */
type Background = { from: string; to: string; still: string };

/**
 * The plate is centred on (100, 104) with a radius of 92. `food` uses the same coordinates and is
 * drawn on top.
 */
const createDish = (from: string, to: string, food: string): Background => ({
  from,
  to,
  still: `<circle cx="100" cy="104" r="92" fill="#fff"/><circle cx="100" cy="104" r="70" fill="#EEF4F2"/>${food}`,
});

/**
 * Within a dish, later pieces cover earlier ones.
 */
const dishes = {
  papas: createDish(
    '#8F3A1B',
    '#F2A03D',
    `${placeShape(fresh.threePieces(fresh.potato('#6B4A52')), 92, 96, 108)}${placeShape(fresh.chilli(), 138, 140, 52)}${placeShape(fresh.herbs(), 60, 146, 44)}`,
  ),
  tortilla: createDish(
    '#C7436B',
    '#F6A5B9',
    `${placeShape(piece.egg(), 72, 92, 62, -12)}${placeShape(piece.egg(), 118, 82, 62, 10)}${placeShape(fresh.potato(), 92, 136, 62)}${placeShape(fresh.onion(), 140, 132, 48)}`,
  ),
  sancocho: createDish(
    '#0F6F7C',
    '#6CC5B4',
    `${placeShape(piece.fish('#D9573F'), 98, 84, 112, -8)}${placeShape(fresh.potato('#D98A4A'), 76, 136, 54)}${placeShape(fresh.lemon(), 134, 134, 40, 20)}`,
  ),
  macarrones: createDish(
    '#7A1F3D',
    '#E0435E',
    `${placeShape(piece.tomato(), 74, 92, 70)}${placeShape(piece.cheese(), 128, 96, 66)}${placeShape(fresh.herbs(), 98, 142, 50)}`,
  ),
  crema: createDish(
    '#C4520F',
    '#F9A83A',
    `${placeShape(fresh.pumpkin(), 84, 94, 96)}${placeShape(piece.carrot(), 136, 122, 62, 20)}${placeShape(fresh.leek(), 78, 146, 50, 60)}`,
  ),
  ensalada: createDish(
    '#1C752C',
    '#9BD348',
    `${placeShape(piece.greens(), 76, 82, 84)}${placeShape(piece.avocado(), 130, 96, 62, 14)}${placeShape(fresh.papaya(), 94, 138, 70, -14)}`,
  ),
  batido: createDish(
    '#2B5FA8',
    '#7CC4E8',
    `${placeShape(piece.bananas(), 84, 100, 104)}${placeShape(piece.milk(), 142, 96, 64)}${placeShape(fresh.strawberry(), 108, 148, 38)}`,
  ),
  cerdo: createDish(
    '#5B3420',
    '#C08A5A',
    `${placeShape(fresh.steak(), 90, 92, 96, -10)}${placeShape(fresh.pepper(), 140, 116, 52)}${placeShape(fresh.garlic(), 80, 146, 42)}`,
  ),
};
/**
 * Follows the keys above, so a new dish extends the type by itself.
 */
export type DishName = keyof typeof dishes;

/**
 * Dishes are spread last, so a dish would replace a banner of the same name.
 */
const backgrounds: Readonly<Record<string, Background>> = { ...banners, ...dishes };

/** Image for a recipe or news post: a dish, or the drawing of a banner without its text. */
export function drawPost(name = ''): string | undefined {
  const ground = backgrounds[name];
  if (!ground) return undefined;
  const { from, to, still } = ground;
  // The 320 by 240 units are shown at 2.5 times their size. The shift by 60 and 20 centres the
  // drawing: (320 - 200) / 2 and (240 - 200) / 2.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600" viewBox="0 0 320 240" font-family="Fredoka" font-weight="600">
    <linearGradient id="ground" x2="1" y2="0.7"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <rect width="320" height="240" fill="url(#ground)"/><circle cx="160" cy="120" r="112" fill="#fff" opacity="0.17"/>
    <g transform="translate(60 20)">${still}</g></svg>`;
}
