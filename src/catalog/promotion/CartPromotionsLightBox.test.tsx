import { act, fireEvent, screen } from '@testing-library/react-native';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { CartPromotionsLightBox } from './CartPromotionsLightBox';
import { promotionSuccess } from './promotion.state';

const PROMOTIONS = 'GET cart/promotions';
const threeForTwo = { name: '3 for 2', discount: '1,50 €' };

// A list's real timers would update it outside of act().
jest.useFakeTimers();
afterEach(() => jest.restoreAllMocks());

async function open(responses: FakeResponses) {
  const app = createTestApp(responses);
  app.store.dispatch(promotionSuccess([{ name: 'Of last week', discount: '9,00 €' }]));
  renderWithStore(app.store, <CartPromotionsLightBox />);
  expect(screen.queryByText('Of last week')).toBeNull();
  await act(flushPromises);
  return app;
}

test('shows the discounts and their total', async () => {
  await open({ [PROMOTIONS]: [200, { cart_promotions: [threeForTwo, { name: 'Coupon', discount: '2,25 €' }] }] });
  for (const text of ['3 for 2', '-1,50 €', '-2,25 €', '-3,75 €']) expect(screen.getByText(text)).toBeTruthy();
});

test('shows no total without promotions', async () => {
  await open({ [PROMOTIONS]: [200, {}] });
  expect(screen.getByText('No promotions currently')).toBeTruthy();
  expect(screen.queryByText(/€/)).toBeNull();
});

test('offers to retry a failed request', async () => {
  const responses: { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] } = {};
  const { dialogs } = await open(responses);
  expect(screen.queryByText('No promotions currently')).toBeNull();
  responses[PROMOTIONS] = [200, { cart_promotions: [threeForTwo] }];
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await act(flushPromises);
  expect(screen.getByText('3 for 2')).toBeTruthy();
  expect(dialogs()).toEqual([]);
});
