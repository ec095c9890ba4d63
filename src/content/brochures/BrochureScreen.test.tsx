import { act, fireEvent, screen } from '@testing-library/react-native';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { AnalyticsManager } from '@/app/analytics';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { navigation } from '@/app/router/navigation';
import { goBackOneStep } from '@/app/router/useBackStep';
import { renderWithStore } from '@/app/store/renderWithStore';
import { links } from '@/platform/links';
import { strings } from '@/ui/texts';
import { BrochureScreen } from './BrochureScreen';
import { chooseIsland, openPDF } from './brochure.actions';
import { setBrochureState } from './brochure.state';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  usePreventRemove: () => {},
}));

/** URL or HTML of the hosted page. */
let mockPage: string | undefined;
jest.mock('@/platform/webView', () => ({
  SiteView: ({ url, html }: { url?: string; html?: string }) => {
    mockPage = url ?? html;
    return null;
  },
}));

const LIST = 'GET publitas/brochures';
const brochures = [
  { public_url: 'https://hosted.test/week', title: 'Week', cover_url: 'https://hosted.test/week.jpg' },
];

const hosted = { publitas_config: { enabled: true } };
const widget = { tiendeo: { enabled: true, island_cities: [{ label: 'La Palma', cities: ['Los Llanos'] }] } };
const files = {
  sales_data: JSON.stringify({ tenerife: { isla: 'Tenerife', ofertas: [{ id: 'week', name: 'Week' }] } }),
};

async function open(config: object, responses: FakeResponses = { [LIST]: [200, { brochures }] }) {
  const app = createTestApp(responses, 'brochure');
  const configure = (config: object) => act(() => void app.store.dispatch(getGlobalConfigSuccess(config)));
  configure(config);
  renderWithStore(app.store, <BrochureScreen />);
  await act(flushPromises);
  return { ...app, configure };
}

async function openAndClose(brochure: string) {
  fireEvent.press(screen.getByRole('button', { name: brochure }));
  fireEvent.press(screen.getByRole('button', { name: strings('title.back') }));
  await act(flushPromises);
}

test('closes a hosted brochure when the configuration changes the source', async () => {
  const { configure } = await open(hosted);
  fireEvent.press(screen.getByRole('button', { name: 'Week' }));
  expect(mockPage).toBe('https://hosted.test/week');
  configure(files);
  screen.getByText(strings('brochure.offerInStores'));
  configure(hosted);
  await act(flushPromises);
  screen.getByRole('button', { name: 'Week' });
});

test("closes a brochure that isn't listed any more, for example after a restart", async () => {
  const { store } = await open(hosted);
  const value = { view: 'https://hosted.test/last-week', title: 'Last week' };
  act(() => void store.dispatch(setBrochureState({ prop: 'currentPublitasBrochure', value })));
  expect(mockPage).toBe(value.view);
  await act(flushPromises);
  screen.getByRole('button', { name: 'Week' });
});

test("the phone's back button first closes the brochure, then the screen", async () => {
  jest.spyOn(navigation, 'getCurrentRoute').mockReturnValue(undefined);
  await open(hosted);
  fireEvent.press(screen.getByRole('button', { name: 'Week' }));
  act(() => expect(goBackOneStep()).toBe(true));
  await act(flushPromises);
  screen.getByRole('button', { name: 'Week' });
  expect(goBackOneStep()).toBe(false);
});

test('logs the name of a chosen island, but not of the placeholder', async () => {
  const { store } = await open(files);
  const count = jest.spyOn(AnalyticsManager, 'logEvent');
  const islands = store.getState().AppReducer.salesData ?? [];
  act(() => islands.forEach((island) => store.dispatch(chooseIsland('salesData', island))));
  expect(count.mock.calls).toEqual([[expect.anything(), expect.objectContaining({ name_island: 'Tenerife' })]]);
});

test("a selection in one list doesn't select the island at the same position of the other list", async () => {
  const { store, configure } = await open(widget);
  const [, palma] = store.getState().AppReducer.tiendeoSalesData ?? [];
  if (palma) act(() => store.dispatch(chooseIsland('tiendeoSalesData', palma)));
  expect(mockPage).toContain('city=Los%20Llanos');
  screen.unmount();
  // The app was closed with an island open, and the configuration has changed since.
  if (palma) store.dispatch(chooseIsland('tiendeoSalesData', palma));
  configure(files);
  renderWithStore(store, <BrochureScreen />);
  expect(screen.queryByText(/Tenerife/)).toBeNull();
});

test.each([
  ['refused with a message', { [LIST]: [400, { code: '-1', message: 'Back on Monday' }] }, 'Back on Monday'],
  ['refused with status 200', { [LIST]: [200, { code: '-1', message: 'Back on Monday' }] }, 'Back on Monday'],
  ['not found', { [LIST]: [404, { message: 'No route' }] }, strings('error.server400')],
  ['not loaded after a network error', {}, strings('error.networkError')],
] as const)('offers a retry if the brochures are %s', async (_, failed, text) => {
  const responses: Record<string, FakeResponse> = { ...failed };
  const { dialogs } = await open(hosted, responses);
  screen.getByText(text);
  expect(dialogs()).toEqual([]);
  responses[LIST] = [200, { brochures }];
  fireEvent.press(screen.getByRole('button', { name: strings('button.retry') }));
  await act(flushPromises);
  screen.getByRole('button', { name: 'Week' });
});

test("a slow response doesn't replace newer brochures", async () => {
  const responses: Record<string, FakeResponse> = { [LIST]: [200, { brochures }] };
  const { hold } = await open(hosted, responses);
  const respondLate = hold(LIST);
  await openAndClose('Week');
  responses[LIST] = [200, { brochures: [{ ...brochures[0], title: 'Next week' }] }];
  await openAndClose('Week');
  respondLate();
  await act(flushPromises);
  screen.getByRole('button', { name: 'Next week' });
});

test("shows a file within the app if the phone can't open it", async () => {
  const { opened } = await open(files);
  jest.spyOn(links, 'open').mockRejectedValue(new Error('No browser'));
  await openPDF('Week', 'https://shop.test/week.pdf');
  expect(opened).toEqual([
    ['brochureDetails', expect.objectContaining({ title: 'Week', url: 'https://shop.test/week.pdf' })],
  ]);
});
