/** Drawings of packaging. Most packs show their brand, their content in words, and a drawing of it. */
import { drawLine, placeShape, drawShine, drawShadedShape, parseNumbers } from './pieces';

export type Brand = { name: string; colour: string };

/** Draws a product for a brand. */
export type DrawProduct = (maker: Brand) => string;

/**
 * Estimated width of a letter as a share of the font size. The text is not measured, so a font
 * with wider letters needs a larger value.
 */
const WIDTH_OF_A_LETTER = 0.67;

/**
 * The point x, y is the middle of the text, not its baseline. The size is an upper limit, which a
 * text too long for the width reduces.
 */
export const drawText = (text: string, x: number, y: number, width: number, size: number, colour: string) => {
  // Ten letters at size 10.5 in a width of 48 give 48 / 6.7, about 7.2, so the text shrinks to
  // that. An empty text divides by zero, which gives Infinity, and the requested size wins.
  const fitting = Math.min(size, width / (text.length * WIDTH_OF_A_LETTER));
  // SVG places text by its baseline, so it is moved down by 0.35 of the font size to look centred
  // on y; at size 10 that is 3.5.
  return `<text x="${x}" y="${(y + fitting * 0.35).toFixed(1)}" font-size="${fitting.toFixed(1)}" fill="${colour}" text-anchor="middle">${text}</text>`;
};

/** Splits a long text into two lines, at a space. */
function splitIntoLines(words: string): string[] {
  // Texts under 9 characters, and single words of whatever length, stay on one line and rely on
  // drawText to shrink them.
  if (words.length < 9 || !words.includes(' ')) return [words];
  const middle = words.length / 2;
  const blanks = [...words.matchAll(/ /g)].map(({ index }) => index);
  // Takes the space nearest the middle. In 'aceite de oliva' the spaces at 6 and 9 are both 1.5
  // away from 7.5; the sort is stable, so the earlier one wins and the lines are 'aceite' and 'de
  // oliva'. The check above guarantees a space, so the 0 just satisfies the type checker.
  const cut = blanks.toSorted((a, b) => Math.abs(a - middle) - Math.abs(b - middle))[0] ?? 0;
  return [words.slice(0, cut), words.slice(cut + 1)];
}

type LabelArea = readonly [x: number, y: number, width: number, height: number];

/**
 * Draws a panel with the brand band at the top, the words at the bottom and the picture in the
 * room left between them. The words are laid out first, since their height decides whether the
 * picture fits.
 */
