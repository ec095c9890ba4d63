/*
 * Holds the goods for cleaning, personal care, babies and pets as four constant trees, which
 * index.ts places in the menu. A row has a fixed order: bilingual name, size, prices keyed by
 * maker, picture, then an optional object of extras. Pictures are built in two stages: a drawing
 * such as bubbles() goes into a pack such as jug(), and the pack call gives back a function that
 * still needs a maker's name and colour. The first stage runs once, when the module loads, so
 * importers share the same results.
 */
import { aerosol, bear, bottle, box, bubbles, drop, flower, jar, jug, multipack, packet, pawPrint, pouch, pump, paperRolls, sparkle, spray, tin, tooth, tube } from '../../pictures/packs';
import { apple, fish, leaf, milk } from '../../pictures/pieces';
import { chicken, lemon, threePieces } from '../../pictures/fresh';
import type { Department } from '../shelf';

/**
 * The icon makes the second picture call itself, with the name and colour that makers.velmarket
 * has in attributes.ts. They are written out by hand, so a change there has to be repeated here.
 * Rows stop after the first call, and one row can cover several makers: liquid detergent has
 * velmarket at 5.95 and limpisima at [9.95, 7.95]. A price is one number or a pair, and in the
 * pairs here the second number is the lower. The stain remover has a single maker but keeps the
 * object form.
 */
export const cleaning: Department = {
  name: 'Limpieza del hogar / Cleaning',
  icon: spray('#7CC4E8', 'LIMPIO', sparkle())({ name: 'Velmarket', colour: '#1C752C' }),
  personalCare: 'Mantenlo fuera del alcance de los niños. / Keep out of the reach of children.',
  shelves: [
    {
      name: 'Ropa / Laundry',
      rows: [
        ['Detergente líquido / Liquid detergent', '3 L', { velmarket: 5.95, limpisima: [9.95, 7.95] }, jug('#3F7FBF', 'ROPA', bubbles()), { points: 10 }],
        ['Detergente en cápsulas / Detergent capsules', '30 uds.', { velmarket: 6.45, limpisima: 8.75 }, packet('#2E5F9A', 'CÁPSULAS', bubbles())],
        ['Suavizante / Fabric softener', '2 L', { velmarket: 1.95, limpisima: 3.25 }, jug('#F28AB4', 'SUAVIZANTE', flower()), { deal: 'secondHalf' }],
        ['Quitamanchas / Stain remover', '1 kg', { limpisima: 4.95 }, tin('#E0435E', 'QUITAMANCHAS', sparkle())],
      ],
    },
    {
      name: 'Cocina y baño / Kitchen and bathroom',
      rows: [
        ['Lavavajillas a mano / Washing-up liquid', '1 L', { velmarket: 1.15, limpisima: 1.95 }, bottle('#7DBB3A', 'VAJILLA', lemon())],
        ['Pastillas para lavavajillas / Dishwasher tablets', '40 uds.', { velmarket: 4.45, limpisima: [7.95, 5.95] }, pouch('#2B5FA8', 'PASTILLAS', sparkle())],
        ['Lejía / Bleach', '2 L', { velmarket: 0.95, limpisima: 1.45 }, jug('#FBE04A', 'LEJÍA', drop()), { maximum: 12 }],
        ['Limpiador de cristales / Glass cleaner', '750 ml', { velmarket: 1.25, limpisima: 1.85 }, spray('#7CC4E8', 'CRISTALES', sparkle())],
        ['Quitagrasas / Degreaser', '750 ml', { velmarket: 1.45, limpisima: 2.35 }, spray('#F28A22', 'QUITAGRASAS', bubbles())],
        ['Fregasuelos con aroma a pino / Pine floor cleaner', '1.5 L', { velmarket: 1.2, limpisima: 1.95 }, bottle('#3F9A5B', 'PINO', leaf())],
        ['Ambientador / Air freshener', '300 ml', { velmarket: 1.15, limpisima: 2.1 }, aerosol('#8E6BB8', 'LAVANDA', flower('#8E6BB8'))],
      ],
    },
    {
      name: 'Papel y bolsas / Paper and bags',
      rows: [
        ['Papel higiénico / Toilet paper', '12 uds.', { velmarket: 3.45, suavela: [5.45, 4.45] }, paperRolls('#7CC4E8', 'HIGIÉNICO'), { maximum: 4 }],
        ['Papel de cocina / Kitchen roll', '3 uds.', { velmarket: 1.95, suavela: 2.85 }, paperRolls('#9BD348', 'COCINA')],
        ['Servilletas / Napkins', '100 uds.', { velmarket: 0.95 }, packet('#E8574A', 'SERVILLETAS')],
        ['Bolsas de basura / Bin bags', '20 uds.', { velmarket: 1.35, limpisima: 1.95 }, packet('#4A5560', 'BASURA')],
        ['Papel de aluminio / Aluminium foil', '30 uds.', { velmarket: 2.25 }, packet('#B4BCC0', 'ALUMINIO', sparkle('#8FA0A8'))],
      ],
    },
  ],
};

/**
 * Tags in the extras are keys of the tags table in attributes.ts, such as 'canario', not the
 * labels or numeric values stored there. Extras share one object in fifth place, so the aloe vera
 * shower gel puts its tag and its deal together instead of adding a sixth element. The icon uses
 * the same pump colour and bubbles as the hand soap but is a separate call with the text GEL, so
 * editing one leaves the other as it was.
 */
export const care: Department = {
  name: 'Higiene y belleza / Personal care',
  icon: pump('#F0D9E4', 'GEL', bubbles())({ name: 'Velmarket', colour: '#1C752C' }),
  filters: true,
  shelves: [
    {
      name: 'Baño y cabello / Bath and hair',
      rows: [
        ['Gel de ducha de aloe vera / Aloe vera shower gel', '750 ml', { velmarket: 1.45, suavela: 2.75 }, pump('#8CCB8A', 'ALOE VERA', leaf()), { tags: ['canario'], deal: 'secondHalf' }],
        ['Jabón de manos / Hand soap', '500 ml', { velmarket: 0.95, suavela: 1.65 }, pump('#F0D9E4', 'MANOS', bubbles())],
        ['Champú nutritivo / Nourishing shampoo', '400 ml', { velmarket: 1.65, suavela: [3.25, 2.45] }, bottle('#E8A6C0', 'CHAMPÚ', flower())],
        ['Acondicionador / Conditioner', '400 ml', { velmarket: 1.75, suavela: 3.35 }, bottle('#C9A6E0', 'CUIDADO', flower('#C9A6E0'))],
        ['Desodorante / Deodorant', '200 ml', { velmarket: 1.15, suavela: 2.35 }, aerosol('#3F7FBF', 'FRESCO', drop())],
      ],
    },
    {
      name: 'Boca y cara / Mouth and face',
      rows: [
        ['Pasta de dientes / Toothpaste', '100 ml', { velmarket: 0.95, suavela: 1.95 }, tube('#4FA9D9', 'MENTA', tooth()), { deal: 'threeForTwo' }],
        ['Enjuague bucal / Mouthwash', '500 ml', { velmarket: 1.55, suavela: 2.85 }, bottle('#4FC4B0', 'ENJUAGUE', tooth())],
        ['Crema hidratante de aloe vera / Aloe vera moisturiser', '200 ml', { suavela: 5.95 }, jar('#CFE8C4', 'HIDRATANTE', leaf()), { tags: ['canario', 'eco'], points: 10 }],
        ['Protector solar factor 50 / Sun cream SPF 50', '200 ml', { velmarket: 6.95, suavela: [11.95, 8.95] }, tube('#F9A83A', 'SOLAR 50', sparkle())],
      ],
    },
  ],
};

