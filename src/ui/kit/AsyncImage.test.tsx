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
const pictures = () => screen.UNSAFE_queryAllByType(Image).map(({ props }) => props.source);
const isTurning = () => screen.UNSAFE_queryAllByType(ActivityIndicator).length > 0;

it('starts afresh with a new source, whatever became of the old one', () => {
  render(imageOf(bread));
  expect(isTurning()).toBe(true);
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  expect([pictures(), isTurning()]).toEqual([[placeholder], false]);
  expect(onError).toHaveBeenCalledTimes(1);

  screen.rerender(imageOf(milk));
  expect([pictures(), isTurning()]).toEqual([[milk], true]);
  fireEvent(screen.UNSAFE_getByType(Image), 'load');
  screen.rerender(imageOf({ ...milk }));
  expect([pictures(), isTurning()]).toEqual([[milk], false]);
});

it('asks again for a picture that came to nothing', () => {
  jest.useFakeTimers();
  render(imageOf(bread));
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  act(() => jest.advanceTimersByTime(3_000));
  expect(pictures()).toEqual([placeholder, bread]);
  fireEvent(screen.UNSAFE_getAllByType(Image)[1] as never, 'load');
  expect(pictures()).toEqual([bread]);
  act(() => jest.runAllTimers());
  expect(pictures()).toEqual([bread]);
  jest.useRealTimers();
});

it.each([undefined, { uri: '' }, { uri: undefined }])('shows the placeholder at once for %p', (source) => {
  render(imageOf(source));
  expect([pictures(), isTurning()]).toEqual([[placeholder], false]);
});
