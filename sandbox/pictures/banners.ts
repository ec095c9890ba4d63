/*
 * Draws the promotional banners as SVG text, each with a wrapped title and a smaller text on the
 * left and a drawing on the right. The drawings are put together once, when the module loads, from
 * shapes that `placeShape` positions in a box of 200 by 200 units. `drawBanner` looks up an entry
 * by name, picks one language, wraps both texts and centres them by the number of rows they need.
 * `wrapText` is also what the brochures use to break their titles and article names.
 */
import type { BilingualText } from '../catalog/shelf';
import * as fresh from './fresh';
import { carton, cup, flower, pot, pump, sparkle, spray } from './packs';
import * as piece from './pieces';

/**
 * Takes a shape, x, y, a size and, where the shape is tilted, a turn in that order. SVG paints in
 * text order, so a shape placed later covers the earlier ones.
 */
const { placeShape } = piece;
/**
 * Maker for the sample packs: `pot`, `spray`, `pump` and `carton` return a function that draws the
 * pack once it gets this object.
 */
const velmarket = { name: 'Velmarket', colour: '#1C752C' };

/**
 * `satisfies` checks the entries against this type without widening them, so their names stay
 * known to the compiler.
 */
type Banner = {
  /**
   * Spanish first, then English, with " / " between them. `drawBanner` splits there, so the
   * separator can't be part of either text.
   */
  title: BilingualText;
  /**
   * Same format as the title, but drawn at size 15 in rows of up to 21 characters.
   */
  text: BilingualText;
  /**
   * Gradient colour at the top left, behind the beginning of the white title, so it has to be dark
   * enough to read on.
   */
  from: string;
  /**
   * Gradient colour towards the bottom right, mostly behind the drawing.
   */
  to: string;
  /** SVG drawing of 200 by 200 units. */
  still: string;
};

/**
 * The crate comes last on purpose: it covers the lower part of the food, which then seems to stand
 * inside it.
 */
const hamper = `${placeShape(piece.baguette(), 62, 60, 110, -16)}${placeShape(piece.greens(), 128, 66, 100, 8)}${placeShape(fresh.pineapple(), 98, 52, 96)}
  ${placeShape(piece.tomato(), 66, 112, 50)}${placeShape(piece.apple(), 132, 110, 50)}${placeShape(piece.orange(), 100, 112, 46)}${placeShape(piece.crate(), 100, 112, 172)}`;

