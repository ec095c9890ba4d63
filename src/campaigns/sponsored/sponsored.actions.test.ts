import { setUserAccessToken } from '@/account/session/user.state';
import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { setFields } from '@/app/store/setFields';
import { strings } from '@/ui/texts';
import { checkUserLoggedSponsored } from './sponsored.actions';
import { type SponsoredState, setSponsoredState } from './sponsored.state';

const REQUEST = 'POST customer/sponsorship';
const typed = { name: 'Eva', email: ' eva@example.com', message: ' ', checkBoxTerms: true };

function write(answers: Answers, form = typed) {
  const app = openApp(answers, 'sponsored');
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('hers'));
  dispatch(setFields<SponsoredState>(setSponsoredState)(form));
  return { ...app, form: () => getState().SponsoredReducer, send: () => dispatch(checkUserLoggedSponsored(form)) };
}

afterEach(() => jest.restoreAllMocks());

test.each([
  [{ code: '0', message: 'Thank you' }, ['Thank you']],
  [{ code: '0', message: '' }, []],
])('an invitation goes out as it was typed, and after %j the form is empty', async (answer, told) => {
  const app = write({ [REQUEST]: [200, answer] });
  await app.send();
  expect(app.sent[0]?.body).toEqual({ sponsorshipRequest: { name: 'Eva', email: ' eva@example.com', message: ' ' } });
  expect(app.told()).toEqual(told);
  expect(app.form()).toMatchObject({ name: '', email: '', message: '', checkBoxTerms: false, unansweredEmail: '' });
});

test('a wrong field is named, and nothing is sent', async () => {
  const app = write({}, { ...typed, name: ' ', message: '' });
  await app.send();
  expect([app.form().error?.map(({ key }) => key), app.names()]).toEqual([['name', 'message'], []]);
});

test.each([
  ['with words', { code: '-1', message: 'Eva shops here already' }, 'Eva shops here already'],
  ['without a word', { code: '-3', message: '' }, strings('error.server400')],
])('an invitation that was refused %s is simply sent again', async (_, answer, words) => {
  const app = write({ [REQUEST]: [200, answer] });
  await app.send();
  await app.send();
  expect(app.told()).toEqual([words, words]);
  expect(app.form()).toMatchObject({ ...typed, isLoading: false });
});

test('a friend who may have the invitation already gets it again only if the customer says so', async () => {
  const app = write({});
  await app.send();
  await app.send();
  expect(app.names()).toHaveLength(1);
  expect(app.told()).toEqual([
    expect.stringContaining('Internet'),
    expect.stringContaining('eva@example.com may have'),
  ]);
  app.pressButton();
  await flushPromises();
  expect(app.names()).toHaveLength(1);
});
