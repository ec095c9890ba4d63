/**
 * Shapes for the sandbox's images. Each is a drawing of 100 by 100 units with light from the upper left. `placeShape` adds
 * it to an image.
 */

export function placeShape(piece: string, x: number, y: number, size: number, turn = 0): string {
  // SVG applies these transforms from right to left: the drawing's centre (50, 50) moves to the
  // origin, is scaled, turned, and then moved to `x`, `y`. So `x` and `y` give the place of the
  // centre, not of a corner, and `turn` is in degrees clockwise around it. With a `size` of 26 the
  // scale is 0.26, so the 100 units become 26.
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 100}) translate(-50 -50)">${piece}</g>`;
}

/** Parses a list of number groups, such as coordinates: "20 30, 40 50". */
export const parseNumbers = (text: string): number[][] => text.split(', ').map((spot) => spot.split(' ').map(Number));

/** A shape with a shaded side. */
export function drawShadedShape(shape: string, colour: string, shadow = 8): string {
  // The id is the outline without spaces, dots and signs: "M50 97C12" gives "M5097C12". A shape
  // drawn several times in one image repeats its id, which does no harm because the clip is the
  // same and follows the transform of the group that uses it.
  const id = shape.replace(/\W/g, '');
  // Three layers: the shape in its colour, a black copy at 16% that darkens it, and a copy in full
  // colour moved to the upper left. Only a strip at the lower right stays dark. A `shadow` of 10
  // moves the copy by -10 and -7; the clip cuts off what would stick out.
  return `<clipPath id="${id}"><path d="${shape}"/></clipPath><g clip-path="url(#${id})">
    <path d="${shape}" fill="${colour}"/><path d="${shape}" opacity="0.16"/>
    <path d="${shape}" fill="${colour}" transform="translate(${-shadow} ${-shadow * 0.7})"/></g>`;
}

/**
 * `size` is the horizontal radius, and the height is half the width. The ellipse turns around its
 * own centre, so `turn` doesn't move it.
 */
export const drawShine = (x: number, y: number, size: number, turn = -35) =>
  `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 0.5}" fill="#fff" opacity="0.45" transform="rotate(${turn} ${x} ${y})"/>`;

/**
 * Without `fill="none"`, SVG would fill the area that the path encloses with black.
 */
