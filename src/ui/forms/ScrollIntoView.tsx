import { type ReactNode, useContext } from 'react';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { ScrollToField } from './useScrollToError';

type ScrollIntoViewProps = {
  /** What unfolds by itself leaves the page where it is. */
  isOpenedByCustomer?: boolean;
  children: ReactNode;
};

/** What the customer has unfolded in a form: the page goes to it. */
export function ScrollIntoView({ isOpenedByCustomer = true, children }: ScrollIntoViewProps) {
  const scrollTo = useContext(ScrollToField);
  return (
    <ExpandedSection reveal={isOpenedByCustomer ? (view) => view && scrollTo(view) : undefined}>
      {children}
    </ExpandedSection>
  );
}
