import { AccessibilityInfo } from 'react-native';
import type { Announce } from './types';

/** With this option, the screen reader finishes its sentence first. */
const queue = true;

export const announceToScreenReader: Announce = (text) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue });
