import type { CartItem } from '../cart/cart.state';
import type { MeasureUnit, NumberLike, Quantities } from './product.state';

/** Units of a quantity stepper: kilograms, grams or pieces. */
export const WeightUnit = { KG: 'KG', GRS: 'GRS', UN: 'UN' } as const;
export type WeightUnit = (typeof WeightUnit)[keyof typeof WeightUnit];

/**
 * The "+" buttons stop below this number of units, kilograms or grams. On the product page, grams never carry over into
 * kilograms.
 */
const QUANTITY_LIMIT = 1000;
const GRAMS_PER_KG = 1000;

/** Default minimums, for products that don't define their own. */
const DEFAULT_MIN_UNITS = 1;
const DEFAULT_MIN_GRAMS = 150;

const increase = (value: number, step: number) => (value + step < QUANTITY_LIMIT ? value + step : value);
const decrease = (value: number, minimum: number, step: number) =>
  value > minimum ? Math.max(value - step, minimum) : value;

/** Returns 0 for a missing or invalid number. */
const toNumber = (value?: NumberLike) => Number.parseFloat(String(value)) || 0;
const toInteger = (value?: NumberLike) => Math.trunc(toNumber(value));
const toGrams = (kilograms?: NumberLike) => Math.round(GRAMS_PER_KG * toNumber(kilograms));

// Product page: units, or kilograms and grams

const quantityFields = {
  UN: { value: 'quantityUn', minimum: 'quantityUnDefault' },
  KG: { value: 'quantityKgs', minimum: 'quantityKgsDefault' },
  GRS: { value: 'quantityGrs', minimum: 'quantityGrsDefault' },
} as const;

/** Returns the minimum of a stepper. Grams can go down to 0 if there are more kilograms than the minimum. */
const getStepperMinimum = (page: Quantities, unit: WeightUnit) =>
  unit === WeightUnit.GRS && page.quantityKgs > page.quantityKgsDefault ? 0 : page[quantityFields[unit].minimum];

function getChangedPageQuantity(page: Quantities, unit: WeightUnit, next: (value: number, minimum: number) => number) {
  const changed: Partial<Quantities> = {
    [quantityFields[unit].value]: next(page[quantityFields[unit].value], getStepperMinimum(page, unit)),
  };
  const after = { ...page, ...changed };
  return { ...changed, quantityGrs: Math.max(after.quantityGrs, getStepperMinimum(after, WeightUnit.GRS)) };
}

const getQuantityStep = (unit: WeightUnit) => (unit === WeightUnit.GRS ? 50 : 1);

export const getIncreasedPageQuantity = (page: Quantities, unit: WeightUnit): Partial<Quantities> =>
  getChangedPageQuantity(page, unit, (value) => increase(value, getQuantityStep(unit)));

export const getDecreasedPageQuantity = (page: Quantities, unit: WeightUnit): Partial<Quantities> =>
  getChangedPageQuantity(page, unit, (value, minimum) => decrease(value, minimum, getQuantityStep(unit)));

/**
 * Returns the quantities that change when the customer types one. A typed quantity below the minimum is raised to the
 * minimum.
 */
export const getTypedPageQuantity = (page: Quantities, unit: WeightUnit, text: string): Partial<Quantities> =>
  getChangedPageQuantity(page, unit, (_, minimum) => Math.max(toInteger(text), minimum));

/** Formats a weight for requests: in kilograms with three decimals. */
export const getQuantityWeight = (kilograms: number, grs: number): string =>
  ((GRAMS_PER_KG * kilograms + grs) / GRAMS_PER_KG).toFixed(3);

/** Splits a weight into kilograms and grams: "1.150" is 1 kg and 150 g. */
export function getKgsAndGrs(quantity: NumberLike = 0): { kg: number; grs: number } {
  const total = toGrams(quantity);
  return { kg: Math.trunc(total / GRAMS_PER_KG), grs: total % GRAMS_PER_KG };
}

type ItemQuantity = { measure_unit?: MeasureUnit; qty?: NumberLike; min_order_qty?: NumberLike };

const defaultQuantities: Quantities = {
  quantityUn: DEFAULT_MIN_UNITS,
  quantityUnDefault: DEFAULT_MIN_UNITS,
  quantityKgs: 0,
  quantityGrs: DEFAULT_MIN_GRAMS,
  quantityKgsDefault: 0,
  quantityGrsDefault: DEFAULT_MIN_GRAMS,
};

/**
 * Returns the initial quantities of the product page: those of the cart line, or else those of the item, but at least
 * the minimum.
 */
export function getInitialQuantities(item: ItemQuantity, line?: ItemQuantity): Quantities {
  const { qty } = line ?? item;
  const minOrderQty = line?.min_order_qty || item.min_order_qty;
  if (item.measure_unit === 'UN') {
    const minimum = toInteger(minOrderQty) || DEFAULT_MIN_UNITS;
    return { ...defaultQuantities, quantityUn: Math.max(toInteger(qty), minimum), quantityUnDefault: minimum };
  }
  if (item.measure_unit !== 'KG') return defaultQuantities;
  const minimum = toGrams(minOrderQty) || DEFAULT_MIN_GRAMS;
  const { kg: quantityKgs, grs: quantityGrs } = getKgsAndGrs(Math.max(toGrams(qty), minimum) / GRAMS_PER_KG);
  const { kg: quantityKgsDefault, grs: quantityGrsDefault } = getKgsAndGrs(minimum / GRAMS_PER_KG);
  return { ...defaultQuantities, quantityKgs, quantityGrs, quantityKgsDefault, quantityGrsDefault };
}

// Lines of the cart, a list or a recipe: units, or kilograms in steps of 50 grams

type Line = Pick<CartItem, 'qty' | 'min_order_qty' | 'measure_unit'>;

const isWeighed = ({ measure_unit }: Pick<Line, 'measure_unit'>) => measure_unit === 'KG';
const getLineStep = (line: Line) => (isWeighed(line) ? 0.05 : 1);
const parseQuantity = (line: Line, quantity?: NumberLike) =>
  isWeighed(line) ? toNumber(quantity) : toInteger(quantity);
const formatQuantity = (line: Line, quantity: number) => (isWeighed(line) ? quantity.toFixed(3) : String(quantity));
const getLineMinimum = (line: Line) =>
  parseQuantity(line, line.min_order_qty) || (isWeighed(line) ? DEFAULT_MIN_GRAMS / GRAMS_PER_KG : DEFAULT_MIN_UNITS);

export const isAtMinimum = (line: Line): boolean => parseQuantity(line, line.qty) <= getLineMinimum(line);

export const getIncreasedQuantity = (line: Line): string =>
  formatQuantity(line, increase(parseQuantity(line, line.qty), getLineStep(line)));

export const getDecreasedQuantity = (line: Line): string =>
  formatQuantity(
    line,
    decrease(parseQuantity(line, line.qty) || getLineMinimum(line), getLineMinimum(line), getLineStep(line)),
  );

export const addQuantities = (line: Line, more: NumberLike): string =>
  formatQuantity(line, parseQuantity(line, line.qty) + parseQuantity(line, more));

/** Returns the typed quantity, but at least the minimum. */
export const getTypedQuantity = (line: Line, text: string): string =>
  formatQuantity(line, Math.max(parseQuantity(line, text), getLineMinimum(line)));

/** Returns the quantity changed by `step`, but at least the minimum. */
export const getSteppedQuantity = (line: Line, step: number): string =>
  getTypedQuantity(line, addQuantities(line, step));
