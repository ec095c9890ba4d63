/** Drawings of fresh products, such as fruit, vegetables, meat, fish and bread. */
import { apple, leaf, drawLine, placeShape, drawShine, drawShadedShape, parseNumbers } from './pieces';

/**
 * Takes rows of x and y, as parseNumbers gives them, and draws ellipses taller than wide, so size
 * 3 gives radii of 3 and 4.2. A coordinate missing from a row counts as 0.
 */
const drawDots = (places: readonly (readonly number[])[], colour: string, size: number) =>
  places
    .map(([x = 0, y = 0]) => `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 1.4}" fill="${colour}"/>`)
    .join('');

/**
 * Circle of radius 42 around 50, 50, the middle of the 100 by 100 square in which the pieces are
 * drawn. The arc stops at 49.9 because SVG drops an arc whose start and end are the same point; Z
 * closes the remaining gap of 0.1.
 */
const circlePath = 'M50 8A42 42 0 1 1 49.9 8Z';

/** Three pieces, one in front. */
export const threePieces = (piece: string) =>
  `${placeShape(piece, 29, 38, 54, -10)}${placeShape(piece, 71, 38, 54, 12)}${placeShape(piece, 50, 65, 62)}`;

/** Two overlapping pieces. */
export const twoPieces = (piece: string) =>
  `${placeShape(piece, 38, 42, 72, -24)}${placeShape(piece, 62, 60, 72, -14)}`;

/**
 * SVG paints later elements over earlier ones, so the stalk comes first: it starts at y 16, inside
 * the body that begins at y 13, and its lower end is hidden. Reordering the parts changes what
 * covers what, here and in the other drawings.
 */
export const pear = (colour = '#C6CF3A') =>
  `${drawLine('M50 16C49 9 52 5 56 2', '#6B4423', 5)}
  ${drawShadedShape('M50 13C61 13 62 26 66 38C71 52 87 58 87 75C87 91 69 98 50 98C31 98 13 91 13 75C13 58 29 52 34 38C38 26 39 13 50 13Z', colour, 10)}${drawShine(32, 66, 9)}`;

export const lemon = (colour = '#FBD93B') =>
  `${drawShadedShape('M3 50C10 46 13 40 19 33C34 15 66 15 81 33C87 40 90 46 97 50C90 54 87 60 81 67C66 85 34 85 19 67C13 60 10 54 3 50Z', colour, 9)}${drawShine(32, 38, 11)}`;

export const strawberry = () =>
  `${drawShadedShape('M50 24C66 12 94 22 89 47C84 73 62 93 50 98C38 93 16 73 11 47C6 22 34 12 50 24Z', '#E0332F', 10)}
  ${drawDots(parseNumbers('30 44, 50 44, 70 44, 40 58, 60 58, 50 74, 24 56, 76 56'), '#FFD98A', 2)}
  <path d="M50 4L55 17L75 9L68 22L86 28L65 32L50 42L35 32L14 28L32 22L25 9L45 17Z" fill="#4E9A24"/>`;

export const grapes = (colour = '#A9C23F') => {
  // Each row lists the x positions of its berries, from the top of the bunch down. The reversal
  // puts the bottom row at index 0, as the height formula below expects. The present rows read the
  // same both ways, so the order begins to matter once the bunch is made uneven.
  const rows = parseNumbers('50, 38 62, 27 50 73, 38 62, 50').toReversed();
  // Rows climb by 15 units, from y 88 for index 0 to y 28 for index 4. Berries are placed at size
  // 27, so neighbouring rows overlap, and painting upwards lets a higher row cover the one beneath
  // it.
  const berries = rows.flatMap((row, at) =>
    row.map((x) => placeShape(drawShadedShape(circlePath, colour, 10) + drawShine(34, 34, 10), x, 88 - at * 15, 27)),
  );
  return `${drawLine('M50 26V6', '#6B4423', 5)}${placeShape(leaf('#5BAA2B'), 68, 14, 34, 62)}${berries.join('')}`;
};

/**
 * The turn also sets the position: -46 puts a leaf at x 27 and 46 puts one at x 73. The upright
 * leaf is last in the list so that it stands in front, and the body painted afterwards covers the
 * leaf bases. The final 80 in the line colour is its opacity, about half.
 */
