import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { localAssets } from '@/ui/assets';
import { Tinted } from '@/ui/assets/Tinted';
import { useLargeText } from '@/ui/kit/useLargeText';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import type { DigitalTicket } from './digitalTicket.state';

const rate = () => RouteManager.route(RouteManager.ratingGroup);
const seeRating = () => RouteManager.route(RouteManager.ratingShowResult);
const seePaper = () => RouteManager.route(RouteManager.paperTicket);

function Buttons({ isRated }: { isRated: boolean }) {
  const isLarge = useLargeText();
  const share = isLarge ? undefined : styles.share;
  return (
    <View style={[styles.buttons, !isLarge && styles.beside]}>
      <View style={share}>
        {isRated ? (
          <VemoButton
            buttonColor={Colors.second}
            buttonStyle={styles.outlined}
            buttonText={strings('button.purchaseRated')}
            onPress={seeRating}
            type="outlined"
          />
        ) : (
          <VemoButton buttonColor={Colors.second} buttonText={strings('button.ratePurchase')} onPress={rate} />
        )}
      </View>
      <View style={share}>
        <VemoButton buttonColor={Colors.second} buttonText={strings('button.seePaperTicket')} onPress={seePaper} />
      </View>
    </View>
  );
}

/** Where and when it was bought, and what there is to see and to say about it. */
export function TicketHeader({ ticket }: { ticket: DigitalTicket }) {
  const { shop_name, ticket_id = '', created_at = '', payment_method: payment, invoice_number, is_rated } = ticket;
  const lines = [
    strings('digitalTicketDetail.numberTicket', { value: ticket_id }),
    strings('digitalTicketDetail.date', { value: created_at }),
    payment && strings('digitalTicketDetail.paymentMethod', { value: payment }),
    invoice_number,
  ];
  return (
    <View style={styles.header}>
      <View style={styles.about}>
        <Tinted color={Colors.primary} size={56} source={localAssets.icShoppingCart} />
        <View style={styles.texts}>
          <VemoText color={Ink.accent} fontWeight="700" size="small">
            {strings('label.purchaseInStore').toUpperCase()}
          </VemoText>
          <VemoText accessibilityRole="header" fontWeight="700" size="h5">
            {shop_name}
          </VemoText>
          {lines.map((line, index) =>
            line ? (
              <VemoText color={Ink.quiet} key={index} size="small">
                {line}
              </VemoText>
            ) : null,
          )}
        </View>
      </View>
      <Buttons isRated={is_rated ?? false} />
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
  about: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING_LESS0 },
  texts: { flex: 1, gap: 4 },
  buttons: { gap: Style.PADDING_LESS7 },
  beside: { flexDirection: 'row' },
  share: { flex: 1 },
  outlined: { borderWidth: 2 },
});
