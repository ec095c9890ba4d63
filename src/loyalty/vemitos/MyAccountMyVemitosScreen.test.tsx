import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { renderWith } from '@/app/store/renderWith';
import { MyAccountMyVemitosScreen } from './MyAccountMyVemitosScreen';

const BALANCE = 'GET vemitos/customer/totalvemitos';
const HISTORY = 'GET vemitos/customer/history';

const bread = { transaction_type: '0', concept: 'Bread', created_at: '2026-05-09 10:00:00', vemitos_quantity: 25 };
const bags = { transaction_type: 1, concept: 'Bags', created_at: '2026-05-08 10:00:00', vemitos_quantity: '10' };

/** Returns what answers the slow request. */
async function open(answers: Answers, slow?: string) {
  const { store, hold } = openApp(answers);
  const answer = slow && hold(slow);
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(
    getGlobalConfigSuccess({
      text_vemitos_history: { empty_history_text: 'Nothing yet' },
      filter_vemitos_history: [{ title_native: 'redeemed', title_custom: 'Spent' }],
    }),
  );
  renderWith(store, <MyAccountMyVemitosScreen />);
  await act(flushPromises);
  return answer || undefined;
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

afterEach(() => jest.restoreAllMocks());

test.each<[string, Answers[string] | undefined, string | undefined]>([
  ['a number', [200, { vemitos: 60 }], 'Balance: 60'],
  ['missing', [200, {}], 'Balance: 0'],
  ['not known', undefined, undefined],
])('a balance that is %s', async (_, answer, shown) => {
  await open({ [HISTORY]: [200, { items: null }], ...(answer && { [BALANCE]: answer }) });
  expect(screen.queryByText(/Balance/)?.props.children).toBe(shown);
  expect(screen.queryByText('Nothing yet') === null).toBe(shown === undefined);
});

test('the history is narrowed to what the customer looks for, until they want all of it again', async () => {
  await open({ [BALANCE]: [200, { vemitos: 15 }], [HISTORY]: [200, { items: [bread, bags] }] });
  press('Filter by');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Spent' }));
  expect(screen.getByText('Bread')).toBeTruthy();
  press('Continuar');
  expect([screen.queryByText('Bread'), screen.getByText('- 10')]).toEqual([null, expect.anything()]);
  press('Delete filters');
  expect(screen.getByText('Bread')).toBeTruthy();
});

test('a balance that takes its time does not hold up the history', async () => {
  const answer = await open({ [BALANCE]: [200, { vemitos: 15 }], [HISTORY]: [200, { items: [bread] }] }, BALANCE);
  expect([screen.queryByText('Bread') !== null, screen.queryByText('Balance: 15')]).toEqual([true, null]);
  answer?.();
  await act(flushPromises);
  expect(screen.getByText('Balance: 15')).toBeTruthy();
});
