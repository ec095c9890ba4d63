/*
 * Renders the payment step with different settings and checks which radio buttons it offers and
 * what selecting them does. `open` fills the store and renders, `choices` reads the buttons, and
 * `press` selects one. The table covers the state right after opening, and the last test follows
 * the page for saving a card until it ends.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { type SavedCard, getCustomerCardsSuccess } from '@/checkout/paymentData/paymentData.state';
import { strings } from '@/ui/texts';
import { PaymentStep } from './PaymentStep';

// Leaves out the rewards, so these tests need no data for them.
jest.mock('@/checkout/rewards/PaymentRewardsSelection', () => ({ PaymentRewardsSelection: () => null }));

afterEach(() => jest.restoreAllMocks());

const ADVICE = 'You pay at the bank';
const page = { init_url: 'https://bank.test/save', success_url: 'https://shop.test/saved', failure_url: '' };
const saved: SavedCard[] = [{ card_id: '7', name: 'Visa', last4: '4242', type: 'visa' }];

/**
 * `total` is written as the backend formats it, such as '1.299,99', but `limit` is a plain number.
 */
type Given = { provider?: string; cards?: SavedCard[]; total?: string; limit?: string; postalCode?: string };

/**
 * By default the customer has no saved cards, pays less than the limit and lives outside the
 * restricted postal code, 35999.
 */
async function open({
  provider = 'redsys',
  cards = [],
  total = '45,90',
  limit = '300',
  postalCode = '35002',
}: Given = {}) {
  // The backend returns the saved card whatever `cards` says, so a refetch can find a card that
  // wasn't there at the start.
  const app = createTestApp({
    'GET customer/savecardframe': [200, page],
    'GET customer/cards': [200, { cards: saved }],
  });
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(setUserDataProps({ prop: 'postalCode', value: postalCode }));
  const config: GlobalConfig = {
    payment_service_provider: provider,
    redsys_inapp_limit: limit,
    payment_redirect_advice: ADVICE,
    corrivela_postcode: '35999',
  };
  dispatch(getGlobalConfigSuccess(config));
  dispatch(setCartInfo({ items: [], grand_total: `${total}\u00A0€` }));
  // Must precede rendering: with an empty list that isn't loading, the step would select a new
  // card at once.
  dispatch(getCustomerCardsSuccess({ cards }));
  renderWithStore(app.store, <PaymentStep />);
  await act(flushPromises);
  return { ...app, checkout: () => getState().CheckoutReducer };
}

/**
 * Pairs of label and checked state, in the order on the screen.
 */
const choices = () =>
  screen.queryAllByRole('radio').map(({ props }) => [props.accessibilityLabel, props.accessibilityState.checked]);
const press = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));
const newCard = strings('checkout.labelNewCard');
const saveFirst = strings('button.saveCardForNextPurchases');
const saveAnother = strings('button.saveNewCardForNextPurchases');
const without = strings('button.continueWithoutSavingCard');

// The limit itself already belongs to the bank: with 1300, a total of 1.299,99 shows the form, but
// 1.300,00 doesn't. A limit of 0 means that there is none.
test.each<[string, Given, unknown[]]>([
  ['selects a new card if the customer has saved none', {}, [[newCard, true]]],
  [
    'selects none of the saved cards automatically',
    { cards: saved },
    [
      ['Visa 4242', false],
      [newCard, false],
    ],
  ],
  [
    'offers to save a card on the page of the other gateway',
    { provider: 'paytpv' },
    [
      [saveFirst, false],
      [without, false],
    ],
  ],
  [
    'requires a saved card in the restricted delivery mode',
    { provider: 'paytpv', postalCode: '35999' },
    [[saveFirst, false]],
  ],
  ['asks for a card just below the limit', { total: '1.299,99', limit: '1300' }, [[newCard, true]]],
  ['leaves the card to the bank at the limit', { total: '1.300,00', limit: '1300' }, []],
  ['asks for a card if there is no limit', { total: '1.300,00', limit: '0' }, [[newCard, true]]],
])('%s', async (_, given, shown) => {
  await open(given);
  expect(choices()).toEqual(shown);
  // The advice stands in for the choices, so exactly one of the two is shown.
  expect(screen.queryAllByText(ADVICE)).toHaveLength(shown.length === 0 ? 1 : 0);
});

test("the page for saving a card stays open until it ends or a card is selected, and isn't reused after its end", async () => {
  const { checkout, names, dialogs } = await open({ provider: 'paytpv' });
  press(saveFirst);
  // A second press must neither close the page nor request another one.
  press(saveFirst);
  expect(checkout()).toMatchObject({ safeCard: true, cardSelected: '' });
  press(without);
  expect(checkout()).toMatchObject({ safeCard: false, cardSelected: '0' });

  press(saveFirst);
  // Taken once, because the web view is gone after the page ends, and the repeated visit below
  // still needs the handler.
  const { onNavigationStateChange } = screen.UNSAFE_getByType('WebView' as never).props;
  const visit = (url: string) => act(() => void onNavigationStateChange({ url }));
  // The success URL appears only in the query here, so this is still a page of the bank.
  visit('https://bank.test/save?back=https://shop.test/saved');
  expect(dialogs()).toEqual([]);
  // An added query doesn't stop the URL from counting as the success URL. The repeated visit must
  // not show a second dialog.
  visit('https://shop.test/saved?card=1');
  visit('https://shop.test/saved?card=1');
  await act(flushPromises);
  expect(dialogs()).toEqual([strings('paymentData.add')]);
  // The card just saved isn't selected automatically.
  expect(checkout()).toMatchObject({ safeCard: false, cardSelected: '' });
  // Three presses led to two requests: one for the first two presses, and one for reopening the
  // page after another option was chosen.
  expect(names().filter((name) => name.endsWith('savecardframe'))).toHaveLength(2);
  // The store started without cards, so this one shows that the list was refetched.
  expect(choices()[0]).toEqual(['Visa 4242', false]);
  expect(screen.queryByRole('radio', { name: saveAnother })).toBeTruthy();
});
