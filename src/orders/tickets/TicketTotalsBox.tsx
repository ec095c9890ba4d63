import { StyleSheet, View } from 'react-native';
import { DateHelper } from '@/ui/format/DateHelper';
import { AmountRow } from '@/ui/kit/AmountRow';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { TicketPayment } from '../paperTicket/paperTicket.state';

type TicketTotalsBoxProps = {
  subTotal?: string;
  discountAmount?: string;
  shippingAmount?: string;
  grandTotal?: string;
  paymentMethods?: readonly TicketPayment[];
};

const NONE = '0,00';
const isSome = (amount: string) => !amount.startsWith(NONE);

/** What a purchase in a shop came to, and how it was paid. */
export const TicketTotalsBox = ({
  subTotal = '',
  discountAmount = NONE,
  shippingAmount = NONE,
  grandTotal = '',
  paymentMethods = [],
}: TicketTotalsBoxProps) => (
  <View style={styles.box}>
    <AmountRow amount={subTotal} isDetail label={strings('label.subtotal')} />
    {isSome(discountAmount) && <AmountRow amount={discountAmount} isDetail label={strings('label.discount')} />}
    {isSome(shippingAmount) && <AmountRow amount={shippingAmount} isDetail label={strings('label.shipping')} />}
    <View style={styles.total}>
      <AmountRow amount={grandTotal} amountSize="h5" label={strings('label.total')} />
    </View>
    {paymentMethods.map(({ description = '', amount = '' }, index) => (
      <AmountRow amount={amount} isDetail key={index} label={DateHelper.stringCapitalized(description)} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  box: { gap: 8, padding: Style.PADDING_LESS0 },
  total: {
    paddingVertical: 12,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Colors.grayHeader,
  },
});