export const drawLine = (path: string, colour: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * The leaf stands upright with its tip at the top, so a positive `turn` leans it to the right.
 */
export const leaf = (colour = '#77BD1E', vein = '#ffffff55') =>
  `${drawShadedShape('M50 97C12 74 12 28 50 3C88 28 88 74 50 97Z', colour, 14)}${drawLine('M50 90V22M50 66L33 50M50 66L67 50M50 46L38 34M50 46L62 34', vein, 3)}`;

/**
 * The stalk comes before the body, which hides its lower end.
 */
export const apple = (colour = '#D9392B') =>
  `${drawLine('M50 30C50 20 54 12 60 8', '#6B4423', 5)}${placeShape(leaf(), 70, 14, 26, 70)}
  ${drawShadedShape('M50 29C36 17 10 22 8 52C7 80 32 100 50 92C68 100 93 80 92 52C90 22 64 17 50 29Z', colour, 10)}${drawShine(27, 42, 10)}`;

/**
 * The arc ends at 49.9 instead of 50 because SVG draws nothing for an arc that ends where it
 * starts; `Z` closes the gap. The avocado's stone and `vemito` do the same.
 */
export const orange = (colour = '#F59A23') =>
  `${drawShadedShape('M50 12A41 41 0 1 1 49.9 12Z', colour, 10)}${drawShine(31, 33, 10)}
  <circle cx="52" cy="20" r="4" fill="#3F7D1E"/>${placeShape(leaf('#4E9A24'), 66, 12, 28, 60)}`;

export const tomato = () =>
  `${drawShadedShape('M50 24C28 12 5 28 6 56C7 82 30 95 50 94C70 95 93 82 94 56C95 28 72 12 50 24Z', '#E2412E', 10)}${drawShine(26, 44, 11)}
  <path d="M50 8L54 22L74 16L62 29L74 40L54 35L50 48L46 35L26 40L38 29L26 16L46 22Z" fill="#3F8F22"/>`;

const banana = drawShadedShape('M14 10C8 52 36 96 86 92L94 80C58 82 32 52 26 8Z', '#FFD23F', 7);
/**
 * Position and turn of each banana belong together: they bring the three upper ends under the
 * brown stalk, which is drawn last to cover them.
 */
export const bananas = () =>
  `${placeShape(banana, 62, 44, 88, -22)}${placeShape(banana, 52, 50, 92, 0)}${placeShape(banana, 42, 58, 90, 20)}
  <path d="M6 8L26 2L34 16L14 26Z" fill="#6B4423"/>`;

/**
 * From back to front: skin, flesh, and a stone of radius 19 around (50, 67).
 */
export const avocado = () =>
  `${drawShadedShape('M50 3C36 3 32 20 26 36C18 52 12 60 12 70C12 88 30 98 50 98C70 98 88 88 88 70C88 60 82 52 74 36C68 20 64 3 50 3Z', '#2F6B22')}
  <path d="M50 11C41 11 39 25 33 40C26 54 20 61 20 70C20 83 34 90 50 90C66 90 80 83 80 70C80 61 74 54 67 40C61 25 59 11 50 11Z" fill="#DDE98A"/>
  ${drawShadedShape('M50 48A19 19 0 1 1 49.9 48Z', '#8A5A33', 5)}${drawShine(43, 59, 5)}`;

/**
 * The leaves come first, so that the root covers their bases.
 */
export const carrot = () =>
  `${placeShape(leaf('#3F8F22'), 40, 12, 34, -28)}${placeShape(leaf('#5BAA2B'), 60, 12, 34, 28)}${placeShape(leaf('#4E9A24'), 50, 8, 36)}
  ${drawShadedShape('M50 24C64 24 70 32 67 44C63 62 56 84 50 99C44 84 37 62 33 44C30 32 36 24 50 24Z', '#F07F23', 7)}
  ${drawLine('M38 46H48M61 56H53M43 68H51', '#B9560F', 2.5)}`;

export const baguette = () =>
  `${drawShadedShape('M50 1C63 1 67 14 67 30V70C67 88 62 99 50 99C38 99 33 88 33 70V30C33 14 37 1 50 1Z', '#DDA25A', 7)}
  ${drawLine('M41 24L59 16M41 42L59 34M41 60L59 52M41 78L59 70', '#F7DDB0', 5)}`;

/**
 * The lighter top face repeats the upper edge of the shaded outline, so a change to one needs the
 * same change in the other.
 */
export const cheese = () =>
  `${drawShadedShape('M4 58L70 20C86 24 95 36 96 54V82H4Z', '#F9C941', 6)}<path d="M4 58L70 20C86 24 95 36 96 54Z" fill="#FFE08A"/>
  <circle cx="28" cy="70" r="7" fill="#DFA51F"/><circle cx="58" cy="67" r="5" fill="#DFA51F"/><circle cx="80" cy="72" r="6" fill="#DFA51F"/>`;

export const milk = () =>
  `<path d="M30 4H70V16H30Z" fill="#1C752C"/><path d="M30 16H70L80 34H20Z" fill="#E6EEF0"/>${drawShadedShape('M20 34H80V98H20Z', '#FFFFFF', 10)}
  <path d="M20 70C40 58 60 82 80 68V98H20Z" fill="#77BD1E"/>${placeShape(leaf('#1C752C'), 46, 52, 26, 30)}`;

export const plainBottle = (colour = '#C9A227', label = '#F4F1DE') =>
  `<path d="M42 1H58V12H42Z" fill="#1C752C"/>${drawShadedShape('M43 12H57V30C57 36 70 40 70 52V94C70 97 68 99 65 99H35C32 99 30 97 30 94V52C30 40 43 36 43 30Z', colour, 7)}
  <path d="M30 58H70V82H30Z" fill="${label}"/>${placeShape(leaf(), 50, 70, 18, 40)}${drawLine('M37 48V54', '#ffffff88', 4)}`;

/**
 * The dark outer leaves are drawn first and the lightest one last, which puts it in front.
 */
export const greens = () =>
  `${placeShape(leaf('#3F8F22'), 22, 48, 74, -42)}${placeShape(leaf('#3F8F22'), 78, 48, 74, 42)}${placeShape(leaf('#5BAA2B'), 36, 42, 84, -18)}
  ${placeShape(leaf('#5BAA2B'), 64, 42, 84, 18)}${placeShape(leaf('#8CCB3F'), 50, 48, 86)}`;

/**
 * The fish looks to the left. `colour` changes only the body; tail and fin have a fixed colour.
 */
export const fish = (colour = '#6FB3C8') =>
  `<path d="M74 50L98 26C94 42 94 58 98 74Z" fill="#4F93A8"/><path d="M40 28C48 14 60 14 66 18L62 34Z" fill="#4F93A8"/>
  ${drawShadedShape('M2 52C16 26 52 18 82 50C52 82 16 76 2 52Z', colour, 7)}<circle cx="20" cy="47" r="5" fill="#fff"/><circle cx="19" cy="47" r="2.6" fill="#223"/>
  ${drawLine('M34 36C40 46 40 56 34 66M50 42C53 48 53 54 50 60M62 44C64 48 64 53 62 57', '#ffffff88', 2.5)}`;

export const egg = (colour = '#F0D2B0') =>
  `${drawShadedShape('M50 10C72 10 84 42 84 62C84 82 68 94 50 94C32 94 16 82 16 62C16 42 28 10 50 10Z', colour, 9)}${drawShine(36, 40, 9)}`;

/**
 * A board across the full width, 11 units high, with `y` as its upper edge. `crate` places them 13
 * apart, so 2 units of the dark back show between them.
 */
const slat = (y: number) => drawShadedShape(`M0 ${y}H100V${y + 11}H0Z`, '#D9A566', 1.5);

/** Wooden box. Draw its content first. */
export const crate = () =>
  `<path d="M4 62H96V90H4Z" fill="#8A5A33"/>${slat(60)}${slat(73)}${slat(86)}<path d="M0 57H8V97H0ZM92 57H100V97H92Z" fill="#B97F45"/>`;

/** Paper bag. Draw its content first. */
export const bag = () =>
  `${drawShadedShape('M10 30L18 36L26 30L34 36L42 30L50 36L58 30L66 36L74 30L82 36L90 30V100H10Z', '#E2BC88', 7)}
  <circle cx="50" cy="68" r="17" fill="#1C752C"/>${placeShape(leaf('#9BD348'), 50, 68, 24, 30)}`;

/** Loyalty point of the chain. */
export const vemito = () =>
  `${drawShadedShape('M50 4A46 46 0 1 1 49.9 4Z', '#FFD23F', 7)}<circle cx="50" cy="50" r="34" fill="#F2B61E"/>${placeShape(leaf('#FFF3C4', '#F2B61E'), 50, 50, 48, 25)}`;