export const pineapple = () =>
  `${[-46, 46, -26, 26, 0].map((turn) => placeShape(leaf('#3F8F22', '#2F6B22'), 50 + turn * 0.5, 20, 40, turn)).join('')}
  ${drawShadedShape('M50 32C70 32 78 46 78 64C78 86 66 98 50 98C34 98 22 86 22 64C22 46 30 32 50 32Z', '#E9A92B', 8)}
  ${drawLine('M27 50L62 95M24 66L50 97M38 35L75 82M50 33L78 66M73 50L38 95M76 66L50 97M62 35L25 82M50 33L22 66', '#B9751580', 2.5)}`;

/**
 * The red patch starts with the same curve as the body's outline, from 56 11 to 91 57, so the two
 * share that edge. Change both paths together, or the blush will leave the skin.
 */
export const mango = () =>
  `${drawLine('M30 20L24 10', '#6B4423', 5)}
  ${drawShadedShape('M20 72C4 46 22 14 56 11C84 9 99 33 91 57C83 81 60 93 41 91C31 90 26 81 20 72Z', '#F2A02D', 10)}
  <path d="M56 11C84 9 99 33 91 57C86 72 75 82 62 87C80 62 78 32 50 12Z" fill="#D9492B" opacity="0.55"/>${drawShine(32, 36, 11)}`;

export const papaya = () =>
  `${drawShadedShape('M50 3C64 3 68 22 76 40C84 58 84 97 50 97C16 97 16 58 24 40C32 22 36 3 50 3Z', '#E8B32E', 8)}
  <path d="M50 12C60 12 62 28 69 44C76 60 76 89 50 89C24 89 24 60 31 44C38 28 40 12 50 12Z" fill="#F58A4B"/>
  <path d="M50 34C57 34 58 45 61 55C64 67 62 79 50 79C38 79 36 67 39 55C42 45 43 34 50 34Z" fill="#E06A36"/>
  ${drawDots(parseNumbers('47 47, 54 53, 46 59, 54 65, 47 71'), '#3B2A20', 3)}`;

/**
 * The ribs are black at about 13 percent opacity (hex 22), so they darken whatever colour is
 * passed in.
 */
export const melon = (colour = '#DCC94A') =>
  `${drawShadedShape('M50 12C78 12 96 30 96 52C96 74 78 90 50 90C22 90 4 74 4 52C4 30 22 12 50 12Z', colour, 9)}
  ${drawLine('M50 13C34 30 34 72 50 89M50 13C66 30 66 72 50 89M36 15C14 32 14 70 36 87M64 15C86 32 86 70 64 87', '#00000022', 2.5)}${drawShine(26, 34, 8)}`;

/**
 * The three half discs share the flat edge at y 34. An arc's radius is half its chord, for example
 * 8 to 92 is 84 wide and uses 42, so a change of width needs a matching radius for the shape to
 * stay a half circle.
 */
export const watermelon = () =>
  `${drawShadedShape('M2 34H98A48 48 0 0 1 2 34Z', '#2F8A33', 6)}<path d="M8 34H92A42 42 0 0 1 8 34Z" fill="#EAF5C9"/>
  <path d="M13 34H87A37 37 0 0 1 13 34Z" fill="#E8433C"/>${drawDots(
    parseNumbers('30 44, 50 44, 70 44, 40 56, 60 56'),
    '#3B2A20',
    2.6,
  )}`;

/**
 * Ten seeds lie on a circle of radius 19, between the pale core of radius 12 and the edge of the
 * flesh at 36. The step of 0.628 radians is about a tenth of a full turn: step 0 gives 69, 50 and
 * step 5 lands opposite, near 31, 50.
 */
export const kiwi = () =>
  `${drawShadedShape(circlePath, '#8A6A3A', 6)}<circle cx="50" cy="50" r="36" fill="#8CC63F"/><circle cx="50" cy="50" r="12" fill="#F1F6D0"/>
  ${drawDots(
    [0, 1, 2, 3, 4, 5, 6, 7, 8, 9].map((step) => [50 + 19 * Math.cos(step * 0.628), 50 + 19 * Math.sin(step * 0.628)]),
    '#2C3318',
    1.8,
  )}`;

