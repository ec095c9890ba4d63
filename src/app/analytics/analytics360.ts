import type { AppThunk, RootState } from '@/app/store';
import type { EventValue } from '@/platform/analytics';
import { DateHelper } from '@/ui/format/DateHelper';
import { AnalyticsEventType } from './AnalyticsEventType';
import { AnalyticsManager, customerEvents } from './AnalyticsManager';

type Input = {
  tag: AnalyticsEventType;
  /** Id of the ticket or order. */
  rating?: string | number;
  /** The customer's number in the queue. */
  turnId?: string | number;
  nameIslandParams?: string;
};

type CustomerEvent = keyof typeof customerEvents;
type Parameter = (typeof customerEvents)[CustomerEvent][number];

const eventOf = (tag: AnalyticsEventType) =>
  (Object.keys(customerEvents) as CustomerEvent[]).find((event) => AnalyticsEventType[event] === tag);

function ticketOf({ TrackingDeliveryReducer }: RootState, { tag, rating }: Input): EventValue {
  const followed = TrackingDeliveryReducer.itemSelect?.id ?? '';
  if (tag === AnalyticsEventType.AnalyticsEventHomeDeliverySummaryClick) return followed;
  if (tag === AnalyticsEventType.AnalyticsEventHomeDeliverySectionAccess) return rating || followed;
  return rating;
}

/** Reports an event of `customerEvents`, with the customer, the current shop and the time. Ignores other events. */
export const analytics360 =
  (input: Input): AppThunk =>
  (_, getState) => {
    const state = getState();
    const { shop } = state.ShopHomeReducer;
    const event = eventOf(input.tag);
    if (!event) return;
    const values: Record<Parameter, EventValue> = {
      rating: input.rating,
      user_id: state.AccessDataReducer.id || null,
      shop_id: shop?.id ?? '',
      shop_name: shop?.name ?? '',
      ticket_id: ticketOf(state, input),
      timer: DateHelper.formatDateTime(new Date(), 'DD/MM/YYYY HH:mm:ss'),
      turn: input.turnId ?? '',
      geolocation: '',
      name_island: input.nameIslandParams ?? '',
    };
    const parameters = customerEvents[event].map((name) => [name, values[name]] as const);
    AnalyticsManager.logEvent(input.tag, Object.fromEntries(parameters));
  };
