/*
 * Checks what the selector sheet reports, which row it marks and when it closes its scene. A fake
 * navigator records `pop`, and fake timers drive the fade, so each test decides how far the
 * closing has come.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { setNavigator } from '@/app/router/RouteManager';
import { LightBoxSelector } from './LightBoxSelector';

/**
 * Shared by the tests, so `beforeEach` clears the recorded calls.
 */
const pop = jest.fn();
const choose = jest.fn();
/**
 * The ids are numbers, while the tests pass `selectedItem` as "3": a match must not depend on the
 * type.
 */
const data = [1, 2, 3, 4].map((id) => ({ id, name: `Shop ${id}` }));
const tap = (text: string) => fireEvent.press(screen.getByText(text));
const countMarked = () => screen.getAllByRole('radio', { checked: true }).length;
const advanceTime = (time: number) => act(() => jest.advanceTimersByTime(time));

beforeEach(() => {
  // Uses browser animations, because Jest ignores the duration of native ones.
  jest.replaceProperty(Platform, 'OS', 'web');
  jest.useFakeTimers();
  jest.clearAllMocks();
  setNavigator({
    open: jest.fn(),
    pop,
    popTo: jest.fn(),
    refresh: jest.fn(),
    currentScene: jest.fn(),
    sceneBehindLightBox: jest.fn(),
  });
});

afterEach(() => jest.restoreAllMocks());

// Taps after the first closing one must have no effect: the second case goes on with "Accept" and
// "Cancel", but expects a single report of 4.
it.each([
  ['reports nothing after "Accept" without a choice', ['Accept'], []],
  ['reports the last tapped row after "Accept"', ['Shop 2', 'Shop 4', 'Accept', 'Accept', 'Cancel'], [[4]]],
  ['reports nothing after "Cancel"', ['Shop 2', 'Cancel', 'Accept'], []],
])('%s', (_, taps, calls) => {
  render(<LightBoxSelector callBackSuccess={choose} data={data} selectedItem="3" />);
  taps.forEach(tap);
  // The report comes at once, before the timers advance. The scene closes later, between 250 and
  // 450 ms.
  expect(choose.mock.calls).toEqual(calls);
  advanceTime(250);
  expect(pop).not.toHaveBeenCalled();
  advanceTime(200);
  expect(pop).toHaveBeenCalledTimes(1);
});

it('marks the current choice until another row is tapped', () => {
  render(<LightBoxSelector data={data} selectedItem="3" />);
  expect(countMarked()).toBe(1);
  expect(screen.getByRole('radio', { name: /Shop 3/, checked: true })).toBeOnTheScreen();
  tap('Shop 1');
  expect(countMarked()).toBe(1);
  expect(screen.getByRole('radio', { name: /Shop 1/, checked: true })).toBeOnTheScreen();
});

// After 100 ms the fade is still running, so a timer that outlived the component would call `pop`
// within the next second.
it('closes no other scene if it is unmounted while it fades out', () => {
  render(<LightBoxSelector data={data} />);
  tap('Cancel');
  advanceTime(100);
  screen.unmount();
  advanceTime(1000);
  expect(pop).not.toHaveBeenCalled();
});
