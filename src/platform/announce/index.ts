import { AccessibilityInfo } from 'react-native';
import type { Announce } from './types';

/** Wait until the screen reader has finished its sentence, instead of interrupting it. */
const queue = true;

export const announceToScreenReader: Announce = (text) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue });
