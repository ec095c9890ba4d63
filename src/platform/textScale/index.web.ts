import type { useTextScale as usePhoneTextScale } from './index';

let scale: number | undefined;

/** A browser scales the letters of a page by this property of its root. It stays as it is while the app runs. */
export const useTextScale: typeof usePhoneTextScale = () =>
  (scale ??= parseFloat(getComputedStyle(document.documentElement).getPropertyValue('text-size-adjust')) / 100 || 1);
