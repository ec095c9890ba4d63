import { clearPersonalData } from '@/app/store/slice';
import {
  DigitalTicketReducer,
  type DigitalTicketState,
  clearDataDigitalTicket,
  getDigitalTicketsDateSuccess,
  getDigitalTicketsSuccess,
  setDataDigitalTicketsYears,
  setDigitalTicketState,
  setShopSelected,
  setShowInfo,
  updateSelectShopRated,
} from './digitalTicket.state';

const { reducer, initial } = DigitalTicketReducer;
const ticket = { entity_id: '7', is_ticket: true };

/** Each month as "2024-05 open loaded: tickets". */
const tree = ({ dataDigitalTicketsDates }: DigitalTicketState) =>
  dataDigitalTicketsDates.flatMap(({ year, months }) =>
    months.map((month) =>
      [`${year}-${month.months}`, month.isOpen && 'open', month.isLoaded && 'loaded', month.dataOrders.length]
        .filter((word) => word !== false)
        .join(' '),
    ),
  );

const dated = reducer(
  initial,
  getDigitalTicketsDateSuccess({ digital_tickets_dates: [{ year: '2024', months: '05,04' }, { year: '2023' }] }),
);

test.each([
  ['a listed month opens with its purchases', '2024', '05', ['2024-05 open loaded 1', '2024-04 0']],
  [
    'an unlisted month comes first in its year, still to be loaded',
    '2024',
    '06',
    ['2024-06 1', '2024-05 0', '2024-04 0'],
  ],
  ['an unlisted year comes last', '2022', '12', ['2024-05 0', '2024-04 0', '2022-12 1']],
])('%s', (_, year, months, expected) => {
  const purchases = getDigitalTicketsSuccess({ response: { digital_tickets: [ticket] }, year, months, showTab: true });
  expect(tree(reducer(dated, purchases))).toEqual(expected);
});

test('a tap opens one month, and the next tap closes it', () => {
  const tap = setDataDigitalTicketsYears('04', '2024', false);
  const open = reducer(dated, tap);
  expect(tree(open)).toEqual(['2024-05 0', '2024-04 open 0']);
  expect(tree(reducer(open, tap))).toEqual(tree(dated));
});

test.each([clearDataDigitalTicket(), clearPersonalData()])('$type keeps only the dismissed scan help', (clear) => {
  const used = [setShowInfo(false), setShopSelected(ticket), setDigitalTicketState('idDigitalTicket', '7')].reduce(
    reducer,
    dated,
  );
  expect(used).toMatchObject({ selectShop: ticket, idDigitalTicket: '7' });
  expect(reducer(used, clear)).toEqual({ ...initial, showInfo: false });
});

test('a rating marks the purchase on show, if there is one', () => {
  expect(reducer(reducer(initial, setShopSelected(ticket)), updateSelectShopRated()).selectShop?.is_rated).toBe(true);
  expect(reducer(initial, updateSelectShopRated())).toEqual(initial);
});
