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

test('the close button closes the message early, once', () => {
  const pop = open();
  advanceTime(1000);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  advanceTime(500);
  expect(pop).toHaveBeenCalledTimes(1);
  advanceTime(5000);
  expect(pop).toHaveBeenCalledTimes(1);
});
