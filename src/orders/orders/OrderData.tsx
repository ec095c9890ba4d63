/*
 * Lays out the header of an order from the fields it is given, without loading anything. The title
 * with the order number comes first, then a tinted box with status, delivery day and total, then
 * quieter facts, the addresses and a heading for the products. `Fact` and `Place` drop themselves
 * when they have nothing to show, so optional fields are passed straight to them without checks.
 */
import { StyleSheet, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { useLargeText } from '@/ui/kit/useLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { formatAddressLines } from '../purchase/address.rules';
import { PurchaseTitle } from '../purchase/PurchaseTitle';
import type { Order, PurchaseAddress } from './orders.state';

type OrderProps = { order: Order };

type FactProps = { label: string; value?: string; isMain?: boolean };

/**
 * The label is nested inside the value's text, so both wrap as one paragraph while the label keeps
 * its own color and weight. Trimming the label and adding one space gives 'Total: 20,00 €' whether
 * or not the translated text ends in a space.
 */
const Fact = ({ label, value, isMain = false }: FactProps) => {
  const size = isMain ? 'p' : 'small';
  // Undefined and '' hide the label too. A formatted zero such as '0,00 €' isn't empty, so it
  // still shows.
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
 * The default covers only an undefined address, not null. If no lines come out of it, the heading
 * goes as well, so it never stands above nothing.
 */
const Place = ({ label, address = {} }: { label: string; address?: PurchaseAddress }) => {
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
export function OrderData({ order }: OrderProps) {
  // Puts the addresses below each other when text is large. `stacked` comes after `places` in the
  // style array, so its `column` wins over `row`.
  const isLarge = useLargeText();
  return (
    <View style={styles.data}>
      <PurchaseTitle
        inCapitals
        lines={[strings('orders.orderNumber', { order: order.increment_id ?? '' })]}
        picture={localAssets.icShoppingOnline}
        place={strings('label.purchaseOnline')}
        title={strings('orders.orderDetails')}
      />
      <View style={styles.now}>
        <Fact label={strings('orders.orderState')} isMain value={order.status_label} />
        <Fact label={strings('orders.deliveryDay')} isMain value={order.delivery_date} />
        <Fact label={`${strings('label.total')}:`} isMain value={order.grand_total} />
      </View>
      <View style={styles.facts}>
        <Fact label={strings('orders.orderDate')} value={order.created_at} />
        <Fact label={strings('orders.shippingMethod')} value={order.shipping_description} />
        <Fact label={strings('orders.paymentMethod')} value={order.payment_description} />
        <Fact label={strings('orders.observations')} value={order.comment} />
      </View>
      <View style={[styles.places, isLarge && styles.stacked]}>
        <Place address={order.shipping_address} label={strings('orders.orderDataShipping')} />
        <Place address={order.billing_address} label={strings('orders.orderDataBilling')} />
      </View>
      <VemoText accessibilityRole="header" fontWeight="700" size="h5">
        {strings('orders.yourOrder')}
      </VemoText>
    </View>
  );
}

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
