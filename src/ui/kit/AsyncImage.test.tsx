/*
 * Checks which images and spinners `AsyncImage` shows as loads fail, succeed and are retried. No
 * image is really loaded: the tests fire `error` and `load` on the rendered `Image` and then
 * compare the sources on screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ActivityIndicator, Image, type ImageSourcePropType } from 'react-native';
import { AsyncImage } from './AsyncImage';

const placeholder = { uri: 'https://example.test/placeholder.png' };
const bread = { uri: 'https://example.test/bread.png' };
const milk = { uri: 'https://example.test/milk.png' };

const onError = jest.fn();
const imageOf = (source?: ImageSourcePropType) => (
  <AsyncImage
    callBackError={onError}
    placeholderImage={placeholder}
    source={source}
    style={{ width: 40, height: 40 }}
  />
);
/**
 * Sources are in render order, so a placeholder comes before the image that is loading over it.
 */
const shownSources = () => screen.UNSAFE_queryAllByType(Image).map(({ props }) => props.source);
const hasSpinner = () => screen.UNSAFE_queryAllByType(ActivityIndicator).length > 0;

it('loads a new source after the old one has failed', () => {
  render(imageOf(bread));
  expect(hasSpinner()).toBe(true);
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  expect([shownSources(), hasSpinner()]).toEqual([[placeholder], false]);
  expect(onError).toHaveBeenCalledTimes(1);

  screen.rerender(imageOf(milk));
  expect([shownSources(), hasSpinner()]).toEqual([[milk], true]);
  fireEvent(screen.UNSAFE_getByType(Image), 'load');
  // A copy with equal content gives the same key, so the loaded state survives; otherwise the
  // spinner would return at every render with an inline source.
  screen.rerender(imageOf({ ...milk }));
  expect([shownSources(), hasSpinner()]).toEqual([[milk], false]);
});

it('retries an image that has failed to load', () => {
  jest.useFakeTimers();
  render(imageOf(bread));
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  // The retry starts within these three seconds. It shows the placeholder instead of a spinner,
  // hence two images.
  act(() => jest.advanceTimersByTime(3_000));
  expect(shownSources()).toEqual([placeholder, bread]);
  fireEvent(screen.UNSAFE_getAllByType(Image)[1] as never, 'load');
  expect(shownSources()).toEqual([bread]);
  // No timer left over from the failure may start another attempt after the successful load.
  act(() => jest.runAllTimers());
  expect(shownSources()).toEqual([bread]);
  jest.useRealTimers();
});

// Each of these counts as no source, so no attempt starts and no spinner appears.
it.each([undefined, { uri: '' }, { uri: undefined }])('shows the placeholder at once for the source %p', (source) => {
  render(imageOf(source));
  expect([shownSources(), hasSpinner()]).toEqual([[placeholder], false]);
});
