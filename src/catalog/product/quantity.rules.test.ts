/*
 * Checks the quantity arithmetic of the product page, which keeps units, kilograms and grams as
 * separate whole numbers, and of cart lines, which keep one quantity as text. Except for the
 * initial quantities, the table rows call the functions themselves, and the test body only
 * compares results.
 */
import type { Quantities } from './product.state';
import {
  getDecreasedPageQuantity,
  getDecreasedQuantity,
  getKgsAndGrs,
  getQuantityWeight,
  getIncreasedPageQuantity,
  getIncreasedQuantity,
  getInitialQuantities,
  getTypedPageQuantity,
  getTypedQuantity,
} from './quantity.rules';

/**
 * The 250 g minimum differs from the default of 150 g, so a result of 250 shows that the page's
 * own minimum was used.
 */
const page = (chosen: Partial<Quantities>): Quantities => ({
  quantityUn: 1,
  quantityUnDefault: 1,
  quantityKgs: 0,
  quantityKgsDefault: 0,
  quantityGrs: 250,
  quantityGrsDefault: 250,
  ...chosen,
});

describe('the product page', () => {
  // Each change also returns `quantityGrs`, so `toMatchObject` lets a row name only the field it
  // is about. 283 g less 50 is 233, raised to 250. With 1 kg the minimum of grams is 0, so 30 g
  // becomes 0; back at 0 kg the minimum applies again and lifts 0 g to 250.
  test.each([
    ['+ stops at 999 units', getIncreasedPageQuantity(page({ quantityUn: 999 }), 'UN'), { quantityUn: 999 }],
    [
      '+ stops at 950 g, without a carry',
      getIncreasedPageQuantity(page({ quantityGrs: 950 }), 'GRS'),
      { quantityGrs: 950 },
    ],
    [
      '- stops at the minimum of units',
      getDecreasedPageQuantity(page({ quantityUn: 2, quantityUnDefault: 2 }), 'UN'),
      { quantityUn: 2 },
    ],
    [
      '- stops at the minimum of grams',
      getDecreasedPageQuantity(page({ quantityGrs: 283 }), 'GRS'),
      { quantityGrs: 250 },
    ],
    [
      '- reaches 0 g if there are kilograms',
      getDecreasedPageQuantity(page({ quantityKgs: 1, quantityGrs: 30 }), 'GRS'),
      { quantityGrs: 0 },
    ],
    [
      '- to 0 kg restores the minimum of grams',
      getDecreasedPageQuantity(page({ quantityKgs: 1, quantityGrs: 0 }), 'KG'),
      { quantityKgs: 0, quantityGrs: 250 },
    ],
    [
      'an empty field means the minimum',
      getTypedPageQuantity(page({ quantityUn: 5, quantityUnDefault: 2 }), 'UN', ''),
      { quantityUn: 2 },
    ],
    ['a typed 12 means 12 units', getTypedPageQuantity(page({ quantityUnDefault: 2 }), 'UN', '12'), { quantityUn: 12 }],
  ])('%s', (_, changed, expected) => expect(changed).toMatchObject(expected));

  const eggs = { measure_unit: 'UN', min_order_qty: '2' } as const;
  const cheese = { measure_unit: 'KG', min_order_qty: '0.250' } as const;
  // The line's empty minimum falls back to the product's 2. The minimum of a weight applies to the
  // total: 1.150 kg is 1150 g, so 150 g beside 1 kg is valid although `quantityGrsDefault` is 250.
  test.each([
    ['units at their minimum', eggs, undefined, { quantityUn: 2, quantityUnDefault: 2 }],
    ["units at the cart's quantity", eggs, { qty: '5', min_order_qty: '' }, { quantityUn: 5, quantityUnDefault: 2 }],
    ['units never below the minimum', { ...eggs, qty: 1 }, undefined, { quantityUn: 2 }],
    ['weight at its minimum', cheese, undefined, { quantityKgs: 0, quantityGrs: 250, quantityGrsDefault: 250 }],
    ["weight at the cart's quantity, to the gram", cheese, { qty: '1.150' }, { quantityKgs: 1, quantityGrs: 150 }],
    [
      'the default weight if there is no minimum',
      { measure_unit: 'KG' },
      undefined,
      { quantityKgs: 0, quantityGrs: 150 },
    ],
  ] as const)('starts with %s', (_, product, line, expected) =>
    expect(getInitialQuantities(product, line)).toMatchObject(expected),
  );

  test('formats a weight as kilograms with three decimals, and parses it', () => {
    expect(getQuantityWeight(0, 50)).toBe('0.050');
    expect(getQuantityWeight(10, 0)).toBe('10.000');
    expect(getKgsAndGrs('1.150')).toEqual({ kg: 1, grs: 150 });
    // The total is rounded to 1000 g before it is split, so the grams never reach 1000.
    expect(getKgsAndGrs('0.9999')).toEqual({ kg: 1, grs: 0 });
  });
});

const units = (qty: string) => ({ measure_unit: 'UN', qty, min_order_qty: 2 }) as const;
const weight = (qty: string) => ({ measure_unit: 'KG', qty, min_order_qty: '0.250' }) as const;

describe('a cart line', () => {
  // A weight changes in steps of 0.05 kg: 0.270 would become 0.220 and is raised to 0.250. A step
  // that would reach 1000 is dropped, so 999.950 stays as it is.
  test.each([
    ['+', getIncreasedQuantity(units('5')), '6'],
    ['+ at the maximum', getIncreasedQuantity(units('999')), '999'],
    ['-', getDecreasedQuantity(units('5')), '4'],
    ['- at the minimum', getDecreasedQuantity(units('2')), '2'],
    ['typing less than the minimum', getTypedQuantity(units('5'), '1'), '2'],
    ['+ on a weight', getIncreasedQuantity(weight('0.950')), '1.000'],
    ['+ on a weight at the maximum', getIncreasedQuantity(weight('999.950')), '999.950'],
    ['- on a weight', getDecreasedQuantity(weight('1.150')), '1.100'],
    ['- on a weight near the minimum', getDecreasedQuantity(weight('0.270')), '0.250'],
  ])('%s', (_, quantity, expected) => expect(quantity).toBe(expected));
});