export const peach = (colour = '#F5A15B', blush = '#E0563D') =>
  `${placeShape(leaf('#5BAA2B'), 64, 13, 32, 72)}${drawShadedShape(circlePath, colour, 10)}
  <path d="M56 9C84 14 98 40 88 66C80 84 62 92 50 92C74 74 76 34 56 9Z" fill="${blush}" opacity="0.5"/>${drawLine('M50 10C40 24 40 42 47 54', '#00000026', 3)}${drawShine(30, 34, 10)}`;

export const potato = (colour = '#D9B06C') =>
  `${drawShadedShape('M14 40C20 18 46 12 68 20C90 28 98 50 90 68C82 88 56 90 36 84C14 78 6 62 14 40Z', colour, 9)}
  ${drawLine('M32 44H37M58 36H63M70 58H75M44 66H49', '#00000030', 3)}${drawShine(30, 34, 8)}`;

export const onion = (colour = '#D99A3E') =>
  `${drawShadedShape('M50 4C53 18 58 24 70 30C86 38 94 50 92 64C89 84 70 95 50 95C30 95 11 84 8 64C6 50 14 38 30 30C42 24 47 18 50 4Z', colour, 9)}
  ${drawLine('M50 14C38 34 34 66 44 93M50 14C62 34 66 66 56 93M46 24C24 40 18 62 28 86M54 24C76 40 82 62 72 86', '#0000001f', 2.5)}${drawShine(28, 50, 8)}`;

export const pepper = (colour = '#D9312B') =>
  `${drawLine('M50 26C50 16 46 12 42 8', '#3F8F22', 8)}
  ${drawShadedShape('M50 25C60 14 90 16 91 42C92 66 80 96 66 96C58 96 56 92 50 92C44 92 42 96 34 96C20 96 8 66 9 42C10 16 40 14 50 25Z', colour, 9)}
  ${drawLine('M50 27C44 44 44 70 50 90', '#00000022', 3)}${drawShine(26, 40, 9, -60)}`;

/**
 * Drawn upright and then tilted as a whole by the last argument of placeShape. Coordinates in the
 * inner text are those of the upright shape, which is why both long lines are nearly vertical. The
 * chilli and the drumstick are built this way too.
 */
export const cucumber = (colour = '#3F8F22') =>
  placeShape(
    `${drawShadedShape('M36 8C36 -2 64 -2 64 8L66 88C66 102 34 102 34 88Z', colour, 7)}${drawLine('M44 10L43 90M56 10L57 90', '#ffffff40', 3)}`,
    50,
    50,
    100,
    42,
  );

export const aubergine = () =>
  placeShape(
    `${drawShadedShape('M38 22H62C64 42 78 50 78 72C78 88 66 98 50 98C34 98 22 88 22 72C22 50 36 42 38 22Z', '#5B2A6B', 8)}${drawShine(36, 66, 9, -70)}
    <path d="M50 2C54 2 56 8 56 13C64 14 70 22 68 32L58 27L50 36L42 27L32 32C30 22 36 14 44 13C44 8 46 2 50 2Z" fill="#4E9A24"/>`,
    50,
    50,
    98,
    32,
  );

/**
 * The stalk comes first, then eight round florets over it. The positions run from back to front:
 * the last, 50 40, overlaps its neighbours, so sorting the list would change the picture.
 */
export const broccoli = (colour = '#3F9A35', stalk = '#A8CF6A') =>
  `${drawShadedShape('M40 56H60L64 92C60 97 40 97 36 92Z', stalk, 5)}
  ${parseNumbers('20 42, 80 42, 34 24, 66 24, 50 16, 36 52, 64 52, 50 40')
    .map(([x = 0, y = 0]) => placeShape(drawShadedShape(circlePath, colour, 12), x, y, 38))
    .join('')}`;

export const corn = () =>
  `${drawShadedShape('M50 3C66 3 70 26 70 48C70 74 62 94 50 94C38 94 30 74 30 48C30 26 34 3 50 3Z', '#FBD13B', 7)}
  ${drawLine('M40 12V88M50 6V92M60 12V88M31 34H69M30 50H70M31 66H69M35 20H65', '#D9961F80', 2.5)}
  ${placeShape(leaf('#5BAA2B'), 28, 66, 68, -16)}${placeShape(leaf('#4E9A24'), 72, 66, 68, 16)}`;

