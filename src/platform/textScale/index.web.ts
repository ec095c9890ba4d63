import type { useTextScale as usePhoneTextScale } from './index';

let scale: number | undefined;

/**
 * Uses the page's CSS property `text-size-adjust`, as it is at the first call. Without a percentage there, the factor
 * is 1.
 */
export const useTextScale: typeof usePhoneTextScale = () =>
  (scale ??= parseFloat(getComputedStyle(document.documentElement).getPropertyValue('text-size-adjust')) / 100 || 1);
