import { AccessibilityInfo } from 'react-native';
import type { Announce } from './types';

/** Lets an iPhone's screen reader finish its sentence first. Android ignores this option. */
const queuesAnnouncements = true;

export const announceToScreenReader: Announce = (text) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: queuesAnnouncements });
