/*
 * Tests the scanner and the list of recent scans against a real store and a fake backend. The
 * camera, the sound and the screen's focus are replaced by variables that a test can change.
 * `open` renders the scanner and returns helpers: `see` plays the part of the camera by calling
 * the captured `onRead`, and `reads` tells whether the camera is on. Changes to a mock variable
 * reach the screen only with the next render.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { RouteManager } from '@/app/router/RouteManager';
import { renderWithStore } from '@/app/store/renderWithStore';
import type { BarcodeReaderProps, CameraAccess } from '@/platform/camera';
import type { ScanParams } from '../scenes';
import { ScanRecentScreen } from './ScanRecentScreen';
import { ScanScreen } from './ScanScreen';
import { getScanSuccess } from './scan.state';

/**
 * Shared by the tests, because `prepareBeep` keeps the first function it gets from `loadSound` as
 * long as its module lives. A new mock for each test would never be called.
 */
const mockBeep = jest.fn();
// Jest moves `jest.mock` calls above the imports, and lets a factory use outside variables only if
// their names start with `mock`. `mockBeep` is read when `loadSound` runs, by which time it has
// its value.
jest.mock('@/platform/sound', () => ({ loadSound: () => mockBeep }));

let mockAccess: CameraAccess;
/**
 * Props of the last rendered `BarcodeReader`. Unmounting the reader doesn't clear them, so
 * `redraw` does.
 */
let mockCamera: BarcodeReaderProps | undefined;
jest.mock('@/platform/camera', () => ({
  useCameraAccess: () => mockAccess,
  BarcodeReader: (props: BarcodeReaderProps) => {
    mockCamera = props;
    return null;
  },
}));

/**
 * Read by `useIsFocused` during a render, so a change needs a redraw to take effect.
 */
let mockIsShown: boolean;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsShown,
}));

beforeEach(() => {
  mockBeep.mockClear();
  mockAccess = { isAllowed: true, canAsk: true, requestAccess: jest.fn() };
  mockIsShown = true;
});
afterEach(() => jest.restoreAllMocks());

const MILK = '8437010000012';
const milk = { product_id: '1', name: 'Milk' };
const bread = { product_id: '2', name: 'Bread' };
const LOOK_UP = `GET catalog/ean/${MILK}`;

/**
 * By default the backend knows only the milk. `params` go to the screen as its props, as the
 * router would pass them.
 */
