import { Texts } from '@/ui/theme';
import { useLargeText } from './useLargeText';

/** The alignment of a paragraph. Large letters leave so few words in a line that filling it would tear them apart. */
export const useJustified = () => (useLargeText() ? Texts.alignLeft : Texts.alignJustify);
