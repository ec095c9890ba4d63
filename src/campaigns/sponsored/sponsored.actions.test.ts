/*
 * Tests sending an invitation from the filled-in form to the request, the dialogs and the state
 * left behind. `write` builds an app with fake responses, logs a customer in and fills in the
 * form; the tests then call `send` and look at what was sent or shown. The cases differ in what is
 * known after an attempt: accepted, invalid, refused, or without an answer. That decides whether
 * the form is cleared and whether a second attempt asks first.
 */
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { strings } from '@/ui/texts';
import { checkUserLoggedSponsored } from './sponsored.actions';
import { type SponsoredState, setSponsoredState } from './sponsored.state';

const REQUEST = 'POST customer/sponsorship';
/**
 * The space before the address and the blank message are deliberate input: both pass validation
 * and must reach the backend unchanged.
 */
const typed = { name: 'Eva', email: ' eva@example.com', message: ' ', checkBoxTerms: true };

function write(responses: FakeResponses, form = typed) {
  const app = createTestApp(responses, 'sponsored');
  const { dispatch, getState } = app.store;
  // Without a token, the action would open the login scene instead of sending.
  dispatch(setUserAccessToken('hers'));
  // `send` gets the form as an argument, so the state is filled in only to show afterwards whether
  // it was cleared or kept.
  dispatch(createFieldsSetter<SponsoredState>(setSponsoredState)(form));
  return { ...app, form: () => getState().SponsoredReducer, send: () => dispatch(checkUserLoggedSponsored(form)) };
}

afterEach(() => jest.restoreAllMocks());

test.each([
  [{ code: '0', message: 'Thank you' }, ['Thank you']],
  [{ code: '0', message: '' }, []],
])('sends an invitation as typed, and clears the form after %j', async (response, dialogs) => {
  const app = write({ [REQUEST]: [200, response] });
  await app.send();
  // The consent is checked in the app but is not part of the request body.
  expect(app.sent[0]?.body).toEqual({ sponsorshipRequest: { name: 'Eva', email: ' eva@example.com', message: ' ' } });
  expect(app.dialogs()).toEqual(dialogs);
  expect(app.form()).toMatchObject({ name: '', email: '', message: '', checkBoxTerms: false, unansweredEmail: '' });
});

test('shows invalid fields, and sends nothing', async () => {
  const app = write({}, { ...typed, name: ' ', message: '' });
  await app.send();
  // A name of one space counts as missing, and so does an empty message, although a message of one
  // space is accepted above.
  expect([app.form().error?.map(({ key }) => key), app.names()]).toEqual([['name', 'message'], []]);
});

test.each([
  ['with a message', { code: '-1', message: 'Eva shops here already' }, 'Eva shops here already'],
  ['without a message', { code: '-3', message: '' }, strings('error.server400')],
])('sends an invitation again without asking after it was refused %s', async (_, response, words) => {
  const app = write({ [REQUEST]: [200, response] });
  await app.send();
  // A refusal proves that the invitation didn't arrive, so the second attempt goes straight out
  // and shows the backend's words again, not the question.
  await app.send();
  expect(app.dialogs()).toEqual([words, words]);
  expect(app.form()).toMatchObject({ ...typed, isLoading: false });
});

test('asks before sending an invitation again that may have arrived', async () => {
  // No response is defined for the request, so the first attempt ends without an answer and its
  // address stays in doubt.
  const app = write({});
  await app.send();
  await app.send();
  // Two attempts but one request: the second stopped at the question.
  expect(app.names()).toHaveLength(1);
  expect(app.dialogs()).toEqual([
    expect.stringContaining('Internet'),
    expect.stringContaining('eva@example.com may have'),
  ]);
  app.pressButton();
  // Gives a request started by the button time to show up; otherwise the count below would prove
  // nothing.
  await flushPromises();
  expect(app.names()).toHaveLength(1);
});
