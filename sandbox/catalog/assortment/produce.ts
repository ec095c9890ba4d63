/*
 * Describes the fruit and vegetable department, where loose goods and packed goods are priced in
 * different ways. Loose rows wrap their drawing in withoutPack() and give a bare number or a pair,
 * with no maker. Packed rows use net(), tray() or pouch() and give an object of prices by maker.
 * The two choices go together in every row here, so turning a loose product into a packed one
 * means changing the picture and the price form at once. Tags can sit on the department, on a
 * shelf or on a row.
 */
import * as fresh from '../../pictures/fresh';
import { withoutPack, net, pouch, tray } from '../../pictures/packs';
import { apple, avocado, bananas, carrot, greens, orange, tomato } from '../../pictures/pieces';
import type { Department } from '../shelf';

/**
 * Takes the two multiplying helpers out of the namespace so that the rows below can call them
 * without a prefix. They have to be defined before produce, whose rows call them as the module
 * loads. Both take a finished drawing and their result goes into a wrapper, so
 * threePieces(orange()) is evaluated first and withoutPack() then receives the group. The helpers
 * affect the picture alone: a loose table orange is drawn as three, yet its row still says 'kg'
 * and piece: 220.
 */
const { threePieces, twoPieces } = fresh;

/**
 * The 'fresco' tag is set once here and 'canario' once on the island shelf, so a row moved
 * elsewhere leaves them behind; local potatoes carry 'canario' themselves. piece and minimum
 * appear on 'kg' rows alone, and minimum may be below piece, as with papaya at 500 and 900. Melon
 * has stock: 0, which is falsy, so readers must compare with undefined to tell it from a row
 * without stock. Some drawings serve two products by colour: fresh.broccoli('#F4EEDC') is the
 * cauliflower, so reshaping broccoli alters both.
 */
