/*
 * Renders controls of the kit and checks them mainly through roles, names and props. Tables cover
 * rules that several controls share, such as ignoring presses while disabled, and other tests look
 * at one control each. Several tests share one `press` mock, so the test that counts its calls
 * clears it first.
 */
import { NavigationContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ContextType } from 'react';
import { Platform } from 'react-native';
import { showDialog } from '@/platform/dialogs';
import { Colors } from '@/ui/theme/colors';
import { getContrastRatio } from '@/ui/theme/textColors';
import { Button } from './Button';
import { Link } from './Link';
import { Loading } from './Loading';
import { SimpleCheckbox } from './SimpleCheckbox';
import { SingleAlert } from './SingleAlert';
import { Touchable } from './Touchable';
import { VemoButton } from './VemoButton';
import { VemoSelect } from './VemoSelect';
import { VemoSwitch } from './VemoSwitch';

jest.mock('@/platform/dialogs', () => ({ showDialog: jest.fn() }));

const press = jest.fn();

it.each([
  ['a disabled button', 'button', () => <VemoButton buttonText="Pay" disabled onPress={press} />],
  ['a busy button', 'button', () => <VemoButton buttonText="Pay" loading onPress={press} />],
  ['a disabled plain button', 'button', () => <Button disabled height={44} onPress={press} title="Pay" width={90} />],
  ['a disabled check box', 'checkbox', () => <SimpleCheckbox isDisabled onPressCheckbox={press} title="Pay" />],
  [
    'a disabled link',
    'link',
    () => (
      <Link disabled onPress={press}>
        Pay
      </Link>
    ),
  ],
] as const)('%s ignores presses, and screen readers announce it as disabled', (_, role, control) => {
  render(control());
  // The query is itself the check of the announcement: it throws unless a control with this role
  // and name is disabled. The busy button matches because `loading` disables it as well.
  const found = screen.getByRole(role, { name: 'Pay', disabled: true });
  fireEvent.press(found);
  expect(press).not.toHaveBeenCalled();
});

/**
 * Sends a key to the single control with this role. The control is both `target` and
 * `currentTarget`, as when it has the focus itself.
 */
const type = (role: 'link' | 'checkbox' | 'tab', key: string) => {
  const control = screen.getByRole(role);
  fireEvent(control, 'keyDown', {
    nativeEvent: { key },
    target: control,
    currentTarget: control,
    preventDefault: jest.fn(),
  });
};

it.each([
  ['web', 'link', 'Enter', 1],
  ['web', 'link', ' ', 0],
  ['web', 'checkbox', ' ', 1],
  ['web', 'tab', ' ', 1],
  // The app only handles keys in browsers.
  ['android', 'checkbox', ' ', 0],
] as const)('on %s, a %s reacts to the key %j %d times', (platform, role, key, times) => {
  // The expected count depends on the platform: a space presses a checkbox once on the web, but
  // not on Android.
  const system = jest.replaceProperty(Platform, 'OS', platform);
  press.mockClear();
  render(<Touchable accessibilityRole={role} onPress={press} />);
  type(role, key);
  expect(press).toHaveBeenCalledTimes(times);
  system.restore();
});

it('a disabled button is grey, even with colors of its own', () => {
  // Orange arrives in two ways, as `buttonColor` and in `buttonStyle`. Grey wins because the
  // disabled style comes last in the button's style list.
  const orange = { backgroundColor: 'orange' };
  render(<VemoButton buttonColor="orange" buttonStyle={orange} buttonText="Pay" disabled />);
  expect(screen.getByRole('button')).toHaveStyle({ backgroundColor: Colors.lightGrey });
});

// Runs for both values, because the track has one color for on and another for off.
it.each([true, false])('a switch is visible on a white page, with value = %s', (value) => {
  render(<VemoSwitch aria-label="Wi-Fi" value={value} />);
  const { trackTintColor } = screen.getByLabelText('Wi-Fi').props;
  expect(getContrastRatio(trackTintColor, Colors.white)).toBeGreaterThanOrEqual(3);
});

describe('VemoSelect', () => {
  const options = [
    { label: 'Telde', value: 1 },
    { label: 'Arucas', value: 2 },
  ];
  const field = { data: options, field: 'shop', label: 'Shop', onSelect: press, placeholder: 'Choose' };

  it('returns the chosen option, and closes', () => {
    render(<VemoSelect {...field} value={options[0]} />);
    fireEvent.press(screen.getByRole('button', { name: 'Shop, Telde' }));
    screen.getByRole('radio', { name: 'Telde', checked: true });
    fireEvent.press(screen.getByRole('radio', { name: 'Arucas', checked: false }));
    // The parent gets the whole option, not just its value.
    expect(press).toHaveBeenCalledWith(options[1]);
    expect(screen.queryByRole('radio')).toBeNull();
  });

  // The rows cover two errors for one field, an error without text, and an error of another field,
  // which leaves the hint undefined.
  it.each([
    [
      [
        { key: 'shop', value: 'No shop' },
        { key: 'shop', value: 'Closed' },
      ],
      'No shop',
    ],
    [[{ key: 'shop', value: '' }], 'Select an option'],
    [[{ key: 'island', value: 'No island' }], undefined],
  ])('with the errors %j, tells screen readers %p', (error, message) => {
    render(<VemoSelect {...field} error={error} value={undefined} />);
    expect(screen.getByRole('button').props.accessibilityHint).toBe(message);
    if (message) screen.getByText(message);
  });
});

it('an invisible spinner renders nothing', () => {
  render(<Loading visible={false} />);
  expect(screen.toJSON()).toBeNull();
});

it('SingleAlert opens its dialog once, not with every render', () => {
  const texts = { buttonOK: 'OK', message: 'Full', title: 'Cart' };
  render(<SingleAlert {...texts} callback={jest.fn()} />);
  // The new `callback` changes the props, so a dialog that depended on it would open a second
  // time.
  screen.rerender(<SingleAlert {...texts} callback={press} />);
  expect(showDialog).toHaveBeenCalledTimes(1);
});

it.each([
  [true, 1],
  [false, 0],
])('on a scene with isFocused = %s, a control reacts to %d taps', (isFocused, taps) => {
  // The cast is needed because this stub has no member but `isFocused`. The context provider puts
  // the link on a scene without a real navigator.
  const scene = { isFocused: () => isFocused } as ContextType<typeof NavigationContext>;
  const onPress = jest.fn();
  render(<Link onPress={onPress}>Orders</Link>, {
    wrapper: ({ children }) => <NavigationContext.Provider value={scene}>{children}</NavigationContext.Provider>,
  });
  fireEvent.press(screen.getByText('Orders'));
  expect(onPress).toHaveBeenCalledTimes(taps);
});
