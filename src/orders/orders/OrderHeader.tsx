/*
 * Turns an order into the block shown above its product list, using only the `order` prop and the
 * text size setting. Data runs from most to least urgent: status, delivery day and total get large
 * bold text in a tinted box, while dates, methods and remarks follow in small text. Missing values
 * are handled in `LabeledText` and `AddressBlock`, which render nothing then, so a sparse order
 * simply gives a shorter header.
 */
import { StyleSheet, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { formatAddressLines } from '../purchase/address.rules';
import { PurchaseTitle } from '../purchase/PurchaseTitle';
import type { Order, PurchaseAddress } from './orders.state';

type OrderProps = { order: Order };

type LabeledTextProps = { label: string; value?: string; isMain?: boolean };

/**
 * `isMain` switches size, weight and color of the value together, while the label takes over only
 * the size. The outer text holds both parts, so a long value continues under its label instead of
 * in a column beside it.
 */
const LabeledText = ({ label, value, isMain = false }: LabeledTextProps) => {
  const size = isMain ? 'p' : 'small';
  // Returning null removes the label with the value. The check is for an empty string or
  // undefined, so an amount of '0,00 €' is still listed.
  if (!value) return null;
  return (
    <VemoText color={isMain ? TextColors.text : TextColors.quiet} fontWeight={isMain ? '700' : '400'} size={size}>
      <VemoText color={TextColors.accent} fontWeight="400" size={size}>
        {label.trim()}
      </VemoText>
      {` ${value}`}
    </VemoText>
  );
};

/**
 * An order without this address falls back to `{}`, so `formatAddressLines` gets an object to read
 * from. Empty lines then remove the whole block.
 */
const AddressBlock = ({ label, address = {} }: { label: string; address?: PurchaseAddress }) => {
  const lines = formatAddressLines(address);
  if (!lines) return null;
  return (
    <View style={styles.place}>
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="600" size="small">
        {label}
      </VemoText>
      <VemoText color={TextColors.quiet} size="small">
        {lines}
      </VemoText>
    </View>
  );
};

/** Header of an order, above its products. The most important data comes first. */
export function OrderHeader({ order }: OrderProps) {
  // Two columns leave little width for large letters, so the addresses are stacked then. Otherwise
  // the array holds `false`, which React Native ignores.
  const isLarge = useIsLargeText();
  return (
    <View style={styles.data}>
      <PurchaseTitle
        inCapitals
        lines={[strings('orders.orderNumber', { order: order.increment_id ?? '' })]}
        icon={localAssets.icShoppingOnline}
        kindLabel={strings('label.purchaseOnline')}
        title={strings('orders.orderDetails')}
      />
      <View style={styles.now}>
        <LabeledText label={strings('orders.orderState')} isMain value={order.status_label} />
        <LabeledText label={strings('orders.deliveryDay')} isMain value={order.delivery_date} />
        <LabeledText label={`${strings('label.total')}:`} isMain value={order.grand_total} />
      </View>
      <View style={styles.facts}>
        <LabeledText label={strings('orders.orderDate')} value={order.created_at} />
        <LabeledText label={strings('orders.shippingMethod')} value={order.shipping_description} />
        <LabeledText label={strings('orders.paymentMethod')} value={order.payment_description} />
        <LabeledText label={strings('orders.observations')} value={order.comment} />
      </View>
      <View style={[styles.places, isLarge && styles.stacked]}>
        <AddressBlock address={order.shipping_address} label={strings('orders.orderDataShipping')} />
        <AddressBlock address={order.billing_address} label={strings('orders.orderDataBilling')} />
      </View>
      <VemoText accessibilityRole="header" fontWeight="700" size="h5">
        {strings('orders.yourOrder')}
      </VemoText>
    </View>
  );
}

/**
 * `flex: 1` in `place` splits the row evenly between two addresses. If only one is rendered, it
 * takes the full width.
 */
const styles = StyleSheet.create({
  data: {
    gap: Style.PADDING_LESS0,
    padding: Style.PADDING_LESS0,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayHeader,
  },
  now: { gap: 6, padding: 12, borderRadius: 8, backgroundColor: Colors.graySoft },
  facts: { gap: 4 },
  places: { flexDirection: 'row', gap: Style.PADDING_LESS0 },
  stacked: { flexDirection: 'column' },
  place: { flex: 1, gap: 4 },
});
