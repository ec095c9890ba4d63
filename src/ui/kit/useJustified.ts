import { Texts } from '@/ui/theme';
import { useLargeText } from './useLargeText';

/** Text alignment of a paragraph: justified, or left-aligned for large text, where justifying leaves wide gaps. */
export const useJustified = () => (useLargeText() ? Texts.alignLeft : Texts.alignJustify);
