/*
 * Shows the head of a receipt: shop, number, date, payment method and invoice number, above two
 * buttons. The first opens the rating, or the result once the purchase is rated; the second opens
 * the printed ticket. Only the route to the rating gets an id. The other two are opened without
 * params, so their screens have to find the purchase by other means.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { localAssets } from '@/ui/assets';
import { ButtonRow } from '@/ui/kit/ButtonRow';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { PurchaseTitle } from '../purchase/PurchaseTitle';
import type { DigitalTicket } from './digitalTicket.state';

const openRatingResult = () => RouteManager.route(RouteManager.ratingShowResult);
const openPaperTicket = () => RouteManager.route(RouteManager.paperTicket);

/**
 * A missing `is_rated` counts as not rated, so the customer is offered the rating. `entity_id` is
 * renamed to `idRating` because that is the name of the route's param.
 */
const TicketButtons = ({ ticket: { entity_id: idRating, is_rated: isRated } }: { ticket: DigitalTicket }) => (
  <ButtonRow>
    {isRated ? (
      <VemoButton
        buttonColor={Colors.second}
        buttonStyle={styles.outlined}
        buttonText={strings('button.purchaseRated')}
        onPress={openRatingResult}
        type="outlined"
      />
    ) : (
      <VemoButton
        buttonColor={Colors.second}
        buttonText={strings('button.ratePurchase')}
        onPress={() => RouteManager.route(RouteManager.ratingGroup, { idRating })}
      />
    )}
    <VemoButton buttonColor={Colors.second} buttonText={strings('button.seePaperTicket')} onPress={openPaperTicket} />
  </ButtonRow>
);

/** Shop, date and number of a purchase, with buttons for its rating and its printed ticket. */
export function TicketHeader({ ticket }: { ticket: DigitalTicket }) {
  const { shop_name, ticket_id = '', created_at = '', payment_method: payment, invoice_number } = ticket;
  // Number and date have a line even when they are missing, with '' as the value. Payment method
  // and invoice number have no default, so their entries can be `undefined`, and PurchaseTitle
  // receives them like that.
  const lines = [
    strings('digitalTicketDetail.numberTicket', { value: ticket_id }),
    strings('digitalTicketDetail.date', { value: created_at }),
    payment && strings('digitalTicketDetail.paymentMethod', { value: payment }),
    invoice_number,
  ];
  return (
    <View style={styles.header}>
      <PurchaseTitle
        lines={lines}
        icon={localAssets.icShoppingCart}
        kindLabel={strings('label.purchaseInStore')}
        title={shop_name}
      />
      <TicketButtons ticket={ticket} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    gap: Style.PADDING_LESS0,
    padding: Style.PADDING_LESS0,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayHeader,
  },
  outlined: { borderWidth: 2 },
});
