/*
 * Holds the app's fixed images as SVG drawings, found by path in `drawingsByPath`. A few frames do
 * most of the work: full-screen scenes, white line drawings, icons, and still lifes on a gradient.
 * Each one wraps shapes in `createSvg`, which sets the pixel size apart from the drawing's own
 * coordinates. Shared parts such as the basket, the confetti and the gift are built once on load,
 * the complete images only when their function is called.
 */
import { cup } from './packs';
import * as piece from './pieces';

const { placeShape } = piece;

/**
 * `view` lets a drawing use small, handy coordinates at any pixel size. Without it, one unit is
 * one pixel.
 */
const createSvg = (width: number, height: number, content: string, view = `0 0 ${width} ${height}`) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${view}">${content}</svg>`;

/**
 * Painted over the green backgrounds as decoration. Many are placed so close to an edge that the
 * image cuts them off.
 */
const drawFaintLeaf = (x: number, y: number, size: number, turn: number) =>
  `<g opacity="0.1">${placeShape(piece.leaf('#fff', '#1C752C'), x, y, size, turn)}</g>`;

/**
 * Full-screen image for a phone. The drawing is below the middle: introductions show white texts on the upper half.
 * `lift` moves it up, for screens with texts at the bottom.
 */
function drawFullScreenImage(scenery: string, still: string, lift = 40): string {
  // The view of 400 by 800 is shown at 2.7 times its size. Only the group with `lift` moves; sky
  // and leaves stay. The dark rectangle starts at 800, below the visible area, to fill the gap
  // that lifting opens: with a lift of 330 it begins at 470 and reaches 870.
  return createSvg(
    1080,
    2160,
    `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#0F4E33"/><stop offset="0.35" stop-color="#1C752C"/>
    <stop offset="0.8" stop-color="#3F9A35"/></linearGradient><rect width="400" height="800" fill="url(#sky)"/>
    ${drawFaintLeaf(20, 40, 190, 130)}${drawFaintLeaf(372, 84, 150, -150)}${drawFaintLeaf(392, 330, 90, -60)}${drawFaintLeaf(4, 390, 80, 50)}
    <g transform="translate(0 -${lift})">
    <circle cx="200" cy="600" r="136" fill="#77BD1E" opacity="0.35"/><circle cx="200" cy="600" r="102" fill="#B5DF62" opacity="0.35"/>
    ${scenery}<ellipse cx="200" cy="800" rx="360" ry="142" fill="#14602A"/><rect y="800" width="400" height="400" fill="#14602A"/>
    <ellipse cx="200" cy="688" rx="130" ry="10" opacity="0.25"/>${still}</g>`,
    '0 0 400 800',
  );
}

/**
 * Starts and ends 10 units outside the view, so no edge shows at the sides. The ground is painted
 * over its lower part.
 */
const hills = `<path d="M-10 700C40 610 100 610 150 660C200 590 300 580 410 680V800H-10Z" fill="#2F8A33"/>`;

/**
 * Without an argument the default lift of `drawFullScreenImage` applies. The crate is painted
 * after the food that stands in it, and before the avocado and the orange that lie in front on the
 * ground.
 */
const drawFoodCrate = (lift?: number) =>
  drawFullScreenImage(
    hills,
    `${placeShape(piece.baguette(), 118, 548, 124, -20)}${placeShape(piece.baguette(), 146, 538, 124, -6)}
    ${placeShape(piece.greens(), 262, 560, 128, 10)}${placeShape(piece.carrot(), 194, 548, 100, -6)}${placeShape(piece.carrot(), 218, 556, 96, 8)}
    ${placeShape(piece.bananas(), 180, 598, 104, 4)}${placeShape(piece.tomato(), 128, 604, 58)}${placeShape(piece.apple(), 236, 602, 58)}
    ${placeShape(piece.orange(), 282, 606, 54)}${placeShape(piece.crate(), 200, 594, 216)}
    ${placeShape(piece.avocado(), 326, 664, 54, 12)}${placeShape(piece.orange(), 76, 668, 46)}`,
    lift,
  );

