/*
 * Tests the order, the duplicates and the answers of native dialogs. `Alert.alert` is mocked, so
 * nothing opens, and a test answers a dialog by calling the first button's handler from the
 * recorded call. The queue outlives each test, so a test must answer all its dialogs before the
 * next one starts.
 */
import { Alert, AppState } from 'react-native';
import { showDialog } from './index';

jest.unmock('@/platform/dialogs');
jest.useFakeTimers();

const opened = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
/**
 * The import above has already registered this listener. `goTo` calls it to play a change of the
 * app's state.
 */
const [[, changeState] = []] = jest.mocked(AppState.addEventListener).mock.calls;

const titles = () => opened.mock.calls.map(([title]) => title);
const tap = (dialog: number) => opened.mock.calls[dialog]?.[2]?.[0]?.onPress?.();
/**
 * Lets more than the 400 ms pass in which a tap counts as accidental. `tap` alone answers at once.
 */
const press = (dialog: number) => {
  jest.advanceTimersByTime(1000);
  tap(dialog);
};
const show = (title: string, onPress?: () => void) => showDialog(title, '', [{ text: 'Accept', onPress }]);

const fail = () => showDialog('', 'No connection', [{ text: 'Accept' }]);

const goTo = (state: 'active' | 'background') => {
  AppState.currentState = state;
  changeState?.(state);
};

beforeEach(() => opened.mockClear());

it('opens the next dialog after the previous one was answered, also if the answer opens another one', () => {
  show('first', () => show('third'));
  show('second');
  expect(titles()).toEqual(['first']);
  press(0);
  expect(titles()).toEqual(['first', 'second']);
  press(1);
  press(2);
  expect(titles()).toEqual(['first', 'second', 'third']);
});

it('ignores an error message that is already open or waiting, but asks each question', () => {
  fail();
  fail();
  show('Delete?', () => {});
  show('Delete?', () => {});
  // Only three dialogs opened, as the second message was dropped. Once the first is answered, the
  // same message may open again, as number 3.
  [0, 1, 2].forEach(press);
  fail();
  press(3);
  expect(titles()).toEqual(['', 'Delete?', 'Delete?', '']);
});

it('ignores a tap that was meant for the screen behind the dialog, and asks again', () => {
  const answered = jest.fn();
  show('Delete?', answered);
  tap(0);
  expect([titles(), answered.mock.calls.length]).toEqual([['Delete?', 'Delete?'], 0]);
  press(1);
  expect(answered).toHaveBeenCalledTimes(1);
});

it('opens the dialog again after the app was in the background, and accepts only one answer', () => {
  const answered = jest.fn();
  show('open', answered);
  goTo('background');
  goTo('active');
  press(0);
  press(1);
  expect([titles(), answered.mock.calls.length]).toEqual([['open', 'open'], 1]);

  goTo('background');
  show('raised meanwhile');
  // Still two: a dialog raised in the background waits without a call to `Alert.alert`.
  expect(titles()).toHaveLength(2);
  goTo('active');
  press(2);
  expect(titles()).toEqual(['open', 'open', 'raised meanwhile']);
});
