import { type Answers, openApp, settle } from '@/api/backend.fake';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { typePostalCode } from '../postalCode/postalCode.actions';
import { apiGetDeliveryZone, apiPostDeliveryZone } from './deliveryZone.actions';

const LOOKUP = 'GET config/deliveryzone';
const SAVE = 'POST customer/deliveryzone';

const open = (answers: Answers) => {
  const app = openApp(answers);
  const slice = () => app.store.getState().PostalCodeReducer;
  const lookUp = (postalCode: string) => {
    app.store.dispatch(typePostalCode(postalCode));
    return app.store.dispatch(apiGetDeliveryZone(postalCode));
  };
  return { ...app, slice, lookUp };
};

afterEach(() => jest.restoreAllMocks());

test.each(['', '3500', '3500a'])('nobody is asked for %j, which is no postal code', async (postalCode) => {
  const { lookUp, slice, sent } = open({});
  await expect(lookUp(postalCode)).resolves.toBe(false);
  expect(slice().error).toEqual([{ key: 'postalCode', value: 'Postal Code must have at least 5 characters' }]);
  expect(sent).toEqual([]);
});

test.each<[string, Answers]>([
  ['a refusal', { [LOOKUP]: [400, { code: '-1', message: 'Five digits, please' }] }],
  ['a fault', { [LOOKUP]: [500] }],
  ['a lost connection', {}],
])('%s is told once, and leaves the form ready for another try', async (_, answers) => {
  const { lookUp, slice, told } = open(answers);
  await expect(lookUp('35001')).resolves.toBe(false);
  expect(told()).toHaveLength(1);
  expect(slice()).toMatchObject({ postalCode: '35001', isLoading: false, matched: false });
});

test('an answer counts while its postal code is typed, and only the last one', async () => {
  const { lookUp, slice, store } = open({});
  const answers: ((matched: boolean) => void)[] = [];
  jest
    .mocked(global.fetch)
    .mockImplementation(
      () =>
        new Promise((resolve) =>
          answers.push((matched) => resolve(new Response(JSON.stringify({ matched, shops: [] })))),
        ),
    );
  const [first, second] = [lookUp('35001'), lookUp('38201')];
  await settle();
  answers[0]?.(true);
  await expect(first).resolves.toBe(false);
  expect(slice()).toMatchObject({ matched: false, isLoading: true });

  store.dispatch(typePostalCode('3820'));
  expect(slice().isLoading).toBe(false);
  const third = lookUp('38201');
  await settle();
  answers[1]?.(true);
  await expect(second).resolves.toBe(false);
  answers[2]?.(true);
  await expect(third).resolves.toBe(true);
  expect(slice()).toMatchObject({ matched: true, isLoading: false });
});

test.each<[string, Answers[string], string[]]>([
  ['a store code', [200, { message: 'new' }], ['new', 'old']],
  ['no store code', [200, { code: '0' }], ['old', '']],
  ['a message that is none', [200, { code: '-3', message: 'No such zone' }], ['old', '']],
  ['a refusal', [400, { message: 'new' }], ['old', '']],
])('saved with %s, the zone leaves the session at the store %j', async (_, answer, stores) => {
  const { store } = open({ [SAVE]: answer });
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'old' }));
  const moved = jest.fn();
  await store.dispatch(apiPostDeliveryZone(moved));
  const { storeCode, oldStoreCode } = store.getState().UserReducer;
  expect([storeCode, oldStoreCode]).toEqual(stores);
  expect(moved.mock.calls).toEqual(storeCode === 'new' ? [['new']] : []);
});
