/*
 * Browsers keep their brightness: both the call and its restore function do nothing.
 */
import type { KeepScreenBright } from './types';

export const keepScreenBright: KeepScreenBright = () => () => {};
