import { act, fireEvent, screen } from '@testing-library/react-native';
import { type FakeResponse, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { strings } from '@/ui/texts';
import type { PostalCodeParams } from '../scenes';
import { PostalCodeScreen } from './PostalCodeScreen';
import { getDeliveryZoneFailed } from './postalCode.state';

let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));

const LOOKUP = 'GET config/deliveryzone';
const shops = ['101', '102'].map((id) => ({ id, name: `Shop ${id}`, island_id: '1', store_code: 'new' }));

function open(response?: FakeResponse, params: PostalCodeParams = {}) {
  const app = createTestApp(response ? { [LOOKUP]: response } : {});
  app.store.dispatch(
    getGlobalConfigSuccess({
      shop_islands: [{ id: 1, label: 'Gran Canaria' }],
      corrivela_postcode_message: 'Does Vemo Delivery reach you?',
    }),
  );
  renderWithStore(app.store, <PostalCodeScreen {...params} />);
  return app;
}

const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await act(flushPromises);
};

const type = async (postalCode: string) => {
  fireEvent.changeText(screen.getByLabelText('Postal Code'), postalCode);
  await press('Start shopping');
};

afterEach(() => jest.restoreAllMocks());

test('uses the first of several delivery zones', async () => {
  const onSelectDeliveryZoneEnd = jest.fn();
  const zones = ['a', 'b'].map((id) => ({ id, store_code: 'new' }));
  const { store } = open([200, { matched: true, delivery_zones: zones }], { onSelectDeliveryZoneEnd });
  await type('35100');
  expect(onSelectDeliveryZoneEnd.mock.calls).toEqual([[]]);
  expect(store.getState().UserReducer.storeCodeId).toBe('a');
});

test('if the customer has opened another scene before the response arrives, continues when they return', async () => {
  const onSelectDeliveryZoneEnd = jest.fn();
  open([200, { matched: true, delivery_zones: [{ id: 'a', store_code: 'new' }] }], { onSelectDeliveryZoneEnd });
  const focus = (value: boolean) => {
    mockIsFocused = value;
    screen.rerender(<PostalCodeScreen onSelectDeliveryZoneEnd={onSelectDeliveryZoneEnd} />);
  };
  focus(false);
  await type('35100');
  expect(onSelectDeliveryZoneEnd).not.toHaveBeenCalled();
  for (const value of [true, false, true]) focus(value);
  expect(onSelectDeliveryZoneEnd).toHaveBeenCalledTimes(1);
});

const choose = (picker: RegExp, position: number) =>
  fireEvent(screen.getByLabelText(picker), 'select', { nativeEvent: { position } });

test('without a delivery zone, offers a shop or another postal code', async () => {
  const onSelectDeliveryZoneEnd = jest.fn();
  open([200, { matched: false, shops }], { onSelectDeliveryZoneEnd });
  await type('35328');
  await press('Introduce other postal code');
  expect(screen.getByLabelText('Postal Code')).toHaveProp('value', '35328');

  await press('Start shopping');
  await press('Start');
  expect(onSelectDeliveryZoneEnd).not.toHaveBeenCalled();
  expect(screen.getByText('Select a shop')).toBeTruthy();

  choose(/^Select a shop/, 2);
  expect(screen.queryByText('Select a shop')).toBeNull();
  await press('Start');
  expect(onSelectDeliveryZoneEnd.mock.calls).toEqual([[shops[1]]]);
});

test.each([
  ['no shop', { matched: false }],
  ['no zone', { matched: true, delivery_zones: [] }],
])('a response with %s keeps the store, and offers another postal code', async (_, response) => {
  const { store } = open([200, response]);
  await type('35328');
  expect(store.getState().UserReducer.postalCode).toBe('');
  expect(screen.queryByRole('button', { name: 'Start' })).toBeNull();
  expect(screen.getByRole('button', { name: 'Introduce other postal code' })).toBeTruthy();
});

test('shows an error for a zone without a store', async () => {
  const { store, dialogs } = open([200, { matched: true, delivery_zones: [{ id: 'a' }] }]);
  await type('35328');
  expect(dialogs()).toEqual([strings('error.server500')]);
  expect(store.getState().UserReducer.postalCode).toBe('');
});

test('for the restricted delivery mode, passes the typed postal code to the caller', async () => {
  const onSelectDeliveryZoneEnd = jest.fn();
  const prompt = { isCorrivela: true, onlySelectDeliveryZoneEnd: true, onSelectDeliveryZoneEnd } as const;
  const { store, sent } = open(undefined, prompt);
  expect(screen.getByText('Does Vemo Delivery reach you?')).toBeTruthy();
  await type('350');
  expect(onSelectDeliveryZoneEnd.mock.calls).toEqual([['350']]);
  expect(sent).toEqual([]);

  act(() => void store.dispatch(getDeliveryZoneFailed([{ key: 'postalCode', value: 'Too short' }])));
  expect(screen.getByText('Too short')).toBeTruthy();
});
