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
const scrollTo = (pages: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(FlatList), {
    nativeEvent: { contentOffset: { x: pages * Style.DEVICE_WIDTH, y: 0 } },
  });

it('shows and reports the current page, also after pages were removed', () => {
  render(carouselOf(5));
  screen.getByText('1 of 5');
  scrollTo(2.4);
  screen.getByText('3 of 5');
  scrollTo(4.6);
  screen.getByText('5 of 5');
  expect(report.mock.calls).toEqual([[2], [4]]);

  screen.rerender(carouselOf(2));
  screen.getByText('2 of 2');
  expect(report).toHaveBeenLastCalledWith(1);

  screen.rerender(carouselOf(0));
  expect(screen.queryByText(/ of /)).toBeNull();
});
