import NativeWheel from '@react-native-picker/picker/js/RNCPickerNativeComponent';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Wheel } from './Wheel';

test('an iPhone turns its wheel alone, and what it stands at is chosen when the customer accepts', () => {
  const onChoose = jest.fn();
  render(
    <Wheel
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
  const { onChange: _, ...given } = wheel.props;
  fireEvent(wheel, 'change', { nativeEvent: { newIndex: 2 } });
  // Whatever it is told while it turns can end the app.
  expect(wheel.props).toMatchObject(given);
  expect(onChoose).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('button', { name: 'Accept' }));
  expect(onChoose.mock.calls).toEqual([[2]]);
});
