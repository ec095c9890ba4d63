import { useTextScale } from '@/platform/textScale';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { Style } from '@/ui/theme';

/** Space between two cards, and padding of a card. */
export const CARD_GAP = 8;
/** About 40 % of a card's height at the default text size. */
export const CARD_IMAGE_HEIGHT = Math.round(148 * Style.RATIO_X);
/** Height reserved for the name, the tags and the price at the default text size. */
const CARD_TEXT_HEIGHT = Math.round(154 * Style.RATIO_X);

/**
 * Layout of product cards: two columns with rows of equal height. With large text there is one column, and `rowHeight`
 * is only an estimate for placeholders.
 */
export function useCardGrid(): { columns: 1 | 2; rowHeight: number } {
  const scale = useTextScale();
  const columns = useIsLargeText() ? 1 : 2;
  return {
    columns,
    rowHeight: CARD_IMAGE_HEIGHT + Math.round(CARD_TEXT_HEIGHT * Math.max(scale, 1)) + TOUCH_SIZE + 4 * CARD_GAP,
  };
}
