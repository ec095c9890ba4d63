import { act, fireEvent, screen } from '@testing-library/react-native';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { strings } from '@/ui/texts';
import { LightBoxShops } from './LightBoxShops';
import { setPostalCodeState } from './postalCode.state';

afterEach(() => jest.restoreAllMocks());

test('offers to reload the shops after a network error', async () => {
  const responses: { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] } = {};
  const { store, dialogs } = createTestApp(responses);
  store.dispatch(setPostalCodeState({ prop: 'postalCode', value: '38489' }));
  renderWithStore(store, <LightBoxShops />);
  await act(flushPromises);
  screen.getByText(strings('error.networkError'));
  expect(dialogs()).toEqual([]);

  const shops = [{ id: '201', name: 'La Laguna', island_id: '2', store_code: 'velmarket_tf' }];
  responses['GET config/deliveryzone'] = [200, { matched: false, shops }];
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await act(flushPromises);
  expect(screen.getByText('38489')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Start' })).toBeTruthy();
});
