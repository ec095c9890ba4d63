import { Texts } from '@/ui/theme';
import { useIsLargeText } from './useIsLargeText';

/** Text alignment of a paragraph: justified, or left-aligned for large text, where justifying leaves wide gaps. */
export const useParagraphAlignment = () => (useIsLargeText() ? Texts.alignLeft : Texts.alignJustify);
