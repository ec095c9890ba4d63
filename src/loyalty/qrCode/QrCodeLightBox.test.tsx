import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import QrDrawing from 'react-native-qrcode-svg';
import { brighten } from '@/platform/brightness';
import { QrCodeLightBox } from './QrCodeLightBox';

jest.mock('@/platform/brightness', () => ({ brighten: jest.fn() }));

const restore = jest.fn();
const mascot = { uri: 'mascot.png' };

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(brighten).mockReturnValue(restore);
});
afterEach(() => jest.useRealTimers());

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
  expect([brighten, restore].map((each) => jest.mocked(each).mock.calls.length)).toEqual([raised, 0]);
  screen.unmount();
  act(() => jest.runAllTimers());
  expect([brighten, restore].map((each) => jest.mocked(each).mock.calls.length)).toEqual([raised, raised]);
});

test.each([
  ['the phone draws a code', '2900', [], ['2900']],
  ['somebody without a code for that sees the mascot', null, [mascot], []],
] as const)('when the picture is missing, %s', async (_, offlineQrId, pictures, codes) => {
  open(offlineQrId);
  const code = screen.UNSAFE_getAllByType(Image).find(({ props }) => props.source.uri === 'code.png');
  act(() => code?.props.onError());
  jest.useRealTimers();
  await act(() => import('@/app/screens').then(() => undefined));
  const box = screen.getByRole('image');
  expect(box.findAllByType(Image).map(({ props }) => props.source)).toEqual(pictures);
  expect(box.findAllByType(QrDrawing).map(({ props }) => props.value)).toEqual(codes);
});
