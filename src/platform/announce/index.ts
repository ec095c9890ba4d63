import { AccessibilityInfo } from 'react-native';
import type { Announce } from './types';

/** Joins what is being read, in place of breaking it off. */
const queue = true;

export const announce: Announce = (text) => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue });
