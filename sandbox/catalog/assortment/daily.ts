/*
 * Describes the bakery and the dairy department as nested data, from which addShelf builds
 * categories and addRow builds articles. Nothing in these two departments is sold by weight, so
 * the minimum falls back to 1 throughout. Loose bread and pastries have a plain price and no
 * maker, while packed goods map each maker to its own price. The pictures are composed while the
 * module loads, from a drawing inside a pack function, and the makers of one row share the same
 * picture.
 */
import * as fresh from '../../pictures/fresh';
import { box, carton, cup, eggBox, flower, withoutPack, multipack, packet, pot, pouch, tub } from '../../pictures/packs';
import { baguette, egg, leaf, milk } from '../../pictures/pieces';
import { breadSlicing } from '../choices';
import type { Department } from '../shelf';

/**
 * `strawberry` is a function like the other two, but it makes a drawing itself instead of
 * repeating one. It is therefore called without arguments for the yoghurt, whereas twoPieces and
 * threePieces need a finished drawing such as `fresh.roll()`.
 */
const { twoPieces, threePieces, strawberry } = fresh;

/**
 * The size '1 uds.' is matched literally when the full name is built: a baguette is shown without
 * a size, while the bread rolls read "6 uds.", or "6 units" in English. Another spelling for a
 * single piece would therefore show up in the name. Details apply to each maker in the row: the
 * cheesecake's points give both its articles 'vemitos', and the velmarket one gets the 'velmarket'
 * tag too. The department's 'fresco' tag also reaches packed goods such as sliced bread. The
 * sourdough has no maker but still has two prices, 2.95 before and 2.35 now.
 */
export const bakery: Department = {
  name: 'Panadería y dulces / Bakery and pastries',
  icon: baguette(),
  tags: ['fresco'],
  personalCare: 'Horneado hoy: mejor en el día. / Baked today: best eaten the same day.',
  filters: true,
  shelves: [
    {
      name: 'Pan / Bread',
      rows: [
        ['Barra de pan / Baguette', '1 uds.', 0.65, withoutPack(baguette())],
        ['Pan de puño / Traditional round loaf', '1 uds.', 1.35, withoutPack(fresh.roll()), { tags: ['canario'] }],
        ['Pan de millo / Corn bread', '1 uds.', 1.95, withoutPack(fresh.roll('#E3B64A')), { tags: ['canario'], choices: [breadSlicing] }],
        ['Pan integral de masa madre / Wholemeal sourdough', '1 uds.', [2.95, 2.35], withoutPack(fresh.roll('#A8713C')), { choices: [breadSlicing], tags: ['eco'] }],
        ['Panecillos / Bread rolls', '6 uds.', 1.5, withoutPack(threePieces(fresh.roll()))],
        ['Pan de molde / Sliced bread', '450 g', { velmarket: 1.15, elMolino: 1.65 }, pouch('#E8C88A', 'MOLDE', fresh.loaf())],
        ['Pan de molde integral / Wholemeal sliced bread', '450 g', { velmarket: 1.25, elMolino: 1.75 }, pouch('#B98A55', 'INTEGRAL', fresh.loaf('#8A5A2B'))],
        ['Pan de molde sin gluten / Gluten-free sliced bread', '300 g', { elMolino: 3.45 }, pouch('#9BD348', 'SIN GLUTEN', fresh.loaf()), { tags: ['singluten'] }],
        ['Bizcochos lustrados / Sweet toasted bread', '250 g', { elMolino: 2.2 }, pouch('#F2C14E', 'BIZCOCHOS', fresh.loaf('#D9943F')), { tags: ['canario'] }],
      ],
    },
    {
      name: 'Bollería / Pastries',
      rows: [
        ['Cruasán de mantequilla / Butter croissant', '1 uds.', 0.95, withoutPack(fresh.croissant()), { deal: 'threeForTwo' }],
        ['Rosquilla de chocolate / Chocolate doughnut', '1 uds.', 0.99, withoutPack(fresh.doughnut())],
        ['Rosquilla glaseada / Glazed doughnut', '1 uds.', 0.95, withoutPack(fresh.doughnut('#F3A6C0'))],
        ['Magdalenas / Muffins', '12 uds.', { velmarket: 1.95, elMolino: [2.75, 2.2] }, pouch('#F7E0B0', 'MAGDALENAS', fresh.muffin('#E0A95A'))],
        ['Magdalenas de chocolate / Chocolate muffins', '4 uds.', { elMolino: 2.6 }, packet('#6B3F23', 'CHOCOLATE', fresh.muffin('#5B3420'))],
        ['Truchas de batata / Sweet potato pasties', '6 uds.', { elMolino: 4.5 }, packet('#E8B85C', 'TRUCHAS', fresh.pasty()), { tags: ['canario'] }],
      ],
    },
    {
      name: 'Tartas y salados / Cakes and savouries',
      rows: [
        ['Tarta de queso con fresas / Cheesecake with strawberries', '600 g', { elMolino: 8.95, velmarket: 7.5 }, withoutPack(fresh.cake()), { points: 10 }],
        ['Tarta de tres chocolates / Three-chocolate cake', '700 g', { elMolino: [10.95, 8.95] }, withoutPack(fresh.cake('#5B3420', '#C98A55')), { tags: ['aniversario'] }],
        ['Bienmesabe de almendra / Almond bienmesabe', '200 g', { donaPino: 4.35 }, tub('#E8C88A', 'BIENMESABE', flower('#F7E6D0')), { tags: ['canario', 'gourmet'] }],
        ['Empanadillas de atún / Tuna pasties', '4 uds.', { elMolino: 3.2 }, withoutPack(twoPieces(fresh.pasty()))],
      ],
    },
  ],
};

