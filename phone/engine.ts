/*
 * Makes a Node context resemble the phones' engine, so that code which relies on a missing
 * built-in fails in the tests, too. Each key of the table is an expression for an owner, and its
 * value lists the properties to delete, separated by spaces.
 */
import { type Context, runInContext } from 'node:vm';

/** Built-in globals and methods that Hermes, the phones' JavaScript engine, lacks. */
const missingBuiltIns = {
  globalThis: 'Atomics FinalizationRegistry Float16Array Iterator SharedArrayBuffer WebAssembly',
  Array: 'fromAsync',
  'Array.prototype': 'toSorted',
  'ArrayBuffer.prototype': 'maxByteLength resizable resize transfer transferToFixedLength',
  Intl: 'DisplayNames DurationFormat ListFormat Locale PluralRules RelativeTimeFormat Segmenter',
  JSON: 'isRawJSON rawJSON',
  Map: 'groupBy',
  Math: 'f16round sumPrecise',
  Object: 'groupBy',
  Promise: 'try withResolvers',
  RegExp: 'escape',
  Uint8Array: 'fromBase64 fromHex',
  'Uint8Array.prototype': 'setFromBase64 toBase64 toHex',
  'Object.getPrototypeOf(Uint8Array.prototype)': 'toReversed toSorted with',
  'Object.getPrototypeOf(Object.getPrototypeOf([].values()))':
    'drop every filter find flatMap forEach map reduce some take toArray',
};

/** Deletes the `missingBuiltIns` from a JavaScript context. */
export function limitToPhone(context: Context): void {
  // The entry `Map: 'groupBy'` runs `delete (Map).groupBy`. The last owner is found through an
  // array's iterator, because the first entry has already deleted the global `Iterator`. Deleting
  // a property that Node lacks has no effect.
  for (const [owner, names] of Object.entries(missingBuiltIns)) {
    for (const name of names.split(' ')) runInContext(`delete (${owner}).${name}`, context);
  }
}
