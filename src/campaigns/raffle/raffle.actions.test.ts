/*
 * Tests the registration of raffle codes and the submission of personal data through a real store
 * and a fake backend. Each test sets up responses, dispatches the actions as the forms would, and
 * checks the requests sent, the dialogs shown and the state left behind. A request without a
 * prepared response fails like a lost connection, and many cases rely on that. The central rule is
 * that after a failure, the backend's data is read again before the customer is told the outcome.
 */
import { Alert } from 'react-native';
import { getCustomerExtraInfoSuccess } from '@/account/session/extraInfo.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { strings } from '@/ui/texts';
import { apiGetAccumulatedParticipations } from '../scratches/scratches.actions';
import { registerRaffleCode } from './registerCode.actions';
import { clearRegisterState, setCodeForm } from './registerCode.state';
import { apiPostRgpdForm } from './rgpdForm.actions';
import { setStateForm } from './rgpdForm.state';

/**
 * These names are used both as keys of the fake responses and to find requests in `app.sent`, so
 * they must match method and path exactly.
 */
const REGISTER = 'POST anniversary2020/registerParticipation';
const READ = 'GET anniversary2020/customer/participations';
const DATA = 'POST anniversary2020/customer/rgpd';

const registered = strings('registerCodeForRaffle.alerts.register.onSuccess.title');
const used = { code: '-1', message: 'Used' };
/**
 * Lets the check after a refusal succeed without finding a card, so that the refusal stands.
 */
const none: FakeResponses = { [READ]: [200, { participations: [] }] };
const inRaffle = (participation_id: string): FakeResponses => ({
  [READ]: [200, { participations: [{ participation_id, associated_raffle: true }] }],
});

/**
 * Starts with a logged-in customer on the raffle screen. `responses` is a copy that is also
 * returned, so that a test can change or delete an answer between two requests.
 */
function openRaffle(first: FakeResponses) {
  const responses: Record<string, FakeResponse> = { ...first };
  const app = createTestApp(responses, 'registerCoderForRaffle');
  app.store.dispatch(setUserAccessToken('token'));
  return {
    ...app,
    responses,
    /** Texts of the dialogs: the title, or else the message. */
    said: () => jest.mocked(Alert.alert).mock.calls.map(([title, message]) => title || message),
    form: () => app.store.getState().RegisterCodeReducer,
    // Dispatches the registration twice without waiting in between, like a double press. It
    // returns how often the success callback ran, so a code that gets registered must give exactly
    // 1.
    register: async (formCode: string) => {
      const onSuccessRegister = jest.fn();
      app.store.dispatch(setCodeForm({ prop: 'formCode', value: formCode }));
      const pressed = app.store.dispatch(registerRaffleCode({ onSuccessRegister }));
      await Promise.all([pressed, app.store.dispatch(registerRaffleCode({ onSuccessRegister }))]);
      return onSuccessRegister.mock.calls.length;
    },
  };
}

afterEach(() => jest.restoreAllMocks());

