import { render, screen } from '@testing-library/react-native';
import { useCameraPermissions } from 'expo-camera';
import { Text } from 'react-native';
import { BarcodeReader } from './index';

jest.mock('expo-camera', () => ({ CameraView: 'CameraView', useCameraPermissions: jest.fn() }));

const onRead = jest.fn();
const draw = (permission: object | null) => {
  jest.mocked(useCameraPermissions).mockReturnValue([permission] as never);
  render(<BarcodeReader onRead={onRead} reads="qr" refused={<Text>No camera</Text>} />);
};

test('of all that the camera sees, the first code counts', () => {
  draw({ granted: true });
  for (const data of ['first', 'first', 'second']) screen.root.props.onBarcodeScanned({ data });
  expect(onRead.mock.calls).toEqual([['first']]);
});

test('a customer who has refused the camera is told so, one who is being asked is not', () => {
  draw(null);
  expect(screen.toJSON()).toBeNull();
  draw({ granted: false });
  expect(screen.getByText('No camera')).toBeTruthy();
});
