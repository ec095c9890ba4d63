import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, screen } from '@testing-library/react-native';
import * as SecureStore from 'expo-secure-store';
import { Alert } from 'react-native';
import { articles } from '../../sandbox/catalog/articles';
import { createServer } from '../../sandbox/server';
import { resetState } from '../../sandbox/state';
import { AppCrashBoundary } from '@/app/crash/AppCrashBoundary';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { createAppStore } from '@/app/store';
import { SNAPSHOT_VERSION } from '@/app/store/migrations';
import { renderWithStore } from '@/app/store/renderWithStore';
import type { BarcodeReaderProps } from '@/platform/camera';
import { getRequestPattern } from './backend.fake';

/** Runs the whole app with fake timers, and with the sandbox as its backend. */

jest.mock('@/platform/push', () => ({ startPush: () => undefined, isPushAllowed: async () => true }));
jest.mock('@/platform/device', () => ({ device: { info: () => ({}), uniqueId: async () => 'phone' } }));
// Images never load here, and would show a loading indicator forever.
jest.mock('@/ui/kit/AsyncImage', () => ({ AsyncImage: () => null }));

let mockScan: BarcodeReaderProps['onRead'];
jest.mock('@/platform/camera', () => ({
  useCameraAccess: () => ({ isAllowed: true, canAsk: true, requestAccess: () => undefined }),
  BarcodeReader: ({ onRead }: BarcodeReaderProps) => {
    mockScan = onRead;
    return null;
  },
}));
jest.mock('@/platform/sound', () => ({ loadSound: () => () => undefined }));

const sandbox = createServer();

export type SentRequest = {
  /** Method and path, such as "GET catalog/product/:id". */
  name: string;
  /** Sends the request to the sandbox. */
  send: () => Promise<Response>;
};

type RequestHandler = (request: SentRequest) => Promise<Response>;

const sendToSandbox: RequestHandler = ({ send }) => send();
let requestHandler = sendToSandbox;

/** Simulates delays, errors and changed responses. Without an argument, the network works again. */
export const setNetwork = (next: RequestHandler = sendToSandbox): void => void (requestHandler = next);

function fakeFetch(input: RequestInfo | URL, options: RequestInit = {}): Promise<Response> {
  const url = String(input);
  const { pathname, search } = new URL(url);
  const send = async () => sandbox.request(pathname + search, options);
  return requestHandler({ name: getRequestPattern(options.method, url), send });
}

const CUSTOMER_TOKEN = 'sandbox-ana';
const STORE_CODE = 'velmarket_gc';
const productWithQuantityDeal = articles.find(({ deal, choices, isWeighed }) => deal && !choices && !isWeighed);

async function fillCart() {
  const items = [{ item_id: '', product_id: productWithQuantityDeal?.id, qty: '3', options: [] }];
  await sandbox.request(`/rest/${STORE_CODE}/app/V1/cart/products?apiVersion=12`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${CUSTOMER_TOKEN}`, 'Content-Type': 'application/json' },
    body: JSON.stringify({ productItemRequestList: { items } }),
  });
}

const serializeSlice = (fields: object) => JSON.stringify({ fields });

/** Resets the sandbox, and sets a phone up as if the app had been used before. */
export async function resetPhone(isGuest: boolean) {
  resetState();
  await fillCart();
  await AsyncStorage.clear();
  await AsyncStorage.multiSet([
    ['root', JSON.stringify({ version: SNAPSHOT_VERSION })],
    ['root/AppReducer', serializeSlice({ showInitialOnboarding: false })],
    ['root/ConsentModeReducer', serializeSlice({ userShownModal: true, iosStatusTracking: 'granted' })],
    ['root/UserReducer', serializeSlice({ storeCode: STORE_CODE, postalCode: '35002' })],
  ]);
  await SecureStore.setItemAsync('root.UserReducer.accessToken', isGuest ? '' : CUSTOMER_TOKEN);
}

export const advanceTime = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time));

export async function startApp() {
  const { store, persistor } = createAppStore();
  await persistor.restored;
  const { unmount } = renderWithStore(
    store,
    <AppCrashBoundary onRestart={() => {}}>
      <AppRouter />
    </AppCrashBoundary>,
  );
  await advanceTime(4000);
  return {
    state: store.getState,
    end: async () => {
      await persistor.flush();
      unmount();
      jest.clearAllTimers();
    },
  };
}

/** Presses nothing if there is no such control: a damaged response may have hidden it. */
export async function press(name: string | RegExp, role: 'button' | 'checkbox' | 'link' | 'radio' = 'button') {
  const control = screen.queryAllByRole(role, { name }).at(-1);
  if (control) fireEvent.press(control);
  await advanceTime();
}

export async function typeAndSubmit(label: string, text: string) {
  const field = screen.queryAllByLabelText(label).at(-1) ?? screen.queryAllByPlaceholderText(label).at(-1);
  if (!field) return;
  fireEvent.changeText(field, text);
  fireEvent(field, 'submitEditing', { nativeEvent: { text } });
  await advanceTime();
}

/** Selects an option of a native picker. */
export async function selectOption(name: string, position: number) {
  const list = screen.queryAllByLabelText(name).at(-1);
  if (list) fireEvent(list, 'valueChange', position);
  await advanceTime();
}

/** Simulates a barcode in front of the camera. */
export async function scanCode(code: string) {
  act(() => mockScan(code));
  await advanceTime();
}

export async function openScene(key: Parameters<typeof RouteManager.route>[0], params = {}) {
  act(() => RouteManager.route(key, params));
  await advanceTime();
}

/** Messages of the dialogs that were opened. */
export const dialogMessages: string[] = [];

/** Accepts a dialog the first time. Cancels it when it is repeated, so that the test doesn't retry forever. */
const answerDialog: typeof Alert.alert = (_title, text, buttons = []) => {
  const message = text ?? '';
  const pressed = buttons.at(dialogMessages.includes(message) ? 0 : -1);
  dialogMessages.push(message);
  setTimeout(() => pressed?.onPress?.(), 100);
};

export function setUpFakePhone(): void {
  beforeEach(() => {
    dialogMessages.length = 0;
    setNetwork();
    jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
    jest.spyOn(global, 'fetch').mockImplementation(fakeFetch);
    jest.spyOn(Alert, 'alert').mockImplementation(answerDialog);
    for (const method of ['log', 'warn', 'error'] as const) jest.spyOn(console, method).mockImplementation(() => {});
  });

  afterEach(() => {
    jest.useRealTimers();
    jest.restoreAllMocks();
  });
}
