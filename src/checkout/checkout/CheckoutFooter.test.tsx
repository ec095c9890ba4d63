import { act, fireEvent, screen } from '@testing-library/react-native';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { tapEvent } from '@/ui/kit/tapEvent.fake';
import { strings } from '@/ui/texts';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { getWalletCardsSuccess } from '@/loyalty/wallet/wallet.state';
import { CheckoutFooter } from './CheckoutFooter';
import { Step } from './checkout.rules';
import { setCheckoutState, setCheckoutStep } from './checkout.state';

const button = () => screen.getByRole('button', { name: new RegExp(`^${strings('button.continue')}`) });
const press = () => fireEvent.press(button(), tapEvent);
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("an accidental double tap on the payment step doesn't place the order", async () => {
  const { store, names } = createTestApp({}, 'checkout');
  store.dispatch(setCheckoutStep(Step.TWO));
  renderWithStore(store, <CheckoutFooter />);
  await pass(2000);
  act(() => void store.dispatch(setCheckoutStep(Step.THREE)));
  screen.getByRole('button', { name: 'Continue, Do order' });
  press();
  await pass(200);
  press();
  await pass(2000);
  expect(names()).toEqual([]);
  press();
  await pass(100);
  expect(names()).not.toEqual([]);
});

test('slow requests for points disable "Continue" in the payment step for 10 s, and not in the others', async () => {
  const { store } = createTestApp({}, 'checkout');
  store.dispatch(setCheckoutState({ prop: 'isLoadingRewards', value: true }));
  renderWithStore(store, <CheckoutFooter />);
  await pass(2000);
  expect(button()).toBeEnabled();
  act(() => void store.dispatch(setCheckoutStep(Step.TWO)));
  await pass(2000);
  expect(button()).toBeDisabled();
  await pass(8000);
  expect(button()).toBeEnabled();
  act(() => void store.dispatch(setCheckoutStep(Step.THREE)));
  expect(button()).toBeEnabled();
});

test('"Continue" in the summary waits until it shows how much the wallet cards leave to pay', async () => {
  const INFO = 'GET wallet/checkout/info';
  const { store, hold } = createTestApp({ [INFO]: [200, { applied_cards: [] }] }, 'checkout');
  const respond = hold(INFO);
  store.dispatch(getGlobalConfigSuccess({ wallet_enabled: true }));
  store.dispatch(getWalletCardsSuccess({ items: [{ number: '1' }] }));
  store.dispatch(setCheckoutStep(Step.THREE));
  renderWithStore(store, <CheckoutFooter />);
  await pass(2000);
  expect(button()).toBeDisabled();
  respond();
  await pass(2000);
  expect(button()).toBeEnabled();
});
