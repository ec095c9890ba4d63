import NativeWheel from '@react-native-picker/picker/js/RNCPickerNativeComponent';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SelectWheel } from './SelectWheel';

test('an iPhone\'s wheel gets no new properties while it turns, and the selection counts after "Accept"', () => {
  const onChoose = jest.fn();
  render(
    <SelectWheel
      barColor="green"
      chosen={1}
      color="black"
      name="Island"
      onChoose={onChoose}
      options={['La Palma', 'Tenerife', 'El Hierro']}
    />,
  );
  fireEvent.press(screen.getByRole('combobox', { name: 'Island' }));
  const wheel = screen.UNSAFE_getByType(NativeWheel);
  const { onChange: _, ...initialProps } = wheel.props;
  fireEvent(wheel, 'change', { nativeEvent: { newIndex: 2 } });
  // A new property while the wheel turns could crash the app.
  expect(wheel.props).toMatchObject(initialProps);
  expect(onChoose).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('button', { name: 'Accept' }));
  expect(onChoose.mock.calls).toEqual([[2]]);
});