function drawLabel(
  [x, y, width, height]: LabelArea,
  colour: string,
  words: string,
  shows: string,
  maker: Brand,
): string {
  const middle = x + width / 2;
  const inside = width - 6;
  const rows = splitIntoLines(words);
  const size = height < 40 ? 8 : 10.5;
  const foot = rows.length * size * 0.95;
  // Takes off 11 for the band, then the text block, then 3 as margin. A label 59 high with two
  // rows at 10.5 has 59 - 11 - 19.95 - 3, about 25, for the picture.
  const space = height - 11 - foot - 3;
  // For a label whose bottom edge is at y 93, with two rows at 10.5, the row centres fall at about
  // 76.3 and 86.3. A row is shrunk on its own, so two rows can end up with different sizes.
  const texts = rows.map((row, at) =>
    drawText(row, middle, y + height - 2.5 - foot + size * (at * 0.95 + 0.55), inside, size, colour),
  );
  // The picture is left out when 9 units or fewer remain. On a label 36 high, one row leaves 14.4
  // and the picture appears; two rows leave 6.8 and it does not.
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="4" fill="#FFFDF6"/>
    <path d="M${x} ${y + 10}V${y + 4}A4 4 0 0 1 ${x + 4} ${y}H${x + width - 4}A4 4 0 0 1 ${x + width} ${y + 4}V${y + 10}Z" fill="${maker.colour}"/>
    ${drawText(maker.name, middle, y + 5.2, inside, 7.5, '#fff')}
    ${shows && space > 9 ? placeShape(shows, middle, y + 11 + space / 2, Math.min(space, inside)) : ''}${texts.join('')}`;
}

/**
 * Works in two steps: the first call fixes the colour, words and picture of a product, and the
 * DrawProduct it returns can then be drawn for different brands.
 */
type CreatePack = (colour: string, words: string, shows?: string) => DrawProduct;

/**
 * The label is added after the pack and covers what lies under it. The box is in the pack's own
 * coordinates, so a new outline may need a new box.
 */
const createPackDrawer =
  (draw: (colour: string, maker: Brand) => string, box: LabelArea): CreatePack =>
  (colour, words, shows = '') =>
  (maker) =>
    draw(colour, maker) + drawLabel(box, '#3A3A3A', words, shows, maker);

/** Carton for drinks and milk. */
export const carton = createPackDrawer(
  (colour) =>
    `<path d="M26 3H74V12H26Z" fill="#E6EEF0"/><path d="M26 12H74L82 27H18Z" fill="${colour}" opacity="0.75"/>${drawShadedShape('M18 27H82V99H18Z', colour, 9)}`,
  [23, 34, 54, 59],
);

export const bottle = createPackDrawer(
  (colour, maker) =>
    `<path d="M41 0H59V9H41Z" fill="${maker.colour}"/>${drawShadedShape('M42 9H58V17C58 25 76 28 76 42V94C76 97 74 99 71 99H29C26 99 24 97 24 94V42C24 28 42 25 42 17Z', colour, 8)}${drawLine('M32 40V88', '#ffffff66', 4)}`,
  [24, 44, 52, 42],
);

export const glassBottle = createPackDrawer(
  (colour) =>
    `<path d="M42 0H58V16H42Z" fill="#7A1F3D"/>${drawShadedShape('M43 16H57V32C57 38 71 40 71 52V95C71 98 69 99 66 99H34C31 99 29 98 29 95V52C29 40 43 38 43 32Z', colour, 7)}${drawLine('M36 50V90', '#ffffff44', 3)}`,
  [29, 54, 42, 36],
);

/** Large bottle with a handle. */
export const jug = createPackDrawer(
  (colour, maker) =>
    `<path d="M28 0H50V11H28Z" fill="${maker.colour}"/>${drawShadedShape('M30 11H48V19H70C82 19 88 27 88 38V92C88 96 85 99 81 99H19C15 99 12 96 12 92V40C12 26 30 26 30 19ZM62 28C58 28 57 30 57 33V38H77V35C77 30 75 28 71 28Z', colour, 8)}`,
  [18, 43, 64, 50],
);

export const can = createPackDrawer(
  (colour) =>
    `<path d="M28 2H72L78 12H22Z" fill="#C9D0D3"/>${drawShadedShape('M22 12H78V90H22Z', colour, 9)}<path d="M22 90H78L72 98H28Z" fill="#B4BCC0"/>${drawLine('M30 18V84', '#ffffff66', 4)}`,
  [22, 22, 56, 58],
);

/**
 * The lid is painted first; the body's upper edge then curves down in front of it to about y 28,
 * and the label starts below that, at y 35.
 */
export const tin = createPackDrawer(
  (colour) =>
    `<ellipse cx="50" cy="16" rx="42" ry="11" fill="#C9D0D3"/><ellipse cx="50" cy="16" rx="34" ry="7.500" fill="#E4E9EB"/>
    ${drawShadedShape('M8 18C8 32 92 32 92 18V84C92 99 8 99 8 84Z', colour, 9)}`,
  [19, 35, 62, 54],
);

export const flatTin = createPackDrawer(
  (colour) =>
    `<ellipse cx="50" cy="30" rx="48" ry="15" fill="#C9D0D3"/><ellipse cx="50" cy="30" rx="40" ry="10.500" fill="#E4E9EB"/>${drawLine('M46 30H62', '#9AA4A8', 4)}
    ${drawShadedShape('M2 32C2 52 98 52 98 32V76C98 96 2 96 2 76Z', colour, 9)}`,
  [17, 49, 66, 36],
);

export const jar = createPackDrawer(
  (colour, maker) =>
    `<path d="M22 2H78V18H22Z" fill="${maker.colour}"/>${drawLine('M30 3V17M40 3V17M50 3V17M60 3V17M70 3V17', '#ffffff40', 2)}
    ${drawShadedShape('M24 18H76C82 22 86 28 86 36V88C86 95 81 99 74 99H26C19 99 14 95 14 88V36C14 28 18 22 24 18Z', colour, 8)}${drawLine('M22 36V88', '#ffffff66', 4)}`,
  [20, 38, 60, 50],
);

/** Sealed bag. */
export const pouch = createPackDrawer(
  (colour) =>
    `${drawShadedShape('M10 5H90C86 20 86 34 87 50C86 66 86 82 90 95H10C14 82 14 66 13 50C14 34 14 20 10 5Z', colour, 8)}
    <path d="M10 5H90L88.500 12H11.500ZM11.500 88H88.500L90 95H10Z" fill="#ffffff40"/>`,
  [22, 18, 56, 64],
);

/** Pack in the shape of a block, for example for flour. */
export const brick = createPackDrawer(
  (colour) =>
    `<path d="M16 14L28 3H72L84 14Z" fill="${colour}"/><path d="M16 14L28 3H72L84 14Z" fill="#ffffff55"/>${drawShadedShape('M16 14H84V98H16Z', colour, 8)}`,
  [23, 23, 54, 67],
);

/**
 * The side panel is painted twice: once in the pack's colour and once with no fill, which SVG
 * treats as black, at 0.3 opacity. That gives a darker side for whatever colour is passed.
 */
export const box = createPackDrawer(
  (colour) =>
    `<path d="M82 8L94 14V90L82 97Z" fill="${colour}"/><path d="M82 8L94 14V90L82 97Z" opacity="0.3"/>${drawShadedShape('M10 8H82V97H10Z', colour, 0)}`,
  [16, 15, 60, 74],
);

/** Wide, low box. */
export const packet = createPackDrawer(
  (colour) =>
    `<path d="M2 24L10 14H98L90 24Z" fill="${colour}"/><path d="M2 24L10 14H98L90 24Z" fill="#ffffff55"/><path d="M90 24L98 14V78L90 88Z" fill="${colour}"/><path d="M90 24L98 14V78L90 88Z" opacity="0.3"/>${drawShadedShape('M2 24H90V88H2Z', colour, 0)}`,
  [9, 30, 74, 52],
);

/** Small pot with a foil lid. */
export const pot = createPackDrawer(
  (colour) =>
    `<ellipse cx="50" cy="15" rx="44" ry="9" fill="#DDE4E7"/><ellipse cx="50" cy="13" rx="44" ry="9" fill="#F4F7F8"/>${drawShadedShape('M8 17C16 25 84 25 92 17L82 92C76 99 24 99 18 92Z', colour, 8)}`,
  [22, 31, 56, 56],
);

/** Tub with a lid. */
export const tub = createPackDrawer(
  (colour, maker) =>
    `${drawShadedShape('M8 32H92L85 90C84 95 80 97 76 97H24C20 97 16 95 15 90Z', colour, 8)}<path d="M4 18H96V33H4Z" fill="${maker.colour}"/><path d="M4 18H96V23H4Z" fill="#ffffff44"/>`,
  [20, 39, 60, 51],
);

export const tube = createPackDrawer(
  (colour, maker) =>
    `<path d="M36 86H64V99H36Z" fill="${maker.colour}"/>${drawShadedShape('M14 3H86L72 86H28Z', colour, 8)}<path d="M14 3H86L85 10H15Z" fill="#ffffff55"/>`,
  [28, 17, 44, 56],
);

/** Spray bottle. */
export const spray = createPackDrawer(
  (colour, maker) =>
    `<path d="M30 4H70C74 4 76 7 74 11L70 18H56V30H44V22H34C26 22 24 10 30 4Z" fill="${maker.colour}"/><path d="M64 18H72L78 30H71Z" fill="${maker.colour}"/>
    ${drawShadedShape('M44 30H58C62 38 78 42 78 54V93C78 97 75 99 72 99H28C25 99 22 97 22 93V54C22 42 40 38 44 30Z', colour, 8)}`,
  [25, 50, 50, 42],
);

/** Bottle with a pump. */
export const pump = createPackDrawer(
  (colour, maker) =>
    `${drawLine('M50 22V8H30', maker.colour, 6)}<path d="M38 18H62V29H38Z" fill="${maker.colour}"/>${drawShadedShape('M32 29H68C76 32 80 38 80 46V92C80 96 77 99 73 99H27C23 99 20 96 20 92V46C20 38 24 32 32 29Z', colour, 8)}`,
  [25, 42, 50, 50],
);

export const aerosol = createPackDrawer(
  (colour, maker) =>
    `<path d="M40 0H60V8H64V18H36V8H40Z" fill="${maker.colour}"/><path d="M30 18H70L74 26H26Z" fill="#C9D0D3"/>${drawShadedShape('M26 26H74V99H26Z', colour, 8)}${drawLine('M33 32V94', '#ffffff55', 4)}`,
  [28, 36, 44, 54],
);

/**
 * The contents go between the dark inside of the tray and its front wall, which hides their lower
 * part so that they seem to lie in it. The label gets no picture of its own.
 */
export const tray =
  (contents: string, words: string): DrawProduct =>
  (maker) =>
    `<path d="M2 52H98L90 92C89 96 87 97 84 97H16C13 97 11 96 10 92Z" fill="#2E3B36"/><ellipse cx="50" cy="54" rx="47" ry="10" fill="#3F4F48"/>
    ${placeShape(contents, 50, 36, 78)}<path d="M2 52C10 62 90 62 98 52L90 92C89 96 87 97 84 97H16C13 97 11 96 10 92Z" fill="#38473F"/>
    ${drawLabel([20, 62, 60, 31], '#3A3A3A', words, '', maker)}`;

/** Flat pack with a window. */
export const blister =
  (contents: string, words: string, colour = '#F4F1E6'): DrawProduct =>
  (maker) =>
    `${drawShadedShape('M8 3H92V97H8Z', colour, 4)}<path d="M14 34H86V91H14Z" fill="#fff"/>${placeShape(contents, 50, 62, 58)}<path d="M14 34H86V40L14 74Z" fill="#ffffff40"/>
    <path d="M8 3H92V15H8Z" fill="${maker.colour}"/>${drawText(maker.name, 50, 9.2, 70, 9, '#fff')}${drawText(words, 50, 25, 74, 11, '#3A3A3A')}`;

/**
 * Serves both as the clip for the strands and as the visible rim, so the strands end at the rim.
 * They need the clip, since the first one starts as far out as x -60.
 */
const netOutline = 'M50 16C74 20 92 44 90 70C88 92 70 96 50 96C30 96 12 92 10 70C8 44 26 20 50 16Z';

/** Net, tied at the top. */
export const net =
  (piece: string, colour = '#E2412E'): DrawProduct =>
  (maker) =>
    `<path d="M43 2H57L54 18H46Z" fill="${colour}"/>
    ${parseNumbers('36 36, 64 36, 24 60, 76 60, 50 54, 32 80, 68 80, 50 78')
      .map(([x = 0, y = 0]) => placeShape(piece, x, y, 36))
      .join('')}
    <clipPath id="net"><path d="${netOutline}"/></clipPath><g clip-path="url(#net)">${[
      -60, -45, -30, -15, 0, 15, 30, 45, 60, 75, 90,
    ]
      .map((shift) =>
        drawLine(`M${shift} 10L${shift + 70} 100M${100 - shift} 10L${30 - shift} 100`, `${colour}99`, 1.5),
      )
      .join('')}</g>${drawLine(netOutline, `${colour}99`, 1.5)}
    <rect x="29" y="60" width="42" height="16" rx="3" fill="${maker.colour}"/>${drawText(maker.name, 50, 68, 37, 8.5, '#fff')}`;

/** Paper rolls in film. */
export const paperRolls = (colour: string, words: string): DrawProduct => {
  const roll = `${drawShadedShape('M8 20V86C8 98 92 98 92 86V20Z', '#F7F7F4', 8)}<ellipse cx="50" cy="20" rx="42" ry="14" fill="#fff"/><ellipse cx="50" cy="20" rx="13" ry="4.500" fill="#D9C9AE"/>`;
  // The film is a see-through sheet over the rolls, so it must follow them, and the label comes
  // last to keep its own colours.
  return (maker) =>
    `${parseNumbers('28 30, 72 30, 28 70, 72 70')
      .map(([x = 0, y = 0]) => placeShape(roll, x, y, 46))
      .join('')}<path d="M4 8H96V94H4Z" fill="${colour}" opacity="0.22"/>
    ${drawLabel([20, 34, 60, 34], '#3A3A3A', words, '', maker)}`;
};

/** Chocolate bar, partly unwrapped. */
export const chocolateBar =
  (colour: string, words: string, inside = '#5B3420'): DrawProduct =>
  (maker) =>
    `${drawShadedShape('M20 2H80V40H20Z', inside, 0)}${drawLine('M40 2V34M60 2V34M20 18H80', '#00000040', 3)}${drawShadedShape('M16 26L24 32L32 26L40 32L48 26L56 32L64 26L72 32L84 26V98H16Z', colour, 6)}
  ${drawLabel([22, 40, 56, 50], '#3A3A3A', words, '', maker)}`;

/**
 * The eggs are centred on y 34, and the box front, with its wavy edge between about y 38 and 46,
 * is painted over them so that they seem to sit in it.
 */
export const eggBox =
  (egg: string, words: string): DrawProduct =>
  (maker) =>
    `${[18, 39, 60, 81].map((x) => placeShape(egg, x, 34, 25)).join('')}${drawShadedShape('M2 40C8 34 14 46 18 46C24 46 26 38 30 38C34 38 34 46 40 46C46 46 46 38 50 38C54 38 54 46 60 46C66 46 66 38 70 38C74 38 76 46 82 46C86 46 92 34 98 40L92 90H8Z', '#B9A58A', 5)}
  ${drawLabel([22, 54, 56, 30], '#3A3A3A', words, '', maker)}`;

/** Product without packaging. */
export const withoutPack =
  (piece: string): DrawProduct =>
  () =>
    piece;

/** Several identical packs. */
export const multipack =
  (picture: DrawProduct): DrawProduct =>
  (maker) => {
    const one = picture(maker);
    // The front pack is larger and painted last, overlapping the two behind it. The brand's
    // drawing is made once and its text reused.
    return `${placeShape(one, 27, 36, 66)}${placeShape(one, 73, 36, 66)}${placeShape(one, 50, 61, 76)}`;
  };

// From here on: small drawings for labels and banners.

export const drop = (colour = '#4FA9D9') =>
  `${drawShadedShape('M50 4C62 28 82 46 82 66C82 84 68 96 50 96C32 96 18 84 18 66C18 46 38 28 50 4Z', colour, 9)}${drawShine(36, 64, 8, -70)}`;
export const cup = (colour = '#6B3F23') =>
  `${drawLine('M78 46C98 44 98 74 74 72', '#E8574A', 7)}${drawShadedShape('M12 36H82V62C82 82 70 92 47 92C24 92 12 82 12 62Z', '#E8574A', 7)}<ellipse cx="47" cy="37" rx="35" ry="9" fill="${colour}"/>${drawLine('M36 22C32 16 40 12 36 4M56 22C52 16 60 12 56 4', '#B9B9B9', 4)}`;
/**
 * Pairs of grains at y 24, 42 and 60 sit at x 35 and 65; side is -1 or 1 and mirrors both position
 * and tilt. A single grain at y 12 forms the tip.
 */
export const wheat = (colour = '#E0A63A') =>
  `${drawLine('M50 98V20', '#B97F2B', 4)}${[24, 42, 60].flatMap((y) => [-1, 1].map((side) => placeShape(drawShadedShape('M50 4C70 24 70 70 50 96C30 70 30 24 50 4Z', colour, 10), 50 + side * 15, y, 28, side * 34))).join('')}${placeShape(drawShadedShape('M50 4C70 24 70 70 50 96C30 70 30 24 50 4Z', colour, 10), 50, 12, 28)}`;
export const grains = (colour = '#F4ECD2') =>
  parseNumbers('30 30 20, 56 24 -30, 74 46 50, 44 50 0, 22 62 -40, 64 72 14, 40 80 60')
    .map(([x = 0, y = 0, turn]) =>
      placeShape(
        drawShadedShape('M50 8C78 8 84 34 84 50C84 70 74 92 50 92C26 92 16 70 16 50C16 34 22 8 50 8Z', colour, 12),
        x,
        y,
        26,
        turn,
      ),
    )
    .join('');
export const olives = (colour = '#8FA33A') =>
  parseNumbers('34 38, 66 34, 50 68')
    .map(([x = 0, y = 0]) =>
      placeShape(
        `${drawShadedShape('M50 8C78 8 88 30 88 50C88 74 74 92 50 92C26 92 12 74 12 50C12 30 22 8 50 8Z', colour, 9)}<circle cx="62" cy="40" r="10" fill="#C7372D"/>`,
        x,
        y,
        44,
      ),
    )
    .join('');
/**
 * The five petals are copies of one ellipse, turned in steps of 360 / 5 = 72 degrees around the
 * middle. The centre disc comes last and covers their inner ends.
 */
export const flower = (colour = '#E88BB4') =>
  `${[0, 72, 144, 216, 288].map((turn) => `<ellipse cx="50" cy="24" rx="17" ry="22" fill="${colour}" transform="rotate(${turn} 50 50)"/>`).join('')}<circle cx="50" cy="50" r="14" fill="#FFD23F"/>`;
/**
 * Here the third number is the size, not the turn as in grains: 36 60 60 is a bubble of size 60
 * centred on 36, 60.
 */
export const bubbles = (colour = '#7CC4E8') =>
  parseNumbers('36 60 60, 72 38 44, 62 78 30, 34 22 26')
    .map(([x = 0, y = 0, size = 0]) =>
      placeShape(
        `<circle cx="50" cy="50" r="46" fill="${colour}" opacity="0.55"/><circle cx="50" cy="50" r="44" fill="none" stroke="${colour}" stroke-width="6"/>${drawShine(34, 32, 10)}`,
        x,
        y,
        size,
      ),
    )
    .join('');
/**
 * Toes turn around their own centre, which is why x and y are repeated in the transform; with the
 * angle alone SVG would turn them around 0, 0 and move them away.
 */
export const pawPrint = (colour = '#8A5A33') =>
  `<path d="M50 48C68 48 82 66 78 80C74 92 60 86 50 86C40 86 26 92 22 80C18 66 32 48 50 48Z" fill="${colour}"/>${parseNumbers(
    '18 44 -20, 38 22 -6, 62 22 6, 82 44 20',
  )
    .map(
      ([x, y, turn]) =>
        `<ellipse cx="${x}" cy="${y}" rx="10" ry="15" fill="${colour}" transform="rotate(${turn} ${x} ${y})"/>`,
    )
    .join('')}`;
/**
 * The ears go first so that the head covers their inner parts. The head's arc ends at 49.9 for the
 * same reason as a full circle elsewhere: SVG drops an arc that ends where it starts.
 */
export const bear = (colour = '#D9A05A') =>
  `<circle cx="20" cy="24" r="15" fill="${colour}"/><circle cx="80" cy="24" r="15" fill="${colour}"/>${drawShadedShape('M50 10A42 40 0 1 1 49.9 10Z', colour, 7)}<ellipse cx="50" cy="64" rx="18" ry="14" fill="#F7E3C4"/><circle cx="34" cy="44" r="5" fill="#3B2A20"/><circle cx="66" cy="44" r="5" fill="#3B2A20"/><ellipse cx="50" cy="58" rx="6" ry="4.500" fill="#3B2A20"/>`;
export const snowflake = (colour = '#6FB3E0') =>
  drawLine('M50 6V94M12 28L88 72M88 28L12 72M50 20L40 10M50 20L60 10M50 80L40 90M50 80L60 90', colour, 7);
export const sparkle = (colour = '#FFD23F') =>
  `<path d="M46 8C50 38 58 46 88 50C58 54 50 62 46 92C42 62 34 54 4 50C34 46 42 38 46 8ZM82 6C84 18 86 20 98 22C86 24 84 26 82 38C80 26 78 24 66 22C78 20 80 18 82 6Z" fill="${colour}"/>`;
export const pasta = (colour = '#F2C14E') =>
  parseNumbers('34 34 20, 66 44 -34, 40 70 80')
    .map(([x = 0, y = 0, turn]) =>
      placeShape(
        `${drawShadedShape('M36 6H64L70 94H30Z', colour, 8)}<ellipse cx="50" cy="8" rx="14" ry="5" fill="#B9812B"/>${drawLine('M50 14V92', '#00000022', 3)}`,
        x,
        y,
        56,
        turn,
      ),
    )
    .join('');
export const tooth = () =>
  `${drawShadedShape('M50 16C64 4 92 10 88 40C86 60 80 64 76 88C74 98 64 98 62 86C60 70 56 62 50 62C44 62 40 70 38 86C36 98 26 98 24 88C20 64 14 60 12 40C8 10 36 4 50 16Z', '#CFE6F2', 9)}`;