export const mushroom = () =>
  `${drawShadedShape('M38 50H62L66 90C62 97 38 97 34 90Z', '#F4EBDD', 6)}${drawShadedShape('M50 10C80 10 95 32 94 50C93 60 7 60 6 50C5 32 20 10 50 10Z', '#E8D5BC', 9)}${drawShine(30, 28, 9)}`;

export const pumpkin = () =>
  `${drawLine('M50 24C49 14 52 10 58 7', '#4E7A24', 8)}${placeShape(drawShadedShape(circlePath, '#E8872B', 9), 28, 56, 70)}${placeShape(drawShadedShape(circlePath, '#E8872B', 9), 72, 56, 70)}
  ${drawShadedShape('M50 20C68 20 72 40 72 57C72 76 66 92 50 92C34 92 28 76 28 57C28 40 32 20 50 20Z', '#F39A38', 8)}${drawShine(42, 36, 6)}`;

/**
 * The index moves a pod down by 16, giving y 34, 50 and 66, while the turn tilts the outer two in
 * opposite directions.
 */
export const beans = () =>
  [-16, 0, 16]
    .map((turn, at) =>
      placeShape(
        drawShadedShape(
          'M10 40C30 62 70 62 90 40C94 44 92 50 88 54C68 76 32 76 12 54C8 50 6 44 10 40Z',
          at === 1 ? '#5BAA2B' : '#4E9A24',
          5,
        ),
        50,
        34 + at * 16,
        92,
        turn,
      ),
    )
    .join('');

export const herbs = (colour = '#4E9A24') => {
  // The third number of a row is the turn of its leaf; the first row, with turn 0, is the tip. The
  // leaves cover the stem where they meet it.
  const sprig = `${drawLine('M50 98V30', '#3F8F22', 4)}${parseNumbers(
    '50 16 0, 32 30 -46, 68 30 46, 33 52 -60, 67 52 60',
  )
    .map(([x = 0, y = 0, turn]) => placeShape(leaf(colour), x, y, 32, turn))
    .join('')}`;
  // The same text is placed three times, the upright sprig last and slightly larger. The red band
  // follows, since it has to cross the stems.
  return `${placeShape(sprig, 32, 50, 84, -18)}${placeShape(sprig, 68, 50, 84, 18)}${placeShape(sprig, 50, 48, 94)}<path d="M36 78H64V88H36Z" fill="#E2412E"/>`;
};

export const leek = () =>
  `${placeShape(leaf('#3F8F22'), 34, 22, 46, -24)}${placeShape(leaf('#3F8F22'), 66, 22, 46, 24)}${placeShape(leaf('#5BAA2B'), 50, 20, 46)}
  ${drawShadedShape('M38 36H62L60 90C60 98 40 98 40 90Z', '#DDEBB0', 6)}${drawLine('M50 40V88', '#ffffff90', 3)}${drawLine('M42 95L40 99M50 97V100M58 95L60 99', '#C9BFA0', 2)}`;

export const garlic = () =>
  `${drawShadedShape('M50 4C52 22 58 28 70 36C88 48 92 60 88 74C84 90 68 95 50 95C32 95 16 90 12 74C8 60 12 48 30 36C42 28 48 22 50 4Z', '#F3ECE4', 8)}
  ${drawLine('M50 20C38 44 34 70 42 93M50 20C62 44 66 70 58 93', '#C9A9C080', 3)}`;

export const chilli = (colour = '#D9312B') =>
  placeShape(
    `${drawLine('M50 14V2', '#3F8F22', 7)}${drawShadedShape('M36 14C42 8 58 8 64 14C68 40 62 74 46 98C44 74 34 46 36 14Z', colour, 6)}${drawShine(45, 30, 6, -80)}`,
    50,
    50,
    96,
    36,
  );

/**
 * The outer shape is the rim of fat and the inner one the meat, so the parameter recolours the
 * meat alone. The marbling repeats the rim's colour and needs the same edit if that changes.
 */
export const steak = (colour = '#C7373A') =>
  `${drawShadedShape('M12 36C20 12 54 8 74 20C96 32 98 62 82 78C66 94 42 84 30 76C12 64 4 54 12 36Z', '#F3D9C8', 6)}
  <path d="M20 38C28 20 54 17 70 27C87 38 88 60 76 71C63 82 45 74 34 67C20 58 14 50 20 38Z" fill="${colour}"/>
  ${drawLine('M34 36C44 40 48 50 46 58M56 30C62 40 62 50 70 56M36 56C42 56 46 62 54 64', '#F3D9C8', 3.5)}`;

