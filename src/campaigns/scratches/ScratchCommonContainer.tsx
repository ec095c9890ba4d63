/*
 * Stacks any content above a card's code, so that both faces of a card show the code in the same
 * place.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import type { Participation } from './scratches.state';

type ScratchCommonContainerProps = {
  card: Participation;
  /**
   * Used for the face and again behind the code, which keeps the code readable where a picture
   * fills the whole face. The code comes after the children and is therefore painted over them.
   */
  backgroundColor: string;
  children: ReactNode;
};

/** Layout of a card with its code, before and after it is scratched. */
export const ScratchCommonContainer = ({ card, backgroundColor, children }: ScratchCommonContainerProps) => (
  <View style={[styles.face, { backgroundColor }]}>
    {children}
    <VemoText size="small" styles={[styles.code, { backgroundColor }]}>
      {`${strings('pendingScratchesCarousel.scratchCard.code')}: `}
      <VemoText fontWeight="500" size="small">
        {card.participation_id}
      </VemoText>
    </VemoText>
  </View>
);

/**
 * flex-end keeps the code at the bottom edge, also when the children are positioned absolutely and
 * take up no room in the layout.
 */
const styles = StyleSheet.create({
  face: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: Style.PADDING_LESS5 },
  code: { paddingHorizontal: Style.PADDING_LESS5, borderRadius: 4 },
});
