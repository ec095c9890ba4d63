import { useStoreLook } from '@/app/bars/useStoreLook';
import { SectionTitle } from '@/ui/kit/SectionTitle';

/** The heading of a part of the step, in the colour of the store. */
export function StepTitle(texts: { title?: string; subtitle?: string }) {
  const { ink } = useStoreLook();
  return <SectionTitle {...texts} textSubtitleStyle={{ color: ink }} textTitleStyle={{ color: ink }} />;
}
