import { useTextScale } from '@/platform/textScale';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { useLargeText } from '@/ui/kit/useLargeText';
import { Style } from '@/ui/theme';

/** Between two cards, and between a card's edge and what is in it. */
export const GAP = 8;
export const PICTURE_HEIGHT = Math.round(170 * Style.RATIO_X);
/** The name, the badges and the price, in letters of the usual size. */
const TEXT_HEIGHT = Math.round(132 * Style.RATIO_X);

/**
 * Cards of products stand two in a row, all of one height, with the space around them. Where the letters are large,
 * each stands alone and is as high as what it says: the height is a guess then, for those that are on their way.
 */
export function useCardGrid(): { columns: 1 | 2; rowHeight: number } {
  const scale = useTextScale();
  const columns = useLargeText() ? 1 : 2;
  return { columns, rowHeight: PICTURE_HEIGHT + Math.round(TEXT_HEIGHT * Math.max(scale, 1)) + TOUCH_SIZE + 4 * GAP };
}
