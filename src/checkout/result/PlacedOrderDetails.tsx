/*
 * Summarises a placed order for the success page. The number and the total belong to the `order`
 * prop, while the time slot, place and carrier are read from the checkout state, which must
 * therefore still hold the customer's choices when this renders. The selected method links these:
 * it names the list of places, the field with the chosen id and the field with the quote.
 */
import { StyleSheet, View } from 'react-native';
import { capitalizeFirstLetter } from '@/account/login/login.rules';
import { type RootState, useAppSelector } from '@/app/store';
import { AMOUNT_PLACEHOLDER } from '@/catalog/cart/CartTotals';
import { getSelectedMethod } from '@/checkout/checkout/checkout.rules';
import type { SentOrder } from '@/checkout/checkout/order.rules';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { DateHelper } from '@/ui/format/DateHelper';
import { LabelAndValue } from '@/ui/kit/LabelAndValue';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { getOrderTotal } from './result.rules';

/** Formats "02/01/2027" as "Saturday, January 2, 2027". */
const formatDay = (date: string): string =>
  capitalizeFirstLetter(DateHelper.formatDateTime(date.split('/').toReversed().join('-'), 'dddd, LL')) || date;

/**
 * For 02/01/2027 from 09:00 to 12:00 this gives "Saturday, January 2, 2027" and, on a second line,
 * "09:00 - 12:00".
 */
const formatTimeSlot = ({ date, start_time, end_time }: TimeSlot) => `${formatDay(date)}\n${start_time} - ${end_time}`;

/** Returns the name of the shop, pickup point or locker where the customer collects the order. */
function getPickupPlaceName({ CheckoutReducer: checkout, ShopReducer }: RootState): string | undefined {
  const method = getSelectedMethod(checkout);
  // The keys must match the possible values of `method.method`, because the lookup below has no
  // default. Lists that aren't loaded count as empty.
  const places = {
    delivery: [],
    pickup: ShopReducer.data,
    pickuppoint: checkout.pickupPointsShops || [],
    taquillas: checkout.dataTaquilla || [],
  };
  // Ids are compared as text, so a chosen 7 matches a shop '7'. Home delivery, no method and an
  // unknown id all give `undefined`, and the slot then appears without a place.
  return (
    method && places[method.method].find(({ id }) => String(id) === String(checkout[method.destinationField]))?.name
  );
}

/** Shows the new order's number, time slot, pickup place and total. */
export function PlacedOrderDetails({ order }: { order: SentOrder }) {
  const checkout = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  const { scheduleHours } = checkout;
  const place = useAppSelector(getPickupPlaceName);
  // The total is missing while the orders load and this one isn't listed yet; the placeholder
  // fills the gap. The selector returns a string, so creating it anew on each render causes no
  // extra renders.
  const total = useAppSelector((state) => getOrderTotal(state, order)) ?? AMOUNT_PLACEHOLDER;
  const method = getSelectedMethod(checkout);
  const quote = method && checkout[method.quoteField];
  return (
    <View style={styles.facts}>
      {order.number ? (
        <VemoText fontWeight="700">{strings('orders.orderNumber', { order: String(order.number) })}</VemoText>
      ) : null}
      {scheduleHours ? (
        <LabelAndValue
          label={(quote && quote.carrier_title) || ''}
          value={[place, formatTimeSlot(scheduleHours)].filter(Boolean).join('\n')}
        />
      ) : null}
      <LabelAndValue label={strings('checkout.labelTotal')} value={total} />
    </View>
  );
}

const styles = StyleSheet.create({
  facts: { gap: 12, padding: 16, borderRadius: 8, backgroundColor: Colors.graySoft },
});
