// Adds `toSorted` to arrays: the phones' JavaScript engine lacks it. The app must import this file first.
/* oxlint-disable no-extend-native, unicorn/no-array-sort */
if (!('toSorted' in Array.prototype)) {
  Object.defineProperty(Array.prototype, 'toSorted', {
    configurable: true,
    writable: true,
    value<Item>(this: Item[], compare?: (a: Item, b: Item) => number) {
      return [...this].sort(compare);
    },
  });
}
