import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { createDialogQueue } from '@/platform/dialogs/createDialogQueue';
import { tapEvent } from './tapEvent.fake';
import { Touchable } from './Touchable';

jest.useFakeTimers();

const pressed = jest.fn();

type ControlProps = { name: string; disabled?: boolean; ignoresEarlyTaps?: boolean };

const Control = ({ name, ...props }: ControlProps) => (
  <Touchable accessibilityRole="button" aria-label={name} onPress={() => pressed(name)} {...props} />
);

const button = () => screen.getByRole('button');
const tap = () => fireEvent.press(button(), tapEvent);
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => pressed.mockClear());

it('ignores taps on a control that has just appeared', () => {
  render(
    <View>
      <Control key="See" name="See" />
    </View>,
  );
  wait(400);
  tap();
  screen.rerender(
    <View>
      <Control key="Cancel" name="Cancel" />
    </View>,
  );
  wait(200);
  tap();
  expect(pressed.mock.calls).toEqual([['See']]);
  wait(200);
  tap();
  expect(pressed.mock.calls).toEqual([['See'], ['Cancel']]);
});

it('ignores the second tap of a double tap on a control that the first tap has disabled for a moment', () => {
  render(<Control name="Add" />);
  wait(400);
  tap();
  screen.rerender(<Control disabled name="Add" />);
  screen.rerender(<Control name="Add" />);
  tap();
  expect(pressed).toHaveBeenCalledTimes(1);
});

it('ignores taps on controls that a closed dialog has just uncovered', () => {
  render(<Control name="Pay" />);
  wait(400);
  createDialogQueue((_title, _message, [cancel]) => cancel?.onPress?.()).showDialog('Sure?', '', [{ text: 'Cancel' }]);
  tap();
  expect(pressed).not.toHaveBeenCalled();
  wait(400);
  tap();
  expect(pressed).toHaveBeenCalledTimes(1);
});

it.each([
  ['a tap on a button that continues the previous action', { ignoresEarlyTaps: false }, tapEvent],
  ['a press by a screen reader', {}, undefined],
  ['a press by keyboard', {}, { nativeEvent: { pageX: 0, pageY: 0, detail: 0 } }],
])('reacts at once to %s', (_, props, event) => {
  render(<Control name="+" {...props} />);
  fireEvent.press(button(), event);
  expect(pressed).toHaveBeenCalledTimes(1);
});
