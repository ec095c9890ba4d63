/*
 * Describes drinks and frozen food as data for the same category and article builders that serve
 * the other departments. Every row here prices by maker, so no article is left without one, and a
 * row with two makers yields two neighbouring articles. Sizes are fixed packs throughout, so
 * nothing is weighed. Limits, deals, points and stock are set per row and hold for each of its
 * makers, whereas a reduced price belongs to one maker alone.
 */
import * as fresh from '../../pictures/fresh';
import { bottle, box, can, carton, cup, drop, flower, jug, multipack, packet, pouch, snowflake, sparkle, tub, wheat, glassBottle } from '../../pictures/packs';
import { apple, fish, greens, orange, tomato } from '../../pictures/pieces';
import type { Department } from '../shelf';

/**
 * Used for the strawberry soda and the fruit lollies. It has to be called to get a drawing, since
 * the pack functions receive the result and not the function.
 */
const { strawberry } = fresh;

/**
 * A pack function returns another function that draws the product for a given maker. The icon
 * needs a finished drawing, so it is called at once with a name and colour; the rows keep the
 * uncalled function as their picture. Sizes use a decimal point: '6 x 1.5 L' becomes "6 x 1,5 L"
 * in Spanish and stays as it is in English. The mineral water multipack from fuenteRisco falls
 * from 3.45 to 2.95; without freight, the sale store asks 295 * 0.85 = 250.75, so 251 cents.
 * Malvasia ends up with the tags canario, premium and vemitos.
 */
export const drinks: Department = {
  name: 'Bebidas / Drinks',
  icon: bottle('#F59A23', 'NARANJA', orange())({ name: 'Velmarket', colour: '#1C752C' }),
  personalCare: 'Mejor fría. / Best served cold.',
  shelves: [
    {
      name: 'Agua / Water',
      rows: [
        ['Agua mineral / Mineral water', '1.5 L', { velmarket: 0.42, fuenteRisco: 0.59 }, bottle('#7CC4E8', 'AGUA', drop())],
        ['Agua mineral / Mineral water', '6 x 1.5 L', { velmarket: 2.4, fuenteRisco: [3.45, 2.95] }, multipack(bottle('#7CC4E8', 'AGUA', drop())), { maximum: 6 }],
        ['Agua mineral / Mineral water', '8 L', { velmarket: 1.35, fuenteRisco: 1.75 }, jug('#A9D8EF', 'AGUA', drop()), { maximum: 8, tags: ['canario'] }],
        ['Agua con gas / Sparkling water', '1 L', { velmarket: 0.55, fuenteRisco: 0.85 }, bottle('#4FB08A', 'CON GAS', drop())],
      ],
    },
    {
      name: 'Refrescos y zumos / Soft drinks and juices',
      shelves: [
        {
          name: 'Refrescos / Soft drinks',
          rows: [
            ['Refresco de cola / Cola', '2 L', { velmarket: 0.95, burbulin: 1.65 }, bottle('#4A2418', 'COLA', sparkle())],
            ['Refresco de cola sin azúcar / Sugar-free cola', '6 x 33 cl', { burbulin: [3.95, 3.3] }, multipack(can('#2B2B2B', 'COLA ZERO', sparkle()))],
            ['Refresco de naranja / Orange soda', '2 L', { velmarket: 0.95, burbulin: 1.6 }, bottle('#F59A23', 'NARANJA', orange())],
            ['Refresco de limón / Lemon soda', '2 L', { velmarket: 0.95, burbulin: 1.6 }, bottle('#E8E04A', 'LIMÓN', fresh.lemon())],
            ['Refresco de fresa / Strawberry soda', '6 x 33 cl', { burbulin: 3.6 }, multipack(can('#E0435E', 'FRESA', strawberry())), { tags: ['canario'], points: 5 }],
            ['Tónica / Tonic water', '6 x 20 cl', { velmarket: 2.35, burbulin: 3.85 }, multipack(can('#B8D4DE', 'TÓNICA', fresh.lemon('#7DBB3A')))],
            ['Té frío con limón / Lemon iced tea', '1.5 L', { velmarket: 0.99, burbulin: 1.75 }, bottle('#C9812B', 'TÉ FRÍO', fresh.lemon())],
          ],
        },
        {
          name: 'Zumos / Juices',
          rows: [
            ['Zumo de naranja / Orange juice', '1 L', { velmarket: 1.45, laVega: [2.25, 1.85] }, carton('#F59A23', 'NARANJA', orange()), { deal: 'secondHalf' }],
            ['Zumo de piña / Pineapple juice', '1 L', { velmarket: 1.15, laVega: 1.75 }, carton('#F2C14E', 'PIÑA', fresh.pineapple())],
            ['Zumo de manzana / Apple juice', '1 L', { velmarket: 1.05 }, carton('#9CCB3B', 'MANZANA', apple('#9CCB3B'))],
            ['Néctar de papaya y naranja / Papaya and orange nectar', '1 L', { laVega: 1.95 }, carton('#F28A4B', 'PAPAYA', fresh.papaya()), { tags: ['canario'] }],
            ['Zumo de tomate / Tomato juice', '1 L', { velmarket: 1.25 }, carton('#D9392B', 'TOMATE', tomato())],
          ],
        },
      ],
    },
    {
      name: 'Cerveza y vino / Beer and wine',
      shelves: [
        {
          name: 'Cerveza / Beer',
          rows: [
            ['Cerveza rubia / Lager', '6 x 33 cl', { velmarket: 2.85, piedraParda: [4.35, 3.75] }, multipack(can('#D9A21E', 'RUBIA', wheat())), { tags: ['canario'], maximum: 8 }],
            ['Cerveza tostada / Amber beer', '33 cl', { piedraParda: 1.25 }, glassBottle('#8A4A1E', 'TOSTADA', wheat()), { deal: 'fourth' }],
            ['Cerveza sin alcohol / Alcohol-free beer', '6 x 33 cl', { velmarket: 2.65, piedraParda: 3.95 }, multipack(can('#3F7FBF', '0,0 %', wheat()))],
          ],
        },
        {
          name: 'Vino y licores / Wine and spirits',
          rows: [
            ['Vino tinto joven / Young red wine', '75 cl', { velmarket: 3.25, piedraParda: 7.95 }, glassBottle('#3B1A2A', 'TINTO', fresh.grapes('#5B2A6B'))],
            ['Malvasía volcánica seca / Dry volcanic malvasia', '75 cl', { piedraParda: [13.5, 11.5] }, glassBottle('#C9B53A', 'MALVASÍA', fresh.grapes()), { tags: ['canario', 'premium'], points: 25 }],
            ['Vino blanco / White wine', '75 cl', { velmarket: 2.95 }, glassBottle('#A8B84A', 'BLANCO', fresh.grapes())],
            ['Ron miel / Honey rum', '70 cl', { piedraParda: 9.95 }, glassBottle('#B9731E', 'RON MIEL', flower('#FFD23F')), { tags: ['canario'], maximum: 6 }],
            ['Cava brut / Sparkling wine', '75 cl', { velmarket: 4.95 }, glassBottle('#2F4A2E', 'BRUT', sparkle())],
          ],
        },
      ],
    },
  ],
};