// A9 guards the comparison of result codes: as a number, `'-0'` would equal 0 and pass for a
// success. A7 is refused, but the check finds it in the raffle, so it counts as registered. A8 has
// no response for the check. For A5, the check finds just another card, A4. The last row finds `
// a6 ` as `A6`, so spaces and case don't matter there.
test.each<[string, code: string, FakeResponses, isDone: boolean, said: string[]]>([
  ['registered', 'A1', { [REGISTER]: [200, { code: '0', message: '' }] }, true, [registered]],
  ['registered, with a message', 'A2', { [REGISTER]: [200, { code: '0', message: 'Luck!' }] }, true, ['Luck!']],
  ['refused with status 200', 'A3', { ...none, [REGISTER]: [200, used] }, false, ['Used']],
  [
    'not taken after an error',
    'A9',
    { ...none, [REGISTER]: [200, { code: '-0' }] },
    false,
    [strings('error.server500')],
  ],
  ['refused', 'A4', { ...none, [REGISTER]: [400, used] }, false, ['Used']],
  ['registered by an earlier request', 'A7', { ...inRaffle('A7'), [REGISTER]: [200, used] }, true, [registered]],
  ['refused, and the check fails', 'A8', { [REGISTER]: [200, used] }, false, [strings('error.networkError')]],
  ['not registered after a network error', 'A5', inRaffle('A4'), false, [strings('error.networkError')]],
  ['registered, though the response got lost', ' a6 ', inRaffle('A6'), true, [registered]],
])('a code is %s', async (_, code, responses, isDone, said) => {
  const app = openRaffle(responses);
  expect(await app.register(code)).toBe(Number(isDone));
  expect(app.said()).toEqual(said);
  // One request despite two dispatches, with the code just as it was typed.
  expect(app.sent.filter(({ name }) => name === REGISTER).map(({ body }) => body)).toEqual([{ rasca_code: code }]);
  // A success empties the field; after a failure the code stays, so that the customer can correct
  // it or try again.
  expect(app.form()).toMatchObject({ formCode: isDone ? '' : code, loadingRegister: false });
  expect(app.form().success?.registeredCode).toBe(isDone ? code.trim() : undefined);
});

// The counterpart of row A7 above: the responses are the same in kind, but the store already knows
// that the card was in a raffle.
test("doesn't count a card that was in a raffle before as registered", async () => {
  const app = openRaffle({ ...inRaffle('B1'), [REGISTER]: [200, used] });
  // Must come before the registration. It gives the store the earlier cards, and without them B1
  // would look newly registered.
  await app.store.dispatch(apiGetAccumulatedParticipations());
  expect(await app.register('B1')).toBe(0);
  expect(app.said()).toEqual(['Used']);
});

// Logs out the customer that `openRaffle` has logged in. Neither action may send a request then;
// the registration opens the login scene instead.
test('asks guests to log in, and keeps the typed code', async () => {
  const app = openRaffle({});
  app.store.dispatch(setUserAccessToken(''));
  await app.register('D1');
  await app.store.dispatch(apiGetAccumulatedParticipations());
  expect([app.sent, app.said(), app.form().formCode]).toEqual([[], [], 'D1']);
  expect(app.opened[0]).toEqual(['authScene', expect.objectContaining({ closeAfterSuccess: true })]);
});

test('ignores the result after a logout', async () => {
  const app = openRaffle({});
  // The registration itself has no response and fails, which starts the check. Holding that one
  // leaves a gap in which to log out.
  const lose = app.hold(READ);
  const pressed = app.register('E1');
  await flushPromises();
  // Makes sure that the check is already under way; otherwise the logout would come too early to
  // test anything.
  expect(app.names()).toEqual([REGISTER, READ]);
  app.store.dispatch(setUserAccessToken(''));
  lose();
  await pressed;
  expect(app.said()).toEqual([]);
});

test.each<[string, isClosed: boolean, isAsked: boolean, said: string[]]>([
  ['in the open form', false, true, []],
  ['in a dialog if the form has been closed', true, false, [strings('rgpdForm.title')]],
])('asks for personal data %s', async (_, isClosed, isAsked, said) => {
  const app = openRaffle({ [REGISTER]: [200, { code: '-9' }] });
  // With the answer held back, the form can be closed between the request and the response.
  const respond = app.hold(REGISTER);
  const pressed = app.register('C1');
  await flushPromises();
  if (isClosed) app.store.dispatch(clearRegisterState());
  respond();
  await pressed;
  // The backend's `'-9'` asks for personal data. The modal belongs to the form, so a closed form
  // needs a dialog instead.
  expect([app.form().isRgpdModalOpen, app.said()]).toEqual([isAsked, said]);
  // The customer needn't type the code again.
  jest.mocked(Alert.alert).mock.lastCall?.[2]?.[1]?.onPress?.();
  // In the open form there was no dialog, so the optional calls above do nothing and no scene
  // opens. Otherwise the dialog's second button opens the raffle screen with C1 filled in.
  expect(app.opened).toEqual(isClosed ? [['registerCoderForRaffle', expect.objectContaining({ code: 'C1' })]] : []);
});

