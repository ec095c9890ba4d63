import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import type { SceneKey } from '@/app/router/sceneKeys';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { analytics } from '@/platform/analytics';
import { strings } from '@/ui/texts';
import { setAnniversaryState } from './anniversary.state';
import { apiPostAnniversaryRasca, apiPostAnniversaryTerns, registerAnniversaryCode } from './anniversaryCode.actions';

const CODE = 'POST anniversary2020/rasca';
const CARDS = 'GET anniversary2020/customer/participations';
const used = { code: '-1', message: 'This code has been used already.' };
const data = { acceptAnniversary2020: true, dni: '12345678Z', phone: '600100101', idIslandSelect: '2' };

function typeCode(responses: FakeResponses, scene: SceneKey = 'anniversary', known: Partial<typeof data> = data) {
  const app = createTestApp(responses, scene);
  const { dispatch, getState } = app.store;
  const log = jest.spyOn(analytics, 'logEvent');
  dispatch(setUserAccessToken('hers'));
  dispatch(createFieldsSetter(setUserExtraInfoState)(known));
  dispatch(setAppState({ prop: 'anniversary2020', value: { islands: [{ value: '2', label: 'Tenerife' }] } }));
  dispatch(setAnniversaryState({ prop: 'anniversaryRascaCode', value: 'GANA2027' }));
  return {
    ...app,
    dispatch,
    code: () => getState().AnniversaryReducer,
    logged: () => log.mock.calls.map(([name, { ticket, name_island } = {}]) => [name, ticket, name_island]),
  };
}

afterEach(() => jest.restoreAllMocks());

const waits = [200, { participations: [{ participation_id: 'GANA2027' }] }] as const;
const none = [200, { participations: [] }] as const;

test.each<[string, FakeResponses]>([
  ['is accepted', { [CODE]: [200, { code: '0' }] }],
  ['was registered by a request whose response got lost', { [CODE]: [400, used], [CARDS]: waits }],
  ['has just been registered, though the response gets lost', { [CARDS]: waits }],
])('a code that %s is cleared from the field', async (_, responses) => {
  const app = typeCode(responses);
  await app.dispatch(apiPostAnniversaryRasca());
  expect(app.opened).toEqual([
    ['anniversaryOtherRasca', expect.objectContaining({ showTitle: true, type: 'replace' })],
  ]);
  expect(app.code()).toMatchObject({ anniversaryRascaCode: '', errorRasca: [], isLoadingPostAnniversaryRasca: false });
  expect(app.logged()).toEqual([['AnalyticsEventTicketAnniversary2020OK', 'GANA2027', 'Tenerife']]);
  expect(app.dialogs()).toEqual([]);
});

test.each<[string, FakeResponses, string]>([
  ['a refusal', { [CODE]: [400, used], [CARDS]: none }, used.message],
  ['a refusal with status 200', { [CODE]: [200, used], [CARDS]: none }, used.message],
  [
    'a refusal without words',
    { [CODE]: [200, { code: '-3', message: '' }], [CARDS]: none },
    'Wow!, something has not gone as expected, please try again.',
  ],
])('%s is shown below the code, which stays in the field', async (_, responses, value) => {
  const app = typeCode(responses);
  await app.dispatch(apiPostAnniversaryRasca());
  expect(app.opened).toEqual([['anniversaryOtherRasca', expect.objectContaining({ showTitle: false })]]);
  expect(app.code()).toMatchObject({
    anniversaryRascaCode: 'GANA2027',
    errorRasca: [{ key: 'anniversaryRascaCode', value }],
  });
  expect(app.logged()).toEqual([['AnalyticsEventTicketAnniversary2020KO', 'GANA2027', 'Tenerife']]);
});

test('shows the refusal if the customer registers the same code again', async () => {
  const responses: Record<string, FakeResponse> = { [CODE]: [200, { code: '0' }], [CARDS]: waits };
  const app = typeCode(responses);
  await app.dispatch(apiPostAnniversaryRasca());
  await flushPromises();
  responses[CODE] = [400, used];
  app.dispatch(setAnniversaryState({ prop: 'anniversaryRascaCode', value: 'GANA2027' }));
  await app.dispatch(apiPostAnniversaryRasca());
  expect(app.code()).toMatchObject({ anniversaryRascaCode: 'GANA2027', errorRasca: [{ value: used.message }] });
});

test.each<[string, FakeResponses]>([
  ['the code', { [CARDS]: none }],
  ['the request that checks it', { [CODE]: [400, used] }],
])("without a response to %s, the app doesn't say that the code was refused", async (_, responses) => {
  const app = typeCode(responses);
  await app.dispatch(apiPostAnniversaryRasca());
  expect(app.dialogs()).toEqual([expect.stringContaining('Internet connection')]);
  expect(app.code()).toMatchObject({ anniversaryRascaCode: 'GANA2027', errorRasca: [] });
  expect([app.opened, app.logged()]).toEqual([[], []]);
});

test('shows the result in a dialog if the customer has opened another screen since', async () => {
  const app = typeCode({ [CODE]: [400, used], [CARDS]: none }, 'home');
  await app.dispatch(apiPostAnniversaryRasca());
  expect([app.dialogs(), app.opened]).toEqual([[used.message], []]);
});

test('asks guests to log in, unless the code is empty', async () => {
  const app = typeCode({});
  app.dispatch(setUserAccessToken(''));
  await app.dispatch(registerAnniversaryCode());
  const login = { anniversary: true, typeOfRegister: 'ANNIVERSARY2020', closeAfterSuccess: true };
  expect(app.opened).toEqual([['authScene', expect.objectContaining(login)]]);
  app.dispatch(setAnniversaryState({ prop: 'anniversaryRascaCode', value: '' }));
  await app.dispatch(registerAnniversaryCode());
  expect(app.opened).toHaveLength(1);
  expect(app.code().errorRasca).toEqual([{ key: 'anniversaryRascaCode', value: 'The code entered is invalid' }]);
});

test.each<[string, FakeResponses, message: string]>([
  ['while offline', {}, strings('error.networkError')],
  ['after an error', { 'GET customer/extrainfo': [500] }, strings('error.server500')],
])("doesn't ask for personal data %s: the account may have it", async (_, responses, message) => {
  const app = typeCode(responses, 'anniversary', {});
  await app.dispatch(registerAnniversaryCode());
  expect([app.dialogs(), app.opened]).toEqual([[message], []]);
  expect(app.code().isLoadingPostAnniversaryRasca).toBe(false);
});

test("an empty box for the newsletter doesn't cancel it", async () => {
  const app = typeCode({ 'PUT customer/extrainfo': [200, { code: '0' }] });
  await app.dispatch(apiPostAnniversaryTerns({ ...data, newsletters: false }, jest.fn()));
  expect(app.sent[0]?.body).toMatchObject({ customerInfo: { receive_newsletter: null } });
});

test('asks for a missing phone number first, saves it, and then sends the code', async () => {
  const app = typeCode(
    { 'PUT customer/extrainfo': [200, { code: '0' }], [CODE]: [200, { code: '0' }] },
    'anniversary',
    {
      ...data,
      phone: '',
    },
  );
  await app.dispatch(apiPostAnniversaryRasca());
  expect([app.names(), app.opened.map(([key]) => key)]).toEqual([[], ['anniversaryTerms']]);

  const close = jest.fn();
  await app.dispatch(apiPostAnniversaryTerns({ ...data, newsletters: true, dni: '12345678A' }, close));
  expect(app.code().error).toEqual([{ key: 'dni', value: 'Invalid dni' }]);
  await app.dispatch(apiPostAnniversaryTerns({ ...data, newsletters: true }, close));
  expect(app.sent[0]?.body).toEqual({
    customerInfo: expect.objectContaining({
      dni: '12345678Z',
      customer_telephone: '600100101',
      customer_island: '2',
      receive_newsletter: '1',
      accept_anniversary2020: true,
      accept_politics: null,
    }),
  });
  expect(close).not.toHaveBeenCalled();
  app.pressButton();
  await flushPromises();
  expect(close).toHaveBeenCalled();
  expect(app.names()).toEqual(['PUT customer/extrainfo', CODE, CARDS]);
  expect(app.store.getState().UserExtraInfoReducer).toMatchObject({ phone: '600100101', newsletters: true });
});
