/*
 * Drives the one-time code form through its field, button and link. `send` stands for the request
 * that the caller of the screen supplies, so its result decides whether the form closes. The
 * resend test goes through the fake backend and a simulated clock instead.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { strings } from '@/ui/texts';
import { CodePinScreen } from './CodePinScreen';

/**
 * Shared by the tests, so calls add up unless a test clears them.
 */
const send = jest.fn<Promise<boolean>, [object]>();

function open(responses: FakeResponses = {}) {
  const app = createTestApp(responses, 'codePin');
  renderWithStore(app.store, <CodePinScreen codeId="7" send={send} sentTo="600000000" />);
  return app;
}

const field = () => screen.getByLabelText('SMS code');
const press = (role: 'button' | 'link', name: string) =>
  act(async () => void fireEvent.press(screen.getByRole(role, { name })));

afterEach(() => jest.restoreAllMocks());

// In the first text no four digits stand together, so all digits are joined: "123 456" gives
// 123456. In the second, "24" is too short to be taken as the code.
test.each([
  ['Velmarket: your code is 123 456.', '123456'],
  ['24 h Velmarket: 123456', '123456'],
  ['1234', '1234'],
])('sends the text "%s" as the code %s, and closes the screen if that succeeds', async (text, pincode) => {
  const app = open();
  fireEvent.changeText(field(), text);
  send.mockResolvedValue(false);
  await press('button', 'Continue');
  expect(send).toHaveBeenLastCalledWith({ codeId: '7', pincode });
  // After a failed attempt the form stays open with its code, so the same code can be sent again.
  expect([app.pop.mock.calls.length, field().props.value]).toEqual([0, pincode]);
  send.mockResolvedValue(true);
  await press('button', 'Continue');
  expect(app.pop).toHaveBeenCalledTimes(1);
});

test("doesn't send an empty code", async () => {
  open();
  send.mockClear();
  // Blanks contain no digits, so the stored code is empty and validation stops the request.
  fireEvent.changeText(field(), '  ');
  await press('button', 'Continue');
  screen.getByText(strings('error.form.invalidCode'));
  expect(send).not.toHaveBeenCalled();
});

test('waits before another code can be requested, and keeps what is typed meanwhile', async () => {
  // Also simulates `Date`, which the countdown compares with its end time.
  jest.useFakeTimers();
  const app = open({ 'POST customer/code/resend/7': [200, { message: 'Sent', cool_down: 90 }] });
  await press('link', 'to receive a new one');
  expect(app.dialogs()).toEqual(['Sent']);
  screen.getByText('click here 01:30');
  expect(screen.queryByRole('link')).toBeNull();
  fireEvent.changeText(field(), '12');
  // 89 of the 90 seconds have passed, so one is left; the next step ends the countdown and brings
  // the link back.
  act(() => jest.advanceTimersByTime(89_000));
  screen.getByText('click here 00:01');
  act(() => jest.advanceTimersByTime(1_000));
  screen.getByRole('link', { name: 'to receive a new one', disabled: false });
  expect(field().props.value).toBe('12');
  jest.useRealTimers();
});
