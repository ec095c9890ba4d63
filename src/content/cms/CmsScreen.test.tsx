/*
 * Runs CmsScreen against a fake backend and a real store. The tests select a page through the same
 * actions as the app, render the screen, wait for the request and then look for the content or the
 * status text. They cover stacked screens, a missing key, unusable content and the retry after a
 * failure.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import * as webView from '@/platform/webView';
import { strings } from '@/ui/texts';
import { CmsScreen } from './CmsScreen';
import { openFullScreenCmsBlock, openFullScreenCmsPage } from './openCmsPage';

// Prints the HTML as plain text, so that `getByText` can find a page's content without a web view.
jest.spyOn(webView, 'HtmlView').mockImplementation(({ html }) => <Text>{html}</Text>);

const title = 'Legal';
const page = (content: string) => [200, { content }] as const;

/**
 * Selects the page before rendering, because CmsScreen reads the key on its first render and
 * ignores later selections.
 */
async function open(responses: FakeResponses, key = 'legal') {
  const app = createTestApp(responses);
  app.store.dispatch(openFullScreenCmsPage(key, { title }));
  renderWithStore(app.store, <CmsScreen title={title} />);
  await act(flushPromises);
  return app;
}

// Both kinds run the same scenario, since each has its own selection field and its own endpoint.
test.each([
  ['page', openFullScreenCmsPage, false],
  ['block', openFullScreenCmsBlock, true],
])('a %s stays when another one opens on top of it', async (kind, openFull, isCmsBlock) => {
  const { store, names } = createTestApp({
    [`GET cms/${kind}/a`]: page('First'),
    [`GET cms/${kind}/b`]: page('Second'),
  });
  // The React keys keep the screen of 'a' mounted when 'b' is added, as in a navigation stack.
  const draw = (keys: string[]) => (
    <>
      {keys.map((key) => (
        <CmsScreen isCmsBlock={isCmsBlock} key={key} title={title} />
      ))}
    </>
  );
  store.dispatch(openFull('a', { title }));
  renderWithStore(store, draw(['a']));
  await act(flushPromises);
  // Changes the selection in the store while the first screen is still mounted.
  act(() => store.dispatch(openFull('b', { title })));
  screen.rerender(draw(['a', 'b']));
  await act(flushPromises);
  screen.getByText('First');
  screen.getByText('Second');
  // Two requests in total: the first screen neither loads again nor switches to 'b'.
  expect(names()).toEqual([`GET cms/${kind}/a`, `GET cms/${kind}/b`]);
});

// With an empty key the fetcher returns before it creates a query, and the screen shows its empty
// text.
test('sends no request without a key', async () => {
  const { sent } = await open({}, '');
  expect(sent).toEqual([]);
  screen.getByText(strings('cms.emptyList'));
});

test("treats content that isn't a string as empty", async () => {
  await open({ 'GET cms/page/legal': [200, { content: [] }] });
  screen.getByText(strings('cms.emptyList'));
});

// The refused case expects the general empty text instead of the backend's message. The second
// case has no response at all, which counts as a network error.
test.each([
  ['is refused', { 'GET cms/page/legal': [404, { code: '-1', message: 'No such page' }] }, 'cms.emptyList'],
  ['gets no response', {}, 'error.networkError'],
] as const)('offers a retry if a page %s', async (_, failed, text) => {
  // A mutable copy, because the test replaces the response between the first attempt and the
  // retry.
  const responses: Record<string, FakeResponse> = { ...failed };
  const { dialogs } = await open(responses);
  screen.getByText(strings(text));
  // The failure appears within the screen, so no dialog may open as well.
  expect(dialogs()).toEqual([]);
  responses['GET cms/page/legal'] = page('Here it is');
  fireEvent.press(screen.getByRole('button', { name: strings('button.retry') }));
  await act(flushPromises);
  screen.getByText('Here it is');
});
