import { useTextScale } from '@/platform/textScale';

/** True if the customer's text size is above 130 %. Texts that are next to each other then move below each other. */
export const useIsLargeText = (): boolean => useTextScale() > 1.3;
