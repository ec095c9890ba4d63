import { useTextScale } from '@/platform/textScale';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { useLargeText } from '@/ui/kit/useLargeText';
import { Style } from '@/ui/theme';

/** Space between two cards, and padding of a card. */
export const GAP = 8;
/** 40 % of a card's height. */
export const IMAGE_HEIGHT = Math.round(148 * Style.RATIO_X);
/** Height of the name, tags and price at the default text size. */
const TEXT_HEIGHT = Math.round(154 * Style.RATIO_X);

/**
 * Layout of product cards: two columns with rows of equal height. With large text there is one column, and `rowHeight`
 * is only an estimate for placeholders.
 */
export function useCardGrid(): { columns: 1 | 2; rowHeight: number } {
  const scale = useTextScale();
  const columns = useLargeText() ? 1 : 2;
  return { columns, rowHeight: IMAGE_HEIGHT + Math.round(TEXT_HEIGHT * Math.max(scale, 1)) + TOUCH_SIZE + 4 * GAP };
}
