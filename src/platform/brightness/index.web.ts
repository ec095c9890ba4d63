import type { Brighten } from './types';

export const keepScreenBright: Brighten = () => () => {};
