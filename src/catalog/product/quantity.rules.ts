import type { CartItem } from '../cart/cart.state';
import { MeasureUnit, type NumberText, type Quantities } from './product.state';

/** The steppers of the product page. */
export const WeightUnit = { KG: 'KG', GRS: 'GRS', UN: 'UN' } as const;
export type WeightUnit = (typeof WeightUnit)[keyof typeof WeightUnit];

/** Quantities stay below this: units, kilograms, and grams, which never carry over into kilograms. */
const LIMIT = 1000;
const GRAMS = 1000;

/** What a product without a minimum of its own is sold from. */
const LEAST_UNITS = 1;
const LEAST_GRAMS = 150;

const raise = (value: number, step: number) => (value + step < LIMIT ? value + step : value);
const lower = (value: number, minimum: number, step: number) =>
  value > minimum ? Math.max(value - step, minimum) : value;

/** 0 for what is absent, empty or no number. */
const decimal = (value?: NumberText) => Number.parseFloat(String(value)) || 0;
const whole = (value?: NumberText) => Math.trunc(decimal(value));
const grams = (kilograms?: NumberText) => Math.round(GRAMS * decimal(kilograms));

// The product page: whole units, or whole kilograms and grams beside them

const fields = {
  UN: { value: 'quantityUn', least: 'quantityUnDefault' },
  KG: { value: 'quantityKgs', least: 'quantityKgsDefault' },
  GRS: { value: 'quantityGrs', least: 'quantityGrsDefault' },
} as const;

/** The least that a stepper goes down to: any grams will do on top of more kilograms than the least. */
const minimumOf = (page: Quantities, unit: WeightUnit) =>
  unit === WeightUnit.GRS && page.quantityKgs > page.quantityKgsDefault ? 0 : page[fields[unit].least];

function change(page: Quantities, unit: WeightUnit, next: (value: number, minimum: number) => number) {
  const changed: Partial<Quantities> = { [fields[unit].value]: next(page[fields[unit].value], minimumOf(page, unit)) };
  const after = { ...page, ...changed };
  return { ...changed, quantityGrs: Math.max(after.quantityGrs, minimumOf(after, WeightUnit.GRS)) };
}

const pageStep = (unit: WeightUnit) => (unit === WeightUnit.GRS ? 50 : 1);

export const increaseOnPage = (page: Quantities, unit: WeightUnit): Partial<Quantities> =>
  change(page, unit, (value) => raise(value, pageStep(unit)));

export const decreaseOnPage = (page: Quantities, unit: WeightUnit): Partial<Quantities> =>
  change(page, unit, (value, minimum) => lower(value, minimum, pageStep(unit)));

/** Takes what the customer has typed, or the minimum. */
export const typeOnPage = (page: Quantities, unit: WeightUnit, text: string): Partial<Quantities> =>
  change(page, unit, (_, minimum) => Math.max(whole(text), minimum));

/** A weight as it is sent: kilograms with three decimals. */
export const getQuantityWeight = (kilograms: number, grs: number): string =>
  ((GRAMS * kilograms + grs) / GRAMS).toFixed(3);

/** Whole kilograms, and the grams beside them: "1.150" is 1 kg and 150 g. */
export function getKgsAndGrs(quantity: NumberText = 0): { kg: number; grs: number } {
  const total = grams(quantity);
  return { kg: Math.trunc(total / GRAMS), grs: total % GRAMS };
}

type Sold = { measure_unit?: MeasureUnit; qty?: NumberText; min_order_qty?: NumberText };

const defaults: Quantities = {
  quantityUn: LEAST_UNITS,
  quantityUnDefault: LEAST_UNITS,
  quantityKgs: 0,
  quantityGrs: LEAST_GRAMS,
  quantityKgsDefault: 0,
  quantityGrsDefault: LEAST_GRAMS,
};

/** Where the product page begins: at what the cart holds, else at what the record carries, else at the minimum. */
export function startQuantities(record: Sold, line?: Sold): Quantities {
  const { qty } = line ?? record;
  const minimum = line?.min_order_qty || record.min_order_qty;
  if (record.measure_unit === MeasureUnit.UN) {
    const least = whole(minimum) || LEAST_UNITS;
    return { ...defaults, quantityUn: Math.max(whole(qty), least), quantityUnDefault: least };
  }
  if (record.measure_unit !== MeasureUnit.KG) return defaults;
  const least = grams(minimum) || LEAST_GRAMS;
  const { kg: quantityKgs, grs: quantityGrs } = getKgsAndGrs(Math.max(grams(qty), least) / GRAMS);
  const { kg: quantityKgsDefault, grs: quantityGrsDefault } = getKgsAndGrs(least / GRAMS);
  return { ...defaults, quantityKgs, quantityGrs, quantityKgsDefault, quantityGrsDefault };
}

// Lines of the cart, of a list or of a recipe: units, or kilograms in steps of 50 grams

type Line = Pick<CartItem, 'qty' | 'min_order_qty' | 'measure_unit'>;

const isWeighed = ({ measure_unit }: Pick<Line, 'measure_unit'>) => measure_unit === MeasureUnit.KG;
const lineStep = (line: Line) => (isWeighed(line) ? 0.05 : 1);
const read = (line: Line, quantity?: NumberText) => (isWeighed(line) ? decimal(quantity) : whole(quantity));
const write = (line: Line, quantity: number) => (isWeighed(line) ? quantity.toFixed(3) : String(quantity));
const leastOf = (line: Line) => read(line, line.min_order_qty) || (isWeighed(line) ? LEAST_GRAMS / GRAMS : LEAST_UNITS);

/** There is nothing to take away: the line can only be removed. */
export const isAtMinimum = (line: Line): boolean => read(line, line.qty) <= leastOf(line);

export const increasedQuantity = (line: Line): string => write(line, raise(read(line, line.qty), lineStep(line)));

export const decreasedQuantity = (line: Line): string =>
  write(line, lower(read(line, line.qty) || leastOf(line), leastOf(line), lineStep(line)));

/** The line's quantity and more of the same. */
export const quantityWith = (line: Line, more: NumberText): string =>
  write(line, read(line, line.qty) + read(line, more));

/** What the customer has typed, or the minimum. */
export const typedQuantity = (line: Line, text: string): string =>
  write(line, Math.max(read(line, text), leastOf(line)));
