import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { RouteManager, setNavigator } from '@/app/router/RouteManager';
import { CheckBoxItem } from './CheckBoxItem';
import { TextInputLayoutDatePickerItem } from './TextInputLayoutDatePickerItem';
import { TextInputLayoutPickerItem } from './TextInputLayoutPickerItem';
import { TextInputLayoutPickerItemPhone } from './TextInputLayoutPickerItemPhone';

/** Android's list reports the index of the tapped row. */
const choose = (position: number) =>
  fireEvent(screen.getByLabelText(/province/), 'select', { nativeEvent: { position } });
const openedPicker = () => jest.mocked(DateTimePickerAndroid.open).mock.lastCall?.[0];
const press = () => fireEvent.press(screen.getByRole('button', { name: 'Birth date' }));

describe('TextInputLayoutPickerItem', () => {
  const data = [
    { value: 0, label: 'Select a province' },
    { value: 35, label: 'Las Palmas' },
  ];

  it('reports the value of a new choice, but not that of the current one', () => {
    const onChange = jest.fn();
    render(<TextInputLayoutPickerItem data={data} field="province" idSelect="0" onChange={onChange} />);
    choose(0);
    choose(1);
    expect(onChange.mock.calls).toEqual([['province', 35]]);
  });

  it("can choose the first row if the form's value isn't in the list", () => {
    const onChange = jest.fn();
    render(<TextInputLayoutPickerItem data={data} field="province" idSelect="99" onChange={onChange} />);
    choose(0);
    choose(1);
    expect(onChange.mock.calls).toEqual([['province', 0]]);
  });

  it('hides its error after a choice', () => {
    const error = [{ key: 'province', value: 'Missing' }];
    render(<TextInputLayoutPickerItem data={data} error={error} field="province" idSelect={0} onChange={jest.fn()} />);
    screen.getByText('Missing');
    choose(1);
    expect(screen.queryByText('Missing')).toBeNull();
  });
});

it('TextInputLayoutPickerItemPhone reports the row that was chosen in the light box', () => {
  const open = jest.fn();
  setNavigator({
    open,
    pop: jest.fn(),
    popTo: jest.fn(),
    refresh: jest.fn(),
    currentScene: jest.fn(),
    sceneBehindLightBox: jest.fn(),
  });
  const onChange = jest.fn();
  const missing = [{ key: 'phoneCode', value: 'Missing' }];
  const countries = [{ id: 'ES', name: '+34', address: '', flag: 'es' }];
  const field = (
    <TextInputLayoutPickerItemPhone
      data={countries}
      error={missing}
      field="phoneCode"
      idSelect="PT"
      label="Mobile"
      onChange={onChange}
    />
  );
  render(field);
  expect(screen.queryByText('+34')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Mobile' }));
  const [key, params] = open.mock.calls[0];
  expect(key).toBe(RouteManager.lightBoxSelector);
  expect(params).toMatchObject({ data: [{ id: 'ES', name: '+34', address: '' }], selectedItem: 'PT' });
  screen.getByText('Missing');
  act(() => void params.callBackSuccess('ES'));
  expect(onChange).toHaveBeenCalledWith('phoneCode', 'ES');
  expect(screen.queryByText('Missing')).toBeNull();
});

describe('TextInputLayoutDatePickerItem', () => {
  const missing = [{ key: 'birthDate', value: 'Missing' }];

  it.each([
    [{}, new Date().toDateString()],
    [{ maxDateValue: '31/12/2007' }, 'Mon Dec 31 2007'],
    [{ hasMaxDate: false }, undefined],
  ])('with %j, the latest date is %s', (limits, latest) => {
    const onValueChange = jest.fn();
    render(
      <TextInputLayoutDatePickerItem
        {...limits}
        error={missing}
        field="birthDate"
        label="Birth date"
        onValueChange={onValueChange}
        value="12/03/1990"
      />,
    );
    press();
    expect(openedPicker()?.value.toDateString()).toBe('Mon Mar 12 1990');
    expect(openedPicker()?.maximumDate?.toDateString()).toBe(latest);
    screen.getByText('Missing');
    act(() => openedPicker()?.onValueChange?.({ nativeEvent: { timestamp: 0, utcOffset: 0 } }, new Date(1985, 1, 3)));
    expect(onValueChange).toHaveBeenCalledWith('birthDate', '03/02/1985');
    expect(screen.queryByText('Missing')).toBeNull();
  });
});

describe('CheckBoxItem', () => {
  const error = [{ key: 'terms', value: 'Accept the terms' }];

  it('calls `onPress` once for each tap, even if it is disabled', () => {
    const onPress = jest.fn();
    render(<CheckBoxItem disabled error={error} field="terms" onPress={onPress} text="Terms" value />);
    expect(screen.getByRole('checkbox', { name: 'Terms', checked: true })).toBeOnTheScreen();
    expect(screen.getByText('Accept the terms')).toBeOnTheScreen();
    fireEvent.press(screen.getByText('Terms'));
    expect(onPress).toHaveBeenCalledTimes(1);
  });

  it("doesn't react to a tap on a link in its text", () => {
    const onPress = jest.fn();
    const onLink = jest.fn();
    render(
      <CheckBoxItem
        onPress={onPress}
        text="I accept the policy"
        textComponent={<Text onPress={onLink}>Policy</Text>}
        value={false}
      />,
    );
    fireEvent.press(screen.getByText('Policy'));
    expect([onPress.mock.calls.length, onLink.mock.calls.length]).toEqual([0, 1]);
    fireEvent.press(screen.getByRole('checkbox', { name: 'I accept the policy' }));
    expect(onPress).toHaveBeenCalledTimes(1);
  });
});
