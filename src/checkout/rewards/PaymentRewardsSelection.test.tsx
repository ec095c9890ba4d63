/*
 * Renders the rewards part of the payment step with a store and faked backend replies, and checks
 * the selection, the remaining points, the retry and the disabled setting. `open` prepares
 * session, configuration and cart before it renders, because the section loads its data as soon as
 * it mounts. The three prices add up to 450, so the usual 400 points can't pay for all of them.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { strings } from '@/ui/texts';
import { PaymentRewardsSelection } from './PaymentRewardsSelection';
import type { Reward } from './rewards.rules';
import { selectRewardsOfCart } from './rewardsSelection.actions';

/**
 * Prices are strings, so the code under test has to convert them before it adds or compares.
 */
const reward = (id: string, points: string): Reward => ({ id, name: `Reward ${id}`, vemitos_qty: points, type: '0' });
const bread = reward('1', '200');
/** A reward whose type is new. */
const oil = { ...reward('2', '150'), type: '9' };
const gift = reward('3', '100');

const REWARDS = 'GET vemitos/rewards';
const POINTS = 'GET vemitos/customer/totalvemitosplusquote';
const responses: FakeResponses = {
  [POINTS]: [200, { vemitos: '400' }],
  'GET vemitos/customer/packages/nextoexpire': [200, { packages: {} }],
  [REWARDS]: [200, { items: [bread, oil, gift] }],
};

async function open(isOn = true, given = responses) {
  const app = createTestApp(given, 'checkout');
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  const reward_text = { reward_value_text: 'For [n]', missing_digits_text: 'Missing [n] of [m]' };
  dispatch(getGlobalConfigSuccess({ vemitos_accumulated_enabled: isOn, reward_text } as GlobalConfig));
  dispatch(setCartInfo({ items: [], vemitos_rewards_quote: [gift] }));
  // Makes the cart's gift the selection before the first render, so a test with rewards enabled
  // starts with 100 points spent.
  dispatch(selectRewardsOfCart());
  renderWithStore(app.store, <PaymentRewardsSelection />);
  await act(flushPromises);
  return { ...app, chosen: () => getState().CheckoutReducer.rewardsCurrentSelection.map(({ id }) => id) };
}

const box = ({ name }: Reward) => screen.getByRole('checkbox', { name: new RegExp(name) });
const tick = (reward: Reward) => fireEvent.press(box(reward));
/**
 * `getByText` throws if nothing matches, so a call of `left` is itself an assertion.
 */
const left = (qty: number) => screen.getByText(strings('checkout.rewards.available', { qty }));

afterEach(() => jest.restoreAllMocks());

test('deselects rewards that cost too many points after the cart has changed, and shows which', async () => {
  const { store, chosen, dialogs } = await open(true, { ...responses, [POINTS]: [200, { vemitos: '320' }] });
  tick(bread);
  // 320 points pay for gift (100) and bread (200) with 20 left, so nothing is dropped yet.
  expect(dialogs()).toEqual([]);
  jest
    .mocked(global.fetch)
    .mockImplementation(async (input) =>
      Response.json(
        String(input).includes('totalvemitosplusquote') ? { vemitos: '250' } : { items: [bread, oil, gift] },
      ),
    );
  await act(async () => {
    // The first cart had no `total_vemitos_qty`. The change from undefined to '0' is what starts
    // the reload.
    store.dispatch(setCartInfo({ items: [], total_vemitos_qty: '0', vemitos_rewards_quote: [] }));
    await flushPromises();
  });
  // Selection order decides: gift takes 100 of the 250 points, and the remaining 150 can't pay 200
  // for bread.
  expect(chosen()).toEqual(['3']);
  left(150);
  expect(dialogs()).toEqual([strings('checkout.rewards.tooExpensive', { rewards: bread.name })]);
});

test('a selected reward uses up points, and the others show how many are missing', async () => {
  const { chosen } = await open();
  expect(box(gift)).toBeChecked();
  left(300);
  tick(bread);
  left(100);
  // Oil costs 150 and 100 points are left, so 50 are missing. Only the first bracket is filled, so
  // `[m]` stays.
  screen.getByText(/Missing 50 of \[m\]/);
  // Oil is disabled at this point, so the press must not change the selection.
  tick(oil);
  expect(chosen()).toEqual(['3', '1']);
  // Selected rewards can be deselected.
  tick(gift);
  tick(oil);
  left(50);
  expect(chosen()).toEqual(['1', '2']);
});

test("offers a retry if the rewards can't be fetched, and keeps the selected ones", async () => {
  const { [REWARDS]: _, ...given } = responses;
  const { chosen } = await open(true, given);
  screen.getByText(strings('error.networkError'));
  expect(chosen()).toEqual(['3']);
  // Fills the same object that `open` passed to the app, so that the retry finds a reply for the
  // rewards.
  Object.assign(given, responses);
  fireEvent.press(screen.getByText(strings('button.retry')));
  await act(flushPromises);
  expect(box(gift)).toBeChecked();
});

test('fetches nothing if rewards are disabled', async () => {
  const { names } = await open(false);
  expect(names()).toEqual([]);
});
