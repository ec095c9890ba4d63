/*
 * Renders the questions as a scrolling list under a header and keeps in one state which of them is
 * expanded, so opening one closes another.
 */
import { type ReactElement, useState } from 'react';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { ExpandableList } from '@/ui/kit/ExpandableList';
import { VemoAccordion } from '@/ui/kit/VemoAccordion';
import { FAQAnswer } from './FAQAnswer';
import type { FrequentQuestion } from './deleteAccount.rules';

type FAQAccordionProps = {
  faq: readonly FrequentQuestion[];
  /** Shown above the questions. Scrolls with them. */
  header: ReactElement;
};

/** List of frequent questions. Shows one answer at a time. */
export function FAQAccordion({ faq, header }: FAQAccordionProps) {
  // Index of the open question, or `undefined` if all are closed, as at the start. With 0 open,
  // pressing 2 gives 2; pressing 2 again gives `undefined`.
  const [open, setOpen] = useState<number>();
  return (
    <ExpandableList
      ListHeaderComponent={header}
      data={faq}
      keyExtractor={(_, index) => String(index)}
      renderEntry={({ question, answer }, reveal, index) => (
        <ExpandedSection reveal={index === open ? reveal : undefined}>
          <VemoAccordion
            expanded={index === open}
            onHeaderPress={() => setOpen(index === open ? undefined : index)}
            title={{ text: question }}
          >
            <FAQAnswer answer={answer} />
          </VemoAccordion>
        </ExpandedSection>
      )}
    />
  );
}
