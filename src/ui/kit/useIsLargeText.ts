import { useTextScale } from '@/platform/textScale';

/**
 * True if the customer's text size is above 130 %. Layouts then adapt: for example, some texts move below each other.
 */
export const useIsLargeText = (): boolean => useTextScale() > 1.3;
