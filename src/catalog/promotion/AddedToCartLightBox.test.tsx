import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createTestApp } from '@/api/backend.fake';
import { AddedToCartLightBox } from './AddedToCartLightBox';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const advanceTime = (time: number) => act(() => jest.advanceTimersByTime(time));

function open() {
  const { pop } = createTestApp({});
  render(<AddedToCartLightBox message="Added 1 article" />);
  return pop.mockImplementation(() => screen.unmount());
}

test('closes automatically after a while, once', () => {
  const pop = open();
  advanceTime(2999);
  expect(pop).not.toHaveBeenCalled();
  advanceTime(5000);
  expect(pop).toHaveBeenCalledTimes(1);
});

test('the first tap closes the message early, and further taps neither delay nor repeat that', () => {
  const pop = open();
  advanceTime(1000);
  const close = screen.getByRole('button', { name: 'Close' });
  for (const _ of [1, 2, 3, 4, 5]) {
    fireEvent.press(close);
    advanceTime(100);
  }
  expect(pop).toHaveBeenCalledTimes(1);
  advanceTime(5000);
  expect(pop).toHaveBeenCalledTimes(1);
});
