/*
 * Describes the meat, fish and deli departments as plain data trees that addShelf and addRow turn
 * into categories and articles. A row is a tuple of bilingual name, size, price, picture and
 * optional details, so the order of its entries matters. The size 'kg' marks goods sold by weight,
 * whereas any other size is a fixed pack. A price is a number, a [before, now] pair, or a map of
 * either by maker. Tags and care advice set on a department or shelf reach the rows below it,
 * which is why rows state only what differs.
 */
import * as fresh from '../../pictures/fresh';
import { blister, withoutPack, pouch, tray, tub } from '../../pictures/packs';
import { cheese, egg, fish } from '../../pictures/pieces';
import { fishCleaning, deliCut, fishCut, meatCut } from '../choices';
import type { Department } from '../shelf';

/**
 * These two wrap a finished drawing, so they go inside the pack function: the drawing is made
 * first, then repeated, then put in a tray or shown with withoutPack. The other drawings keep the
 * `fresh.` prefix, which sets them apart from the pack functions in the long rows.
 */
const { twoPieces, threePieces } = fresh;
/**
 * Colour of the wheel for the fresh goat cheese. The other wheels get their colours as literals in
 * their rows, so a change here affects that one picture.
 */
const white = '#F4ECE0';

/**
 * Every row inherits 'fresco' after its own tags, so the goat meat ends up with canario, then
 * fresco. Beef steaks have points and therefore gain 'vemitos' as well. Weighed rows without a
 * minimum get 150, which is why the whole chicken sets 1000 itself. The beef burgers show a mixed
 * price map: velmarket costs 3.89, while lomoVerde drops from 4.75 to 3.99, so this one row
 * becomes two articles. Makers are listed in the order their articles take in the assortment, so
 * lomoVerde comes first for the barbecue sausages.
 */
export const butcher: Department = {
  name: 'Carnicería / Meat',
  icon: fresh.steak(),
  tags: ['fresco'],
  personalCare: 'Consérvalo entre 0 y 4 °C y consúmelo en dos días. / Keep it between 0 and 4 °C and eat it within two days.',
  shelves: [
    {
      name: 'Pollo, pavo y conejo / Chicken, turkey and rabbit',
      rows: [
        ['Pechuga de pollo / Chicken breast', 'kg', [7.95, 6.75], withoutPack(twoPieces(fresh.fillet('#F4C9B4', '#FBE6DB'))), { choices: [meatCut] }],
        ['Pollo entero / Whole chicken', 'kg', 3.45, withoutPack(fresh.chicken()), { piece: 1800, minimum: 1000 }],
        ['Muslos de pollo / Chicken thighs', 'kg', 3.95, withoutPack(twoPieces(fresh.drumstick()))],
        ['Alitas de pollo adobadas / Marinated chicken wings', '600 g', { velmarket: 3.99, lomoVerde: 4.75 }, tray(threePieces(fresh.drumstick()), 'ALITAS')],
        ['Filetes de pavo / Turkey steaks', '400 g', { velmarket: 4.35, lomoVerde: 4.95 }, tray(fresh.fillet('#F4C9B4', '#FBE6DB'), 'PAVO')],
        ['Conejo troceado para salmorejo / Rabbit in pieces for stew', 'kg', 8.9, withoutPack(fresh.chicken()), { tags: ['canario'], minimum: 500 }],
      ],
    },
    {
      name: 'Cerdo / Pork',
      rows: [
        ['Chuletas de cerdo / Pork chops', 'kg', [5.95, 4.95], withoutPack(twoPieces(fresh.steak('#E58A85')))],
        ['Costillas saladas / Salted ribs', 'kg', 5.4, withoutPack(fresh.steak('#D9716D')), { tags: ['canario'] }],
        ['Lomo de cerdo / Pork loin', 'kg', 6.85, withoutPack(fresh.steak('#E8A09A')), { choices: [meatCut] }],
        ['Chorizos parrilleros / Barbecue sausages', '400 g', { lomoVerde: 3.65, velmarket: 3.15 }, tray(fresh.sausages(), 'PARRILLA'), { deal: 'secondHalf' }],
        ['Carne de fiesta adobada / Marinated pork cubes', '500 g', { lomoVerde: 4.6 }, tray(threePieces(fresh.steak('#C7573A')), 'FIESTA'), { tags: ['canario'] }],
      ],
    },
    {
      name: 'Vacuno y cordero / Beef and lamb',
      rows: [
        ['Filetes de ternera / Beef steaks', 'kg', 13.9, withoutPack(twoPieces(fresh.steak())), { choices: [meatCut], points: 10 }],
        ['Carne picada mixta / Mixed mince', '500 g', { velmarket: 4.25, lomoVerde: 4.9 }, tray(threePieces(fresh.burgers()), 'PICADA')],
        ['Hamburguesas de ternera / Beef burgers', '4 uds.', { velmarket: 3.89, lomoVerde: [4.75, 3.99] }, tray(twoPieces(fresh.burgers()), 'TERNERA')],
        ['Carne de cabra para guisar / Goat for stewing', 'kg', 9.75, withoutPack(fresh.steak('#9E3030')), { tags: ['canario'], minimum: 500, stock: 2 }],
        [
          'Solomillo de vaca madurado treinta días, limpio y listo para la plancha / Beef tenderloin, aged for thirty days, trimmed and ready for the grill',
          'kg',
          29.5,
          withoutPack(fresh.steak('#8F2430')),
          { tags: ['premium'], minimum: 300 },
        ],
      ],
    },
  ],
};

