import { type EventValue, analytics } from '@/platform/analytics';
import { AnalyticsEventType } from './AnalyticsEventType';

type Member = keyof typeof AnalyticsEventType;
type Names = readonly string[];
/** Logs one event. The arguments are its parameters, in the order of their names. */
type Log<Parameters extends Names> = (...values: { [Index in keyof Parameters]: EventValue }) => void;

const ticket = ['user_id', 'shop_id', 'shop_name', 'ticket_id'] as const;
const rating = ['rating', ...ticket, 'timer'] as const;
const turn = ['turn', 'user_id', 'shop_id', 'shop_name', 'geolocation', 'timer'] as const;

/** Parameters of the events about shops and purchases. `analytics360` fills them in. */
export const customerEvents = {
  AnalyticsEventPurchaseRating: rating,
  AnalyticsEventHomeDeliveryRating: rating,
  AnalyticsEventPurchaseRatingPushNotification: ['user_id', 'timer'],
  AnalyticsEventHomeDeliveryRatingPushNotification: ['user_id', 'timer'],
  AnalyticsEventPurchaseRatingView: ticket,
  AnalyticsEventHomeDeliveryView: ticket,
  AnalyticsEventPurchaseRatingRefused: ticket,
  AnalyticsEventHomeDeliveryRefused: ticket,
  AnalyticsEventDigitalTicket: ticket,
  AnalyticsEventHomeDeliverySectionAccess: ticket,
  AnalyticsEventHomeDeliveryMapClick: ticket,
  AnalyticsEventHomeDeliverySummaryClick: ticket,
  AnalyticsEventRequestInvoiceClick: ticket,
  AnalyticsEventDigitalTicketQrClick: ['user_id', 'shop_id', 'shop_name'],
  AnalyticsEventVemoTurn: turn,
  AnalyticsEventVemoTurnThreeTurnsLeft: turn,
  AnalyticsEventBrochureAccess: ['user_id', 'name_island'],
} as const satisfies Partial<Record<Member, Names>>;

const otherEvents = {
  AnalyticsEventNewsView: ['news_id', 'news_name', 'store_code'],
  AnalyticsEventRecipeView: ['recipe_id', 'recipe_name', 'store_code'],
  AnalyticsEventRecipeAddToCart: ['item_id', 'item_name', 'item_quantity', 'item_price', 'store_code'],
  AnalyticsEventSearchStoreResults: ['idTienda', 'nombreTienda', 'idIsla'],
  AnalyticsEventTicketAnniversary2020OK: ['ticket', 'name_island'],
  AnalyticsEventTicketAnniversary2020KO: ['ticket', 'name_island'],
  AnalyticsEventEcommercePurchase: ['order_id', 'order_total', 'store_code'],
  AnalyticsEventHomeBannerClick: ['banner_name', 'banner_categories', 'banner_type', 'banner_value', 'store_code'],
  AnalyticsEventUserActivity: ['user_id', 'app_section'],
} as const satisfies Partial<Record<Member, Names>>;

const LINE = '-'.repeat(40);

function logEvent(name: AnalyticsEventType, parameters: Readonly<Record<string, EventValue>> = {}): void {
  // The parameters can identify the customer: keep them out of a released app's log.
  if (__DEV__) console.log(`${LINE}\n${name}`, parameters, `\n${LINE}`);
  analytics.logEvent(name, parameters);
}

const logOf =
  <const Parameters extends Names>(member: Member, parameters: Parameters): Log<Parameters> =>
  (...values) =>
    logEvent(AnalyticsEventType[member], Object.fromEntries(parameters.map((name, index) => [name, values[index]])));

const logsOf = <Table extends Partial<Record<Member, Names>>>(table: Table) =>
  Object.fromEntries(
    Object.entries(table).map(([member, parameters]) => [member, logOf(member as Member, parameters)]),
  ) as { [Each in keyof Table]: Log<Extract<Table[Each], Names>> };

/** Reports screens and events to the analytics service. */
export const AnalyticsManager = {
  setCurrentScreen: (sceneKey: string): void => analytics.logScreen(sceneKey),
  logEvent,
  logEventViewCategories: logOf('AnalyticsEventViewItemList', ['item_category', 'store_code']),
  logEventViewFastPass: logOf('AnalyticsEventFastPass', ['shop_name', 'time_schedule', 'people']),
  logEventViewItem: logOf('AnalyticsEventViewItem', ['item_id', 'item_name', 'store_code']),
  logEventViewItemOffer: logOf('AnalyticsEventPresentOffer', ['item_id', 'item_name', 'store_code']),
  logEventViewSearch: logOf('AnalyticsEventSearch', ['search_term', 'store_code']),
  ...logsOf(customerEvents),
  ...logsOf(otherEvents),
};
