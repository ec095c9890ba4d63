/*
 * Drives the carousel with synthetic scroll and layout events, and checks what it shows, reports
 * and scrolls to. Rendering again with fewer items plays the removal of pages. Offsets are built
 * from a page number and a width, because no real layout takes place here.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { FlatList, Text } from 'react-native';
import { Style } from '@/ui/theme';
import { VemoCarousel } from './VemoCarousel';

const report = jest.fn();
const carouselOf = (count: number) => (
  <VemoCarousel
    data={Array.from({ length: count }, (_, id) => ({ id }))}
    getCurrentIndex={report}
    hasPagination
    renderItem={({ id }) => <Text>{id}</Text>}
  />
);
const scrollTo = (pages: number, width: number = Style.DEVICE_WIDTH) =>
  fireEvent.scroll(screen.UNSAFE_getByType(FlatList), {
    nativeEvent: { contentOffset: { x: pages * width, y: 0 }, layoutMeasurement: { width, height: 200 } },
  });

it('shows and reports the current page, also after pages were removed', () => {
  render(carouselOf(5));
  screen.getByText('1 of 5');
  scrollTo(2.4);
  screen.getByText('3 of 5');
  // 4.6 rounds to index 5, which is then limited to the last index, 4.
  scrollTo(4.6);
  screen.getByText('5 of 5');
  expect(report.mock.calls).toEqual([[2], [4]]);

  screen.rerender(carouselOf(2));
  screen.getByText('2 of 2');
  expect(report).toHaveBeenLastCalledWith(1);

  screen.rerender(carouselOf(0));
  expect(screen.queryByText(/ of /)).toBeNull();
});

it('stays on its page when the phone is turned', () => {
  render(carouselOf(5));
  scrollTo(2);
  // Phones report the unchanged offset before the pages have their new width.
  scrollTo(1, 2 * Style.DEVICE_WIDTH);
  screen.getByText('3 of 5');
  const list = jest.spyOn(screen.UNSAFE_getByType(FlatList).instance, 'scrollToOffset');
  fireEvent(screen.UNSAFE_getByType(FlatList), 'layout', { nativeEvent: { layout: { width: 800 } } });
  // Index 2 at the new width of 800 starts at 2 × 800 = 1600.
  expect(list).toHaveBeenCalledWith({ offset: 1600, animated: false });
});
