/*
 * Renders the way to the wallet's card list during checkout. The store's list of applied cards
 * with restrictions decides whether a warning stands above the button; the button itself is there
 * in both cases and only navigates.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';

/** Links to the customer's wallet cards. Warns if an applied card can't pay for some products. */
export function ApplyCardAmountSection() {
  // Reduces the list to a boolean: one restricted card or three both give true, so the warning
  // appears once and doesn't name the cards.
  const isRestricted = useAppSelector(({ WalletReducer }) => WalletReducer.appliedCardsWithRestrictions.length > 0);
  return (
    <View style={styles.section}>
      {isRestricted ? (
        <View style={styles.restriction}>
          <VemoText fontWeight="600">{strings('checkout.labelCardRestrictionsTitle')}</VemoText>
          <VemoText color={TextColors.text} size="small">
            {strings('checkout.labelCardRestrictionsDescription')}
          </VemoText>
        </View>
      ) : null}
      <VemoButton
        buttonText={strings('button.goToMyCards')}
        onPress={() => RouteManager.route(RouteManager.myAccountWalletAssignCardList)}
        type={ButtonType.OUTLINED}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  restriction: { gap: 4, paddingLeft: 10, borderLeftWidth: 3, borderLeftColor: TextColors.error },
});
