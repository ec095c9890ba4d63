/*
 * Opens the wheel through its field, as a customer would, and sends it a made-up native event to
 * check when `onChoose` is called.
 */
import NativeWheel from '@react-native-picker/picker/js/RNCPickerNativeComponent';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SelectWheel } from './SelectWheel';

function openWheel(onChoose: (position: number) => void) {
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
}
const accept = () => fireEvent.press(screen.getByRole('button', { name: 'Accept' }));

test('an iPhone\'s wheel keeps its props while it turns, and the selection counts after "Accept"', () => {
  const onChoose = jest.fn();
  openWheel(onChoose);
  const wheel = screen.UNSAFE_getByType(NativeWheel);
  // Leaves out `onChange`: a handler may be a new function after a render, and functions match
  // only by identity.
  const { onChange: _, ...initialProps } = wheel.props;
  fireEvent(wheel, 'change', { nativeEvent: { newIndex: 2 } });
  // Changing a prop while the wheel turns could crash the app.
  expect(wheel.props).toMatchObject(initialProps);
  expect(onChoose).not.toHaveBeenCalled();
  accept();
  // Comparing the whole list of calls also proves that there was just one, with index 2 for "El
  // Hierro".
  expect(onChoose.mock.calls).toEqual([[2]]);
});

test("accepting an iPhone's wheel without turning it changes nothing", () => {
  const onChoose = jest.fn();
  openWheel(onChoose);
  accept();
  expect(onChoose).not.toHaveBeenCalled();
});
