import { act, render, renderHook, screen } from '@testing-library/react-native';
import { useCameraPermissions } from 'expo-camera';
import { AppState, Linking } from 'react-native';
import { BarcodeReader, useCameraAccess } from './index';

jest.mock('expo-camera', () => ({ CameraView: 'CameraView', useCameraPermissions: jest.fn() }));

afterEach(() => jest.restoreAllMocks());

test('of all that the camera sees, the first code counts', () => {
  const onRead = jest.fn();
  render(<BarcodeReader onFailed={jest.fn()} onRead={onRead} reads="qr" />);
  for (const data of ['first', 'first', 'second']) screen.root.props.onBarcodeScanned({ data });
  expect(onRead.mock.calls).toEqual([['first']]);
});

test('a code is read whole, also where the phone has nicer words for it', () => {
  const onRead = jest.fn();
  render(<BarcodeReader onFailed={jest.fn()} onRead={onRead} reads="qr" />);
  screen.root.props.onBarcodeScanned({ data: '900100200', raw: 'tel:900100200' });
  expect(onRead.mock.calls).toEqual([['tel:900100200']]);
});

test('a product that begins with a zero has all its digits, also where the phone leaves the zero out', () => {
  const onRead = jest.fn();
  render(<BarcodeReader onFailed={jest.fn()} onRead={onRead} reads="ean13" />);
  screen.root.props.onBarcodeScanned({ data: '012345678905' });
  expect(onRead.mock.calls).toEqual([['0012345678905']]);
});

const never = { status: 'undetermined', granted: false, canAskAgain: true };
const refused = { status: 'denied', granted: false, canAskAgain: true };
const barred = { ...refused, canAskAgain: false };
const allowed = { status: 'granted', granted: true, canAskAgain: true };

test.each([
  ['has never been asked is asked at once', never, { isAllowed: undefined, asked: 1 }],
  ['has refused is asked only when they want to be', refused, { isAllowed: false, canAsk: true, asked: 0 }],
  ['has refused for good is led to the settings', barred, { isAllowed: false, canAsk: false, asked: 0 }],
  ['has allowed it is not asked', allowed, { isAllowed: true, asked: 0 }],
])('a customer who %s', (_, permission, { asked, ...access }) => {
  const request = jest.fn(() => new Promise(() => {}));
  const openSettings = jest.spyOn(Linking, 'openSettings').mockClear().mockResolvedValue();
  jest.mocked(useCameraPermissions).mockReturnValue([permission, request, jest.fn()] as never);
  const { result } = renderHook(useCameraAccess);
  expect(result.current).toMatchObject(access);
  expect(request).toHaveBeenCalledTimes(asked);
  result.current.ask();
  expect([request.mock.calls.length, openSettings.mock.calls.length]).toEqual(
    permission.canAskAgain ? [asked + 1, 0] : [0, 1],
  );
});

test('a customer who comes back from the settings finds what was allowed there', () => {
  const read = jest.fn();
  const listen = jest.spyOn(AppState, 'addEventListener');
  jest.mocked(useCameraPermissions).mockReturnValue([barred, jest.fn(), read] as never);
  renderHook(useCameraAccess);
  act(() => listen.mock.lastCall?.[1]('active'));
  expect(read).toHaveBeenCalledTimes(1);
});