/**
 * `filters` makes isFiltered true in the menu; a department without it gets false. Mussels have
 * the size '1 kg', not 'kg', so they are a fixed pack: the price of 3.95 is per pack, the minimum
 * is 1 and the size stays in the full name. Fresh prawns are 'kg' and are weighed, with the
 * default minimum of 150. A stock of 0, as for the wreckfish, does not remove the article from the
 * catalogue, because addRow passes the value on without testing it. The choices differ by row:
 * sardines offer cleaning but no cut.
 */
export const fishmonger: Department = {
  name: 'Pescadería / Fish',
  icon: fish(),
  tags: ['fresco'],
  personalCare: 'Consérvalo entre 0 y 2 °C y consúmelo en el día. / Keep it between 0 and 2 °C and eat it the same day.',
  filters: true,
  shelves: [
    {
      name: 'Pescado fresco / Fresh fish',
      rows: [
        ['Vieja / Parrotfish', 'kg', 17.9, withoutPack(fish('#D9573F')), { tags: ['canario', 'gourmet'], choices: [fishCleaning, fishCut], minimum: 300 }],
        ['Cherne / Wreckfish', 'kg', 19.5, withoutPack(fish('#7A8A96')), { tags: ['canario'], choices: [fishCleaning, fishCut], minimum: 300, stock: 0 }],
        ['Dorada / Gilthead bream', 'kg', [10.9, 8.95], withoutPack(fish('#A9B8BF')), { choices: [fishCleaning, fishCut], piece: 400 }],
        ['Lubina / Sea bass', 'kg', 11.5, withoutPack(fish('#8FA6B0')), { choices: [fishCleaning, fishCut], piece: 450 }],
        ['Sardinas / Sardines', 'kg', 5.9, withoutPack(threePieces(fish())), { choices: [fishCleaning] }],
        ['Atún en rodajas / Tuna slices', 'kg', 14.75, withoutPack(fresh.steak('#9E2F3F')), { tags: ['canario'] }],
        ['Filete de salmón / Salmon fillet', 'kg', 16.9, withoutPack(fresh.fillet()), { points: 10 }],
      ],
    },
    {
      name: 'Marisco / Seafood',
      rows: [
        ['Langostino cocido / Cooked prawns', '400 g', { laLonja: [6.95, 5.95], velmarket: 5.75 }, tray(threePieces(fresh.prawn()), 'LANGOSTINO')],
        ['Gamba fresca / Fresh prawns', 'kg', 18.9, withoutPack(threePieces(fresh.prawn()))],
        ['Mejillones / Mussels', '1 kg', { laLonja: 3.95 }, tray(threePieces(fresh.mussel()), 'MEJILLÓN')],
        ['Lapas / Limpets', '500 g', { laLonja: 7.9 }, tray(threePieces(fresh.mussel()), 'LAPAS'), { tags: ['canario'], stock: 4 }],
        ['Chocos limpios / Cleaned cuttlefish', 'kg', 11.2, withoutPack(fresh.squid())],
      ],
    },
    {
      name: 'Salado y ahumado / Salted and smoked',
      rows: [
        ['Salmón ahumado / Smoked salmon', '100 g', { velmarket: 3.45, laLonja: 4.25 }, blister(fresh.fillet(), 'SALMÓN'), { deal: 'secondHalf' }],
        ['Bacalao desalado / Desalted cod', '400 g', { laLonja: 7.5, velmarket: 6.4 }, tray(fresh.fillet('#F1EBDD', '#D9D0BC'), 'BACALAO')],
        ['Pescado salado para sancocho / Salted fish for stew', '500 g', { laLonja: 8.95 }, blister(fish('#B9B0A0'), 'SANCOCHO'), { tags: ['canario'] }],
      ],
    },
  ],
};

/**
 * Here the rows sit one level deeper, so an article's category path holds three ids: department,
 * shelf and inner shelf. The 'canario' tag belongs to the goat and sheep shelf and does not reach
 * the sliced cheese beside it. The cured cheese with gofio gets gourmet, then canario; the one
 * with paprika gets canario, then vemitos for its points. The counter hams set a minimum of 100,
 * below the default of 150 for weighed goods, so leaving it out would raise the smallest order.
 * The weighed cheeses ask for 200 instead.
 */
