import { type ReactNode, useContext } from 'react';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { ScrollToField } from './useWrongField';

type ScrollIntoViewProps = {
  /** What unfolds by itself leaves the page where it is. */
  isAskedFor?: boolean;
  children: ReactNode;
};

/** What the customer has unfolded in a form: the page goes to it. */
export function ScrollIntoView({ isAskedFor = true, children }: ScrollIntoViewProps) {
  const scrollTo = useContext(ScrollToField);
  return (
    <ExpandedSection reveal={isAskedFor ? (view) => view && scrollTo(view) : undefined}>{children}</ExpandedSection>
  );
}
