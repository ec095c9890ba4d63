import { useTextScale } from '@/platform/textScale';

/** True if the customer's text size is above 130 %. Columns then become rows. */
export const useIsLargeText = (): boolean => useTextScale() > 1.3;
