import type { AppThunk, RootState } from '@/app/store';
import type { EventValue } from '@/platform/analytics';
import { DateHelper } from '@/ui/format/DateHelper';
import { AnalyticsEventType } from './AnalyticsEventType';
import { AnalyticsManager, customerEventParameters } from './AnalyticsManager';

type EventInput = {
  tag: AnalyticsEventType;
  /** Identifies the ticket or order, also for events that aren't about a rating. */
  rating?: string | number;
  /** The customer's number in the queue. */
  turnId?: string | number;
  nameIslandParams?: string;
};

type CustomerEvent = keyof typeof customerEventParameters;
type ParameterName = (typeof customerEventParameters)[CustomerEvent][number];

const findCustomerEvent = (tag: AnalyticsEventType) =>
  (Object.keys(customerEventParameters) as CustomerEvent[]).find((event) => AnalyticsEventType[event] === tag);

function getTicketId({ TrackingDeliveryReducer }: RootState, { tag, rating }: EventInput): EventValue {
  const followed = TrackingDeliveryReducer.itemSelect?.id ?? '';
  if (tag === AnalyticsEventType.AnalyticsEventHomeDeliverySummaryClick) return followed;
  if (tag === AnalyticsEventType.AnalyticsEventHomeDeliverySectionAccess) return rating || followed;
  return rating;
}

/** Reports an event of `customerEventParameters` with its parameters. Ignores all other events. */
export const analytics360 =
  (input: EventInput): AppThunk =>
  (_, getState) => {
    const state = getState();
    const { shop } = state.ShopHomeReducer;
    const event = findCustomerEvent(input.tag);
    if (!event) return;
    const values: Record<ParameterName, EventValue> = {
      rating: input.rating,
      user_id: state.AccessDataReducer.id || null,
      shop_id: shop?.id ?? '',
      shop_name: shop?.name ?? '',
      ticket_id: getTicketId(state, input),
      timer: DateHelper.formatDateTime(new Date(), 'DD/MM/YYYY HH:mm:ss'),
      turn: input.turnId ?? '',
      geolocation: '',
      name_island: input.nameIslandParams ?? '',
    };
    const parameters = customerEventParameters[event].map((name) => [name, values[name]] as const);
    AnalyticsManager.logEvent(input.tag, Object.fromEntries(parameters));
  };
