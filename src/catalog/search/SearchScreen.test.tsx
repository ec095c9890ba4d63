/*
 * Runs the search screen against a fake backend and checks what a customer sees. The tests swap
 * the entry in `responses` between searches to change the backend's next answer, and use `hold` to
 * decide when a response arrives. Closing and reopening the screen with the same store shows
 * whether results leak from one visit to the next.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { SearchScreen } from './SearchScreen';

const SEARCH = 'GET catalog/search';
const NOTHING = 'No search results found.\ntry it later.';

const found = (...names: string[]) => [200, { products: names.map((name) => ({ product_id: name, name })) }] as const;

/**
 * Removes `readonly`, so that a test can replace a response after the app was created.
 */
type Changing = { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] };

function open(responses: Changing = {}) {
  const app = createTestApp(responses, 'search');
  const renderScreen = () => renderWithStore(app.store, <SearchScreen />);
  // `terms` gives the search term of each request sent, in order, or null for a request without
  // `q`.
  return { ...app, renderScreen, terms: () => app.sent.map(({ url }) => new URL(url).searchParams.get('q')) };
}

function search(term: string) {
  const field = screen.getByLabelText('Search');
  fireEvent.changeText(field, term);
  fireEvent(field, 'submitEditing');
}

const isVisible = (text: string) => screen.queryByText(text) !== null;

afterEach(() => jest.restoreAllMocks());

test('shows the results or a message, and starts empty at the next visit', async () => {
  const responses: Changing = { [SEARCH]: found() };
  const { renderScreen, terms } = open(responses);
  const first = renderScreen();
  expect(isVisible(NOTHING)).toBe(false);
  search('');
  await screen.findByText(NOTHING);

  responses[SEARCH] = found('Milk');
  search('m');
  await screen.findByText('Milk');
  expect(isVisible(NOTHING)).toBe(false);
  expect(terms()).toEqual(['', 'm']);

  first.unmount();
  // The store outlives the screen, so the first visit's results would show here if they weren't
  // cleared.
  renderScreen();
  expect([isVisible('Milk'), isVisible(NOTHING)]).toEqual([false, false]);
});

test('keeps the earlier results after a failed search, with a retry button', async () => {
  const responses: Changing = { [SEARCH]: found('Milk') };
  const { renderScreen } = open(responses);
  renderScreen();
  search('milk');
  await screen.findByText('Milk');
  responses[SEARCH] = [400, {}];
  search('bread');
  const retry = await screen.findByRole('button', { name: 'Retry' });
  expect(isVisible('Milk')).toBe(true);
  responses[SEARCH] = found('Bread');
  fireEvent.press(retry);
  await screen.findByText('Bread');
  expect(isVisible('Milk')).toBe(false);
});

test('ignores responses to an earlier search, and those that arrive after the screen was closed', async () => {
  const responses: Changing = { [SEARCH]: found('Milk') };
  const { renderScreen, hold } = open(responses);
  const first = renderScreen();
  // The responses are released in the order of the searches, so Milk's arrives when the search for
  // bread is already the current one.
  const respondMilk = hold(SEARCH);
  search('milk');
  responses[SEARCH] = found('Bread');
  const respondBread = hold(SEARCH);
  search('bread');
  respondMilk();
  await act(flushPromises);
  expect(isVisible('Milk')).toBe(false);

  // Bread's response belongs to the latest search, but its screen is gone, which must also make it
  // stale.
  first.unmount();
  renderScreen();
  respondBread();
  await act(flushPromises);
  expect(isVisible('Bread')).toBe(false);
});