export const deli: Department = {
  name: 'Charcutería y quesos / Deli and cheese',
  icon: cheese(),
  personalCare: 'Consérvalo entre 2 y 6 °C. / Keep it between 2 and 6 °C.',
  shelves: [
    {
      name: 'Quesos / Cheese',
      shelves: [
        {
          name: 'De cabra y oveja / Goat and sheep cheese',
          tags: ['canario'],
          rows: [
            ['Queso tierno de cabra / Fresh goat cheese', 'kg', { losRiscos: 10.9, velmarket: 9.75 }, withoutPack(fresh.cheeseWheel(white)), { choices: [deliCut], minimum: 200 }],
            ['Queso semicurado al pimentón / Semi-cured cheese with paprika', 'kg', { losRiscos: [14.9, 12.9] }, withoutPack(fresh.cheeseWheel('#C4552D')), { choices: [deliCut], minimum: 200, points: 10 }],
            ['Queso curado con gofio / Cured cheese with gofio', 'kg', { losRiscos: 15.75 }, withoutPack(fresh.cheeseWheel('#D9A65B')), { choices: [deliCut], minimum: 200, tags: ['gourmet'] }],
            ['Queso ahumado de La Palma / Smoked cheese from La Palma', '350 g', { losRiscos: 6.2 }, blister(fresh.cheeseWheel('#B9773B'), 'AHUMADO')],
            ['Almogrote gomero / Almogrote cheese spread', '140 g', { donaPino: 3.45, velmarket: 2.95 }, tub('#D96A35', 'ALMOGROTE', fresh.chilli()), { tags: ['gourmet'] }],
          ],
        },
        {
          name: 'En lonchas, rallado y para untar / Sliced, grated and spreads',
          rows: [
            ['Queso en lonchas / Cheese slices', '200 g', { velmarket: 1.79, losRiscos: [2.35, 1.95] }, blister(fresh.slices('#F9DC7A', '#E8B93A'), 'LONCHAS')],
            ['Queso rallado para fundir / Grated cheese', '200 g', { velmarket: 1.69, losRiscos: 2.1 }, pouch('#F2C14E', 'RALLADO', cheese())],
            ['Queso crema / Cream cheese', '200 g', { velmarket: 1.25, tresBarrancos: 1.65 }, tub('#CFE3F2', 'CREMA', cheese())],
            ['Mozzarella fresca / Fresh mozzarella', '125 g', { velmarket: 0.99, nonnoTito: 1.35 }, pouch('#DCEBF5', 'MOZZARELLA', egg()), { deal: 'threeForTwo' }],
          ],
        },
      ],
    },
    {
      name: 'Jamón y embutido / Ham and cold meat',
      shelves: [
        {
          name: 'Al corte / From the counter',
          rows: [
            ['Jamón cocido extra / Cooked ham', 'kg', { lomoVerde: [12.5, 10.9], velmarket: 9.95 }, withoutPack(fresh.slices()), { choices: [deliCut], minimum: 100, tags: ['singluten'] }],
            ['Pechuga de pavo / Turkey breast', 'kg', { lomoVerde: 11.9 }, withoutPack(fresh.slices('#F4D9CC', '#D9B09E')), { choices: [deliCut], minimum: 100, tags: ['singluten'] }],
            ['Jamón serrano / Cured ham', 'kg', { lomoVerde: 21.5 }, withoutPack(fresh.ham()), { choices: [deliCut], minimum: 100 }],
            ['Mortadela con aceitunas / Mortadella with olives', 'kg', { lomoVerde: 6.9 }, withoutPack(fresh.slices('#F2B0A6', '#D98A80')), { choices: [deliCut], minimum: 100 }],
          ],
        },
        {
          name: 'Envasado / Packed',
          rows: [
            ['Jamón cocido en lonchas / Cooked ham slices', '150 g', { velmarket: 1.65, lomoVerde: 2.15 }, blister(fresh.slices(), 'JAMÓN'), { tags: ['singluten'], deal: 'secondHalf' }],
            ['Salchichón / Cured sausage', '100 g', { velmarket: 1.35, lomoVerde: 1.75 }, blister(fresh.salami(), 'SALCHICHÓN')],
            ['Chorizo de untar de Teror / Spreadable chorizo from Teror', '300 g', { lomoVerde: 3.2 }, blister(fresh.sausages('#C7472F'), 'PARA UNTAR'), { tags: ['canario'], points: 5 }],
            ['Salchichas de pavo / Turkey frankfurters', '5 uds.', { velmarket: 0.85, lomoVerde: 1.2 }, blister(fresh.sausages('#E0A088'), 'SALCHICHAS'), { deal: 'threeForTwo' }],
            ['Bacon en tiras / Bacon strips', '200 g', { velmarket: 1.85, lomoVerde: 2.3 }, blister(fresh.slices('#E8857A', '#F7D9CC'), 'BACON')],
            ['Jamón ibérico de cebo / Iberian ham', '80 g', { lomoVerde: [5.95, 4.75] }, blister(fresh.slices('#B8352F', '#F3D9C8'), 'IBÉRICO'), { tags: ['premium'] }],
          ],
        },
      ],
    },
  ],
};
