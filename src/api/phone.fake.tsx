import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, screen } from '@testing-library/react-native';
import * as SecureStore from 'expo-secure-store';
import { Alert } from 'react-native';
import { articles } from '../../sandbox/catalog/articles';
import { build } from '../../sandbox/server';
import { resetState } from '../../sandbox/state';
import { AppCrashBoundary } from '@/app/crash/AppCrashBoundary';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { createAppStore } from '@/app/store';
import { VERSION } from '@/app/store/migrations';
import { renderWith } from '@/app/store/renderWith';
import type { BarcodeReaderProps } from '@/platform/camera';
import { kindOf } from './backend.fake';

/** The whole app on a phone whose line leads to the sandbox, in a test's own time. */

jest.mock('@/platform/push', () => ({ startPush: () => undefined, isPushAllowed: async () => true }));
jest.mock('@/platform/device', () => ({ device: { info: () => ({}), uniqueId: async () => 'phone' } }));
// No picture arrives here: it would be waited for.
jest.mock('@/ui/kit/AsyncImage', () => ({ AsyncImage: () => null }));

let mockSee: BarcodeReaderProps['onRead'];
jest.mock('@/platform/camera', () => ({
  useCameraAccess: () => ({ isAllowed: true, canAsk: true, ask: () => undefined }),
  BarcodeReader: ({ onRead }: BarcodeReaderProps) => {
    mockSee = onRead;
    return null;
  },
}));
jest.mock('@/platform/sound', () => ({ prepareSound: () => () => undefined }));

const sandbox = build();

export type Sent = {
  /** "GET catalog/product/:id" */
  name: string;
  /** Lets the sandbox answer. */
  send: () => Promise<Response>;
};

/** What becomes of a request on its way. */
type Line = (sent: Sent) => Promise<Response>;

const whole: Line = ({ send }) => send();
let line = whole;

/** Disturbs the line; without anything, it is open again. */
export const setNetwork = (next: Line = whole): void => void (line = next);

function answer(input: RequestInfo | URL, options: RequestInit = {}): Promise<Response> {
  const address = String(input);
  const { pathname, search } = new URL(address);
  const send = async () => sandbox.request(pathname + search, options);
  return line({ name: kindOf(options.method, address), send });
}

// The customer

const CUSTOMER = 'sandbox-ana';
const STORE = 'velmarket_gc';
const discounted = articles.find(({ deal, choices, isWeighed }) => deal && !choices && !isWeighed);

async function fillCart() {
  const items = [{ item_id: '', product_id: discounted?.id, qty: '3', options: [] }];
  await sandbox.request(`/rest/${STORE}/app/V1/cart/products?apiVersion=12`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${CUSTOMER}`, 'Content-Type': 'application/json' },
    body: JSON.stringify({ productItemRequestList: { items } }),
  });
}

const saved = (fields: object) => JSON.stringify({ fields });

/** A phone on which the app has been used. */
export async function resetPhone(isGuest: boolean) {
  resetState();
  await fillCart();
  await AsyncStorage.clear();
  await AsyncStorage.multiSet([
    ['root', JSON.stringify({ version: VERSION })],
    ['root/AppReducer', saved({ showInitialOnboarding: false })],
    ['root/ConsentModeReducer', saved({ userShownModal: true, iosStatusTracking: 'granted' })],
    ['root/UserReducer', saved({ storeCode: STORE, postalCode: '35002' })],
  ]);
  await SecureStore.setItemAsync('root.UserReducer.accessToken', isGuest ? '' : CUSTOMER);
}

export const advanceTime = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time));

export async function start() {
  const { store, persistor } = createAppStore();
  await persistor.restored;
  const { unmount } = renderWith(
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

/** Presses what is there: a damage may have taken it away. */
export async function press(name: string | RegExp, role: 'button' | 'checkbox' | 'link' | 'radio' = 'button') {
  const control = screen.queryAllByRole(role, { name }).at(-1);
  if (control) fireEvent.press(control);
  await advanceTime();
}

export async function type(label: string, text: string) {
  const field = screen.queryAllByLabelText(label).at(-1) ?? screen.queryAllByPlaceholderText(label).at(-1);
  if (!field) return;
  fireEvent.changeText(field, text);
  fireEvent(field, 'submitEditing', { nativeEvent: { text } });
  await advanceTime();
}

/** Chooses one of the options in a list that the phone itself shows. */
export async function choose(name: string, position: number) {
  const list = screen.queryAllByLabelText(name).at(-1);
  if (list) fireEvent(list, 'valueChange', position);
  await advanceTime();
}

/** Holds a code before the camera. */
export async function scan(code: string) {
  act(() => mockSee(code));
  await advanceTime();
}

export async function open(key: Parameters<typeof RouteManager.route>[0], params = {}) {
  act(() => RouteManager.route(key, params));
  await advanceTime();
}

/** What the dialogs have said. */
export const told: string[] = [];

/** Every dialog is read and accepted. Whoever is told the same again doesn't try for ever. */
const answerDialog: typeof Alert.alert = (_title, given, buttons = []) => {
  const message = given ?? '';
  const pressed = buttons.at(told.includes(message) ? 0 : -1);
  told.push(message);
  setTimeout(() => pressed?.onPress?.(), 100);
};

/** Each test has a phone in its hand. */
export function setUpFakePhone(): void {
  beforeEach(() => {
    told.length = 0;
    setNetwork();
    jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
    jest.spyOn(global, 'fetch').mockImplementation(answer);
    jest.spyOn(Alert, 'alert').mockImplementation(answerDialog);
    for (const method of ['log', 'warn', 'error'] as const) jest.spyOn(console, method).mockImplementation(() => {});
  });

  afterEach(() => {
    jest.useRealTimers();
    jest.restoreAllMocks();
  });
}