// `saved` is what the backend has after the lost response, `before` what the store knew earlier.
// Matching data proves a success only if it wasn't there before: in the second row both are the
// same, so the request may never have arrived.
test.each([
  ['contains them', '12345678Z', '', [strings('rgpdForm.response.onSuccess.title')]],
  ['contained them before', '12345678Z', '12345678Z', [strings('error.networkError')]],
  ["doesn't contain them", 'other', '', [strings('error.networkError')]],
])('after a lost response, checks whether the account %s', async (_, saved, before, said) => {
  const account = { dni: saved, customer_telephone: '612345678', customer_island: 2 };
  const app = openRaffle({ 'GET customer/extrainfo': [200, account] });
  app.store.dispatch(getCustomerExtraInfoSuccess({ ...account, dni: before }));
  // The island is the string `'2'` here and the number 2 in the account, so the comparison has to
  // accept both forms.
  const form = { dni: '12345678Z', phone: '612345678', island: { value: '2', label: '' }, acceptedRpgd: true };
  for (const [prop, value] of Object.entries(form)) {
    // The cast is needed because `Object.entries` loses the link between a field's name and the
    // type of its value.
    app.store.dispatch(setStateForm({ prop, value } as Parameters<typeof setStateForm>[0]));
  }
  await app.store.dispatch(apiPostRgpdForm(jest.fn()));
  expect(app.said()).toEqual(said);
});

// Goes through the failures in turn and ends with a success: missing consent, a refusal with a
// message, one without, and a lost response. The dialogs are compared together at the end, so
// their order shows which attempt caused which text.
test('keeps the personal data until the backend has saved it', async () => {
  const island = { value: '2', label: 'Tenerife' };
  const app = openRaffle({ [DATA]: [200, { code: '-1', message: 'Wrong document' }] });
  const onDone = jest.fn();
  const send = () => app.store.dispatch(apiPostRgpdForm(onDone));
  const data = () => app.store.getState().RGPDFormReducer;

  // Keyboards add a space after a suggested word.
  app.store.dispatch(setStateForm({ prop: 'dni', value: '12345678Z ' }));
  app.store.dispatch(setStateForm({ prop: 'phone', value: '+34612345678' }));
  app.store.dispatch(setStateForm({ prop: 'island', value: island }));
  await send();
  // Without consent nothing is sent, and the error carries the field's name so that the form can
  // show it there.
  expect([app.sent, data().formError]).toEqual([[], [{ key: 'acceptedRpgd', value: strings('error.form.notEmpty') }]]);

  app.store.dispatch(setStateForm({ prop: 'acceptedRpgd', value: true }));
  await send();
  app.responses[DATA] = [200, { code: '-3', message: '' }];
  await send();
  // Without a response, the next attempt fails as a network error.
  delete app.responses[DATA];
  await send();
  // The stored document number keeps its trailing space: trimming happens for the request, not in
  // the field.
  expect(data()).toMatchObject({ dni: '12345678Z ', island, isLoadingRgpd: false });
  expect(onDone).not.toHaveBeenCalled();

  app.responses[DATA] = [200, { code: '0' }];
  await send();
  // The form closes once the customer confirms the success dialog.
  app.pressButton();
  // `'12345678Z '` goes out without the space and `'+34612345678'` without its prefix; the island
  // is reduced to its `value`.
  expect(app.sent.at(-1)?.body).toEqual({ taxvat: '12345678Z', phone: '612345678', island: '2' });
  expect(app.said()).toEqual([
    'Wrong document',
    strings('rgpdForm.response.onError.title'),
    strings('error.networkError'),
    strings('rgpdForm.response.onSuccess.title'),
  ]);
  // The personal data leaves the store after the success, and `onDone` has run once over all the
  // attempts.
  expect([data().dni, onDone.mock.calls.length]).toEqual(['', 1]);
});
