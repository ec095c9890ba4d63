/*
 * Draws the payment cards as SVG: four fronts and a back that serves as help. The fronts share one
 * layout and differ in name, colours and picture, and both sides share the same gradient base.
 * `drawCard` finds the drawing by its name and only then builds it.
 */
import * as piece from './pieces';

const { placeShape } = piece;

/**
 * White on the gradient at low opacity, so it tints whatever colours the card has.
 */
const drawFaintLeaf = (x: number, y: number, size: number, turn: number) =>
  `<g opacity="0.14">${placeShape(piece.leaf('#fff', '#fff'), x, y, size, turn)}</g>`;

/**
 * Content uses a view of 400 by 240 units, shown at 2.5 times that size. It is painted over the
 * gradient.
 */
const drawCardShape = (colours: readonly [string, string], content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="1000" height="600" viewBox="0 0 400 240" font-family="Fredoka" font-weight="600">
  <linearGradient id="face" x2="1" y2="1"><stop stop-color="${colours[0]}"/><stop offset="1" stop-color="${colours[1]}"/></linearGradient>
  <rect width="400" height="240" fill="url(#face)"/>${content}</svg>`;

/**
 * The two faint leaves run past the card and are cut off at its edge. They come first, so that the
 * logo, the picture and the name lie on top.
 */
const drawCardFront = (name: string, colours: readonly [string, string], thing: string) =>
  drawCardShape(
    colours,
    `${drawFaintLeaf(352, 48, 230, -150)}${drawFaintLeaf(250, 226, 150, 40)}${placeShape(piece.leaf(), 38, 40, 34, 40)}
    <text x="62" y="49" font-size="24" fill="#fff">Velmarket</text>${placeShape(thing, 318, 134, 118)}
    <text x="24" y="210" font-size="34" fill="#fff">${name}</text>`,
  );

/** Bars of a sample barcode, which encodes no number. */
const sampleBars = Array.from(
  { length: 42 },
  (_, bar) => `M${62 + bar * 4} 66h${1 + ((bar * 7) % 3)}v56h-${1 + ((bar * 7) % 3)}z`,
);

/** Card fronts, and a back that shows where to find the number and the PIN. */
const cardDrawings: Readonly<Record<string, () => string>> = {
  // The keys are the names that `drawCard` accepts, in exactly this spelling; the first argument
  // is only the text printed on the card.
  MONEDERO: () => drawCardFront('Monedero', ['#14602A', '#3F9A35'], piece.vemito()),
  ALIMENTOS: () => drawCardFront('Alimentos', ['#B5541C', '#F09C1C'], placeShape(piece.greens(), 50, 50, 100)),
  FAMILIA: () => drawCardFront('Familia', ['#0F5C7A', '#3FA3C8'], piece.apple()),
  VEMOBP: () => drawCardFront('Plan VemoBP', ['#2B2F36', '#5A6472'], piece.vemito()),
  // The two arrows point left, one at the panel with the barcode and number, the other at the PIN
  // field. If either box moves, its arrow has to follow.
  help: () =>
    drawCardShape(
      ['#F2F2F2', '#E6E6E6'],
      `<rect y="18" width="400" height="30" fill="#565656"/><rect x="46" y="58" width="200" height="92" rx="6" fill="#fff"/>
      <path d="${sampleBars.join('')}" fill="#333"/><text x="62" y="142" font-size="17" fill="#333">2810004100044</text>
      <rect x="46" y="170" width="120" height="40" rx="6" fill="#A5A5A5"/><text x="70" y="197" font-size="20" fill="#fff">PIN ****</text>
      <path d="M330 104H262M276 92L262 104L276 116M330 190H182M196 178L182 190L196 202" fill="none" stroke="#1C752C" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`,
    ),
};

/**
 * An unknown name gives undefined instead of an empty card.
 */
export const drawCard = (name = ''): string | undefined => cardDrawings[name]?.();
