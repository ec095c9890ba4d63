/*
 * Makes its children a button that opens Android's calendar. Dates come in and go out as text, and
 * are converted to `Date` objects just for the dialog.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { Pressable, StyleSheet } from 'react-native';
import { usePress } from '@/ui/kit/usePress';
import { strings } from '@/ui/texts';
import { parseDate, formatDate } from './dateText';
import type { DatePickerComponent } from './types';

/** Field that opens Android's calendar dialog. */
export const CalendarDialogField: DatePickerComponent = ({ name, children, date, maxDate, onPick, error }) => {
  // The calendar starts at the chosen date, or else at the latest allowed one, or else today.
  const open = usePress(() =>
    DateTimePickerAndroid.open({
      mode: 'date',
      value: parseDate(date) ?? parseDate(maxDate) ?? new Date(),
      maximumDate: parseDate(maxDate),
      onValueChange: (_, picked) => onPick(formatDate(picked)),
      positiveButton: { label: strings('button.confirm') },
      negativeButton: { label: strings('button.cancel') },
    }),
  );
  // The button fills its parent, which therefore determines the area that reacts to a press.
  return (
    <Pressable
      accessibilityHint={error?.message}
      accessibilityRole="button"
      aria-label={name}
      aria-valuetext={date}
      onPress={open}
      style={StyleSheet.absoluteFill}
    >
      {children}
    </Pressable>
  );
};
