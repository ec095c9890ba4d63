import type { Brighten } from './types';

export const brighten: Brighten = () => () => {};
