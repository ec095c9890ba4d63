/*
 * Renders the rating screen with a real store and a fake backend, and checks what the customer
 * sees, what is sent and which routes are opened. The screenshot module is replaced with a small
 * object that remembers whether captures are allowed and who listens for them. Most tests draw the
 * screen for an id, let pending promises finish and then look at the result. A response can also
 * be held back to arrive after the screen has moved on.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { RatingScreen } from './RatingScreen';

/**
 * Jest moves mock factories above the imports and lets them refer to outer variables only if their
 * names start with "mock".
 */
const mockCapture = { isAllowed: true, onScreenshot: undefined as (() => void) | undefined };

jest.mock('expo-screen-capture', () => ({
  preventScreenCaptureAsync: async () => void (mockCapture.isAllowed = false),
  allowScreenCaptureAsync: async () => void (mockCapture.isAllowed = true),
  // Keeps the listener so that a test can call it like a screenshot would. Removing it clears the
  // field, which shows whether the screen cleaned up.
  addScreenshotListener: (listener: () => void) => {
    mockCapture.onScreenshot = listener;
    return { remove: () => void (mockCapture.onScreenshot = undefined) };
  },
}));

// There is no navigator around the screen in these tests, so only useNavigation is replaced and
// the rest of the module stays real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: () => true }),
}));

const fish = { id: '1', question: 'Fish?', required_question: true, allow_score: true };
// Ids must be sent back in their original type.
const meat = { ...fish, id: 2, question: 'Meat?', employee_id: 42, section_id: 7 };

/**
 * No purchase details are registered, so nothing says that the purchase is rated, and the
 * questions are shown.
 */
const app = () =>
  createTestApp({
    'GET customer/digitalticketrating/1': [200, { questions: [fish] }],
    'GET customer/digitalticketrating/2': [200, { questions: [meat] }],
    'POST customer/digitalticketrating/2': [200, { code: '0' }],
  });

const draw = ({ store }: ReturnType<typeof createTestApp>, idRating: string) =>
  renderWithStore(store, <RatingScreen idRating={idRating} />);
/**
 * Flushing inside act lets React apply the updates that the responses cause before the test looks
 * at the screen.
 */
const drawn = () => act(flushPromises);

afterEach(() => jest.restoreAllMocks());

test('ignores a stale response with the questions about another purchase', async () => {
  const phone = app();
  phone.store.dispatch(getGlobalConfigSuccess({ ratings_score: [{ value: '10' }, { value: '20' }] }));
  // Holds back the first response until the returned function is called, by which time the second
  // purchase is on the screen.
  const respondFirst = phone.hold('GET customer/digitalticketrating/1');
  draw(phone, '1').unmount();
  draw(phone, '2');
  await drawn();
  respondFirst();
  await drawn();
  expect(screen.queryByText('Fish?')).toBeNull();

  // The second of two stars stands for the second configured score, which is why a rate of '20' is
  // expected below.
  fireEvent.press(screen.getByRole('radio', { name: '2 of 2' }));
  fireEvent.press(await screen.findByRole('button', { name: 'Send', busy: false }, { timeout: 5000 }));
  await drawn();
  // The numbers 2, 42 and 7 came in as numbers. Strings such as '42' would fail here, because the
  // comparison doesn't convert types.
  const results = [expect.objectContaining({ question_id: 2, rate: '20', employeeId: 42, sectionId: 7 })];
  expect(phone.sent.find(({ name }) => name === 'POST customer/digitalticketrating/2')?.body).toEqual({
    questionResultList: { questionResults: results },
  });
  expect(phone.opened.at(-1)).toEqual(['ratingResult', expect.objectContaining({ type: 'replace' })]);
});

test('shows the earlier answers about a purchase that is already rated', async () => {
  // The details say is_rated, which makes the screen fetch the results after the questions.
  const phone = createTestApp({
    'GET customer/digitalticketrating/1': [200, { questions: [fish] }],
    'GET customer/digitalticketdetail/1': [200, { entity_id: '1', is_rated: true }],
    'GET customer/digitalticketratingresults/1': [
      200,
      { question_results: [{ question_text: 'Fish?', comment: 'Fresh' }] },
    ],
  });
  draw(phone, '1');
  await drawn();
  // getByText throws if nothing matches, so the call is a check in itself.
  screen.getByText('Fresh');
  expect(screen.queryByRole('button', { name: 'Send' })).toBeNull();
});

test("shows the employee's name if a question only takes a comment", async () => {
  // The id is a string, whose leading zeros must survive up to the screen.
  const question = { allow_text_answer: true, employee_id: '0042', employee_name: 'Yaiza' };
  draw(createTestApp({ 'GET customer/digitalticketrating/1': [200, { questions: [question] }] }), '1');
  await drawn();
  screen.getByText('0042 - Yaiza');
});

test('offers a retry for an unknown purchase, without a dialog', async () => {
  const unknown: [number, object] = [400, { code: '-1', message: 'Unknown' }];
  const phone = createTestApp({
    'GET customer/digitalticketrating/9': unknown,
    'GET customer/digitalticketdetail/9': unknown,
  });
  draw(phone, '9');
  await drawn();
  expect(phone.dialogs()).toEqual([]);
  screen.getByRole('button', { name: 'Retry' });
});

test("prevents screenshots on Android, because of the employees' photos", async () => {
  const { unmount } = draw(app(), '1');
  await drawn();
  expect(mockCapture.isAllowed).toBe(false);
  unmount();
  // Lifting the protection is asynchronous, so it isn't finished right after unmounting.
  await flushPromises();
  expect(mockCapture.isAllowed).toBe(true);
});

test('shows the privacy notice after a screenshot on iPhones', async () => {
  // The afterEach hook above also puts the replaced platform back.
  jest.replaceProperty(Platform, 'OS', 'ios');
  const phone = app();
  const { unmount } = draw(phone, '1');
  await drawn();
  mockCapture.onScreenshot?.();
  expect(phone.opened).toEqual([['lightBoxRGPD', expect.objectContaining({ typeRGPD: 'employee' })]]);
  unmount();
  expect(mockCapture.onScreenshot).toBeUndefined();
});
