import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { openApp } from '@/api/backend.fake';
import { AddedToCartLightBox } from './AddedToCartLightBox';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

function open() {
  const { pop } = openApp({});
  render(<AddedToCartLightBox message="Added 1 article" />);
  return pop.mockImplementation(() => screen.unmount());
}

test('goes away by itself after a while, once', () => {
  const pop = open();
  pass(2999);
  expect(pop).not.toHaveBeenCalled();
  pass(5000);
  expect(pop).toHaveBeenCalledTimes(1);
});

test('goes away at once when it is closed', () => {
  const pop = open();
  pass(1000);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  pass(500);
  expect(pop).toHaveBeenCalledTimes(1);
  pass(5000);
  expect(pop).toHaveBeenCalledTimes(1);
});
