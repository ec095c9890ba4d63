import { useTextScale } from '@/platform/textScale';

/** The letters are so large that what stands side by side needs rows of its own. */
export const useLargeText = (): boolean => useTextScale() > 1.3;
