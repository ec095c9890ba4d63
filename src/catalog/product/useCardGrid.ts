import { useTextScale } from '@/platform/textScale';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { useLargeText } from '@/ui/kit/useLargeText';
import { Style } from '@/ui/theme';

/** Between two cards, and between a card's edge and what is in it. */
export const GAP = 8;
export const PICTURE_HEIGHT = Math.round(170 * Style.RATIO_X);
/** The name, the badges and the price, in letters of the usual size. */
const TEXT_HEIGHT = Math.round(132 * Style.RATIO_X);

/** Cards of products stand two in a row, or alone where the letters are large. The height has the space around them. */
export function useCardGrid(): { columns: 1 | 2; rowHeight: number } {
  const scale = useTextScale();
  const columns = useLargeText() ? 1 : 2;
  return { columns, rowHeight: PICTURE_HEIGHT + Math.round((TEXT_HEIGHT + TOUCH_SIZE) * Math.max(scale, 1)) + 4 * GAP };
}
