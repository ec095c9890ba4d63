import { type ReactElement, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Unfolded } from '@/ui/kit/Unfolded';
import { useReveal } from '@/ui/kit/useReveal';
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
  const { list, frame, onScroll, reveal } = useReveal<FrequentQuestion>();
  return (
    <View collapsable={false} ref={frame} style={styles.frame}>
      <FlatList
        ListHeaderComponent={header}
        data={faq}
        extraData={open}
        keyExtractor={(_, index) => String(index)}
        onScroll={onScroll}
        ref={list}
        renderItem={({ item: { question, answer }, index }) => (
          <Unfolded reveal={index === open ? reveal : undefined}>
            <VemoAccordion
              expanded={index === open}
              onHeaderPress={() => setOpen(index === open ? undefined : index)}
              title={{ text: question }}
            >
              <FAQAnswer answer={answer} />
            </VemoAccordion>
          </Unfolded>
        )}
        scrollEventThrottle={16}
      />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
