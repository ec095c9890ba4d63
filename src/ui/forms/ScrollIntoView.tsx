import { type ReactNode, useContext } from 'react';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { ScrollToFieldContext } from './useScrollToError';

type ScrollIntoViewProps = {
  /**
   * `false` if the section has expanded without an action by the customer: the page then doesn't scroll. Default: true.
   */
  isOpenedByCustomer?: boolean;
  children: ReactNode;
};

/** Expanded section of a form. `FormPage` scrolls to it. */
export function ScrollIntoView({ isOpenedByCustomer = true, children }: ScrollIntoViewProps) {
  const scrollTo = useContext(ScrollToFieldContext);
  return (
    <ExpandedSection reveal={isOpenedByCustomer ? (view) => view && scrollTo(view) : undefined}>
      {children}
    </ExpandedSection>
  );
}
