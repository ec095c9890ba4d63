/*
 * Shows a `Select` with a transparent arrow of its own and lays the caller's arrow over it. The
 * placeholder is put before the options as a row with an empty value, so positions refer to `rows`
 * and not to `options`. A choice clears the field's message and goes to `onValueChange`. The
 * picker keeps no copy of it: the form has to pass it back as `value`.
 */
import { type ReactNode, useId, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Select } from '@/platform/select';
import { Forms } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { FieldBox } from './FieldBox';
import type { FormError } from './formError';
import { useFieldError } from './useFieldError';
import { type PickerOption, type PickerValue, isSameOption } from './TextInputLayoutPickerItem';

export type ArrowPickerProps<Field extends string> = {
  /** Name of the field in the form, passed to `onValueChange`. */
  field: Field;
  value: PickerValue | null | undefined;
  /** Text of the first row, which clears the choice. */
  placeholder: string;
  /**
   * Gets an empty string as `value` when the customer chooses the first row.
   */
  onValueChange: (field: Field, value: PickerValue) => void;
  /** Error of this field: its `key` must be the field's name. */
  error?: FormError | null;
};

/**
 * `color` applies to a chosen option. Without a choice, the text has the quiet color.
 */
type ArrowPickerDisplayProps = { options: readonly PickerOption<PickerValue>[]; color: string; arrow: ReactNode };

/** Picker with its own arrow icon. Base of the province and shop pickers. */
export function ArrowPicker<Field extends string>(props: ArrowPickerProps<Field> & ArrowPickerDisplayProps) {
  const { field, value, placeholder, onValueChange, error, color, arrow } = props;
  const errorId = useId();
  // Keeps the same array while `error` is the same, so that `useFieldError` doesn't get a new list
  // at each render.
  const errors = useMemo(() => (error ? [error] : null), [error]);
  const [message, clearError] = useFieldError(field, errors);
  // A missing `value` is compared as an empty string, like that of the first row. If no row
  // matches, `chosen` is -1.
  const rows = [{ value: '', label: placeholder }, ...props.options];
  return (
    <View style={Forms.width12}>
      <FieldBox error={error} errorId={errorId} message={message}>
        <Select
          arrowColor="transparent"
          barColor={Colors.primary}
          chosen={rows.findIndex((row) => isSameOption(row.value, value ?? ''))}
          color={value ? color : TextColors.quiet}
          error={message === undefined ? undefined : { id: errorId, message }}
          name={placeholder}
          onChoose={(position) => {
            const row = rows[position];
            // A position outside the list changes nothing, neither the message nor the form.
            if (!row) return;
            clearError();
            onValueChange(field, row.value);
          }}
          options={rows.map(({ label }) => ` ${label}`)}
        />
        <View style={styles.arrow}>{arrow}</View>
      </FieldBox>
    </View>
  );
}

/**
 * The arrow's layer covers the whole field, so without `pointerEvents` it would take the taps
 * meant for the `Select` below it.
 */
const styles = StyleSheet.create({ arrow: { position: 'absolute', inset: 0, pointerEvents: 'none' } });
