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
  const draw = () => renderWith(app.store, <SearchScreen />);
  return { ...app, draw, terms: () => app.sent.map(({ address }) => new URL(address).searchParams.get('q')) };
}

function search(term: string) {
  const field = screen.getByLabelText('Search');
  fireEvent.changeText(field, term);
  fireEvent(field, 'submitEditing');
}

const isThere = (text: string) => screen.queryByText(text) !== null;

afterEach(() => jest.restoreAllMocks());

test('finds whatever was typed, says when there is nothing, and begins anew at the next visit', async () => {
  const answers: Changing = { [SEARCH]: found() };
  const { draw, terms } = open(answers);
  const first = draw();
  expect(isThere(NOTHING)).toBe(false);
  search('');
  await screen.findByText(NOTHING);

  answers[SEARCH] = found('Milk');
  search('m');
  await screen.findByText('Milk');
  expect(isThere(NOTHING)).toBe(false);
  expect(terms()).toEqual(['', 'm']);

  first.unmount();
  draw();
  expect([isThere('Milk'), isThere(NOTHING)]).toEqual([false, false]);
});

test('a search that fails leaves what was found before, and can be tried again', async () => {
  const answers: Changing = { [SEARCH]: found('Milk') };
  const { draw } = open(answers);
  draw();
  search('milk');
  await screen.findByText('Milk');
  answers[SEARCH] = [400, {}];
  search('bread');
  const retry = await screen.findByRole('button', { name: 'Retry' });
  expect(isThere('Milk')).toBe(true);
  answers[SEARCH] = found('Bread');
  fireEvent.press(retry);
  await screen.findByText('Bread');
  expect(isThere('Milk')).toBe(false);
});

test('an answer counts only for the last search of an open screen', async () => {
  const answers: Changing = { [SEARCH]: found('Milk') };
  const { draw, hold } = open(answers);
  const first = draw();
  const answerMilk = hold(SEARCH);
  search('milk');
  answers[SEARCH] = found('Bread');
  const answerBread = hold(SEARCH);
  search('bread');
  answerMilk();
  await act(flushPromises);
  expect(isThere('Milk')).toBe(false);

  first.unmount();
  draw();
  answerBread();
  await act(flushPromises);
  expect(isThere('Bread')).toBe(false);
});
