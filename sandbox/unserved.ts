/** What the app can ask and the sandbox doesn't answer yet. A line goes when its request is declared. */
export const unserved: readonly (readonly [name: string, method: string, path: string])[] = [
  ['getBlackFridayIslands', 'GET', 'blackfriday/islands'],
  ['getBlackFridayShop', 'GET', 'blackfriday/shops'],
];
