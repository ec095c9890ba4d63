/*
 * Tests the barcode reader and the camera permission without a camera. The view is a plain element
 * whose `onBarcodeScanned` the tests call themselves, and the permission hook returns prepared
 * answers.
 */
import { act, render, renderHook, screen } from '@testing-library/react-native';
import { useCameraPermissions } from 'expo-camera';
import { AppState, Linking } from 'react-native';
import { BarcodeReader, useCameraAccess } from './index';

jest.mock('expo-camera', () => ({ CameraView: 'CameraView', useCameraPermissions: jest.fn() }));

afterEach(() => jest.restoreAllMocks());

test('reports only the first code', () => {
  const onRead = jest.fn();
  render(<BarcodeReader onFailed={jest.fn()} onRead={onRead} codeType="qr" />);
  // All three calls come without a new render in between, so the reader has to remember at once
  // that it is done.
  for (const data of ['first', 'first', 'second']) screen.root.props.onBarcodeScanned({ data });
  expect(onRead.mock.calls).toEqual([['first']]);
});

test('returns the complete code, even if the phone also has a shortened one', () => {
  const onRead = jest.fn();
  render(<BarcodeReader onFailed={jest.fn()} onRead={onRead} codeType="qr" />);
  screen.root.props.onBarcodeScanned({ data: '900100200', raw: 'tel:900100200' });
  expect(onRead.mock.calls).toEqual([['tel:900100200']]);
});

test('adds the leading zero that iPhones omit', () => {
  const onRead = jest.fn();
  render(<BarcodeReader onFailed={jest.fn()} onRead={onRead} codeType="ean13" />);
  // These 12 digits are padded to the 13 of an EAN-13 code, which gives one more zero at the
  // start.
  screen.root.props.onBarcodeScanned({ data: '012345678905' });
  expect(onRead.mock.calls).toEqual([['0012345678905']]);
});

const never = { status: 'undetermined', granted: false, canAskAgain: true };
const refused = { status: 'denied', granted: false, canAskAgain: true };
const refusedForever = { ...refused, canAskAgain: false };
const allowed = { status: 'granted', granted: true, canAskAgain: true };

// `asked` counts the requests that the hook makes on its own, before the customer presses
// anything.
test.each([
  ['has never been asked is asked immediately', never, { isAllowed: undefined, asked: 1 }],
  ['has refused is only asked again on request', refused, { isAllowed: false, canAsk: true, asked: 0 }],
  ['can only allow it in the settings is sent there', refusedForever, { isAllowed: false, canAsk: false, asked: 0 }],
  ['has allowed the camera is not asked', allowed, { isAllowed: true, asked: 0 }],
])('a customer who %s', (_, permission, { asked, ...access }) => {
  // Never resolves, so the first case stays at the moment when the question is open and
  // `isAllowed` is still undefined.
  const request = jest.fn(() => new Promise(() => {}));
  const openSettings = jest.spyOn(Linking, 'openSettings').mockClear().mockResolvedValue();
  jest.mocked(useCameraPermissions).mockReturnValue([permission, request, jest.fn()] as never);
  const { result } = renderHook(useCameraAccess);
  expect(result.current).toMatchObject(access);
  expect(request).toHaveBeenCalledTimes(asked);
  result.current.requestAccess();
  // A press adds one request if the phone can still ask, such as 1 + 1 = 2 for a new customer.
  // Otherwise, it opens the settings once and requests nothing.
  expect([request.mock.calls.length, openSettings.mock.calls.length]).toEqual(
    permission.canAskAgain ? [asked + 1, 0] : [0, 1],
  );
});

test('checks the permission again when the customer returns from the settings', () => {
  const refresh = jest.fn();
  const listen = jest.spyOn(AppState, 'addEventListener');
  jest.mocked(useCameraPermissions).mockReturnValue([refusedForever, jest.fn(), refresh] as never);
  renderHook(useCameraAccess);
  // Calls the listener that the hook has registered, as if the app had just become active.
  act(() => listen.mock.lastCall?.[1]('active'));
  expect(refresh).toHaveBeenCalledTimes(1);
});
