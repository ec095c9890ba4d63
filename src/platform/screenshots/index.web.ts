import type { GuardScreen } from './types';

export const guardScreen: GuardScreen = () => () => {};