/**
 * bear() is a finished drawing, so the icon uses it without the maker call that a pack needs; the
 * same drawing also decorates packs further down. multipack() goes around a pack, not around a
 * drawing. The size text does not choose the picture: '2 x 200 g' has a jar inside multipack(),
 * while '4 x 100 g' has a plain pouch, so a change of size may need a matching change of picture
 * by hand.
 */
export const baby: Department = {
  name: 'Bebé / Baby',
  icon: bear(),
  filters: true,
  shelves: [
    {
      name: 'Alimentación / Food',
      rows: [
        ['Leche de continuación / Follow-on milk', '800 g', { nubecita: 13.95 }, tin('#7CC4E8', 'LECHE 2', milk()), { points: 10 }],
        ['Potito de pollo con verduras / Chicken and vegetable baby food', '2 x 200 g', { velmarket: 1.65, nubecita: 2.45 }, multipack(jar('#F2B04A', 'POLLO', chicken())), { deal: 'threeForTwo' }],
        ['Puré de manzana y plátano / Apple and banana purée', '4 x 100 g', { velmarket: 1.95, nubecita: 2.85 }, pouch('#9CCB3B', 'MANZANA', apple())],
        ['Papilla de ocho cereales / Eight-grain baby cereal', '600 g', { nubecita: 4.35 }, box('#F7C9D6', '8 CEREALES', bear())],
      ],
    },
    {
      name: 'Higiene del bebé / Baby care',
      rows: [
        ['Pañales talla 3 / Nappies size 3', '60 uds.', { velmarket: 8.95, nubecita: [14.95, 11.95] }, pouch('#7CC4E8', 'TALLA 3', bear()), { maximum: 6 }],
        ['Pañales talla 4 / Nappies size 4', '54 uds.', { velmarket: 8.95, nubecita: 14.95 }, pouch('#5FA3CF', 'TALLA 4', bear()), { maximum: 6 }],
        ['Toallitas / Baby wipes', '3 x 72 uds.', { velmarket: 2.35, nubecita: 3.65 }, multipack(packet('#F7C9D6', 'TOALLITAS', bear()))],
        ['Colonia infantil / Baby cologne', '750 ml', { nubecita: 3.95 }, bottle('#A9D8EF', 'COLONIA', bear())],
      ],
    },
  ],
};

/**
 * Two kinds of repetition meet here and nest differently. threePieces(fish()) multiplies the
 * drawing and goes inside the pouch, while multipack(tin(...)) goes around the whole pack.
 * Swapping them would hand each function the wrong kind of value. This department closes the menu
 * because index.ts lists it last, not because it is declared last here.
 */
export const pets: Department = {
  name: 'Mascotas / Pets',
  icon: pawPrint(),
  filters: true,
  shelves: [
    {
      name: 'Perros / Dogs',
      rows: [
        ['Pienso para perro con pollo / Dry dog food with chicken', '4 kg', { velmarket: 5.95, bigotes: [9.95, 7.95] }, pouch('#A3282E', 'PERRO', pawPrint())],
        ['Latas para perro / Tinned dog food', '3 x 400 g', { velmarket: 2.25, bigotes: 3.45 }, multipack(tin('#C9812B', 'PERRO', chicken()))],
        ['Premios dentales para perro / Dental dog treats', '7 uds.', { bigotes: 2.35 }, pouch('#5BAA2B', 'DENTALES', tooth()), { deal: 'secondHalf' }],
      ],
    },
    {
      name: 'Gatos / Cats',
      rows: [
        ['Pienso para gato con pescado / Dry cat food with fish', '1.5 kg', { velmarket: 2.95, bigotes: 5.45 }, pouch('#2B5FA8', 'GATO', threePieces(fish()))],
        ['Sobres para gato / Cat food pouches', '12 x 100 g', { velmarket: 3.75, bigotes: 5.95 }, box('#8E6BB8', 'GATO', fish())],
        ['Arena para gatos / Cat litter', '5 kg', { velmarket: 1.95, bigotes: 3.85 }, pouch('#B9A58A', 'ARENA', pawPrint()), { maximum: 6 }],
      ],
    },
  ],
};
