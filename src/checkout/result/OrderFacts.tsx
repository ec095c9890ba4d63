/*
 * Shows the order held in the checkout state: its number, the time slot with the place of
 * collection, and the total. It takes no props; everything comes from the store through selectors.
 * The selected delivery method is the key to the rest: its entry names the list of places to
 * search, the field with the chosen id, and the field with the quote whose carrier title labels
 * the slot.
 */
import { StyleSheet, View } from 'react-native';
import { capitalised } from '@/account/login/login.rules';
import { type RootState, useAppSelector } from '@/app/store';
import { UNKNOWN } from '@/catalog/cart/CartTotals';
import { getSelectedMethod } from '@/checkout/checkout/checkout.rules';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { DateHelper } from '@/ui/format/DateHelper';
import { LabelAndValue } from '@/ui/kit/LabelAndValue';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { getOrderTotal } from './result.rules';

/** "Saturday, January 2, 2027", from "02/01/2027". */
const dayOf = (date: string): string =>
  capitalised(DateHelper.formatDateTime(date.split('/').toReversed().join('-'), 'dddd, LL')) || date;

/**
 * Gives two lines, such as "Saturday, January 2, 2027" and "09:00 - 12:00". A date that can't be
 * formatted appears as it came.
 */
const timeOf = ({ date, start_time, end_time }: TimeSlot) => `${dayOf(date)}\n${start_time} - ${end_time}`;

/** The shop, pickup point or locker in which the order will wait. */
function getMeetingPlace({ CheckoutReducer: checkout, ShopReducer }: RootState): string | undefined {
  const way = getSelectedMethod(checkout);
  const places = {
    delivery: [],
    pickup: ShopReducer.data,
    pickuppoint: checkout.pickupPointsShops || [],
    taquillas: checkout.dataTaquilla || [],
  };
  // With `pickup` and a chosen shop of 7, this finds the shop with id '7', as both become text
  // first. Home delivery has an empty list, so it gives `undefined`, as does a missing method or
  // an unknown id.
  return way && places[way.method].find(({ id }) => String(id) === String(checkout[way.place]))?.name;
}

/** What the customer wants to know of an order that was just made: its number, when and where, and what it costs. */
export function OrderFacts() {
  const checkout = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  const { order, scheduleHours } = checkout;
  const place = useAppSelector(getMeetingPlace);
  const total = useAppSelector(getOrderTotal) ?? UNKNOWN;
  const way = getSelectedMethod(checkout);
  // Stays `undefined` without a method; the label is then empty.
  const quote = way && checkout[way.quote];
  // This must stay below the selectors: React needs the same hooks to run in the same order on
  // each render.
  if (order.is !== 'made') return null;
  return (
    <View style={styles.facts}>
      {order.number ? (
        <VemoText fontWeight="700">{strings('orders.orderNumber', { order: String(order.number) })}</VemoText>
      ) : null}
      {scheduleHours ? (
        <LabelAndValue
          label={(quote && quote.carrier_title) || ''}
          value={[place, timeOf(scheduleHours)].filter(Boolean).join('\n')}
        />
      ) : null}
      <LabelAndValue label={strings('checkout.labelTotal')} value={total} />
    </View>
  );
}

const styles = StyleSheet.create({
  facts: { gap: 12, padding: 16, borderRadius: 8, backgroundColor: Colors.graySoft },
});
