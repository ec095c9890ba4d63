/*
 * Builds the two departments of food that keeps: the pantry, and breakfast with snacks. Both are
 * trees in which a shelf holds either rows or further shelves, so code that walks them has to go
 * down until it meets rows. Each row joins a name, a size, prices by maker and a pack function,
 * with extras where needed. Drawings come from three picture modules and are passed into the packs
 * while this module loads. The fresh module is imported as a namespace, so its drawings carry the
 * prefix fresh, whereas those from the other two are called by their bare names.
 */
import * as fresh from '../../pictures/fresh';
import { chocolateBar, bottle, box, brick, cup, flatTin, flower, grains, jar, multipack, olives, packet, pasta, pouch, tin, tub, wheat } from '../../pictures/packs';
import { bananas, egg, fish, leaf, orange, tomato } from '../../pictures/pieces';
import type { Department } from '../shelf';

/**
 * One cup drawing is made here and shared by the breakfast icon and eight rows: five coffees, the
 * cocoa powder, the chocolate cereal and the cocoa spread. Giving cup() other arguments would
 * therefore change all nine places at once. The constant has to stay above breakfast, because that
 * object reads it while the module loads; placed below, the read would throw a ReferenceError and
 * neither department could be imported. It holds the result of cup(), not the function, which is
 * why the uses have no brackets after the name.
 */
const coffee = cup();

/**
 * Depth varies between shelves: pasta and rice holds its rows directly, while the other three
 * split into inner shelves first. As an example, the hot red mojo lies under oils, mojos and
 * sauces, then mojos and sauces, and its row gives donaPino 2.45 and velmarket 1.95, two tags and
 * 5 points. donaPino is written first there, and JavaScript keeps such keys in written order, so
 * code that loops over the prices meets it before velmarket. Extra virgin olive oil is the one row
 * here whose price pair belongs to velmarket. Sea salt passes no drawing to brick(), just a colour
 * and a text.
 */