/**
 * Draws a pot and repeats it as a multipack; the desserts sold in several pots use it as well. The
 * number of pots in the size is not passed on, so '4 x 125 g' and '2 x 100 g' are drawn by the
 * same call. Kefir comes in a single 500 g pot and calls `pot` directly. All three parameters are
 * strings, so the compiler does not notice if colour and words are swapped.
 */
const yoghurts = (colour: string, words: string, shows: string) => multipack(pot(colour, words, shows));

/**
 * Whole milk appears twice under the same name; the sizes '1 L' and '6 x 1 L' keep the ids and
 * full names apart. The price of a multipack is entered by hand and not derived: six single
 * velmarket cartons cost 5.52, the pack 5.40. A change to one therefore needs a look at the other.
 * The department sets no tags, so the fresh goat milk names 'fresco' itself. Its care advice
 * reaches every shelf, since none below has its own. Eggs and butter hold rows directly, so their
 * path has two ids, while milk and yoghurts have three.
 */
export const dairy: Department = {
  name: 'Lácteos y huevos / Dairy and eggs',
  icon: milk(),
  personalCare: 'Una vez abierto, consérvalo en la nevera. / Once open, keep it in the fridge.',
  shelves: [
    {
      name: 'Leche y bebidas vegetales / Milk and plant drinks',
      shelves: [
        {
          name: 'Leche / Milk',
          rows: [
            ['Leche entera / Whole milk', '1 L', { velmarket: 0.92, tresBarrancos: 1.15 }, carton('#D9392B', 'ENTERA', milk()), { points: 1 }],
            ['Leche semidesnatada / Semi-skimmed milk', '1 L', { velmarket: 0.89, tresBarrancos: 1.12 }, carton('#3F7FBF', 'SEMI', milk())],
            ['Leche desnatada / Skimmed milk', '1 L', { velmarket: 0.86, tresBarrancos: 1.09 }, carton('#7CC4E8', 'DESNATADA', milk())],
            ['Leche entera / Whole milk', '6 x 1 L', { velmarket: 5.4, tresBarrancos: [6.9, 6.15] }, multipack(carton('#D9392B', 'ENTERA', milk())), { maximum: 4 }],
            ['Leche semidesnatada / Semi-skimmed milk', '6 x 1 L', { velmarket: 5.22, tresBarrancos: 6.72 }, multipack(carton('#3F7FBF', 'SEMI', milk())), { maximum: 4 }],
            ['Leche sin lactosa / Lactose-free milk', '1 L', { velmarket: 1.05, tresBarrancos: [1.35, 1.15] }, carton('#8E6BB8', 'SIN LACTOSA', milk())],
            ['Leche fresca de cabra / Fresh goat milk', '1 L', { tresBarrancos: 2.35 }, carton('#E8C88A', 'CABRA', milk()), { tags: ['canario', 'fresco'], stock: 5 }],
          ],
        },
        {
          name: 'Bebidas vegetales / Plant drinks',
          rows: [
            ['Bebida de avena / Oat drink', '1 L', { velmarket: 1.1, tahonaVieja: 1.75 }, carton('#D9B06C', 'AVENA', leaf('#C9962F'))],
            ['Bebida de soja / Soya drink', '1 L', { velmarket: 0.99, tahonaVieja: 1.55 }, carton('#9BC28A', 'SOJA', leaf())],
            ['Bebida de almendras / Almond drink', '1 L', { velmarket: 1.25, tahonaVieja: 1.95 }, carton('#C9A27A', 'ALMENDRA', flower('#F7D9E4'))],
          ],
        },
      ],
    },
    {
      name: 'Yogures y postres / Yoghurts and desserts',
      shelves: [
        {
          name: 'Yogures / Yoghurts',
          rows: [
            ['Yogur natural / Natural yoghurt', '4 x 125 g', { velmarket: 0.85, tresBarrancos: 1.45 }, yoghurts('#DCEBF5', 'NATURAL', milk()), { deal: 'threeForTwo' }],
            ['Yogur de fresa / Strawberry yoghurt', '4 x 125 g', { velmarket: 0.89, tresBarrancos: 1.49 }, yoghurts('#F7B7C5', 'FRESA', strawberry()), { deal: 'threeForTwo' }],
            ['Yogur de limón / Lemon yoghurt', '4 x 125 g', { velmarket: 0.89 }, yoghurts('#FBE88A', 'LIMÓN', fresh.lemon())],
            ['Yogur griego / Greek yoghurt', '4 x 125 g', { velmarket: 1.65, tresBarrancos: [2.35, 1.85] }, yoghurts('#BFD3E8', 'GRIEGO', milk())],
            ['Yogur de cabra / Goat yoghurt', '4 x 125 g', { tresBarrancos: 2.75 }, yoghurts('#E8D5B0', 'CABRA', milk()), { tags: ['canario', 'novedad'] }],
            ['Kéfir / Kefir', '500 g', { tresBarrancos: 1.95, velmarket: 1.55 }, pot('#CFE6DC', 'KÉFIR', milk())],
          ],
        },
        {
          name: 'Postres / Desserts',
          rows: [
            ['Flan de huevo / Egg custard', '4 x 100 g', { velmarket: 1.15, tresBarrancos: 1.75 }, yoghurts('#F2C14E', 'FLAN', egg())],
            ['Natillas de vainilla / Vanilla custard', '4 x 125 g', { velmarket: 1.05, tresBarrancos: 1.65 }, yoghurts('#FBE08A', 'NATILLAS', flower('#FFF3C4'))],
            ['Mousse de gofio / Gofio mousse', '2 x 100 g', { tresBarrancos: 1.99 }, yoghurts('#C98A55', 'GOFIO', cup('#C98A55')), { tags: ['canario', 'novedad'] }],
            ['Arroz con leche / Rice pudding', '4 x 125 g', { velmarket: 1.35, tresBarrancos: 1.95 }, yoghurts('#F4ECD2', 'ARROZ', milk())],
          ],
        },
      ],
    },
    {
      name: 'Huevos y mantequilla / Eggs and butter',
      rows: [
        ['Huevos camperos / Free-range eggs', '12 uds.', { velmarket: 3.15, laVega: 3.75 }, eggBox(egg(), 'CAMPEROS'), { tags: ['canario'] }],
        ['Huevos ecológicos / Organic eggs', '6 uds.', { laVega: 2.85 }, eggBox(egg('#F7E6D0'), 'ECO'), { tags: ['eco', 'canario'] }],
        ['Huevos de suelo / Barn eggs', '30 uds.', { velmarket: 6.45 }, eggBox(egg(), '30 HUEVOS'), { maximum: 2 }],
        ['Mantequilla / Butter', '250 g', { velmarket: 2.15, tresBarrancos: 2.85 }, packet('#F9DC7A', 'MANTEQUILLA')],
        ['Margarina / Margarine', '500 g', { velmarket: 1.45, tresBarrancos: 2.1 }, tub('#FBE88A', 'MARGARINA', flower('#FFD23F'))],
        ['Nata para cocinar / Cooking cream', '200 ml', { velmarket: 0.75, tresBarrancos: 0.99 }, box('#E8F0F5', 'NATA', milk()), { deal: 'threeForTwo' }],
      ],
    },
  ],
};
