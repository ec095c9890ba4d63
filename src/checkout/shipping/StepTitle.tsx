import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { SectionTitle } from '@/ui/kit/SectionTitle';
import { Style } from '@/ui/theme';

const TITLE = { marginTop: Style.PADDING_LESS8, marginBottom: Style.PADDING_LESS5 };
const SUBTITLE = { marginBottom: Style.PADDING_LESS5 };

/** The heading of a part of the step, in the colour of the store. What it heads stands close under it. */
export function StepTitle(texts: { title?: string; subtitle?: string }) {
  const { ink } = useStoreTheme();
  return (
    <SectionTitle {...texts} textSubtitleStyle={[SUBTITLE, { color: ink }]} textTitleStyle={[TITLE, { color: ink }]} />
  );
}
