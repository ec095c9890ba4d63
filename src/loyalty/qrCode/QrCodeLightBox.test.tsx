import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import QrDrawing from 'react-native-qrcode-svg';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { keepScreenBright } from '@/platform/brightness';
import { QrCodeLightBox } from './QrCodeLightBox';

jest.mock('@/platform/brightness', () => ({ keepScreenBright: jest.fn() }));

const restore = jest.fn();
const mascot = { uri: 'mascot.png' };

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(keepScreenBright).mockReturnValue(restore);
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const open = (offlineQrId: string | null) =>
  render(
    <QrCodeLightBox imageQr="code.png" offlineQrId={offlineQrId} placeholderImage={mascot} qrAccessToken="token" />,
  );

test.each([
  ['closed at once', 500, 0],
  ['closed with the back button', 700, 1],
])("doesn't leave the screen bright if the code is %s", (_, time, raised) => {
  open(null);
  act(() => jest.advanceTimersByTime(time));
  expect([keepScreenBright, restore].map((each) => jest.mocked(each).mock.calls.length)).toEqual([raised, 0]);
  screen.unmount();
  act(() => jest.runAllTimers());
  expect([keepScreenBright, restore].map((each) => jest.mocked(each).mock.calls.length)).toEqual([raised, raised]);
});

const codePicture = () =>
  screen.UNSAFE_queryAllByType(Image).find(({ props }) => props.source.uri?.endsWith('code.png'));

test('draws the code itself if the image is missing', async () => {
  open('2900');
  act(() => void codePicture()?.props.onError());
  jest.useRealTimers();
  await act(() => import('@/app/screens').then(() => undefined));
  expect(screen.getByRole('image').findByType(QrDrawing).props.value).toBe('2900');
});

test("offers a retry for a missing image if the app can't draw the code, also after a long wait", () => {
  open(null);
  act(() => jest.advanceTimersByTime(10_000));
  act(() => void codePicture()?.props.onError());
  expect(codePicture()).toBeUndefined();
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(codePicture()).toBeTruthy();
});

test('shows a code that becomes known while the modal is open', async () => {
  jest.useRealTimers();
  const responses: Record<string, FakeResponse> = {};
  const { store } = createTestApp(responses, 'lightBoxQrCode');
  store.dispatch(setUserAccessToken('token'));
  renderWithStore(
    store,
    <QrCodeLightBox imageQr="" offlineQrId={null} placeholderImage={mascot} qrAccessToken="token" />,
  );
  await act(flushPromises);
  responses['GET customer/extrainfo'] = [200, { accept_politics: true, qr_id: 'code.png' }];
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await act(flushPromises);
  expect(codePicture()).toBeTruthy();
});
