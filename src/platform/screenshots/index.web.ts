import type { ProtectFromScreenshots } from './types';

export const protectFromScreenshots: ProtectFromScreenshots = () => () => {};
