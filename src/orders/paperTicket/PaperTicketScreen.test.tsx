/*
 * Renders the paper ticket screen with a real store and a fake backend, and compares the visible
 * texts line by line with the expected receipt. Further tests check that the ticket survives a
 * stay in the background without a second request, and that a late or failed response never leaves
 * another purchase's ticket in the state. The screen finds its ticket through the selected shop
 * purchase, so the tests select one before they render.
 */
import { act, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import QrDrawing from 'react-native-qrcode-svg';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { loadScreens } from '@/app/router/lazyScreen';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setShopSelected } from '../tickets/digitalTicket.state';
import { PaperTicketScreen } from './PaperTicketScreen';
import { apiGetDigitalTicketPaperById } from './paperTicket.actions';
import type { PaperTicket } from './paperTicket.state';

// Jest moves this call above the imports, so the screen already gets the replaced hook. The rest
// of the module stays real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // The screen is rendered without a navigator here, so the focus has to be simulated.
  useIsFocused: () => true,
}));

const requestOf = (id: string) => `GET customer/digitalticketpaper/${id}`;

type Drawn = ReturnType<typeof screen.toJSON> | string;

/** Returns all rendered texts from top to bottom. */
function linesOf(drawn: Drawn | Drawn[]): string[] {
  if (Array.isArray(drawn)) return drawn.flatMap(linesOf);
  // Strings outside a `Text` element and empty nodes add no line.
  if (!drawn || typeof drawn === 'string') return [];
  const children = drawn.children ?? [];
  // The pieces of one `Text` are joined, so a quantity, "X" and a price form a single line.
  return drawn.type === 'Text' ? [children.join('')] : linesOf(children);
}

async function print(ticket: PaperTicket) {
  const { store } = createTestApp({ [requestOf('7')]: [200, ticket] });
  store.dispatch(setShopSelected({ entity_id: '7' }));
  renderWithStore(store, <PaperTicketScreen />);
  await act(flushPromises);
  // Texts that are rendered empty, such as missing details of a payment, are dropped.
  const lines = linesOf(screen.toJSON()).filter(Boolean);
  // Skips the shop header and the heading of the list. The result starts with the first product.
  return lines.slice(lines.indexOf('IMPORTE') + 1).join('\n');
}

beforeAll(loadScreens);
afterEach(() => jest.restoreAllMocks());

/**
 * Also accepts bytes, so that a test can encode something that isn't valid UTF-8, such as the
 * single byte 0xff below. The expected receipt has no line for it.
 */
const base64 = (text: string | Buffer) => Buffer.from(text).toString('base64');
const milk = { name: 'MILK', qty: '1', price: '0,95', row_total: '0,95' };

test('shows products, totals, payments, promotions and a raffle', async () => {
  const paper = await print({
    items: [milk, { name: 'HAM', qty: '1,250', price: '10,00', row_total: '12,50' }],
    item_count: '2',
    subtotal: '1.013,45',
    discount_amount: '1,50',
    grand_total: '1.011,95',
    exchange_amount: '0,50',
    payment_methods: [
      { description: 'CARD', amount: '1.000,00', extra_details: base64('\n AUTORIZACIÓN 7 \n') },
      { description: 'VOUCHER', amount: '11,95', extra_details: base64(Buffer.from([0xff])) },
    ],
    applied_promotions: [
      { description: 'SECOND ONE', amount: '1,00' },
      { description: 'CHEESE', amount: '0,50' },
    ],
    obtained_promotions: [{ description: '3 € OFF#QR#12345#/QR#FOR 30 DAYS' }, { description: 'HALF#QR#DONE' }],
    participations: [{}],
    raffle_title: 'RAFFLE',
    anniversary_text: 'Good luck',
  });
  // Shortens each row of 44 asterisks to three. The amount handed over has no thousands separator
  // (1012,45) because the app calculates it, unlike the amounts that come from the backend.
  expect(paper.replaceAll(/\*{44}/g, '***')).toBe(
    `MILK
0,95
HAM
1,250 X 10,00
12,50
Total Artículos: 2
SUBTOTAL COMPRA:
1.013,45
DESCUENTO:
- 1,50
TOTAL COMPRA:
1.011,95
TOTAL ENTREGADO:
1012,45
A DEVOLVER
0,50
Detalle de pagos
CARD
1.000,00
AUTORIZACIÓN 7
VOUCHER
11,95
PROMOCIONES APLICADAS
SECOND ONE
1,00
CHEESE
0,50
TOTAL PROMOCIONES:
1,50
3 € OFF
FOR 30 DAYS
HALF#QR#DONE
***
RAFFLE
Good luck
***`,
  );
  // One code is drawn for two promotions, because the second description has no closing marker.
  expect(screen.UNSAFE_getAllByType(QrDrawing).map(({ props }) => props.value)).toEqual(['12345']);
});

test('hides the lines for discounts, change and raffles if there are none', async () => {
  // Zero must count as none, with or without a currency sign. The raffle texts are filled in on
  // purpose: the empty `participations` has to hide them.
  const paper = await print({
    items: [milk],
    discount_amount: '0,00 €',
    grand_total: '0,95',
    exchange_amount: '0,00',
    applied_promotions: [],
    participations: [],
    raffle_title: 'RAFFLE',
    anniversary_text: 'Good luck',
  });
  expect(paper).toBe('MILK\n0,95\nTotal Artículos:\nTOTAL COMPRA:\n0,95\nDetalle de pagos');
});

test('keeps the ticket while the app is in the background', async () => {
  // Collects the listeners that the app registers, so that the test can play the part of the
  // system.
  const listeners: Parameters<typeof AppState.addEventListener>[1][] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener);
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
  const { store, names } = createTestApp({ [requestOf('7')]: [200, { items: [milk] }] });
  store.dispatch(setShopSelected({ entity_id: '7' }));
  renderWithStore(store, <PaperTicketScreen />);
  await act(flushPromises);
  for (const state of ['background', 'active'] as const) {
    // Set before the listeners run, so that code which reads the current state agrees with the
    // event it receives.
    AppState.currentState = state;
    await act(async () => listeners.forEach((listener) => listener(state)));
  }
  await act(flushPromises);
  screen.getByText('MILK');
  // One request in total means that the return to the foreground neither cleared nor reloaded the
  // ticket.
  expect(names()).toHaveLength(1);
});

test('never shows the ticket of another purchase', async () => {
  const [first, second] = [requestOf('1'), requestOf('2')];
  const { store, hold } = createTestApp({
    [first]: [200, { ticket_id: 'first' }],
    [second]: [200, { ticket_id: 'second' }],
  });
  const load = (id: string) => store.dispatch(apiGetDigitalTicketPaperById(id));
  const shown = () => store.getState().PaperTicketReducer.dataPaperTickets.ticket_id;

  const respondFirst = hold(first);
  const slow = load('1');
  // The second load finishes while the first one is still held, so the first response arrives last
  // and must be ignored.
  await load('2');
  respondFirst();
  await slow;
  expect(shown()).toBe('second');
  // The fake has no response for this ticket, so the load fails. The previous ticket has to
  // disappear all the same.
  await load('3');
  expect(shown()).toBeUndefined();
});
