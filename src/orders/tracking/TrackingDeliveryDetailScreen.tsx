/*
 * Shows the delivery of an online order or of a shop purchase: a button to the map, the delivery
 * steps, the shipping data and a button for the rating. The route name picks one of two small
 * wrappers, which load their purchase and hand it to the shared `DeliveryPage` with a function
 * that converts it to a delivery entry. Both buttons put their choice into the store before they
 * navigate.
 */
import { useRoute } from '@react-navigation/native';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import type { useLoad } from '@/api/useLoad';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import { sceneKeys } from '@/app/router/sceneKeys';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { usePullToRefresh } from '@/ui/kit/usePullToRefresh';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { useSelectedOrder } from '../orders/useSelectedOrder';
import { formatAddressLines } from '../purchase/address.rules';
import { PurchaseFooter } from '../purchase/PurchaseFooter';
import { getDeliveryToRate } from '../rating/delivery.rules';
import { type Purchase, setShopSelected } from '../tickets/digitalTicket.state';
import { useSelectedTicket } from '../tickets/useSelectedTicket';
import { DeliverySteps } from './DeliverySteps';
import { splitDeliveryDate } from './deliveryDate.rules';
import { updateItemSelect } from './trackingDelivery.actions';
import { getOrderDelivery, getTicketDelivery, getTabMessage } from './trackingDelivery.rules';
import { type DeliveringEntry, isSelectedDelivery } from './trackingDelivery.state';
import { TrackingStatusHelper } from './trackingStatus.rules';

type PurchaseProps = { purchase: Purchase };

/**
 * Shows the tracking message on the button while this delivery is the selected one, and a general
 * text if there is no such message. The check receives the kind of purchase as well as the id.
 */
function MapButton({ delivery }: { delivery: DeliveringEntry }) {
  const dispatch = useAppDispatch();
  const { id, online_order } = delivery;
  // The stored message may belong to another delivery that has been selected meanwhile.
  const message = useAppSelector(({ TrackingDeliveryReducer: state }) =>
    isSelectedDelivery(state, id, online_order === '1') ? getTabMessage(state.location) : '',
  );
  // With large text, `undefined` removes the limit of three lines, so the message isn't cut off.
  const isLarge = useIsLargeText();
  // The selection must be stored before the route changes, because the map screen reads it from
  // the store. Otherwise, the map would start with the previously selected delivery, or load the
  // current one if none was selected.
  const open = () => {
    dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventHomeDeliveryMapClick, rating: id }));
    dispatch(updateItemSelect(delivery));
    RouteManager.route(RouteManager.mapsTrackingDelivery);
  };
  return (
    <VemoButton
      buttonStyle={styles.mapButton}
      buttonText={message || strings('digitalTicketDetail.seeDeliveryMap')}
      fontWeight="700"
      iconLeft={<Image resizeMode="contain" source={localAssets.icMarkerTracking} style={styles.marker} />}
      iconLeftMargin={0.5}
      numberOfLines={isLarge ? undefined : 3}
      onPress={open}
    />
  );
}

/**
 * Nothing separates the label from the value, so callers start the value with their own separator:
 * a space for the day, a line break for the hours.
 */
const LabeledText = ({ label, value }: { label: string; value: string }) => (
  <VemoText size="small">
    <VemoText fontWeight="600" size="small">
      {label}
    </VemoText>
    {value}
  </VemoText>
);

/**
 * Without a postcode, the whole section is left out, including the delivery date.
 */
function ShippingSection({ purchase: { shipping_address = {}, delivery_date } }: PurchaseProps) {
  if (!shipping_address.postcode) return null;
  // "12/05/2026 de 18:00 a 19:00" gives the day "12/05/2026 " and the hours "18:00  - 19:00".
  // Without a complete range, `hours` is `undefined` and its row is omitted; without a date, `day`
  // is empty and both rows are.
  const { day, hours } = splitDeliveryDate(delivery_date);
  // This labelled number replaces the plain `telephone` of the address, because it comes after the
  // spread in the call below.
  const telephone = `${strings('label.phone').trim()} ${shipping_address.telephone ?? ''}`;
  return (
    <View style={styles.data}>
      <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="700">
        {strings('orders.orderDataShipping')}
      </VemoText>
      <VemoText size="small">{formatAddressLines({ ...shipping_address, telephone })}</VemoText>
      {day ? <LabeledText label={strings('label.deliveryDay')} value={` ${day}`} /> : null}
      {hours ? <LabeledText label={strings('label.timeZone')} value={`\n${hours}`} /> : null}
    </View>
  );
}