export const chicken = () =>
  `${drawShadedShape('M16 58C14 34 38 20 60 26C84 32 96 50 90 68C84 86 60 90 42 86C26 82 17 72 16 58Z', '#F0C08E', 9)}
  ${drawShadedShape('M52 62C62 50 82 52 86 64C90 78 72 88 60 82C54 79 48 70 52 62Z', '#E8AF78', 6)}${drawLine('M86 72L96 80', '#F7EBDD', 8)}${drawLine('M14 52L5 42', '#F0C08E', 11)}${drawShine(40, 38, 10)}`;

/**
 * The bone starts at y 66 and the meat reaches down to y 74, so the meat, painted later, overlaps
 * it by 8 units and no gap shows.
 */
export const drumstick = () =>
  placeShape(
    `${drawLine('M50 66V92', '#F7EBDD', 10)}<circle cx="44" cy="94" r="6" fill="#F7EBDD"/><circle cx="56" cy="94" r="6" fill="#F7EBDD"/>
  ${drawShadedShape('M50 4C72 4 82 22 80 42C78 58 62 74 50 74C38 74 22 58 20 42C18 22 28 4 50 4Z', '#E9AE76', 9)}${drawShine(36, 26, 9)}`,
    50,
    50,
    98,
    34,
  );

export const sausages = (colour = '#B8452F') => {
  const link = `${drawShadedShape('M12 34C10 26 22 20 28 28C42 44 62 44 74 28C80 20 92 26 88 36C74 64 26 64 12 34Z', colour, 6)}${drawShine(34, 44, 8, 20)}`;
  return `${placeShape(link, 50, 38, 94)}${placeShape(link, 50, 62, 94)}${placeShape(link, 50, 86, 94)}`;
};

/**
 * The lower patty, y 62, is painted first and the upper one, y 46, over it. The heights in the
 * outline are relative to y, so another patty needs just one more number, put where the painting
 * order wants it.
 */
export const burgers = (colour = '#B93A36') =>
  [62, 46]
    .map(
      (y) =>
        `${drawShadedShape(`M8 ${y}C8 ${y - 26} 92 ${y - 26} 92 ${y}V${y + 10}C92 ${y + 34} 8 ${y + 34} 8 ${y + 10}Z`, colour, 5)}<ellipse cx="50" cy="${y}" rx="38" ry="15" fill="#ffffff26"/>`,
    )
    .join('');

/** Fanned-out slices. */
export const slices = (colour = '#F0A3A0', edge = '#D9716D') =>
  [0, 1, 2]
    .map(
      (at) =>
        `<g transform="translate(${at * 13 - 13} ${at * 12 - 12})"><ellipse cx="50" cy="50" rx="36" ry="30" fill="${edge}"/><ellipse cx="49" cy="48.500" rx="32.500" ry="26.500" fill="${colour}"/>${drawLine('M30 44C40 36 56 38 66 46', '#ffffff55', 3)}</g>`,
    )
    .join('');

/**
 * The stick lies behind two cut slices. The specks are placed in the slice's own 100 by 100 square
 * and shrink with it when the slice is placed at size 52.
 */
export const salami = (colour = '#B8352F') =>
  `${placeShape(`${drawShadedShape('M20 22H96V78H20Z', '#8F2A26', 6)}`, 56, 36, 76, -12)}
  ${parseNumbers('30 60, 62 68')
    .map(([x = 0, y = 0]) =>
      placeShape(
        `${drawShadedShape(circlePath, '#8F2A26', 4)}<circle cx="50" cy="50" r="36" fill="${colour}"/>${drawDots(
          parseNumbers('38 36, 60 40, 48 56, 66 62, 34 64'),
          '#F7D9CC',
          4,
        )}`,
        x,
        y,
        52,
      ),
    )
    .join('')}`;

