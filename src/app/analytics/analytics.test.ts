import { setAccessDataState } from '@/account/accessData/accessData.state';
import { makeStore } from '@/app/store';
import { setCurrentShop } from '@/instore/shops/shopHome.state';
import { updateItemSelect } from '@/orders/tracking/trackingDelivery.actions';
import { analyticsLog } from '@/platform/analytics';
import { AnalyticsEventType as Event } from './AnalyticsEventType';
import { AnalyticsManager } from './AnalyticsManager';
import { analytics360 } from './analytics360';

const store = makeStore();
const nobody = { user_id: null, shop_id: '', shop_name: '' };
const known = { user_id: 7, shop_id: '12', shop_name: 'Triana' };
const timer = '05/03/2024 09:07:02';

beforeEach(() => {
  analyticsLog.length = 0;
  jest.spyOn(console, 'log').mockReturnValue();
  jest.useFakeTimers({ now: new Date(2024, 2, 5, 9, 7, 2) });
});

type Input = Parameters<typeof analytics360>[0];

it.each<[Input, object]>([
  [{ tag: Event.AnalyticsEventHomeDeliverySectionAccess }, { ...nobody, ticket_id: '' }],
  [{ tag: Event.AnalyticsEventHomeDeliveryRatingPushNotification }, { user_id: null, timer }],
  [
    { tag: Event.AnalyticsEventVemoTurn, turnId: 41 },
    { ...nobody, turn: 41, geolocation: '', timer },
  ],
])('without customer, shop and delivery: %j', (input, expected) => {
  store.dispatch(analytics360(input));
  expect(analyticsLog).toEqual([['logEvent', input.tag, expected]]);
});

describe('with a customer, a shop and a selected delivery', () => {
  beforeAll(() => {
    store.dispatch(setAccessDataState({ prop: 'id', value: 7 }));
    store.dispatch(setCurrentShop({ id: '12', name: 'Triana' }));
    store.dispatch(updateItemSelect({ id: '900' }));
  });

  it.each<[Input, object]>([
    [
      { tag: Event.AnalyticsEventPurchaseRating, rating: 5 },
      { ...known, rating: 5, ticket_id: 5, timer },
    ],
    [
      { tag: Event.AnalyticsEventDigitalTicket, rating: 5 },
      { ...known, ticket_id: 5 },
    ],
    [
      { tag: Event.AnalyticsEventHomeDeliverySectionAccess, rating: 5 },
      { ...known, ticket_id: 5 },
    ],
    [{ tag: Event.AnalyticsEventHomeDeliverySectionAccess }, { ...known, ticket_id: '900' }],
    [
      { tag: Event.AnalyticsEventHomeDeliverySummaryClick, rating: 5 },
      { ...known, ticket_id: '900' },
    ],
    [
      { tag: Event.AnalyticsEventBrochureAccess, nameIslandParams: 'La Palma' },
      { user_id: 7, name_island: 'La Palma' },
    ],
  ])('an event is sent with the parameters of its type: %j', (input, expected) => {
    store.dispatch(analytics360(input));
    expect(analyticsLog).toEqual([['logEvent', input.tag, expected]]);
  });
});

test('ignores events that are missing in `customerEventParameters`', () => {
  store.dispatch(analytics360({ tag: Event.AnalyticsEventLogin }));
  expect(analyticsLog).toEqual([]);
});

test('arguments are sent under the names of the parameters', () => {
  AnalyticsManager.AnalyticsEventHomeBannerClick('Summer', 'fruit', 'banner_category', '12', 'velmarket_gc');
  AnalyticsManager.logEvent(Event.AnalyticsEventAddToCart);
  const banner = {
    banner_name: 'Summer',
    banner_categories: 'fruit',
    banner_type: 'banner_category',
    banner_value: '12',
    store_code: 'velmarket_gc',
  };
  expect(analyticsLog).toEqual([
    ['logEvent', 'banner_promotion', banner],
    ['logEvent', 'add_to_cart', {}],
  ]);
});