/**
 * The pale cap repeats the crater line of the mountain point by point, from 84, 536 to 150, 542.
 * Change both paths together, or green will show through along the top. The third path is a nearer
 * hill that covers the mountain's right foot.
 */
const volcano = `<path d="M-10 690L84 536C96 524 106 536 118 528C130 520 140 530 150 542L290 690Z" fill="#25803A"/>
  <path d="M84 536C96 524 106 536 118 528C130 520 140 530 150 542L170 563C156 558 148 576 134 562C122 576 108 558 96 570C86 566 74 562 67 564Z" fill="#E4F3CC"/>
  <path d="M150 700L330 610L420 670V760H150Z" fill="#2F8A33"/>`;

/**
 * The bags follow the bread, greens, milk and bottle, so these look out of the top. The apple and
 * the tomato come last and lie in front on the ground.
 */
const delivery = () =>
  drawFullScreenImage(
    volcano,
    `${placeShape(piece.baguette(), 174, 562, 108, -12)}${placeShape(piece.greens(), 216, 576, 86, -2)}
    ${placeShape(piece.milk(), 268, 582, 76, 4)}${placeShape(piece.plainBottle(), 312, 576, 94, 8)}${placeShape(piece.bag(), 196, 624, 132)}
    ${placeShape(piece.bag(), 294, 634, 112)}${placeShape(piece.apple(), 108, 668, 48)}${placeShape(piece.tomato(), 66, 674, 42)}`,
  );

/**
 * The first three Vemitos float above the food; the fourth lies on the ground with it. Bottles
 * come before the cheese and the eggs because they stand behind them.
 */
const drawSavings = () =>
  drawFullScreenImage(
    hills,
    `${placeShape(piece.vemito(), 84, 532, 42, -14)}${placeShape(piece.vemito(), 318, 520, 52, 16)}${placeShape(piece.vemito(), 204, 500, 34)}
    ${placeShape(piece.plainBottle('#7A1F3D'), 142, 608, 156, -3)}${placeShape(piece.plainBottle(), 254, 616, 138, 3)}
    ${placeShape(piece.cheese(), 202, 648, 116)}${placeShape(piece.egg(), 294, 664, 46, 8)}${placeShape(piece.egg(), 322, 670, 42, -6)}
    ${placeShape(piece.tomato(), 88, 664, 50)}${placeShape(piece.vemito(), 126, 676, 36)}`,
  );

/** White lines without a background: the app tints the whole image. */
const drawWhiteLines = (path: string) =>
  createSvg(
    450,
    450,
    `<path d="${path}" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`,
    '0 0 100 100',
  );

/**
 * Expects a shape that is drawn for a box of 100 by 100 units. Size 88 around the middle leaves
 * about 6 units free on each side.
 */
const drawIcon = (thing: string) => createSvg(240, 240, placeShape(thing, 50, 50, 88), '0 0 100 100');

/**
 * With the even-odd rule, an outline inside another one becomes a hole, so the green shows through
 * as the lens of the camera or the triangle of the film.
 */
const drawBadge = (path: string) =>
  drawIcon(`<circle cx="50" cy="50" r="48" fill="#1C752C"/><path d="${path}" fill="#fff" fill-rule="evenodd"/>`);

/**
 * A still life on a colour gradient. `banners/card.png` and the images in `coupons/` leave most of the right half free
 * for texts or a QR code.
 */
const drawStillLife = (still: string, from = '#1C752C', to = '#77BD1E') =>
  createSvg(
    1200,
    600,
    `<linearGradient id="ground" x2="1" y2="0.6"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <rect width="400" height="200" fill="url(#ground)"/><circle cx="100" cy="120" r="92" fill="#fff" opacity="0.14"/>
    ${drawFaintLeaf(372, 30, 110, -140)}${still}`,
    '0 0 400 200',
  );

/**
 * Fits into the left 200 units of a still life and also serves as the cover drawing of a brochure,
 * which has a box of that size. Moving shapes further right would break both uses.
 */
