import { act, fireEvent, screen } from '@testing-library/react-native';
import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { renderWith } from '@/app/store/renderWith';
import { SearchScreen } from './SearchScreen';

const SEARCH = 'GET catalog/search';
const NOTHING = 'No search results found.\ntry it later.';

const found = (...names: string[]) => [200, { products: names.map((name) => ({ product_id: name, name })) }] as const;

type Changing = { -readonly [Name in keyof Answers]: Answers[Name] };

function open(answers: Changing = {}) {
  const app = openApp(answers, 'search');
  const renderScreen = () => renderWith(app.store, <SearchScreen />);
  return { ...app, renderScreen, terms: () => app.sent.map(({ address }) => new URL(address).searchParams.get('q')) };
}

function search(term: string) {
  const field = screen.getByLabelText('Search');
  fireEvent.changeText(field, term);
  fireEvent(field, 'submitEditing');
}

const isVisible = (text: string) => screen.queryByText(text) !== null;

afterEach(() => jest.restoreAllMocks());

test('shows the results or a message, and starts empty at the next visit', async () => {
  const answers: Changing = { [SEARCH]: found() };
  const { renderScreen, terms } = open(answers);
  const first = renderScreen();
  expect(isVisible(NOTHING)).toBe(false);
  search('');
  await screen.findByText(NOTHING);

  answers[SEARCH] = found('Milk');
  search('m');
  await screen.findByText('Milk');
  expect(isVisible(NOTHING)).toBe(false);
  expect(terms()).toEqual(['', 'm']);

  first.unmount();
  renderScreen();
  expect([isVisible('Milk'), isVisible(NOTHING)]).toEqual([false, false]);
});

test('keeps the earlier results after a failed search, with a retry button', async () => {
  const answers: Changing = { [SEARCH]: found('Milk') };
  const { renderScreen } = open(answers);
  renderScreen();
  search('milk');
  await screen.findByText('Milk');
  answers[SEARCH] = [400, {}];
  search('bread');
  const retry = await screen.findByRole('button', { name: 'Retry' });
  expect(isVisible('Milk')).toBe(true);
  answers[SEARCH] = found('Bread');
  fireEvent.press(retry);
  await screen.findByText('Bread');
  expect(isVisible('Milk')).toBe(false);
});

test('ignores responses to an earlier search, and those that arrive after the screen was closed', async () => {
  const answers: Changing = { [SEARCH]: found('Milk') };
  const { renderScreen, hold } = open(answers);
  const first = renderScreen();
  const answerMilk = hold(SEARCH);
  search('milk');
  answers[SEARCH] = found('Bread');
  const answerBread = hold(SEARCH);
  search('bread');
  answerMilk();
  await act(flushPromises);
  expect(isVisible('Milk')).toBe(false);

  first.unmount();
  renderScreen();
  answerBread();
  await act(flushPromises);
  expect(isVisible('Bread')).toBe(false);
});
