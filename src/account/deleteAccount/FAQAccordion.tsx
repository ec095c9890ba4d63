import { type ReactElement, useState } from 'react';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { ExpandableList } from '@/ui/kit/ExpandableList';
import { VemoAccordion } from '@/ui/kit/VemoAccordion';
import { FAQAnswer } from './FAQAnswer';
import type { FrequentQuestion } from './deleteAccount.rules';

type FAQAccordionProps = {
  faq: readonly FrequentQuestion[];
  /** Stands above the questions, and scrolls with them. */
  header: ReactElement;
};

/** Frequent questions, of which one at most shows its answer. */
export function FAQAccordion({ faq, header }: FAQAccordionProps) {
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
