import { useId } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Select } from '@/platform/select';
import { Forms } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { FieldBox } from './FieldBox';
import type { FieldErrors } from './fieldErrors';
import { useFieldError } from './useFieldError';

export type PickerValue = string | number;
export type PickerOption<Value extends PickerValue> = { value: Value; label: string };

type TextInputLayoutPickerItemProps<Field extends string, Value extends PickerValue> = {
  /** Name of the field. It selects the message in `error`, and is passed to `onChange`. */
  field: Field;
  data: readonly PickerOption<Value>[];
  /** Value of the chosen option. */
  idSelect: PickerValue | null | undefined;
  onChange: (field: Field, value: Value) => void;
  /** Errors of the whole form. */
  error?: FieldErrors;
  label?: string;
  /**
   * Name for screen readers, for a field without a label. Default: `label`, or else the text of the placeholder option.
   */
  name?: string;
  /** Color of the chosen option. An option with the value 0, "0" or "" is a placeholder, and stays grey. */
  selectedColor?: string;
  /** Color of the bar above the options, on iOS. */
  backgroundColor?: string;
  disabled?: boolean;
  colorBorderLine?: string;
  containerStyle?: StyleProp<ViewStyle>;
  containerViewStyle?: StyleProp<ViewStyle>;
};

/** Compares ids as strings: the backend sends some as numbers, some as strings. */
export const isSameOption = (id: PickerValue, other: PickerValue | null | undefined) => String(id) === String(other);

const isSet = (id: PickerValue | null | undefined) => Boolean(id) && id !== '0';

/** Field that opens its options in the native picker of the phone or browser. */
export function TextInputLayoutPickerItem<Field extends string, Value extends PickerValue>({
  field,
  data,
  idSelect,
  onChange,
  label,
  name = label,
  disabled,
  ...props
}: TextInputLayoutPickerItemProps<Field, Value>) {
  const errorId = useId();
  const [message, clearError] = useFieldError(field, props.error);
  const [first] = data;
  return (
    <View style={[Forms.widthFull, { pointerEvents: disabled ? 'none' : 'auto' }, props.containerViewStyle]}>
      <FieldBox
        borderColor={props.colorBorderLine}
        error={props.error}
        errorId={errorId}
        isLocked={disabled}
        label={label}
        message={message}
        style={props.containerStyle}
      >
        <Select
          barColor={props.backgroundColor || Colors.primary}
          chosen={data.findIndex(({ value }) => isSameOption(value, idSelect))}
          color={isSet(idSelect) ? (props.selectedColor ?? Colors.primary) : TextColors.quiet}
          disabled={disabled}
          error={message === undefined ? undefined : { id: errorId, message }}
          name={name ?? (first && !isSet(first.value) ? first.label : undefined)}
          onChoose={(position) => {
            const chosen = data[position];
            if (!chosen) return;
            clearError();
            onChange(field, chosen.value);
          }}
          options={data.map((option) => option.label)}
        />
      </FieldBox>
    </View>
  );
}
