import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { updateNewsList } from '@/catalog/filters/postLists.actions';
import { NewsScreen } from './NewsScreen';
import { updateDataNewsFilter } from './news.state';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const posts = Array.from({ length: 45 }, (_, id) => ({
  post_id: String(id),
  title: `Post ${id}`,
  published_at: '05/03/2021 10:30:00',
  categories: [id < 25 ? 'Shops' : 'Health', 'All'],
}));

const list = () => screen.UNSAFE_getByType(FlatList);
const shown = () => list().props.data.length;

test('shows the news in pages, and starts again when a category is chosen', async () => {
  const { store } = createTestApp({ 'GET blog/posts': [200, { posts }] }, 'news');
  renderWithStore(store, <NewsScreen />);
  await act(async () => void (await flushPromises()));
  const counts = [shown()];
  for (let turn = 0; turn < 3; turn += 1) {
    fireEvent(list(), 'endReached');
    counts.push(shown());
  }
  expect(counts).toEqual([20, 40, 45, 45]);
  expect(screen.getAllByText('05 March 2021')).not.toHaveLength(0);

  act(() => {
    store.dispatch(updateDataNewsFilter({ item: { category_id: 0, label: 'Shops', enable: false }, index: 0 }));
    store.dispatch(updateNewsList());
  });
  expect(shown()).toBe(20);
  screen.unmount();
});
