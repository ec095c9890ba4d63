/*
 * Tests `apiPostCustomerContact` against a store with a fake backend: the body it sends, the
 * screen it opens, and what is left of the form after a success, a refusal, a network error or a
 * late response. Each test starts from `openForm`, which fills the store with `typed` through the
 * real actions.
 */
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { apiPostCustomerContact } from './contact.actions';
import { clearDataContact, setContactState } from './contact.state';

const REQUEST = 'POST customer/contact';
const typed = {
  name: 'Ana',
  surname: 'Suárez',
  email: 'ana@example.com',
  phone: '612345678',
  message: 'Where is my order?',
  option: '1',
  option2: '3',
  checkBoxTerms: true,
};

function openForm(responses: FakeResponses) {
  const app = createTestApp(responses, 'contact');
  const { dispatch, getState } = app.store;
  dispatch(clearDataContact());
  // `Object.entries` loses the link between a field and the type of its value, hence the cast.
  for (const [prop, value] of Object.entries(typed)) dispatch(setContactState({ prop, value } as never));
  const form = () => getState().ContactReducer;
  return {
    ...app,
    dispatch,
    form,
    // Reads the form at the moment of the call, so changes dispatched after `openForm` are sent
    // too. Without an argument it sends as a guest, which is why the first test expects
    // `accept_politics: 1`.
    send: (accessToken = '') => dispatch(apiPostCustomerContact({ ...form(), accessToken })),
  };
}

afterEach(() => jest.restoreAllMocks());

test('sends a message without a hidden second reason, and clears the form', async () => {
  const app = openForm({ [REQUEST]: [200, { code: '0' }] });
  // Reason "2" has no second reasons, so the "3" typed as `option2` must not reach the body.
  app.dispatch(setContactState({ prop: 'option', value: '2' }));
  // The thunk only returns the navigation step; the test has to call it before `app.opened`
  // contains a screen.
  (await app.send())?.();
  expect(app.sent[0]?.body).toEqual({
    contactRequest: {
      firstname: 'Ana',
      lastname: 'Suárez',
      email: 'ana@example.com',
      telephone: '612345678',
      incidence: '2',
      reason: '',
      message: 'Where is my order?',
      accept_politics: 1,
    },
  });
  expect(app.opened).toEqual([['contactSuccess', expect.objectContaining({ type: 'replace' })]]);
  expect(app.form()).toMatchObject({ name: '', message: '', isLoading: false });
});

test.each<[string, FakeResponses, unknown]>([
  ['a refusal with status 200', { [REQUEST]: [200, { code: '-1', message: 'Too long' }] }, 'Too long'],
  ['a network error', {}, expect.stringContaining('Internet connection')],
])('%s shows an error, and keeps the typed text', async (_, responses, dialogs) => {
  // Without a response for the request, the fake backend behaves like a lost connection.
  const app = openForm(responses);
  expect(await app.send()).toBeUndefined();
  expect(app.dialogs()).toEqual([dialogs]);
  expect(app.form()).toMatchObject({ ...typed, error: null, isLoading: false });
});

test("the response to an earlier message doesn't clear a new form", async () => {
  const app = openForm({ [REQUEST]: [200, {}] });
  // Holds the response back, so that the form can change while the request is under way.
  const respond = app.hold(REQUEST);
  const sending = app.send();
  app.dispatch(clearDataContact());
  app.dispatch(setContactState({ prop: 'message', value: 'One more thing' }));
  respond();
  await sending;
  expect(app.form().message).toBe('One more thing');
});