export const ham = () =>
  placeShape(
    `${drawLine('M50 8V30', '#F0DFC8', 11)}${drawShadedShape('M42 22H58C62 40 86 50 84 74C82 92 66 99 50 99C34 99 18 92 16 74C14 50 38 40 42 22Z', '#8A3B2A', 8)}
    <path d="M50 56C68 56 78 66 76 78C74 90 62 94 50 94C38 94 26 90 24 78C22 66 32 56 50 56Z" fill="#D9584F"/>${drawLine('M34 76C42 68 58 68 66 76M40 86C46 81 54 81 60 86', '#F7D9CC', 3.5)}`,
    50,
    50,
    98,
    24,
  );

export const fillet = (colour = '#F58A6B', lines = '#FBC9B6') =>
  `${drawShadedShape('M4 62C20 30 56 18 94 26C98 34 96 44 90 52C70 76 36 86 12 80C4 76 2 68 4 62Z', colour, 6)}
  ${drawLine('M24 72C34 58 40 48 42 36M42 74C52 62 60 48 62 30M62 68C72 56 80 44 80 28', lines, 4)}`;

export const prawn = (colour = '#F28A6A') =>
  `${drawLine('M20 22C8 12 4 6 4 2M26 18C20 8 20 4 22 0', colour, 2.5)}
  ${drawShadedShape('M16 30C30 8 74 10 88 40C98 66 82 92 56 92C50 92 48 84 54 82C68 78 72 64 64 54C52 40 34 48 22 44C14 42 12 36 16 30Z', colour, 8)}
  ${drawLine('M46 17C44 26 46 36 50 44M66 22C62 32 62 42 62 50M82 36C76 42 72 48 68 56M88 58C80 60 74 64 68 66M76 80C72 76 68 74 62 74', '#FFFFFF80', 3)}
  <path d="M56 82L36 78L44 88L34 98L58 94Z" fill="#E0603F"/><circle cx="27" cy="30" r="3.500" fill="#223"/>`;

export const squid = () =>
  placeShape(
    `${drawLine('M40 66C34 82 40 90 32 98M47 68C44 84 48 90 44 99M53 68C56 84 52 90 56 99M60 66C66 82 60 90 68 98', '#E8B9C8', 5)}
  <path d="M50 2L82 30L62 36H38L18 30Z" fill="#DCA0B4"/>${drawShadedShape('M50 2C62 16 68 34 66 56C64 70 36 70 34 56C32 34 38 16 50 2Z', '#F0C9D6', 7)}<circle cx="43" cy="58" r="3.500" fill="#223"/><circle cx="57" cy="58" r="3.500" fill="#223"/>`,
    50,
    50,
    98,
    24,
  );

export const mussel = () =>
  `${drawShadedShape('M50 4C82 16 94 54 78 82C70 96 30 96 22 82C6 54 18 16 50 4Z', '#2F3A5B', 8)}<path d="M50 22C70 32 78 58 68 76C60 86 40 86 32 76C22 58 30 32 50 22Z" fill="#F2A04E"/>${drawShine(44, 48, 7, -60)}`;

/**
 * The pale inner path follows the crust about 7 units further in, so the colour shows as an even
 * rim. Both outlines have to be edited together.
 */
export const loaf = (colour = '#C98A45') =>
  `${drawShadedShape('M6 44C6 18 28 16 50 16C72 16 94 18 94 44C94 54 88 56 88 60V88H12V60C12 56 6 54 6 44Z', colour, 8)}
  <path d="M13 44C13 24 32 23 50 23C68 23 87 24 87 44C87 50 81 51 81 57V81H19V57C19 51 13 50 13 44Z" fill="#F7DFB4"/>`;

export const roll = (colour = '#DDA25A') =>
  `${drawShadedShape('M6 62C4 34 28 18 50 18C72 18 96 34 94 62C92 82 72 86 50 86C28 86 8 82 6 62Z', colour, 9)}${drawLine('M28 44C40 34 60 34 72 44', '#F7DDB0', 6)}`;

export const croissant = () =>
  `${drawShadedShape('M6 72C2 40 24 16 50 16C76 16 98 40 94 72C93 80 84 80 80 72C74 56 64 50 50 50C36 50 26 56 20 72C16 80 7 80 6 72Z', '#D9943F', 8)}
  ${drawLine('M38 18C34 30 36 42 40 50M62 18C66 30 64 42 60 50M18 38C22 46 26 54 30 57M82 38C78 46 74 54 70 57', '#8A561F70', 4)}`;

