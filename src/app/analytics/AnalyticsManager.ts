import { type EventValue, analytics } from '@/platform/analytics';
import { AnalyticsEventType } from './AnalyticsEventType';

type EventKey = keyof typeof AnalyticsEventType;
type ParameterNames = readonly string[];
/** Reports one event. Takes one value for each of the given parameter names, in the same order. */
type EventLogger<Parameters extends ParameterNames> = (...values: { [Index in keyof Parameters]: EventValue }) => void;

const ticketParameters = ['user_id', 'shop_id', 'shop_name', 'ticket_id'] as const;
const ratingParameters = ['rating', ...ticketParameters, 'timer'] as const;
const turnParameters = ['turn', 'user_id', 'shop_id', 'shop_name', 'geolocation', 'timer'] as const;

/** Parameters of the events that `analytics360` reports. It fills in their values. */
export const customerEventParameters = {
  AnalyticsEventPurchaseRating: ratingParameters,
  AnalyticsEventHomeDeliveryRating: ratingParameters,
  AnalyticsEventPurchaseRatingPushNotification: ['user_id', 'timer'],
  AnalyticsEventHomeDeliveryRatingPushNotification: ['user_id', 'timer'],
  AnalyticsEventPurchaseRatingView: ticketParameters,
  AnalyticsEventHomeDeliveryView: ticketParameters,
  AnalyticsEventPurchaseRatingRefused: ticketParameters,
  AnalyticsEventHomeDeliveryRefused: ticketParameters,
  AnalyticsEventDigitalTicket: ticketParameters,
  AnalyticsEventHomeDeliverySectionAccess: ticketParameters,
  AnalyticsEventHomeDeliveryMapClick: ticketParameters,
  AnalyticsEventHomeDeliverySummaryClick: ticketParameters,
  AnalyticsEventRequestInvoiceClick: ticketParameters,
  AnalyticsEventDigitalTicketQrClick: ['user_id', 'shop_id', 'shop_name'],
  AnalyticsEventVemoTurn: turnParameters,
  AnalyticsEventVemoTurnThreeTurnsLeft: turnParameters,
  AnalyticsEventBrochureAccess: ['user_id', 'name_island'],
} as const satisfies Partial<Record<EventKey, ParameterNames>>;

const otherEventParameters = {
  AnalyticsEventNewsView: ['news_id', 'news_name', 'store_code'],
  AnalyticsEventRecipeView: ['recipe_id', 'recipe_name', 'store_code'],
  AnalyticsEventRecipeAddToCart: ['item_id', 'item_name', 'item_quantity', 'item_price', 'store_code'],
  AnalyticsEventSearchStoreResults: ['idTienda', 'nombreTienda', 'idIsla'],
  AnalyticsEventTicketAnniversary2020OK: ['ticket', 'name_island'],
  AnalyticsEventTicketAnniversary2020KO: ['ticket', 'name_island'],
  AnalyticsEventEcommercePurchase: ['order_id', 'order_total', 'store_code'],
  AnalyticsEventHomeBannerClick: ['banner_name', 'banner_categories', 'banner_type', 'banner_value', 'store_code'],
  AnalyticsEventUserActivity: ['user_id', 'app_section'],
} as const satisfies Partial<Record<EventKey, ParameterNames>>;

const SEPARATOR = '-'.repeat(40);

function logEvent(name: AnalyticsEventType, parameters: Readonly<Record<string, EventValue>> = {}): void {
  // The parameters can identify the customer: keep them out of a released app's log.
  if (__DEV__) console.log(`${SEPARATOR}\n${name}`, parameters, `\n${SEPARATOR}`);
  analytics.logEvent(name, parameters);
}

const createEventLogger =
  <const Parameters extends ParameterNames>(member: EventKey, parameters: Parameters): EventLogger<Parameters> =>
  (...values) =>
    logEvent(AnalyticsEventType[member], Object.fromEntries(parameters.map((name, index) => [name, values[index]])));

const createEventLoggers = <Table extends Partial<Record<EventKey, ParameterNames>>>(table: Table) =>
  Object.fromEntries(
    Object.entries(table).map(([member, parameters]) => [member, createEventLogger(member as EventKey, parameters)]),
  ) as { [Each in keyof Table]: EventLogger<Extract<Table[Each], ParameterNames>> };

/** Reports screens and events to the analytics service. */
export const AnalyticsManager = {
  setCurrentScreen: (sceneKey: string): void => analytics.logScreen(sceneKey),
  logEvent,
  logEventViewCategories: createEventLogger('AnalyticsEventViewItemList', ['item_category', 'store_code']),
  logEventViewFastPass: createEventLogger('AnalyticsEventFastPass', ['shop_name', 'time_schedule', 'people']),
  logEventViewItem: createEventLogger('AnalyticsEventViewItem', ['item_id', 'item_name', 'store_code']),
  logEventViewItemOffer: createEventLogger('AnalyticsEventPresentOffer', ['item_id', 'item_name', 'store_code']),
  logEventViewSearch: createEventLogger('AnalyticsEventSearch', ['search_term', 'store_code']),
  ...createEventLoggers(customerEventParameters),
  ...createEventLoggers(otherEventParameters),
};
