/*
 * Tests the actions for receipts against a fake backend, whose responses are keyed by method and
 * path. The cases cover the date ranges of the requests, a receipt that arrives too late, the
 * first and later loads of the list, and adding a paper ticket when the response is a refusal or
 * gets lost. `hold` delays a response until the test releases it, so that the state or the
 * backend's data can change while a request is under way.
 */
import { type FakeResponse, createTestApp, flushPromises } from '@/api/backend.fake';
import {
  apiGetDigitalTicketById,
  apiGetLatestPurchases,
  apiPostDigitalTicketAdd,
  loadPurchases,
  loadTicket,
} from './digitalTicket.actions';
import { type Purchase, setDigitalTicketState, setShopSelected } from './digitalTicket.state';

// Some tests fix the clock, which would otherwise stay fixed for the tests after them.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('fetches the last three months, from their first to their last day', async () => {
  // Month index 2 is March. The 31st is a hard case, as February has no such day: the action goes
  // back to the first of the month before it subtracts. `setTimeout` stays real, so that timers
  // fire without being advanced by hand.
  jest.useFakeTimers({ now: new Date(2027, 2, 31, 12), doNotFake: ['setTimeout'] });
  const { store, sent } = createTestApp({
    'GET customer/purchases': [200, { digital_tickets: [{ is_ticket: true, entity_id: '1' }] }],
  });
  void store.dispatch(apiGetLatestPurchases());
  await flushPromises();
  // Reduces each URL to its two dates: `start_date=2027-03-01&end_date=2027-03-31` becomes
  // '2027-03-01 2027-03-31'.
  const asked = sent.map(({ url }) => url.replace(/.*start_date=(.*)&end_date=(.*)/, '$1 $2'));
  expect(asked).toEqual(['2027-03-01 2027-03-31', '2027-02-01 2027-02-28', '2027-01-01 2027-01-31']);
  // The list of months was never fetched here, so the responses themselves have added these
  // months, with '03' taken from the start date.
  const [year] = store.getState().DigitalTicketReducer.dataDigitalTicketsDates;
  expect(year).toMatchObject({ year: '2027', months: [{ months: '03' }, { months: '02' }, { months: '01' }] });
});

// A refusal shows the backend's own message; an error without one shows the general text.
test.each([
  [[200, { entity_id: '55' }], '55', []],
  [[400, { code: '-1', message: 'Not yours' }], undefined, ['Not yours']],
  [[404, {}], undefined, ['Wow!, something has not gone as expected, please try again.']],
] as const)(
  'loads the receipt whose id is in the state. Response: %j, shown receipt: %p, dialogs: %j',
  async (response, id, dialogs) => {
    const app = createTestApp({ 'GET customer/digitalticketdetail/55': response });
    app.store.dispatch(setDigitalTicketState('idDigitalTicket', '55'));
    await app.store.dispatch(apiGetDigitalTicketById());
    const { selectShop, isLoading } = app.store.getState().DigitalTicketReducer;
    expect([selectShop?.entity_id, isLoading, app.dialogs()]).toEqual([id, false, dialogs]);
  },
);

test.each<[string, Purchase]>([
  ['another receipt', { entity_id: '56' }],
  ['an online order', { order_id: '7' }],
])("a stale receipt doesn't replace %s", async (_, shown) => {
  // With `can_show_map`, an accepted receipt would go on to track its delivery. The empty
  // `itemSelect` and the single request below show that a stale one is dropped entirely.
  const app = createTestApp({ 'GET customer/digitalticketdetail/55': [200, { entity_id: '55', can_show_map: true }] });
  const respond = app.hold('GET customer/digitalticketdetail/55');
  const loaded = app.store.dispatch(loadTicket('55'));
  // `loadTicket` has already selected receipt 55, so this later selection is what makes the held
  // response stale.
  app.store.dispatch(setShopSelected(shown));
  respond();
  await loaded;
  const { DigitalTicketReducer, TrackingDeliveryReducer } = app.store.getState();
  expect(DigitalTicketReducer.selectShop).toEqual(shown);
  expect(TrackingDeliveryReducer.itemSelect).toBeNull();
  expect(app.names()).toHaveLength(1);

  // The receipt's own screen loads it again.
  await app.store.dispatch(loadTicket('55'));
  // `loadTicket` clears the other purchase and stores the id 55 first, so this time the response
  // matches the selection.
  expect(app.store.getState().DigitalTicketReducer.selectShop?.entity_id).toBe('55');
});

