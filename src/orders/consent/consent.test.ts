import { createTestApp, flushPromises } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setOnboardingState } from '@/content/onboarding/onboarding.state';
import { answerConsent, saveOnlyDigitalTicket } from './consent.actions';
import { isConsentDue } from './consent.rules';

const clock = (...day: [number, number, number]) =>
  jest.useFakeTimers({ now: new Date(...day, 10), doNotFake: ['setTimeout'] });

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const PUT = 'PUT customer/extrainfo';

test('customers with paper tickets are asked again after the configured number of days', async () => {
  clock(2024, 4, 7);
  const { store, sent } = createTestApp({ [PUT]: [200, { code: '0' }] });
  store.dispatch(answerConsent(false));
  await flushPromises();
  expect(sent[0]?.body).toMatchObject({ customerInfo: { only_digital_ticket: '0', receive_offers: null } });
  expect(store.getState().OnBoardingReducer.lastTimeSustainabilityConsent).toBe('07-05-2024');

  const isDueAfter = (days: number | string | null, ...day: [number, number, number]) => {
    clock(...day);
    store.dispatch(setAppState({ prop: 'onlyDigitalTicketTime', value: days }));
    return isConsentDue(store.getState());
  };
  expect([isDueAfter(30, 2024, 5, 6), isDueAfter(30, 2024, 5, 7)]).toEqual([false, true]);
  expect([0, '0', null].map((days) => isDueAfter(days, 2025, 5, 7))).toEqual([false, false, false]);
  store.dispatch(setUserExtraInfoState({ prop: 'onlyDigitalTicket', value: true }));
  expect(isDueAfter(30, 2025, 5, 7)).toBe(false);
  store.dispatch(setUserExtraInfoState({ prop: 'onlyDigitalTicket', value: false }));
  store.dispatch(setOnboardingState({ prop: 'lastTimeSustainabilityConsent', value: undefined }));
  expect(isDueAfter(30, 2025, 5, 7)).toBe(false);
});

test.each([
  ['saved', [200, { code: '0' }], true, []],
  ['refused', [400, { code: '-1', message: 'Not now' }], false, ['Not now']],
  ['networkError', undefined, false, [expect.stringMatching(/connection/)]],
] as const)('saving "digital tickets only": %s', async (_, response, isOn, dialogs) => {
  const app = createTestApp({ ...(response && { [PUT]: response }) });
  await app.store.dispatch(saveOnlyDigitalTicket(true));
  await flushPromises();
  expect([app.store.getState().UserExtraInfoReducer.onlyDigitalTicket, app.dialogs()]).toEqual([isOn, dialogs]);
  // After an error, the app fetches the value: the backend may have saved it nevertheless.
  expect([...new Set(app.names())]).toEqual(isOn ? [PUT] : [PUT, 'GET customer/extrainfo']);
});
