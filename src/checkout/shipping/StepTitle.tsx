/*
 * Wraps SectionTitle with the margins and the theme's text color that the checkout panels share.
 */
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { SectionTitle } from '@/ui/kit/SectionTitle';
import { Style } from '@/ui/theme';

/**
 * Constant margins stay outside the component; the color comes from a hook and is added on each
 * render.
 */
const TITLE_MARGINS = { marginTop: Style.PADDING_LESS8, marginBottom: Style.PADDING_LESS5 };
const SUBTITLE_MARGINS = { marginBottom: Style.PADDING_LESS5 };

/** Title and subtitle in the store's color. */
export function StepTitle(texts: { title?: string; subtitle?: string }) {
  const { textColor } = useStoreTheme();
  return (
    <SectionTitle
      {...texts}
      textSubtitleStyle={[SUBTITLE_MARGINS, { color: textColor }]}
      textTitleStyle={[TITLE_MARGINS, { color: textColor }]}
    />
  );
}
