import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import QrDrawing from 'react-native-qrcode-svg';
import { setUserAccessToken } from '@/account/session/user.state';
import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { renderWith } from '@/app/store/renderWith';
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
  ['left by the back button', 700, 1],
])('the screen is as bright as before when the code is %s', (_, time, raised) => {
  open(null);
  act(() => jest.advanceTimersByTime(time));
  expect([keepScreenBright, restore].map((each) => jest.mocked(each).mock.calls.length)).toEqual([raised, 0]);
  screen.unmount();
  act(() => jest.runAllTimers());
  expect([keepScreenBright, restore].map((each) => jest.mocked(each).mock.calls.length)).toEqual([raised, raised]);
});

const codePicture = () =>
  screen.UNSAFE_queryAllByType(Image).find(({ props }) => props.source.uri?.endsWith('code.png'));

test('when the picture is missing, the phone draws a code', async () => {
  open('2900');
  act(() => codePicture()?.props.onError());
  jest.useRealTimers();
  await act(() => import('@/app/screens').then(() => undefined));
  expect(screen.getByRole('image').findByType(QrDrawing).props.value).toBe('2900');
});

test('who has no code that the phone could draw can ask for a missing picture again, however late it is', () => {
  open(null);
  act(() => jest.advanceTimersByTime(10_000));
  act(() => codePicture()?.props.onError());
  expect(codePicture()).toBeUndefined();
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(codePicture()).toBeTruthy();
});

test('who opens their code before the phone knows it gets it after all', async () => {
  jest.useRealTimers();
  const answers: Record<string, Answers[string]> = {};
  const { store } = openApp(answers, 'lightBoxQrCode');
  store.dispatch(setUserAccessToken('token'));
  renderWith(store, <QrCodeLightBox imageQr="" offlineQrId={null} placeholderImage={mascot} qrAccessToken="token" />);
  await act(flushPromises);
  answers['GET customer/extrainfo'] = [200, { accept_politics: true, qr_id: 'code.png' }];
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await act(flushPromises);
  expect(codePicture()).toBeTruthy();
});