test('first loads the current month only, and later the latest three', async () => {
  jest.useFakeTimers({ now: new Date(2027, 2, 31, 12), doNotFake: ['setTimeout'] });
  const { store, names } = createTestApp({
    'GET customer/date_purchases': [200, { digital_tickets_dates: [{ year: '2027', months: '3,1' }] }],
    'GET customer/purchases': [200, { digital_tickets: [] }],
  });
  await store.dispatch(loadPurchases());
  // '3,1' is split into two months. The current month is computed as '03' and still has to open
  // the entry '3'.
  expect(store.getState().DigitalTicketReducer.dataDigitalTicketsDates).toMatchObject([
    {
      months: [
        { months: '3', isOpen: true, isLoaded: true },
        { months: '1', isOpen: false },
      ],
    },
  ]);
  await store.dispatch(loadPurchases());
  // The first load asks for the months and for March. The second asks for three months, which
  // makes 1 + 3 = 4 requests for purchases.
  expect(names()).toEqual(['GET customer/date_purchases', ...Array(4).fill('GET customer/purchases')]);
});

const ADD = 'POST customer/addticket';
const DELIVERIES = 'GET customer/shippingtracking/delivering';
const listed = (ids: string[]) =>
  [200, { digital_tickets: ids.map((entity_id) => ({ entity_id, is_ticket: true })) }] as const;
const lost = expect.stringMatching(/connect/i);

// An `undefined` response stands for a network error. `receipts` are the ids that the backend
// lists after the request, and '1' was there before. A new '9' therefore means that the ticket was
// added, whatever the response says.
test.each<[string, FakeResponse | undefined, receipts: string[], dialogs: unknown[], isAdded: boolean]>([
  ['added', [200, { code: '0', message: 'It is there' }], [], ['It is there'], true],
  ['added, without a message', [200, { code: '0', message: '' }], [], [], true],
  [
    'refused, because it was added earlier',
    [400, { code: '-1', message: 'You have it' }],
    ['1'],
    ['You have it'],
    false,
  ],
  [
    "added, though the phone's automatic retry is refused",
    [400, { code: '-1', message: 'You have it' }],
    ['9', '1'],
    [],
    true,
  ],
  ['not added after a network error', undefined, ['1'], [lost], false],
  ['added, though the response was lost', undefined, ['9', '1'], [], true],
])('adding a paper ticket: %s', async (_, response, receipts, dialogs, isAdded) => {
  const responses: Record<string, FakeResponse> = { [DELIVERIES]: [200, {}], 'GET customer/purchases': listed(['1']) };
  if (response) responses[ADD] = response;
  const app = createTestApp(responses);
  // The action reads the known receipts before it sends the code. Holding the request lets that
  // first read see only '1', and the list is replaced before the response is released.
  const send = app.hold(ADD);
  const adding = app.store.dispatch(apiPostDigitalTicketAdd('velmarket:tickets:9'));
  await flushPromises();
  responses['GET customer/purchases'] = listed(receipts);
  send();
  await adding;
  // The action doesn't wait for the request for deliveries, so give it time to be sent.
  await flushPromises();
  expect(app.sent.find(({ name }) => name === ADD)?.body).toEqual({
    digitalTicketRequest: { ticket_id: 'velmarket:tickets:9' },
  });
  // Deliveries are fetched only after a success, so this request shows whether the ticket counted
  // as added.
  expect([app.dialogs(), app.names().includes(DELIVERIES)]).toEqual([dialogs, isAdded]);
});