export const pantry: Department = {
  name: 'Despensa / Pantry',
  icon: tin('#D9392B', 'TOMATE', tomato())({ name: 'Velmarket', colour: '#1C752C' }),
  personalCare: 'Consérvalo en un sitio fresco y seco. / Keep it in a cool, dry place.',
  shelves: [
    {
      name: 'Gofio, harinas y legumbres / Gofio, flour and pulses',
      shelves: [
        {
          name: 'Gofio y harinas / Gofio and flour',
          rows: [
            ['Gofio de millo / Corn gofio', '1 kg', { velmarket: 1.95, tahonaVieja: 2.45 }, brick('#E8B93A', 'MILLO', fresh.corn()), { tags: ['canario'], points: 5 }],
            ['Gofio de trigo / Wheat gofio', '1 kg', { velmarket: 1.89, tahonaVieja: 2.35 }, brick('#D9A65B', 'TRIGO', wheat()), { tags: ['canario'] }],
            ['Gofio de siete cereales / Seven-grain gofio', '1 kg', { tahonaVieja: 3.25 }, brick('#A8713C', '7 CEREALES', wheat('#C9812B')), { tags: ['canario', 'eco'] }],
            ['Harina de trigo / Wheat flour', '1 kg', { velmarket: 0.85, tahonaVieja: 1.15 }, brick('#F4ECD2', 'HARINA', wheat())],
            ['Harina de fuerza / Strong flour', '1 kg', { velmarket: 1.15 }, brick('#E3D3A8', 'DE FUERZA', wheat())],
          ],
        },
        {
          name: 'Legumbres / Pulses',
          rows: [
            ['Garbanzos / Chickpeas', '1 kg', { velmarket: 2.15, tahonaVieja: 2.85 }, pouch('#E3C37A', 'GARBANZOS', grains('#E3B968'))],
            ['Lentejas / Lentils', '1 kg', { velmarket: 1.95, tahonaVieja: 2.6 }, pouch('#A8713C', 'LENTEJAS', grains('#8A5A33'))],
            ['Judías blancas / White beans', '1 kg', { velmarket: 2.75 }, pouch('#F4ECD2', 'JUDÍAS', grains())],
            ['Garbanzos cocidos / Cooked chickpeas', '400 g', { velmarket: 0.69, donaPino: 0.95 }, jar('#E3C37A', 'GARBANZOS', grains('#E3B968')), { deal: 'threeForTwo' }],
            ['Lentejas cocidas / Cooked lentils', '400 g', { velmarket: 0.69 }, jar('#A8713C', 'LENTEJAS', grains('#8A5A33')), { deal: 'threeForTwo' }],
          ],
        },
      ],
    },
    {
      name: 'Pasta y arroz / Pasta and rice',
      rows: [
        ['Macarrones / Macaroni', '500 g', { velmarket: 0.79, nonnoTito: [1.35, 0.99] }, pouch('#3F7FBF', 'MACARRONES', pasta())],
        ['Espaguetis / Spaghetti', '500 g', { velmarket: 0.79, nonnoTito: 1.35 }, pouch('#2E5F9A', 'ESPAGUETIS', wheat())],
        ['Fideos para sopa / Soup noodles', '500 g', { velmarket: 0.85, nonnoTito: 1.29 }, pouch('#E8B93A', 'FIDEOS', pasta())],
        ['Espirales integrales / Wholemeal fusilli', '500 g', { nonnoTito: 1.65 }, pouch('#A8713C', 'INTEGRAL', pasta('#B9773B')), { tags: ['eco'] }],
        ['Pasta sin gluten / Gluten-free pasta', '400 g', { nonnoTito: 2.45 }, pouch('#9BD348', 'SIN GLUTEN', pasta()), { tags: ['singluten'] }],
        ['Arroz redondo / Short-grain rice', '1 kg', { velmarket: 1.25, tahonaVieja: 1.75 }, brick('#E2412E', 'ARROZ', grains()), { maximum: 10 }],
        ['Arroz largo / Long-grain rice', '1 kg', { velmarket: 1.29, tahonaVieja: 1.79 }, brick('#3F9A35', 'LARGO', grains())],
        ['Arroz integral / Brown rice', '1 kg', { tahonaVieja: 2.15 }, brick('#A8713C', 'INTEGRAL', grains('#D9B06C'))],
      ],
    },
    {
      name: 'Conservas / Tins and jars',
      shelves: [
        {
          name: 'De pescado / Fish',
          rows: [
            ['Atún claro en aceite de oliva / Tuna in olive oil', '3 x 80 g', { velmarket: 3.45, laLonja: [4.95, 3.95] }, multipack(flatTin('#2B5FA8', 'ATÚN', fish())), { points: 5 }],
            ['Atún al natural / Tuna in water', '3 x 80 g', { velmarket: 2.95, laLonja: 4.2 }, multipack(flatTin('#7CC4E8', 'ATÚN', fish()))],
            ['Sardinas en tomate / Sardines in tomato', '120 g', { velmarket: 0.95, laLonja: 1.45 }, flatTin('#D9392B', 'SARDINAS', fish())],
            ['Mejillones en escabeche / Pickled mussels', '110 g', { velmarket: 1.35, laLonja: 1.95 }, flatTin('#E07A2F', 'MEJILLÓN', fresh.mussel()), { deal: 'secondHalf' }],
          ],
        },
        {
          name: 'De verdura / Vegetables',
          rows: [
            ['Tomate frito / Tomato sauce', '400 g', { velmarket: 0.69, donaPino: 1.05 }, tin('#D9392B', 'TOMATE FRITO', tomato()), { deal: 'threeForTwo' }],
            ['Tomate triturado / Chopped tomatoes', '800 g', { velmarket: 0.99, donaPino: 1.45 }, tin('#E2543F', 'TRITURADO', tomato())],
            ['Millo dulce / Sweetcorn', '3 x 150 g', { velmarket: 1.45, donaPino: 1.99 }, multipack(tin('#FBD13B', 'MILLO', fresh.corn()))],
            ['Aceitunas rellenas / Stuffed olives', '350 g', { velmarket: 1.05, olivarAlto: 1.65 }, tin('#6B7A1E', 'RELLENAS', olives())],
            ['Pimientos del piquillo / Piquillo peppers', '290 g', { velmarket: 1.55, donaPino: 2.25 }, jar('#C0392B', 'PIQUILLO', fresh.pepper())],
          ],
        },
      ],
    },
    {
      name: 'Aceites, mojos y salsas / Oils, mojos and sauces',
      shelves: [
        {
          name: 'Aceite y vinagre / Oil and vinegar',
          rows: [
            ['Aceite de oliva virgen extra / Extra virgin olive oil', '1 L', { velmarket: [6.95, 5.95], olivarAlto: 8.5 }, bottle('#B9A52B', 'VIRGEN EXTRA', olives()), { maximum: 6, points: 10 }],
            ['Aceite de oliva suave / Mild olive oil', '1 L', { velmarket: 5.45, olivarAlto: 6.9 }, bottle('#D9C94A', 'SUAVE', olives())],
            ['Aceite de girasol / Sunflower oil', '1 L', { velmarket: 1.75 }, bottle('#F5DF6B', 'GIRASOL', flower('#FFD23F')), { maximum: 12 }],
            ['Vinagre de vino / Wine vinegar', '1 L', { velmarket: 0.75, olivarAlto: 1.2 }, bottle('#A3484F', 'VINAGRE', fresh.grapes('#8E2A4B'))],
          ],
        },
        {
          name: 'Mojos y salsas / Mojos and sauces',
          rows: [
            ['Mojo rojo picón / Hot red mojo', '200 ml', { donaPino: 2.45, velmarket: 1.95 }, jar('#C0392B', 'MOJO ROJO', fresh.chilli()), { tags: ['canario', 'singluten'], points: 5 }],
            ['Mojo verde de cilantro / Green coriander mojo', '200 ml', { donaPino: 2.45, velmarket: 1.95 }, jar('#3F8F22', 'MOJO VERDE', fresh.herbs()), { tags: ['canario', 'singluten'] }],
            ['Mayonesa / Mayonnaise', '450 ml', { velmarket: 1.35, donaPino: [2.35, 1.75] }, jar('#FBF0C9', 'MAYONESA', egg())],
            ['Kétchup / Ketchup', '560 g', { velmarket: 1.15, donaPino: 1.85 }, bottle('#D9312B', 'KÉTCHUP', tomato())],
            ['Mostaza / Mustard', '300 g', { velmarket: 0.95 }, bottle('#E0B02B', 'MOSTAZA', flower('#FFD23F'))],
            ['Alioli / Garlic mayonnaise', '200 ml', { donaPino: 1.95, velmarket: 1.49 }, tub('#F7EFD2', 'ALIOLI', fresh.garlic())],
          ],
        },
        {
          name: 'Sal y especias / Salt and spices',
          rows: [
            ['Sal marina de Lanzarote / Sea salt from Lanzarote', '1 kg', { velmarket: 1.45 }, brick('#BFE3EA', 'SAL MARINA'), { tags: ['canario'] }],
            ['Pimentón dulce / Sweet paprika', '75 g', { velmarket: 0.99, donaPino: 1.45 }, tin('#B8352F', 'PIMENTÓN', fresh.pepper())],
            ['Orégano / Oregano', '10 g', { velmarket: 0.75 }, jar('#8FA36B', 'ORÉGANO', fresh.herbs())],
            ['Azafrán en hebra / Saffron', '1 g', { donaPino: 4.95 }, packet('#E07A2F', 'AZAFRÁN', flower('#8E6BB8')), { tags: ['gourmet'] }],
          ],
        },
      ],
    },
  ],
};

