import type { useTextScale as usePhoneTextScale } from './index';

let scale: number | undefined;

/** Browsers have this factor in a CSS property of the page. It doesn't change while the app runs. */
export const useTextScale: typeof usePhoneTextScale = () =>
  (scale ??= parseFloat(getComputedStyle(document.documentElement).getPropertyValue('text-size-adjust')) / 100 || 1);
