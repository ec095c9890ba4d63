/*
 * Checks that pages fetch new prices when the customer returns to the app after a long absence,
 * without losing choices or showing errors. The tests move the clock forward and send the app to
 * the background and back through a mocked `AppState`. Products count as current for 30 minutes,
 * so an absence of 10 minutes is too short for a refetch and one of 60 is enough. The last test
 * drives the hook with a bare page, whose requests it settles by hand.
 */
import { act, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { type FakeResponse, createTestApp, flushPromises } from '@/api/backend.fake';
import type { Result } from '@/api/result';
import type { AppThunk, RootState } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { updateProductList } from './filters/filters.actions';
import { FiltersTypes, updateValueOption } from './filters/filters.state';
import { HomeScreen } from './home/HomeScreen';
import { chooseOption, quantityIncrease } from './product/product.actions';
import { ProductDetailScreen } from './productDetail/ProductDetailScreen';
import { showProduct } from './productsList/productCard.actions';
import { ProductsListsScreen } from './productsList/ProductsListsScreen';
import { useRefetchOnReturn } from './useRefetchOnReturn';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // The pages are rendered without a navigator, where the real hook would throw. Focus stays
  // constant, and only the app's state changes.
  useIsFocused: () => true,
}));

afterEach(() => jest.restoreAllMocks());

/** Returns a function that sends the app to the background and back. */
function mockAppState() {
  const listeners: Parameters<typeof AppState.addEventListener>[1][] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener);
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
  return async () => {
    for (const state of ['background', 'active'] as const) {
      AppState.currentState = state;
      // One `act` for each state, so that the page renders as hidden before it becomes visible
      // again. In a single batch, the hook's effect would see no change.
      await act(async () => listeners.forEach((listener) => listener(state)));
    }
  };
}

const milk = (price: string) => ({
  product_id: '8',
  name: 'Milk',
  price,
  measure_unit: 'UN' as const,
  product_options: {
    custom_options: [{ id: '1', label: 'Size', options: [{ option_value: 's', option_label: 'S' }] }],
  },
});

const chooseOrder: AppThunk = (dispatch, getState) => {
  const [, byName = {}] = getState().FiltersReducer.dataOrder;
  dispatch(updateValueOption(FiltersTypes.UPDATE_DATA_FILTER_ORDER, byName, 1));
  dispatch(updateProductList());
};
const chooseSizeAndQuantity: AppThunk = (dispatch) => {
  dispatch(chooseOption(0, 's'));
  dispatch(quantityIncrease('UN'));
};

/** The customer's choices, and what scrolls a list to the top. */
const getChoices = ({ FiltersReducer, ProductReducer, ProductsListReducer }: RootState) => ({
  filters: FiltersReducer,
  page: { ...ProductReducer, data: null },
  reloadList: ProductsListReducer.reloadList,
});

test.each([
  [
    'the home',
    'GET home',
    <HomeScreen key="" />,
    (price: string) => ({ homes: [{ block_type: 'recommended', block_data: { recommended: [milk(price)] } }] }),
    () => undefined,
  ],
  [
    'a product list',
    'GET catalog/categories/1',
    <ProductsListsScreen idCategory="1" key="" />,
    (price: string) => ({ products: [{ ...milk('2 €'), product_id: '9', name: 'Oats' }, milk(price)] }),
    chooseOrder,
  ],
  ["a product's page", 'GET catalog/product/8', <ProductDetailScreen key="" />, milk, chooseSizeAndQuantity],
] as const)('shows new prices on %s after a long absence, and keeps all choices', async (...row) => {
  const [, request, page, respond, choose] = row;
  const leaveAndReturn = mockAppState();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(0);
  const responses: Record<string, FakeResponse> = { [request]: [200, respond('0,90 €')] };
  const { store, names, dialogs } = createTestApp(responses, 'home');
  // The minutes count from the first render at time 0, not from the previous return.
  const returnAfter = async (minutes: number) => {
    clock.mockReturnValue(minutes * 60_000);
    await leaveAndReturn();
    await act(flushPromises);
  };

  // The product page gets no `product_id` here, so it shows the product that is in the store.
  store.dispatch(showProduct(milk('0,90 €')));
  renderWithStore(store, page);
  await act(flushPromises);
  act(() => void store.dispatch(choose));
  const choices = getChoices(store.getState());
  const count = names().length;
  await returnAfter(10);
  expect(names()).toHaveLength(count);

  // The failed refetch leaves the old price on the screen and the time of the last fetch at 0. At
  // minute 61, the products are therefore 61 minutes old, not 1, and the page fetches again.
  responses[request] = [500, {}];
  await returnAfter(60);
  screen.getByText('0,90 €');
  responses[request] = [200, respond('1,20 €')];
  await returnAfter(61);
  screen.getByText('1,20 €');
  // This includes `reloadList`: a refetch in the background must not scroll the list to the top.
  expect(getChoices(store.getState())).toEqual(choices);
  expect(dialogs()).toEqual([]);
});

test('updates the price of a product that was opened while its list was being refetched', async () => {
  const leaveAndReturn = mockAppState();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(0);
  const responses = { 'GET home': [200, { homes: [] }], 'GET catalog/product/8': [200, milk('1,20 €')] } as const;
  const { store, hold } = createTestApp(responses, 'productDetail');
  const home = renderWithStore(store, <HomeScreen />);
  await act(flushPromises);
  clock.mockReturnValue(3_600_000);
  const respond = hold('GET home');
  await leaveAndReturn();
  store.dispatch(showProduct(milk('0,90 €')));
  // The home's refetch is still held when the home goes away. Once it ends, the hook refetches the
  // open product, whose price may be from before the refetch.
  home.unmount();
  respond();
  await flushPromises();
  expect(store.getState().ProductReducer.data?.price).toBe('1,20 €');
});

test('retries after two returns in a row without a connection', async () => {
  jest.useFakeTimers();
  const leaveAndReturn = mockAppState();
  const requests: ((result: Result<unknown>) => void)[] = [];
  const Page = () => {
    useRefetchOnReturn(() => () => new Promise((resolve) => requests.push(resolve)));
    return null;
  };
  renderWithStore(createTestApp({}).store, <Page />);
  // Jest's fake timers move `Date.now` as well, so an hour passes for the hook too.
  await jest.advanceTimersByTimeAsync(3_600_000);
  await leaveAndReturn();
  await leaveAndReturn();
  // The earlier request fails last.
  for (const fail of requests.toReversed()) fail({ is: 'networkError' });
  await jest.advanceTimersByTimeAsync(13_000);
  // Two requests come from the returns and one is the retry. The newer request fails first and
  // plans that retry. The older one belongs to a visit that is over, so its failure must not
  // replace the plan, or no third request would follow.
  expect(requests).toHaveLength(3);
  jest.useRealTimers();
});