/** Opens the form to rate the delivery, or the customer's earlier rating. */
function RatingButton({ purchase }: PurchaseProps) {
  const dispatch = useAppDispatch();
  const { can_review_shipping, shipping_review_done } = purchase;
  // An existing rating takes precedence: if both flags are set, the button opens the result, not
  // the form.
  if (!can_review_shipping && !shipping_review_done) return null;
  // The purchase is stored even if there turns out to be no delivery to rate; only the navigation
  // is skipped then. The result screen receives the whole delivery, the form just its purchase.
  const open = () => {
    dispatch(setShopSelected(purchase));
    const delivery = getDeliveryToRate(purchase);
    if (!delivery) return;
    if (shipping_review_done) RouteManager.route(RouteManager.ratingHomeServiceResult, { delivery });
    else RouteManager.route(RouteManager.ratingGroupRatingHomeService, { purchase: delivery.purchase });
  };
  return (
    <PurchaseFooter>
      <VemoButton
        buttonText={strings(shipping_review_done ? 'button.purchaseRated' : 'digitalTicketDetail.rateHomeService')}
        onPress={open}
      />
    </PurchaseFooter>
  );
}

type DeliveryPageProps = {
  purchase: Purchase | undefined;
  /**
   * Orders and tickets are converted differently, so each wrapper passes its own function. It is
   * called only if the purchase can show a map.
   */
  toDelivery: (purchase: Purchase) => DeliveringEntry;
  loading: ReturnType<typeof useLoad>;
};

/**
 * Without a purchase, the loading status takes up the page. Once there is one, the content stays
 * visible during a reload, and `LoadErrorFooter` receives the status instead.
 */
function DeliveryPage({ purchase, toDelivery, loading }: DeliveryPageProps) {
  const pull = usePullToRefresh(loading);
  // With large text, the steps and the shipping data are placed below each other. They also lose
  // their `flex: 1`, which would otherwise divide the height instead of the width.
  const isLarge = useIsLargeText();
  if (!purchase) return <LoadStatus {...loading} empty={strings('map.messageError')} />;
  return (
    <View style={styles.screen}>
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh {...pull} />}
        style={styles.screen}
      >
        {purchase.can_show_map ? <MapButton delivery={toDelivery(purchase)} /> : null}
        <View style={[styles.halves, isLarge && styles.stacked]}>
          <View style={!isLarge && styles.half}>
            <DeliverySteps status={TrackingStatusHelper.getShippingStatus(purchase)} />
          </View>
          <View style={!isLarge && styles.half}>
            <ShippingSection purchase={purchase} />
          </View>
        </View>
      </ScrollView>
      <LoadErrorFooter {...loading} />
      <RatingButton purchase={purchase} />
    </View>
  );
}

/**
 * Orders and tickets have separate components because hooks can't be called conditionally: this
 * way, only the hook of the shown kind runs.
 */
function OrderDeliveryPage() {
  const { order, loading } = useSelectedOrder();
  return <DeliveryPage toDelivery={getOrderDelivery} loading={loading} purchase={order} />;
}

function TicketDeliveryPage() {
  const { ticket, loading } = useSelectedTicket();
  return <DeliveryPage toDelivery={getTicketDelivery} loading={loading} purchase={ticket} />;
}

/** Delivery tab of an online order or of a purchase in a shop. */
export function TrackingDeliveryDetailScreen() {
  // Any route other than the ticket's delivery tab is treated as an online order.
  const { name } = useRoute();
  return name === sceneKeys.digitalTicketTrackingDelivery ? <TicketDeliveryPage /> : <OrderDeliveryPage />;
}

/**
 * `stacked` follows `halves` in the style array, so its direction and gap override those of the
 * row.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { gap: Style.PADDING, padding: Style.PADDING_LESS0 },
  mapButton: { gap: 4, minHeight: 56 },
  marker: { width: 26, height: 35, tintColor: Colors.white },
  halves: { flexDirection: 'row', gap: 12 },
  stacked: { flexDirection: 'column', gap: Style.PADDING },
  half: { flex: 1 },
  data: { gap: 6 },
});