export const produce: Department = {
  name: 'Fruta y verdura / Fruit and vegetables',
  icon: apple(),
  tags: ['fresco'],
  personalCare: 'Guárdalo en un sitio fresco y lávalo antes de comer. / Keep it in a cool place and wash it before eating.',
  shelves: [
    {
      name: 'Fruta / Fruit',
      shelves: [
        {
          name: 'De las islas / From the islands',
          tags: ['canario'],
          rows: [
            ['Plátano de Canarias / Canary Islands banana', 'kg', [2.59, 2.19], withoutPack(bananas()), { piece: 140, points: 10 }],
            ['Aguacate de Gran Canaria / Gran Canaria avocado', 'kg', 5.95, withoutPack(twoPieces(avocado())), { piece: 220 }],
            ['Papaya / Papaya', 'kg', 2.79, withoutPack(fresh.papaya()), { piece: 900, minimum: 500 }],
            ['Mango / Mango', 'kg', 3.49, withoutPack(threePieces(fresh.mango())), { piece: 350, points: 10 }],
            ['Piña tropical de El Hierro / Pineapple from El Hierro', 'kg', 3.2, withoutPack(fresh.pineapple()), { piece: 1200, minimum: 800, tags: ['gourmet'] }],
            ['Tuno indio / Prickly pear', 'kg', 2.6, withoutPack(threePieces(fresh.pricklyPear())), { tags: ['novedad'] }],
          ],
        },
        {
          name: 'Cítricos / Citrus fruit',
          rows: [
            ['Naranja de mesa / Table orange', 'kg', 1.69, withoutPack(threePieces(orange())), { piece: 220 }],
            ['Naranja de zumo / Juice orange', '2 kg', { laVega: [3.15, 2.69], velmarket: 2.45 }, net(orange())],
            ['Mandarina / Mandarin', 'kg', 2.29, withoutPack(threePieces(orange('#F28322'))), { piece: 90 }],
            ['Limón / Lemon', 'kg', 2.1, withoutPack(threePieces(fresh.lemon())), { piece: 120 }],
            ['Lima / Lime', 'kg', 3.95, withoutPack(threePieces(fresh.lemon('#7DBB3A'))), { piece: 80 }],
          ],
        },
        {
          name: 'Manzanas y peras / Apples and pears',
          rows: [
            ['Manzana roja / Red apple', 'kg', 2.19, withoutPack(threePieces(apple())), { piece: 180 }],
            ['Manzana golden / Golden apple', 'kg', [1.99, 1.59], withoutPack(threePieces(apple('#E3C93C'))), { piece: 190 }],
            ['Manzana verde / Green apple', 'kg', 2.35, withoutPack(threePieces(fresh.greenApple())), { piece: 180 }],
            ['Pera conferencia / Conference pear', 'kg', 2.45, withoutPack(twoPieces(fresh.pear())), { piece: 170 }],
          ],
        },
        {
          name: 'De temporada / In season',
          rows: [
            ['Fresas / Strawberries', '500 g', { laVega: [3.49, 2.79], velmarket: 2.95 }, tray(threePieces(fresh.strawberry()), 'FRESAS')],
            ['Uva blanca sin pepitas / Seedless white grapes', 'kg', 3.59, withoutPack(fresh.grapes())],
            ['Uva negra / Black grapes', 'kg', 3.35, withoutPack(fresh.grapes('#5B2A6B'))],
            ['Sandía / Watermelon', 'kg', 1.29, withoutPack(fresh.watermelon()), { minimum: 1000 }],
            ['Melón / Melon', 'kg', 1.59, withoutPack(fresh.melon()), { minimum: 1000, stock: 0 }],
            ['Melocotón / Peach', 'kg', 2.95, withoutPack(threePieces(fresh.peach())), { piece: 160 }],
            ['Ciruela roja / Red plum', 'kg', 2.75, withoutPack(threePieces(fresh.peach('#8E2A4B', '#5B1A3A'))), { piece: 70 }],
            ['Kiwi / Kiwi', 'kg', 3.95, withoutPack(threePieces(fresh.kiwi())), { piece: 100 }],
          ],
        },
      ],
    },
    {
      name: 'Verdura y hortalizas / Vegetables',
      shelves: [
        {
          name: 'Papas, cebollas y ajos / Potatoes, onions and garlic',
          rows: [
            ['Papa negra de Tenerife / Black potato from Tenerife', 'kg', 6.9, withoutPack(threePieces(fresh.potato('#6B4A52'))), { tags: ['canario', 'gourmet'], stock: 3 }],
            ['Papa blanca del país / Local white potato', 'kg', 1.89, withoutPack(threePieces(fresh.potato())), { tags: ['canario'], piece: 150 }],
            ['Papas para arrugar / Small potatoes for boiling', '2 kg', { laVega: 3.69, velmarket: 3.15 }, net(fresh.potato(), '#D97A1F'), { tags: ['canario'] }],
            ['Batata yema de huevo / Yellow sweet potato', 'kg', 2.95, withoutPack(threePieces(fresh.potato('#C2643A'))), { tags: ['canario'], piece: 300 }],
            ['Cebolla blanca / White onion', 'kg', 1.59, withoutPack(threePieces(fresh.onion('#F1E7D6'))), { piece: 160 }],
            ['Cebolla roja / Red onion', 'kg', 1.95, withoutPack(threePieces(fresh.onion('#9A3A5E'))), { piece: 150 }],
            ['Ajos / Garlic', '250 g', { velmarket: 1.45, laVega: 1.75 }, net(fresh.garlic(), '#9A7FC0')],
          ],
        },
        {
          name: 'Para ensalada / For salads',
          rows: [
            ['Tomate de ensalada / Salad tomato', 'kg', [2.15, 1.75], withoutPack(threePieces(tomato())), { piece: 170, tags: ['canario'], points: 10 }],
            ['Tomate cherry / Cherry tomatoes', '250 g', { laVega: 1.79, velmarket: 1.49 }, tray(threePieces(tomato()), 'CHERRY')],
            ['Lechuga / Lettuce', '1 uds.', 0.99, withoutPack(greens())],
            ['Ensalada de brotes tiernos / Baby leaf salad', '150 g', { velmarket: 1.35, laVega: 1.69 }, pouch('#9BD348', 'BROTES', greens()), { tags: ['eco'] }],
            ['Pepino / Cucumber', 'kg', 1.49, withoutPack(twoPieces(fresh.cucumber())), { piece: 250 }],
            ['Zanahoria / Carrots', '1 kg', { velmarket: 1.15, laVega: 1.39 }, pouch('#F59A23', 'ZANAHORIA', carrot())],
            ['Piña de millo / Corn on the cob', '2 uds.', 1.65, withoutPack(fresh.corn()), { tags: ['canario'] }],
          ],
        },
        {
          name: 'Para cocinar / For cooking',
          rows: [
            ['Pimiento rojo / Red pepper', 'kg', 2.85, withoutPack(threePieces(fresh.pepper())), { piece: 200 }],
            ['Pimiento verde / Green pepper', 'kg', 2.25, withoutPack(threePieces(fresh.pepper('#4E9A24'))), { piece: 180 }],
            ['Calabacín / Courgette', 'kg', 1.79, withoutPack(twoPieces(fresh.cucumber('#5B8C2A'))), { piece: 280 }],
            ['Berenjena / Aubergine', 'kg', 1.95, withoutPack(fresh.aubergine()), { piece: 300 }],
            ['Brócoli / Broccoli', 'kg', 2.6, withoutPack(fresh.broccoli()), { piece: 400 }],
            ['Coliflor / Cauliflower', 'kg', 2.2, withoutPack(fresh.broccoli('#F4EEDC')), { piece: 900, minimum: 500 }],
            ['Calabaza / Pumpkin', 'kg', 1.45, withoutPack(fresh.pumpkin()), { minimum: 500 }],
            ['Judía verde / Green beans', 'kg', 3.85, withoutPack(fresh.beans())],
            ['Champiñones / Mushrooms', '300 g', { velmarket: 1.65, laVega: 1.95 }, tray(threePieces(fresh.mushroom()), 'CHAMPIÑÓN')],
            ['Puerros / Leeks', '3 uds.', 1.89, withoutPack(twoPieces(fresh.leek()))],
            ['Pimienta picona / Hot chilli', '100 g', 1.2, withoutPack(twoPieces(fresh.chilli())), { tags: ['canario'] }],
            ['Cilantro / Coriander', '1 uds.', 0.79, withoutPack(fresh.herbs())],
            ['Perejil / Parsley', '1 uds.', 0.69, withoutPack(fresh.herbs('#5BAA2B'))],
          ],
        },
      ],
    },
  ],
};
