import { openApp, settle } from '@/api/backend.fake';
import { apiGetDigitalTicketById, apiGetLatestPurchases } from './digitalTicket.actions';
import { setDigitalTicketState } from './digitalTicket.state';

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('the latest purchases are those of three whole months, and this month opens', async () => {
  jest.useFakeTimers({ now: new Date(2027, 2, 31, 12), doNotFake: ['setTimeout'] });
  const { store, sent } = openApp({ 'GET customer/purchases': [200, { digital_tickets: [{ ticket_id: '1' }] }] });
  store.dispatch(apiGetLatestPurchases());
  await settle();
  const asked = sent.map(({ address }) => address.replace(/.*start_date=(.*)&end_date=(.*)/, '$1 $2'));
  expect(asked).toEqual(['2027-03-01 2027-03-31', '2027-02-01 2027-02-28', '2027-01-01 2027-01-31']);
  const [year] = store.getState().DigitalTicketReducer.dataDigitalTicketsDates;
  expect(year).toMatchObject({ year: '2027', months: [{ months: '01' }, { months: '02' }, { months: '03' }] });
});

test.each([
  [[200, { entity_id: '55' }], '55', []],
  [[400, { code: '-1', message: 'Not yours' }], undefined, ['Not yours']],
  [[404, {}], undefined, ['Wow!, something has not gone as expected, please try again.']],
] as const)('the answer %j to a receipt without an id shows the receipt %p and says %j', async (answer, id, told) => {
  const app = openApp({ 'GET customer/digitalticketdetail/55': answer });
  app.store.dispatch(setDigitalTicketState('idDigitalTicket', '55'));
  await app.store.dispatch(apiGetDigitalTicketById());
  const { selectShop, isLoading } = app.store.getState().DigitalTicketReducer;
  expect([selectShop?.entity_id, isLoading, app.told()]).toEqual([id, false, told]);
});
