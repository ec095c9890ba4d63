/*
 * Shows a date or a placeholder in a `FieldBox`, and opens the platform's date picker from it. The
 * field's message is selected from the form's errors and goes to both the box and the picker,
 * under one id. A picked date clears the message and is then passed to the caller. The caller
 * holds the value: the new date appears only when it comes back in `value`.
 */
import { type Ref, useId } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle, type ViewInstance } from 'react-native';
import { DatePicker } from '@/platform/datePicker';
import { Glyph } from '@/ui/assets';
import { DateHelper } from '@/ui/format/DateHelper';
import { DatePickerStyle, Forms } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { FieldBox } from './FieldBox';
import type { FieldErrors } from './fieldErrors';
import { useFieldError } from './useFieldError';

/**
 * `Field` keeps the literal type of the name, so a handler shared by several fields can be checked
 * against the form's keys.
 */
type TextInputLayoutDatePickerItemProps<Field extends string> = {
  /** Name of the field. It selects the message in `error`, and is passed to `onValueChange`. */
  field: Field;
  /** Date in the form "DD/MM/YYYY". */
  value: string | null | undefined;
  onValueChange: (field: Field, date: string) => void;
  /** Errors of the whole form. */
  error?: FieldErrors;
  label?: string;
  /**
   * Also the name for screen readers if `label` is missing or blank.
   */
  placeholder?: string;
  /**
   * Color of the border while the field has no error.
   */
  colorBorderLine?: string;
  /** Limits the date to `maxDateValue`, or to today without it. Default: true. */
  hasMaxDate?: boolean;
  /** Latest date in the form "DD/MM/YYYY". Default: today. */
  maxDateValue?: string;
  /** Shows a calendar icon. Default: false. */
  showIcon?: boolean;
  /**
   * Replaces the default width `Forms.width12` instead of adding to it, so a caller's style has to
   * set the width itself if it needs one.
   */
  containerStyles?: StyleProp<ViewStyle>;
  reference?: Ref<ViewInstance>;
};

/** Field that opens a date picker. */
export function TextInputLayoutDatePickerItem<Field extends string>({
  field,
  value,
  onValueChange,
  label,
  placeholder,
  hasMaxDate = true,
  maxDateValue,
  ...props
}: TextInputLayoutDatePickerItemProps<Field>) {
  // Unique for each mounted field, so several date fields on a page don't share an id.
  const errorId = useId();
  const [message, clearError] = useFieldError(field, props.error);
  // Worked out on each render, so a page left open past midnight gets the new day when it next
  // renders. It has no effect if `hasMaxDate` is false.
  const latest = maxDateValue ?? DateHelper.getCurrentDatetime().format('DD/MM/YYYY');
  return (
    <View ref={props.reference} style={props.containerStyles ?? Forms.width12}>
      <FieldBox
        borderColor={props.colorBorderLine}
        error={props.error}
        errorId={errorId}
        label={label}
        message={message}
      >
        <View style={Forms.datePickerContainer}>
          <DatePicker
            date={value ?? ''}
            error={message === undefined ? undefined : { id: errorId, message }}
            maxDate={hasMaxDate ? latest : undefined}
            name={label?.trim() || placeholder}
            onPick={(date) => {
              // The message was about the old date, so it goes without waiting for the next
              // submit.
              clearError();
              onValueChange(field, date);
            }}
          >
            <View style={[DatePickerStyle.dateInput, styles.content]}>
              <Text
                numberOfLines={1}
                style={value ? [DatePickerStyle.dateText, styles.date] : [DatePickerStyle.placeholderText, styles.hint]}
              >
                {value || placeholder}
              </Text>
              {props.showIcon && <Glyph color={Colors.primary} name="calendar" size={20} />}
            </View>
          </DatePicker>
        </View>
      </FieldBox>
    </View>
  );
}

/**
 * These styles come after the theme's in their arrays, so their values win.
 */
const styles = StyleSheet.create({
  date: { color: Colors.primary },
  hint: { color: TextColors.quiet },
  content: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