/**
 * The hole runs against the direction of the outer circle, so SVG's default fill rule leaves it
 * empty. The icing sets the evenodd rule instead, where a path inside another is a hole whatever
 * its direction. Both holes have radius 16, which keeps their edges together.
 */
export const doughnut = (icing = '#6B3F23') =>
  `${drawShadedShape(`${circlePath}M50 34A16 16 0 1 0 50.1 34Z`, '#D9A05A', 6)}
  <path d="M50 14C72 14 86 30 86 48C82 54 80 60 74 60C70 68 62 66 60 72C52 70 46 74 42 70C34 72 30 66 26 62C18 60 18 54 14 48C14 30 28 14 50 14ZM50 34A16 16 0 1 0 50.100 34Z" fill="${icing}" fill-rule="evenodd"/>
  ${drawLine('M30 30L34 34M62 24L66 20M74 42H80M24 48L28 44M44 20L46 25', '#FFD98A', 3)}`;

export const muffin = (top = '#B9773B') =>
  `${drawShadedShape('M20 52H80L72 96H28Z', '#E8574A', 5)}${drawLine('M36 58L40 92M50 58V92M64 58L60 92', '#00000026', 3)}
  ${drawShadedShape('M12 48C8 22 34 8 50 8C66 8 92 22 88 48C86 62 14 62 12 48Z', top, 8)}${drawDots(
    parseNumbers('34 30, 52 24, 66 36, 44 42'),
    '#5B2F17',
    3.2,
  )}`;

/**
 * The strawberry is the full drawing from above, placed at size 28, so a change there shows on the
 * cake too.
 */
export const cake = (icing = '#F7E6C8', inside = '#E8B85C') =>
  `<path d="M6 44L70 20C86 26 94 34 94 44V84H6Z" fill="${inside}"/><path d="M6 58H94V66H6Z" fill="${icing}"/><path d="M6 78H94V84H6Z" fill="${icing}"/>
  ${drawShadedShape('M6 44L70 20C86 26 94 34 94 44V50H6Z', icing, 4)}${placeShape(strawberry(), 66, 16, 28)}`;

export const pasty = () =>
  `${drawShadedShape('M6 70C6 34 26 18 50 18C74 18 94 34 94 70C94 78 6 78 6 70Z', '#DDA25A', 8)}
  ${drawLine('M8 68L16 76L24 68L32 76L40 68L48 76L56 68L64 76L72 68L80 76L88 68', '#B9773B', 4)}${drawLine('M38 38L44 46M52 34L58 42', '#B9773B', 4)}`;

/**
 * The faint inner ring uses the same trick as circlePath, an arc that ends at 49.9, with radius 36
 * instead of 42.
 */
export const biscuit = (colour = '#D9A05A') =>
  `${drawShadedShape(circlePath, colour, 6)}${drawLine('M50 14A36 36 0 1 1 49.9 14', '#00000018', 3)}${drawDots(
    parseNumbers('36 34, 58 30, 68 52, 46 54, 32 62, 58 72'),
    '#5B2F17',
    4,
  )}`;

export const pricklyPear = () =>
  `${drawShadedShape('M50 8C74 8 84 28 82 52C80 80 68 95 50 95C32 95 20 80 18 52C16 28 26 8 50 8Z', '#D9693F', 9)}
  ${drawDots(parseNumbers('36 28, 60 26, 48 44, 68 48, 32 54, 52 66, 66 74, 38 78'), '#7A2F2A', 2.4)}${drawShine(32, 36, 8, -70)}`;

export const greenApple = () => apple('#9CCB3B');

export const cheeseWheel = (rind = '#F4ECE0', inside = '#FBF3DC') =>
  `${drawShadedShape('M4 44C4 22 96 22 96 44V66C96 90 4 90 4 66Z', rind, 7)}<ellipse cx="50" cy="44" rx="46" ry="17" fill="#ffffff30"/>
  <path d="M50 44L92 52C90 58 80 62 66 64V86C82 83 94 77 96 67L96 44Z" fill="#fff" opacity="0"/><path d="M50 44L94 48V67C92 74 84 80 70 83L50 62Z" fill="${inside}"/><path d="M50 44L70 60V83L50 62Z" fill="#E8DCBB"/>`;