export const basketful = `${placeShape(piece.baguette(), 66, 76, 104, -14)}${placeShape(piece.greens(), 128, 84, 90, 6)}
  ${placeShape(piece.tomato(), 74, 116, 42)}${placeShape(piece.apple(), 116, 114, 42)}${placeShape(piece.crate(), 98, 106, 146)}`;

/** A shop front with its name on the sign. */
export function drawShopFront(name: string): string {
  // Six stripes of 30 units run from x 40 to 220, so the awning stands out 6 units beyond the wall
  // on either side.
  const awning = [0, 1, 2, 3, 4, 5].map((stripe) => {
    // Stripe 3, for example, begins at 130, exactly where stripe 2 ends.
    const left = 40 + stripe * 30;
    // Even stripes are green and odd ones white, so the awning begins green and ends white.
    const colour = stripe % 2 ? '#fff' : '#77BD1E';
    // The arc rounds the lower end into a half circle. Its radius of 15 is half the stripe's width
    // and has to change with it.
    return `<path d="M${left} 60H${left + 30}V88A15 15 0 0 1 ${left} 88Z" fill="${colour}"/>`;
  });
  // The shop is drawn in its own coordinates and then scaled by 1.3. Its wall ends at 186 * 1.3 -
  // 21 = 220.8, a little below the upper edge of the pavement at 218, so it doesn't seem to float.
  return createSvg(
    1080,
    750,
    `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#7CC4E8"/><stop offset="1" stop-color="#E4F3F8"/></linearGradient>
    <rect width="360" height="250" fill="url(#sky)"/><path d="M0 150C70 90 130 130 190 110C250 90 300 120 360 100V250H0Z" fill="#9CCB86"/>
    <rect y="218" width="360" height="32" fill="#B9B4A6"/><g transform="translate(11 -21) scale(1.3)">
    <rect x="46" y="34" width="168" height="152" fill="#F4F1DE"/><rect x="46" y="34" width="168" height="26" fill="#14602A"/>
    <text x="130" y="52" font-family="Fredoka" font-size="15" font-weight="600" fill="#fff" text-anchor="middle">${name}</text>
    <rect x="60" y="112" width="86" height="56" fill="#BFE3EA"/>
    <rect x="160" y="108" width="40" height="78" fill="#14602A"/><rect x="166" y="114" width="28" height="50" fill="#BFE3EA"/>
    ${awning.join('')}${placeShape(piece.crate(), 76, 158, 56)}${placeShape(piece.orange(), 66, 157, 18)}${placeShape(piece.apple(), 84, 157, 18)}</g>`,
    '0 0 360 250',
  );
}

/**
 * 35 pieces, seven in each of five colours. Their places are calculated rather than random, so the
 * image is the same each time. They cover about 400 by 200 units; the poster, twice as high, uses
 * them a second time 200 units lower.
 */
const confetti = ['#FFD23F', '#E2412E', '#fff', '#F59A23', '#9BD348']
  .flatMap((colour, row) =>
    [0, 1, 2, 3, 4, 5, 6].map((column) => {
      // The remainders scatter the pieces without leaving the area: row 1, column 2 lands at (122
      // + 37) % 390 + 5 = 164 and (43 + 58) % 180 + 8 = 109.
      const [x, y] = [((column * 61 + row * 37) % 390) + 5, ((row * 43 + column * 29) % 180) + 8];
      // Turns each piece around its own corner. Without the centre in `rotate`, it would swing
      // around the origin and end up somewhere else.
      return `<rect x="${x}" y="${y}" width="8" height="4" rx="1" fill="${colour}" transform="rotate(${x + y} ${x} ${y})"/>`;
    }),
  )
  .join('');

/**
 * Box and lid first, then the ribbon and the bow over them. Its middle is at x 108; the poster
 * enlarges it 1.7 times and moves it by -34, which brings the middle to about 150, half of the
 * poster's width.
 */