/** Banners of the home screen and the categories. Posts use their drawings, too. */
export const banners = {
  islands: {
    title: 'Fruta de las islas / Fruit from the islands',
    text: 'Recién cogida, cada mañana / Just picked, every morning',
    from: '#1C752C',
    to: '#77BD1E',
    still: `${placeShape(fresh.papaya(), 52, 78, 104, -14)}${placeShape(fresh.pineapple(), 146, 66, 126, 10)}${placeShape(piece.bananas(), 104, 124, 116)}${placeShape(piece.avocado(), 164, 146, 66, 14)}${placeShape(fresh.mango(), 46, 154, 62)}`,
  },
  yoghurts: {
    title: 'Yogures y postres, 3x2 / Yoghurts, 3 for 2',
    text: 'Mézclalos como quieras / Mix them as you like',
    from: '#C7436B',
    to: '#F6A5B9',
    still: `${placeShape(pot('#FBE88A', 'LIMÓN', fresh.lemon())(velmarket), 56, 92, 86)}${placeShape(pot('#DCEBF5', 'NATURAL', piece.milk())(velmarket), 146, 92, 86)}${placeShape(pot('#F7B7C5', 'FRESA', fresh.strawberry())(velmarket), 101, 120, 100)}${placeShape(fresh.strawberry(), 40, 158, 38, -14)}${placeShape(fresh.strawberry(), 168, 158, 34, 14)}`,
  },
  cheese: {
    title: 'Queso semicurado al pimentón / Cheese with paprika',
    text: 'Ahora, 2 € menos por kilo / Now 2 € less a kilo',
    from: '#8F3A1B',
    to: '#F2A03D',
    still: `${placeShape(piece.plainBottle('#7A1F3D'), 154, 74, 130, 4)}${placeShape(fresh.cheeseWheel('#C4552D'), 90, 116, 144)}${placeShape(fresh.grapes('#5B2A6B'), 160, 146, 64)}`,
  },
  recipes: {
    title: '¿Qué comemos hoy? / What shall we eat today?',
    text: 'Recetas fáciles con lo de siempre / Easy recipes with what you have',
    from: '#0F6F7C',
    to: '#6CC5B4',
    still: `<circle cx="100" cy="104" r="84" fill="#fff"/><circle cx="100" cy="104" r="64" fill="#EEF4F2"/>${placeShape(piece.fish('#D9573F'), 98, 86, 104, -8)}${placeShape(fresh.threePieces(fresh.potato('#6B4A52')), 84, 132, 52)}${placeShape(fresh.lemon(), 136, 130, 36, 20)}${placeShape(fresh.chilli(), 118, 142, 34)}`,
  },
  friends: {
    title: 'Invita a un amigo / Invite a friend',
    text: 'Cupón de 5 € para cada uno / A coupon of 5 € for each',
    from: '#2B5FA8',
    to: '#7CC4E8',
    still: `${placeShape(piece.bag(), 66, 104, 118, -5)}${placeShape(piece.bag(), 140, 112, 108, 6)}${placeShape(piece.vemito(), 100, 44, 52, 12)}${placeShape(piece.vemito(), 40, 40, 30, -12)}`,
  },
  shop: {
    title: 'Tu tienda, en el móvil / Your shop, on your phone',
    text: 'Turno sin cola y ticket digital / No queue, no paper receipt',
    from: '#14602A',
    to: '#5BAA2B',
    still: `<rect x="56" y="10" width="96" height="180" rx="14" fill="#1F2B26"/><rect x="62" y="20" width="84" height="160" rx="7" fill="#F4F7EE"/>${placeShape(piece.leaf(), 104, 52, 44, 30)}${placeShape(piece.cheese(), 84, 108, 36)}${placeShape(piece.fish(), 126, 108, 36)}${placeShape(piece.baguette(), 84, 150, 36, 40)}${placeShape(piece.apple(), 126, 150, 34)}`,
  },
  express: {
    title: 'Vemo Delivery / Vemo Delivery',
    text: 'En tu casa en dos horas / At your door in two hours',
    from: '#C4520F',
    to: '#F9A83A',
    still: `<path d="M14 70H120V146H14Z" fill="#fff"/><path d="M120 92H156L184 122V146H120Z" fill="#FFE3BF"/><path d="M128 98H152L170 120H128Z" fill="#7CC4E8"/>${placeShape(piece.leaf('#1C752C'), 66, 106, 48, 40)}
      ${[48, 148].map((x) => `<circle cx="${x}" cy="148" r="18" fill="#2B2B2B"/><circle cx="${x}" cy="148" r="8" fill="#C9D0D3"/>`).join('')}`,
  },
  anniversary: {
    title: '¡Estamos de aniversario! / It is our anniversary!',
    text: 'Rasca y gana con tu compra / Scratch and win with your purchase',
    from: '#7A1F6B',
    to: '#E0435E',
    still: `${placeShape(fresh.cake('#FFF3E0', '#F2A0B5'), 100, 116, 150)}${[44, 76, 108].map((x) => `<path d="M${x + 20} 40H${x + 27}V74H${x + 20}Z" fill="#7CC4E8"/><path d="M${x + 23.5} 22C${x + 32} 32 ${x + 28} 40 ${x + 23.5} 40C${x + 19} 40 ${x + 15} 32 ${x + 23.5} 22Z" fill="#FFD23F"/>`).join('')}${placeShape(sparkle(), 170, 40, 44)}`,
  },
  sale: {
    title: 'Black Friday / Black Friday',
    text: 'Toda la tienda, más barata / The whole shop for less',
    from: '#000000',
    to: '#3A3A3A',
    still: `${placeShape(spray('#7CC4E8', 'CRISTALES', sparkle())(velmarket), 54, 100, 116, -5)}${placeShape(pump('#F0D9E4', 'MANOS', flower())(velmarket), 150, 104, 108, 5)}${placeShape(carton('#F59A23', 'NARANJA', piece.orange())(velmarket), 102, 112, 120)}${placeShape(sparkle(), 160, 30, 46)}`,
  },
  planet: {
    title: 'Menos plástico, más isla / Less plastic, more island',
    text: 'Lo que hacemos por las islas / What we do for the islands',
    from: '#1F6F8B',
    to: '#77BD1E',
    still: `${placeShape(piece.leaf(), 62, 96, 128, -26)}${placeShape(piece.leaf('#9BD348'), 138, 96, 128, 26)}${placeShape(piece.bag(), 100, 122, 116)}`,
  },
  thanks: {
    title: 'Gracias por comprar cerca / Thank you for buying nearby',
    text: '1.200 productores de las islas / 1,200 growers of the islands',
    from: '#14602A',
    to: '#3F9A35',
    still: hamper,
  },
  breakfast: {
    title: 'Empieza bien el día / Start the day well',
    text: 'Café, pan y mermeladas / Coffee, bread and jams',
    from: '#8A4A1E',
    to: '#E8B85C',
    still: `${placeShape(fresh.croissant(), 62, 126, 100, -8)}${placeShape(cup(), 132, 92, 112)}${placeShape(fresh.strawberry(), 150, 158, 40, 10)}`,
  },
} as const satisfies Readonly<Record<string, Banner>>;
/**
 * Union of the literal keys above. A new entry extends it by itself, and `drawBanner` needs no
 * check for unknown names.
 */
