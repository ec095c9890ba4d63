import { clearPersonalData } from '@/app/store/slice';
import {
  DigitalTicketReducer,
  type DigitalTicketState,
  type Purchase,
  clearDataDigitalTicket,
  getDigitalTicketsDateSuccess,
  getDigitalTicketsFailed,
  getDigitalTicketsSuccess,
  setDataDigitalTicketsYears,
  setDigitalTicketState,
  setShopSelected,
  setShowInfo,
  updateSelectShopRated,
} from './digitalTicket.state';

const { reducer, initial } = DigitalTicketReducer;
const ticket = { entity_id: '7', is_ticket: true };

/** Describes each month, with its number of purchases at the end: "2024-05 open loaded 1". */
const tree = ({ dataDigitalTicketsDates }: DigitalTicketState) =>
  dataDigitalTicketsDates.flatMap(({ year, months }) =>
    months.map((month) =>
      [
        `${year}-${month.months}`,
        month.isOpen && 'open',
        month.isLoading && 'loading',
        month.isLoaded && 'loaded',
        month.failure ?? false,
        month.dataOrders.length,
      ]
        .filter((word) => word !== false)
        .join(' '),
    ),
  );

const dated = reducer(
  initial,
  getDigitalTicketsDateSuccess({ digital_tickets_dates: [{ year: '2024', months: '5,04' }, { year: '2023' }] }),
);

const answer = (year: string, months: string, digital_tickets: Purchase[] = [ticket], showTab = true) =>
  getDigitalTicketsSuccess({ response: { digital_tickets }, year, months, showTab });

test.each([
  ['a listed month opens with its purchases', answer('2024', '04'), ['2024-5 0', '2024-04 open loaded 1']],
  ['"05" is the month that is listed as "5"', answer('2024', '05'), ['2024-5 open loaded 1', '2024-04 0']],
  ['a listed month may be empty', answer('2024', '05', []), ['2024-5 open loaded 0', '2024-04 0']],
  [
    'a month that is loaded without `showTab` stays closed',
    answer('2024', '05', [ticket], false),
    ['2024-5 loaded 1', '2024-04 0'],
  ],
  ['an unlisted month is added, still to be loaded', answer('2024', '06'), ['2024-06 1', '2024-5 0', '2024-04 0']],
  ['an older month comes below', answer('2024', '03'), ['2024-5 0', '2024-04 0', '2024-03 1']],
  ['an older year comes last', answer('2022', '12'), ['2024-5 0', '2024-04 0', '2022-12 1']],
  ['a new year comes first', answer('2025', '01'), ['2025-01 1', '2024-5 0', '2024-04 0']],
  ['an unlisted month without purchases is left out', answer('2024', '06', []), ['2024-5 0', '2024-04 0']],
])('%s', (_, purchases, expected) => {
  expect(tree(reducer(dated, purchases))).toEqual(expected);
});

test('loads a month when it is first opened, and can retry after an error', () => {
  const load = setDataDigitalTicketsYears('4', '2024', true);
  const tap = setDataDigitalTicketsYears('4', '2024', false);
  const failed = getDigitalTicketsFailed({ year: '2024', months: '04', failure: 'networkError' });
  const steps = [load, failed, load, tap, answer('2024', '04', [ticket], false), tap];
  const months = steps.map((_, index) => tree(steps.slice(0, index + 1).reduce(reducer, dated))[1]);
  expect(months).toEqual([
    '2024-04 open loading 0',
    '2024-04 open networkError 0',
    '2024-04 open loading 0',
    '2024-04 0',
    '2024-04 loaded 1',
    '2024-04 open loaded 1',
  ]);
});

test('a month that the customer has closed stays closed after a refetch', () => {
  const steps = [answer('2024', '04'), setDataDigitalTicketsYears('4', '2024', false), answer('2024', '04', [])];
  expect(tree(steps.reduce(reducer, dated))[1]).toBe('2024-04 loaded 0');
});

test('updates the status of an order in the list when the order itself is loaded', () => {
  const order = { order_id: '9', ticket_id: '100', status_label: 'Received' };
  const listed = reducer(dated, answer('2024', '04', [order, ticket]));
  const moved = reducer(listed, setShopSelected({ order_id: '9', status_label: 'Canceled' }));
  expect(moved.dataDigitalTicketsDates[0]?.months[1]?.dataOrders).toEqual([
    { ...order, status_label: 'Canceled' },
    ticket,
  ]);
});

test.each([clearDataDigitalTicket(), clearPersonalData()])(
  "$type clears everything, but remembers that the customer has confirmed the scanner's help",
  (clear) => {
    const used = [setShowInfo(false), setShopSelected(ticket), setDigitalTicketState('idDigitalTicket', '7')].reduce(
      reducer,
      dated,
    );
    expect(used).toMatchObject({ selectShop: ticket, idDigitalTicket: '7' });
    expect(reducer(used, clear)).toEqual({ ...initial, showInfo: false });
  },
);

test('a rating marks the selected purchase as rated, if there is one', () => {
  expect(reducer(reducer(initial, setShopSelected(ticket)), updateSelectShopRated()).selectShop?.is_rated).toBe(true);
  expect(reducer(initial, updateSelectShopRated())).toEqual(initial);
});