const gift = `<rect x="62" y="92" width="92" height="76" fill="#E2412E"/><rect x="54" y="76" width="108" height="22" rx="3" fill="#F0573F"/>
  <path d="M99 76H117V168H99Z" fill="#FFD23F"/><path d="M108 76C80 76 76 46 92 46C104 46 108 64 108 76C108 64 112 46 124 46C140 46 136 76 108 76Z" fill="none" stroke="#FFD23F" stroke-width="7"/>`;

/** Portrait image for the anniversary page. */
const drawPoster = () =>
  createSvg(
    900,
    1200,
    `<linearGradient id="ground" x2="0.4" y2="1"><stop stop-color="#14602A"/><stop offset="1" stop-color="#77BD1E"/></linearGradient>
    <rect width="300" height="400" fill="url(#ground)"/><circle cx="150" cy="210" r="128" fill="#fff" opacity="0.14"/>
    ${confetti}<g transform="translate(-60 200)">${confetti}</g>
    ${placeShape(piece.vemito(), 150, 88, 92)}<g transform="translate(-34 56) scale(1.7)">${gift}</g>`,
    '0 0 300 400',
  );

/**
 * `face` is painted last, on the white field, and uses the same 100 by 100 units as the card.
 */
const drawScratchCardIcon = (face: string, colour: string) =>
  drawIcon(
    `<rect x="4" y="14" width="92" height="72" rx="8" fill="${colour}"/><rect x="12" y="22" width="76" height="56" rx="4" fill="#fff"/>${face}`,
  );

/** Black and white, like a printed receipt. */
const drawReceiptLogo = () =>
  createSvg(
    580,
    170,
    `<rect width="580" height="170" fill="#fff"/><g transform="translate(-24 5) scale(1.6)">${piece.leaf('#000', '#fff')}</g>
    <text x="352" y="115" text-anchor="middle" font-family="Fredoka" font-weight="600" font-size="96">velmarket</text>`,
  );

/** Lower end of a receipt, with the code of a scratch card. */
const drawReceiptEnd = () => {
  // Grey lines in place of the printed articles, each with a short price at the right. The
  // remainder varies their length: they end at 70, 85 and 79, well before the prices at 106.
  const rows = [14, 26, 38].map(
    (y) => `<path d="M42 ${y}H${70 + (y % 7) * 3}M106 ${y}H118" stroke="#C9C9C9" stroke-width="4"/>`,
  );
  // A view of 160 by 120 at six times its size. The zigzag along the bottom of the paper suggests
  // a torn edge, and the framed code is a fixed sample.
  return createSvg(
    960,
    720,
    `<rect width="160" height="120" rx="6" fill="#D2E3D5"/>
    <path d="M32 0H128V106L120 112L112 106L104 112L96 106L88 112L80 106L72 112L64 106L56 112L48 106L40 112L32 106Z" fill="#fff"/>
    ${rows.join('')}<path d="M42 52H64M100 52H118" stroke="#565656" stroke-width="6"/>
    <rect x="38" y="66" width="84" height="28" rx="4" fill="#FFF6D0" stroke="#1C752C" stroke-width="2.5"/>
    <text x="80" y="85" font-family="Fredoka" font-size="14" font-weight="600" fill="#14602A" text-anchor="middle">PAPEL0001</text>`,
    '0 0 160 120',
  );
};

/**
 * Keys are image paths, and values are functions, so an image costs nothing until it is asked for.
 * They return SVG text although the paths end in .png. Functions that need no arguments stand here
 * directly; the others are wrapped to fix their arguments, such as the lift of 330 that makes room
 * for texts at the bottom.
 */
