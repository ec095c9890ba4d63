import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { inTurn } from '@/platform/dialogs/inTurn';
import { Touchable } from './Touchable';

jest.useFakeTimers();

const pressed = jest.fn();

/** What stands where, a row each, with room for a finger. */
const rows: string[] = [];
const ROW = 60;

const Rows = ({ names }: { names: readonly string[] }) =>
  names.map((name) => (
    <Touchable
      accessibilityRole="button"
      aria-label={name}
      goesOn={name === '+'}
      key={name}
      onPress={() => pressed(name)}
    />
  ));

function show(names: readonly string[]) {
  rows.splice(0, rows.length, ...names);
  screen.rerender(<Rows names={names} />);
}

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

function tap(name: string) {
  const top = () => rows.indexOf(name) * ROW;
  fireEvent.press(screen.getByRole('button', { name }), {
    nativeEvent: { pageX: 100, pageY: top() + ROW / 2 },
    currentTarget: { getBoundingClientRect: () => ({ left: 0, right: 360, top: top(), bottom: top() + ROW }) },
  });
}

beforeEach(() => {
  pressed.mockClear();
  render(<Rows names={[]} />);
});

it.each<[string, () => void, string[]]>([
  [
    'what has just come takes no tap, and soon does',
    () => {
      show(['Cancel']);
      tap('Cancel');
      wait(400);
      tap('Cancel');
    },
    ['Cancel'],
  ],
  [
    'the second of two quick taps opens nothing more, and who has seen the page for half a second does',
    () => {
      show(['See']);
      wait(2000);
      tap('See');
      wait(50);
      show(['Cancel']);
      wait(400);
      tap('Cancel');
      wait(300);
      tap('Cancel');
    },
    ['See', 'Cancel'],
  ],
  [
    'a finger that taps on and on presses nothing of what has come, until it stops',
    () => {
      show(['See']);
      wait(2000);
      tap('See');
      show(['Cancel']);
      for (let taps = 0; taps < 6; taps += 1) {
        wait(250);
        tap('Cancel');
      }
      expect(pressed).toHaveBeenCalledTimes(1);
      wait(300);
      tap('Cancel');
    },
    ['See', 'Cancel'],
  ],
  [
    'a finger that has tapped again and again goes on where a page has opened',
    () => {
      show(['See']);
      wait(2000);
      tap('See');
      wait(600);
      tap('See');
      show(['Cancel']);
      wait(600);
      tap('Cancel');
      wait(400);
      tap('Cancel');
    },
    ['See', 'See', 'Cancel'],
  ],
  [
    'a row moves up to where another was removed',
    () => {
      show(['Remove 1', 'Remove 2']);
      wait(2000);
      tap('Remove 1');
      wait(3000);
      show(['Remove 2']);
      wait(200);
      tap('Remove 2');
      wait(300);
      tap('Remove 2');
    },
    ['Remove 1', 'Remove 2'],
  ],
  [
    'what stands still takes any number of taps, as does what goes on with the same',
    () => {
      show(['Add']);
      wait(2000);
      tap('Add');
      show(['+']);
      tap('+');
      tap('+');
      show(['+', 'Below']);
      wait(2000);
      tap('+');
      tap('Below');
      tap('+');
    },
    ['Add', '+', '+', '+', 'Below', '+'],
  ],
])('%s', (_, play, expected) => {
  play();
  expect(pressed.mock.calls.flat()).toEqual(expected);
});

it("a tap too many on a dialog's button is none on what lay beneath", () => {
  show(['Pay']);
  wait(2000);
  inTurn((_title, _message, [button]) => button?.onPress?.()).showDialog('Sure?', '', [{ text: 'Cancel' }]);
  wait(200);
  tap('Pay');
  expect(pressed).not.toHaveBeenCalled();
  wait(300);
  tap('Pay');
  expect(pressed).toHaveBeenCalledTimes(1);
});

it('keyboards and screen readers press at once', () => {
  show(['Cancel']);
  fireEvent.press(screen.getByRole('button'));
  fireEvent.press(screen.getByRole('button'), { nativeEvent: { pageX: 0, pageY: 0, detail: 0 } });
  expect(pressed).toHaveBeenCalledTimes(2);
});
