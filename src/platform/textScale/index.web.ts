import type { useTextScale as usePhoneTextScale } from './index';

/** A browser scales the letters of a page by this property of its root. */
export const useTextScale: typeof usePhoneTextScale = () =>
  parseFloat(getComputedStyle(document.documentElement).getPropertyValue('text-size-adjust')) / 100 || 1;
