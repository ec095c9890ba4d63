/*
 * Simulates a failed image and a later successful one, and checks that the name replaces the
 * picture only in between.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { ImageCard } from './ImageCard';

test('shows the name only until a retry has loaded the image', () => {
  // Installed before the render, so the test controls the timer behind the retry.
  jest.useFakeTimers();
  render(<ImageCard imageUrl="https://example.test/card.png" name="Purse" />);
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  expect(screen.getByText('Purse')).toBeTruthy();
  act(() => jest.advanceTimersByTime(3_000));
  // The first image is the placeholder.
  fireEvent(screen.UNSAFE_getAllByType(Image)[1] as never, 'load');
  expect(screen.queryByText('Purse')).toBeNull();
  jest.useRealTimers();
});
