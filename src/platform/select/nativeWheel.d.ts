/** Type of the internal component that `Picker` uses on iOS, with the properties that the app needs. */
declare module '@react-native-picker/picker/js/RNCPickerNativeComponent' {
  import type { ComponentType } from 'react';
  import type { NativeSyntheticEvent, ViewProps } from 'react-native';

  type NativeWheelProps = ViewProps & {
    items: readonly { label: string; value: number }[];
    numberOfLines: number;
    onChange: (event: NativeSyntheticEvent<{ newIndex: number }>) => void;
    selectedIndex: number;
  };
  const NativeWheel: ComponentType<NativeWheelProps>;
  export default NativeWheel;
}