export type BannerName = keyof typeof banners;

/**
 * Breaks a text at spaces into rows of at most `length` characters, filling each row before it
 * starts the next. "Fruta de las islas" with 12 gives "Fruta de las" and "islas". A single word
 * longer than `length` is not cut: it gets a row that is too long.
 */
export function wrapText(text: string, length: number): string[] {
  const rows = [''];
  // Only the last row can still grow. The list starts with one empty row, so there is a row to
  // fill from the first word on.
  for (const word of text.split(' ')) {
    const row = rows.at(-1) ?? '';
    // The sum leaves out the space between row and word, hence `>=`: 8 + 3 characters with limit
    // 12 make exactly 12 with the space and still fit. The check for an empty row keeps a long
    // first word from leaving a blank row above it.
    if (row && row.length + word.length >= length) rows.push(word);
    else rows[rows.length - 1] = row ? `${row} ${word}` : word;
  }
  // Holds at least one row, even for an empty text, which gives one empty row.
  return rows;
}

/**
 * SVG text doesn't wrap by itself, so each row becomes an element of its own. `y` is the baseline
 * of the first row, and the next ones follow at 1.1 times the font size.
 */
const drawTextRows = (rows: readonly string[], y: number, size: number) =>
  rows
    .map((row, at) => `<text x="22" y="${y + at * size * 1.1}" font-size="${size}" fill="#fff">${row}</text>`)
    .join('');

/** Draws a banner for the home screen, or one of less height for a category. */
export function drawBanner(name: BannerName, language: 'es' | 'en', shape: 'home' | 'category'): string {
  // Plain lookup without a fallback: the type of `name` allows only existing entries.
  const { title, text, from, to, still } = banners[name];
  // Index 0 is Spanish and 1 is English. If the wanted half is missing, the text is empty and the
  // banner is still drawn.
  const inLanguage = (names: BilingualText) => names.split(' / ')[language === 'en' ? 1 : 0] ?? '';
  // In view box units. The image is three times as large: 1200 by 750 pixels for the home screen,
  // 1200 by 504 for a category.
  const height = shape === 'home' ? 250 : 168;
  const size = shape === 'home' ? 28 : 24;
  // The limit counts characters, not real widths. It keeps the title out of the drawing, so a
  // larger font needs a lower limit.
  const rows = wrapText(inLanguage(title), 12);
  const small = wrapText(inLanguage(text), 21);
  // Baseline of the first title row, with the whole text block centred in the height. Two title
  // rows and two small rows at home: (250 - 61.6 - 34) / 2 + 23.8 = 101. The last term goes from
  // the top of the block down to the baseline.
  const top = (height - rows.length * size * 1.1 - small.length * 17) / 2 + size * 0.85;
  // Makes the 200 units of the drawing 192 or 152 high, so that it fits into 250 or 168.
  const scale = shape === 'home' ? 0.96 : 0.76;
  // The drawing ends 8 units before the right edge at either scale, and the pale circle shares its
  // centre. The texts come last, so they stay readable where they touch the drawing. Small rows
  // start below the title, 4 units higher than another title row would.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="${height * 3}" viewBox="0 0 400 ${height}" font-family="Fredoka" font-weight="600">
    <linearGradient id="ground" x2="1" y2="0.7"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <rect width="400" height="${height}" fill="url(#ground)"/><circle cx="${392 - 100 * scale}" cy="${height / 2}" r="${108 * scale}" fill="#fff" opacity="0.17"/>
    <g transform="translate(${392 - 200 * scale} ${height / 2 - 100 * scale}) scale(${scale})">${still}</g>
    ${drawTextRows(rows, top, size)}<g opacity="0.92">${drawTextRows(small, top + rows.length * size * 1.1 - 4, 15)}</g></svg>`;
}