/**
 * The icon is the bare cup drawing, so it takes no maker, unlike the tin used for the pantry.
 * chocolateBar() differs from the other packs in its third argument, which is a colour string and
 * not a drawing: milk chocolate passes '#8A5A33', and the dark bar leaves it out. A maker missing
 * from a price object has no price for that row, so coffee beans list mediaTarde at 12.95 and
 * nothing for velmarket. Repeated pack texts are harmless to the data, since a product's name is
 * the first element of its row and the pack text is a separate argument.
 */
export const breakfast: Department = {
  name: 'Desayuno y merienda / Breakfast and snacks',
  icon: coffee,
  personalCare: 'Ciérralo bien después de abrirlo. / Close it well after opening.',
  shelves: [
    {
      name: 'Café, té y cacao / Coffee, tea and cocoa',
      rows: [
        ['Café molido natural / Ground coffee', '250 g', { velmarket: 2.65, mediaTarde: [3.95, 3.25] }, brick('#6B3F23', 'NATURAL', coffee), { points: 5 }],
        ['Café molido mezcla / Blended ground coffee', '250 g', { velmarket: 2.45, mediaTarde: 3.65 }, brick('#A3282E', 'MEZCLA', coffee)],
        ['Café en grano / Coffee beans', '1 kg', { mediaTarde: 12.95 }, brick('#3B2A20', 'EN GRANO', coffee), { tags: ['premium'] }],
        ['Cápsulas de café intenso / Strong coffee capsules', '20 uds.', { velmarket: 3.95, mediaTarde: 5.45 }, box('#2B2B2B', 'INTENSO', coffee), { deal: 'secondHalf' }],
        ['Café soluble / Instant coffee', '200 g', { velmarket: 3.45, mediaTarde: 4.95 }, jar('#5B3420', 'SOLUBLE', coffee)],
        ['Manzanilla / Camomile tea', '25 uds.', { velmarket: 0.79, mediaTarde: 1.25 }, packet('#FBE88A', 'MANZANILLA', flower('#F7E3A0'))],
        ['Té verde / Green tea', '25 uds.', { velmarket: 0.95, mediaTarde: 1.45 }, packet('#5BAA2B', 'TÉ VERDE', leaf())],
        ['Cacao en polvo / Cocoa powder', '800 g', { velmarket: 3.15, mediaTarde: [4.75, 3.95] }, tin('#F2B61E', 'CACAO', coffee)],
      ],
    },
    {
      name: 'Cereales y galletas / Cereal and biscuits',
      shelves: [
        {
          name: 'Cereales / Cereal',
          rows: [
            ['Copos de maíz / Corn flakes', '500 g', { velmarket: 1.65, tahonaVieja: 2.45 }, box('#F5B51E', 'MAÍZ', fresh.corn())],
            ['Copos de avena / Oat flakes', '500 g', { velmarket: 1.15, tahonaVieja: 1.85 }, box('#D9B06C', 'AVENA', wheat())],
            ['Muesli con frutas / Fruit muesli', '500 g', { velmarket: 2.35, tahonaVieja: 3.15 }, box('#9A3A5E', 'MUESLI', fresh.strawberry())],
            ['Cereales de chocolate / Chocolate cereal', '500 g', { velmarket: 2.1 }, box('#6B3F23', 'CHOCO', coffee)],
          ],
        },
        {
          name: 'Galletas / Biscuits',
          rows: [
            ['Galletas maría / Plain biscuits', '800 g', { velmarket: 1.75, mediaTarde: 2.45 }, packet('#E2412E', 'MARÍA', fresh.biscuit('#E8BE7A'))],
            ['Galletas con chocolate / Chocolate chip biscuits', '300 g', { velmarket: 1.35, mediaTarde: 2.15 }, packet('#5B3420', 'CHOCOLATE', fresh.biscuit()), { deal: 'threeForTwo' }],
            ['Galletas de gofio / Gofio biscuits', '250 g', { mediaTarde: 2.35 }, packet('#C98A55', 'GOFIO', fresh.biscuit('#A8713C')), { tags: ['canario', 'novedad'] }],
            ['Galletas integrales / Wholemeal biscuits', '400 g', { velmarket: 1.45, mediaTarde: 2.2 }, packet('#8FA36B', 'INTEGRAL', fresh.biscuit('#B98A55'))],
          ],
        },
      ],
    },
    {
      name: 'Chocolate, miel y mermelada / Chocolate, honey and jam',
      rows: [
        ['Chocolate con leche / Milk chocolate', '150 g', { velmarket: 1.25, mediaTarde: 1.95 }, chocolateBar('#3F7FBF', 'CON LECHE', '#8A5A33'), { deal: 'secondHalf' }],
        ['Chocolate negro 70 % / Dark chocolate 70 %', '100 g', { velmarket: 1.35, mediaTarde: 2.25 }, chocolateBar('#2B2B2B', 'NEGRO 70 %')],
        ['Chocolate blanco / White chocolate', '150 g', { velmarket: 1.25 }, chocolateBar('#E8C88A', 'BLANCO', '#F7EBCB')],
        ['Crema de cacao y avellanas / Cocoa and hazelnut spread', '400 g', { velmarket: 1.95, mediaTarde: [3.35, 2.75] }, jar('#5B3420', 'CREMA', coffee)],
        ['Miel de flores / Flower honey', '500 g', { velmarket: 3.95, donaPino: 5.45 }, jar('#E8A22B', 'MIEL', flower()), { tags: ['canario'] }],
        ['Miel de palma / Palm syrup', '250 ml', { donaPino: 6.75 }, bottle('#5B2F17', 'DE PALMA', leaf()), { tags: ['canario', 'gourmet'] }],
        ['Mermelada de fresa / Strawberry jam', '350 g', { velmarket: 1.35, donaPino: 2.15 }, jar('#C7323A', 'FRESA', fresh.strawberry())],
        ['Mermelada de naranja / Orange marmalade', '350 g', { velmarket: 1.35, donaPino: 2.15 }, jar('#F28A22', 'NARANJA', orange())],
        ['Mermelada de tuno indio / Prickly pear jam', '240 g', { donaPino: 3.25 }, jar('#A3305E', 'TUNO', fresh.pricklyPear()), { tags: ['canario', 'gourmet'] }],
        ['Azúcar blanco / White sugar', '1 kg', { velmarket: 1.15 }, brick('#DCEBF5', 'AZÚCAR'), { maximum: 10 }],
      ],
    },
    {
      name: 'Aperitivos y frutos secos / Crisps and nuts',
      rows: [
        ['Papas fritas clásicas / Classic crisps', '150 g', { velmarket: 1.05, crispin: [1.75, 1.35] }, pouch('#F2C14E', 'CLÁSICAS', fresh.potato()), { points: 1 }],
        ['Papas fritas con mojo picón / Hot mojo crisps', '150 g', { crispin: 1.95 }, pouch('#C0392B', 'MOJO PICÓN', fresh.chilli()), { tags: ['canario', 'novedad'] }],
        ['Palomitas para microondas / Microwave popcorn', '3 x 90 g', { velmarket: 1.25, crispin: 1.85 }, packet('#E2412E', 'PALOMITAS', fresh.corn())],
        ['Almendras tostadas / Roasted almonds', '200 g', { velmarket: 2.75, crispin: 3.45 }, pouch('#A8713C', 'ALMENDRAS', grains('#B9773B'))],
        ['Nueces peladas / Shelled walnuts', '200 g', { velmarket: 2.95, crispin: 3.75 }, pouch('#C9A27A', 'NUECES', grains('#A8713C'))],
        ['Cóctel de frutos secos / Mixed nuts', '200 g', { velmarket: 1.95, crispin: 2.6 }, pouch('#3F8F22', 'CÓCTEL', grains('#D9943F')), { deal: 'secondHalf' }],
        ['Plátano deshidratado / Dried banana', '100 g', { crispin: 2.25 }, pouch('#FFD23F', 'PLÁTANO', bananas()), { tags: ['canario', 'eco'] }],
      ],
    },
  ],
};