/**
 * Unlike the bottle used for drinks, `snowflake()` is already a drawing and serves as the icon
 * without a maker. Peas at '1 kg' and ice cubes at '2 kg' are packs, so their minimum is 1 and the
 * weight stays in the name; writing 'kg' instead would turn them into weighed goods with a minimum
 * of 150. The deal on the ham pizza covers both makers, though only nonnoTito also has a reduced
 * price. Gofio ice cream costs 545 cents before and 445 now without freight; with a freight of 3
 * it would be 561 and 458.
 */
export const frozen: Department = {
  name: 'Congelados / Frozen food',
  icon: snowflake(),
  personalCare: 'Consérvalo a -18 °C. No lo vuelvas a congelar. / Keep it at -18 °C. Do not refreeze.',
  filters: true,
  shelves: [
    {
      name: 'Verdura y pescado / Vegetables and fish',
      rows: [
        ['Guisantes / Peas', '1 kg', { velmarket: 1.95, nevadito: 2.75 }, pouch('#5BAA2B', 'GUISANTES', fresh.beans())],
        ['Menestra de verduras / Mixed vegetables', '1 kg', { velmarket: 2.1, nevadito: 2.95 }, pouch('#3F8F22', 'MENESTRA', greens())],
        ['Papas para freír / Chips', '1 kg', { velmarket: 1.65, nevadito: [2.65, 2.1] }, pouch('#E8B93A', 'PAPAS', fresh.potato())],
        ['Filetes de merluza / Hake fillets', '400 g', { velmarket: 4.75, nevadito: 5.95 }, box('#3F7FBF', 'MERLUZA', fish())],
        ['Varitas de pescado / Fish fingers', '300 g', { velmarket: 2.35, nevadito: 3.25 }, box('#E8A22B', 'VARITAS', fish()), { deal: 'secondHalf' }],
        ['Gambas peladas / Peeled prawns', '400 g', { velmarket: 5.45 }, pouch('#7CC4E8', 'GAMBAS', fresh.prawn())],
      ],
    },
    {
      name: 'Platos preparados / Ready meals',
      rows: [
        ['Pizza de jamón y queso / Ham and cheese pizza', '400 g', { velmarket: 2.45, nonnoTito: [3.95, 2.95] }, packet('#2E7D4F', 'JAMÓN', tomato()), { deal: 'threeForTwo' }],
        ['Pizza cuatro quesos / Four-cheese pizza', '400 g', { velmarket: 2.45, nonnoTito: 3.95 }, packet('#E8B93A', '4 QUESOS', fresh.cheeseWheel('#F2C14E'))],
        ['Croquetas de jamón / Ham croquettes', '500 g', { velmarket: 2.15, nevadito: 3.1 }, pouch('#C98A45', 'CROQUETAS', fresh.roll('#C9812B'))],
        ['Lasaña de carne / Meat lasagne', '1 kg', { nonnoTito: 5.45 }, packet('#C0392B', 'LASAÑA', tomato())],
      ],
    },
    {
      name: 'Helados / Ice cream',
      rows: [
        ['Helado de vainilla / Vanilla ice cream', '900 ml', { velmarket: 2.25, nevadito: 3.95 }, tub('#FBE9B0', 'VAINILLA', flower('#FFF3C4'))],
        ['Helado de chocolate / Chocolate ice cream', '900 ml', { velmarket: 2.25, nevadito: 3.95 }, tub('#8A5A33', 'CHOCOLATE', cup())],
        ['Helado de gofio y miel de palma / Gofio and palm syrup ice cream', '500 ml', { nevadito: [5.45, 4.45] }, tub('#D9A65B', 'GOFIO', wheat()), { tags: ['canario', 'gourmet', 'novedad'] }],
        ['Polos de fruta / Fruit ice lollies', '8 uds.', { velmarket: 1.75, nevadito: 2.85 }, box('#F28AB4', 'POLOS', strawberry())],
        ['Cubitos de hielo / Ice cubes', '2 kg', { velmarket: 0.95 }, pouch('#CFE9F7', 'HIELO', snowflake()), { maximum: 10 }],
      ],
    },
  ],
};