export const drawingsByPath = new Map<string, () => string>([
  ['onboarding/fresh.png', () => drawFoodCrate()],
  ['onboarding/paperless.png', () => drawFoodCrate(330)],
  ['onboarding/delivery.png', delivery],
  ['onboarding/savings.png', drawSavings],
  [
    'onboarding/leaf.png',
    () =>
      drawWhiteLines(
        'M50 94C14 72 14 30 50 6C86 30 86 72 50 94ZM50 94V30M50 72L34 56M50 72L66 56M50 52L38 40M50 52L62 40',
      ),
  ],
  [
    'onboarding/basket.png',
    () => drawWhiteLines('M8 42H92L82 90H18ZM26 42L42 12M74 42L58 12M36 56V76M50 56V76M64 56V76'),
  ],
  [
    'onboarding/vemito.png',
    () => drawWhiteLines('M50 6A44 44 0 1 1 49.9 6ZM50 76C28 62 28 40 50 26C72 40 72 62 50 76ZM50 76V46'),
  ],
  [
    'onboarding/ticket.png',
    () => drawWhiteLines('M22 8H78V92L69 84L59.500 92L50 84L40.500 92L31 84L22 92ZM36 28H64M36 44H64M36 60H52'),
  ],
  [
    'onboarding/coupon.png',
    () => drawWhiteLines('M6 26H94V42A9 9 0 0 0 94 60V76H6V60A9 9 0 0 0 6 42ZM38 64L62 38M40 40H40.100M60 62H60.100'),
  ],
  ['icons/vemitos.png', () => drawIcon(piece.vemito())],
  ['icons/deli.png', () => drawIcon(piece.cheese())],
  ['icons/fish.png', () => drawIcon(piece.fish())],
  ['icons/bakery.png', () => drawIcon(placeShape(piece.baguette(), 50, 50, 100, 40))],
  ['icons/fruit.png', () => drawIcon(piece.apple())],
  ['icons/camera.png', () => drawBadge('M24 36H36L42 28H58L64 36H76V70H24ZM50 41A11 11 0 1 0 50.1 41Z')],
  ['icons/film.png', () => drawBadge('M22 30H78V70H22ZM43 39V61L62 50Z')],
  ['tickets/logo.png', drawReceiptLogo],
  ['banners/shops.png', () => drawShopFront('Velmarket')],
  ['banners/card.png', () => drawStillLife(basketful)],
  [
    'coupons/coupon.png',
    () => drawStillLife(`${basketful}${placeShape(piece.vemito(), 184, 58, 44, 12)}`, '#14602A', '#3F9A35'),
  ],
  [
    'coupons/fruit.png',
    () =>
      drawStillLife(
        `${placeShape(piece.bananas(), 62, 92, 96)}${placeShape(piece.apple(), 128, 118, 66)}${placeShape(piece.greens(), 148, 68, 90, 12)}${placeShape(piece.orange(), 92, 146, 56)}${placeShape(piece.tomato(), 176, 142, 50)}`,
      ),
  ],
  ['coupons/coffee.png', () => drawStillLife(`${placeShape(cup(), 100, 104, 130)}`, '#5B3420', '#C08A5A')],
  ['coupons/fish.png', () => drawStillLife(`${placeShape(piece.fish(), 104, 104, 156, -8)}`, '#1F5C75', '#8FCBDD')],
  ['anniversary/party.png', () => drawStillLife(`${confetti}${gift}`, '#14602A', '#3F9A35')],
  ['anniversary/poster.png', drawPoster],
  ['anniversary/receipt.png', drawReceiptEnd],
  ['anniversary/scratch.png', () => drawScratchCardIcon(placeShape(piece.vemito(), 50, 50, 44), '#1C752C')],
  ['anniversary/breakfast.png', () => drawStillLife(placeShape(cup(), 200, 104, 130), '#5B3420', '#C08A5A')],
  [
    'anniversary/fruit.png',
    () =>
      drawStillLife(
        `${placeShape(piece.bananas(), 168, 96, 100)}${placeShape(piece.apple(), 236, 122, 68)}${placeShape(piece.orange(), 196, 146, 58)}`,
      ),
  ],
  [
    'anniversary/coupon.png',
    () => drawStillLife(`${confetti}${placeShape(piece.vemito(), 200, 100, 110)}`, '#14602A', '#3F9A35'),
  ],
  ['anniversary/no-prize.png', () => drawScratchCardIcon(placeShape(piece.leaf('#C9C9C9'), 50, 50, 42, 30), '#B0B0B0')],
]);
