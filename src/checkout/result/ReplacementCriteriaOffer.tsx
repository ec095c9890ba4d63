/*
 * Offers the replacement form below a placed order and swaps it for a confirmation once the
 * customer has saved with the button. The form also saves when it closes, so a selection isn't
 * lost if the customer leaves without pressing "Update"; that path doesn't lead to the
 * confirmation.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RouteManager, openHome } from '@/app/router/RouteManager';
import { InlineLink } from '@/ui/kit/InlineLink';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ReplacementCriteriaForm } from './ReplacementCriteriaForm';

/**
 * The criteria screen is opened last, so that it is the one the customer ends up on.
 */
function openReplacementCriteria() {
  openHome();
  RouteManager.route(RouteManager.replacementCriteria);
}

const Title = ({ children }: { children: string }) => (
  <VemoText accessibilityRole="header" fontWeight="600">
    {children}
  </VemoText>
);

/**
 * The link is nested in the text, so it continues the sentence instead of starting a new block.
 */
const CriteriaSavedMessage = () => (
  <>
    <Title>{strings('checkout.replacementCriteriaSuccess')}</Title>
    <VemoText color={TextColors.quiet} size="small">
      {strings('checkout.replacementCriteriaSuccessInfo')}
      <InlineLink onPress={openReplacementCriteria} style={styles.link}>
        {strings('title.replacementCriteria')}
      </InlineLink>
    </VemoText>
  </>
);

/** Asks after an order what the shop should do if a product is out of stock. */
export function ReplacementCriteriaOffer() {
  // Kept only while this component is mounted: a new mount starts with the form again. Setting it
  // to true unmounts the form.
  const [isSaved, setIsSaved] = useState(false);
  return (
    <View style={styles.box}>
      {isSaved ? (
        <CriteriaSavedMessage />
      ) : (
        <>
          <Title>{strings('title.replacementCriteria')}</Title>
          <ReplacementCriteriaForm onSaved={() => setIsSaved(true)} savesOnClose />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    gap: 8,
    marginTop: 24,
    paddingVertical: 16,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Colors.grayHeader,
  },
  link: { color: TextColors.accent, textDecorationLine: 'underline' },
});