function open(params: ScanParams = {}, responses: Parameters<typeof createTestApp>[0] = { [LOOK_UP]: [200, milk] }) {
  const app = createTestApp(responses, 'scan');
  const page = () => <ScanScreen {...params} />;
  const { rerender } = renderWithStore(app.store, page());
  // Clears the captured props and then renders a new element. If the screen still shows the
  // reader, the mock captures its props again; otherwise `mockCamera` stays `undefined`.
  const redraw = () => {
    mockCamera = undefined;
    rerender(page());
  };
  redraw();
  return {
    ...app,
    recent: () => app.store.getState().ScanReducer.scanRecentData.map(({ name }) => name),
    /** Code type that the camera reads, or `undefined` if the camera is off. */
    reads: () => {
      redraw();
      return mockCamera?.codeType;
    },
    // Does nothing if no camera props were captured. Waits for the pending promises, so that an
    // immediate response has been handled when it returns.
    see: (code: string) =>
      act(async () => {
        mockCamera?.onRead(code);
        await flushPromises();
      }),
    // Leaving has two sides: the screen loses its focus, and `RouteManager` reports another scene,
    // which `apiGetScan` checks before it opens a product.
    leave: () => {
      mockIsShown = false;
      jest.spyOn(RouteManager, 'currentScene').mockReturnValue('home');
      redraw();
    },
  };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const hasButton = (name: string) => screen.queryByRole('button', { name }) !== null;

// Leaving `modalInfo` out differs from `false`: only the first case, without it, offers the button
// for recent scans.
test.each<[string, ScanParams, { reads: string; text: RegExp; offersRecent: boolean }]>([
  ['a message', {}, { reads: 'qr', text: /product barcode/, offersRecent: true }],
  ['the search', { modalInfo: false, isProduct: true }, { reads: 'ean13', text: /product/, offersRecent: false }],
  [
    'the coupons',
    { modalInfo: false, descriptionText: 'A coupon' },
    { reads: 'qr', text: /coupon/, offersRecent: false },
  ],
])('opened by %s, reads the right kind of code', (_, params, { reads, text, offersRecent }) => {
  const app = open(params);
  expect([app.reads(), hasButton('Scanned recently')]).toEqual([reads, offersRecent]);
  expect(screen.getByText(text)).toBeTruthy();
});

test('opens the scanned product, and pauses the camera until the customer starts it again', async () => {
  const app = open({ isProduct: true });
  await app.see(MILK);
  // The reader is gone because `onScanned` switches the camera off, even though the scan
  // succeeded.
  expect([app.opened.map(([key]) => key), app.recent(), app.reads()]).toEqual([['productDetail'], ['Milk'], undefined]);
  expect(mockBeep).toHaveBeenCalledTimes(1);
  press('Init camera');
  expect(app.reads()).toBe('ean13');
});

// In these cases the product is neither opened nor stored. The second has status 200, but its body
// carries an error code. The last has no prepared response, and expects a message about the
// connection.
test.each([
  ['is unknown', { [LOOK_UP]: [404, { code: '-1', message: 'No such product' }] }, 'No such product'],
  [
    'is refused by a response that looks like a success',
    { [LOOK_UP]: [200, { code: '-1', message: 'Closed' }] },
    'Closed',
  ],
  ['is scanned offline', {}, expect.stringMatching(/connection/)],
] as const)('shows an error if a code %s', async (_, responses, message) => {
  const app = open({ isProduct: true }, responses);
  await app.see(MILK);
  expect([app.dialogs(), app.opened, app.recent()]).toEqual([[message], [], []]);
});

// `hold` delays the response until `respond` is called, so the customer can leave in between.
// `apiGetScan` stores the product before it checks the scene, which is why the milk is in the list
// but not opened.
test("doesn't open a product after the customer has left the scanner, but stores it", async () => {
  const app = open({ isProduct: true });
  const respond = app.hold(LOOK_UP);
  await app.see(MILK);
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  app.leave();
  respond();
  await act(flushPromises);
  expect([app.opened, app.recent()]).toEqual([[], ['Milk']]);
});

// The second scan changes `sought` to '2' while the milk is still on its way. The response for the
// milk is stored, but `apiGetScan` then stops before it ends the loading state, so the spinner
// stays until the bread arrives. Only the bread opens, and it is in front as the newer entry.
test('opens the last of two products that are scanned quickly, and stores both', async () => {
  const app = open({ isProduct: true }, { [LOOK_UP]: [200, milk], 'GET catalog/ean/2': [200, bread] });
  const responses = [LOOK_UP, 'GET catalog/ean/2'].map(app.hold);
  await app.see(MILK);
  press('Init camera');
  app.reads();
  await app.see('2');
  responses[0]?.();
  await act(flushPromises);
  expect([app.opened, app.recent()]).toEqual([[], ['Milk']]);
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  responses[1]?.();
  await act(flushPromises);
  expect([app.opened.length, app.recent()]).toEqual([1, ['Bread', 'Milk']]);
});

// The code needn't be a number: the callback gets the text as the camera read it.
test('with a callback, passes the code to it and fetches no product', async () => {
  const callback = jest.fn();
  const app = open({ callback });
  await app.see('FRUTA3');
  expect([callback.mock.calls, app.sent]).toEqual([[['FRUTA3']], []]);
});

const explanation = () => screen.queryByText(/lower area of the receipt/);

// Closing the explanation and dismissing it for good both start the camera, but only the second
// sets `showInfo` to false. The second `open` has a new store, so the explanation is there again.
test('explains where a paper ticket has its code, until the customer dismisses it', () => {
  const app = open({ modalInfo: true });
  expect([explanation() !== null, app.reads()]).toEqual([true, undefined]);
  press('Close');
  expect([explanation(), app.reads()]).toEqual([null, 'qr']);

  screen.unmount();
  const again = open({ modalInfo: true });
  press('Understood, do not show more');
  expect([explanation(), again.reads()]).toEqual([null, 'qr']);
  expect(again.store.getState().DigitalTicketReducer.showInfo).toBe(false);
});

// Both buttons call the same `requestAccess`; `canAsk` changes only the label.
test.each([
  [true, 'Init camera'],
  [false, 'Settings'],
])('offers to allow the camera after it was refused (can ask again: %s)', (canAsk, button) => {
  mockAccess = { isAllowed: false, canAsk, requestAccess: jest.fn() };
  const app = open();
  expect(app.reads()).toBeUndefined();
  press(button);
  expect(mockAccess.requestAccess).toHaveBeenCalledTimes(1);
});

test('shows the offer price of recent products, and fetches today’s price when the list is visible', async () => {
  // Has a response for the milk only. The refetch of the bread gets none, and the bread must stay
  // in the list all the same.
  const { store, names } = createTestApp({ 'GET catalog/product/1': [200, { ...milk, sku: 'A', price: '1,30 €' }] });
  store.dispatch(getScanSuccess({ ...milk, sku: 'A', price: '1,20 €', special_price: '0,95 €' }));
  store.dispatch(getScanSuccess(bread));
  mockIsShown = false;
  const { rerender } = renderWithStore(store, <ScanRecentScreen />);
  await act(flushPromises);
  screen.getByText('0,95 €');
  // The rows are rendered but not visible, so nothing has been requested yet.
  expect(names()).toEqual([]);
  mockIsShown = true;
  rerender(<ScanRecentScreen />);
  await act(flushPromises);
  // The response has no `special_price`, and `updateScan` replaces the whole product. The old
  // offer of 0,95 € therefore disappears, while the milk keeps its second place.
  screen.getByText('1,30 €');
  expect(store.getState().ScanReducer.scanRecentData.map(({ name }) => name)).toEqual(['Bread', 'Milk']);
});
