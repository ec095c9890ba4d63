/*
 * Lets customers pick a date with the iOS spinner and hands it to `onPick` as "DD/MM/YYYY" text. A
 * press on the field mounts the panel, and closing unmounts it. Turning the wheels changes only
 * the panel's own state, so the field's date stays as it is until the panel accepts.
 */
import DateTimePicker from '@react-native-community/datetimepicker';
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { usePress } from '@/ui/kit/usePress';
import { getLocale, strings } from '@/ui/texts';
import { DatePickerStyle } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { WheelPanel } from '../select/WheelPanel';
import { parseDate, formatDate } from './dateText';
import type { DatePickerComponent, DatePickerProps } from './types';

type PanelProps = Pick<DatePickerProps, 'date' | 'maxDate' | 'onPick'> & { onClose: () => void };

function Panel({ date, maxDate, onPick, onClose }: PanelProps) {
  // Starts at the field's date, else at the latest allowed one, else at today: with `date` "" and
  // `maxDate` "31/12/2010", the wheels open at 31 December 2010. Runs once per mount, so a `date`
  // that changes while the panel is open doesn't move the wheels.
  const [selected, setSelected] = useState(() => parseDate(date) ?? parseDate(maxDate) ?? new Date());
  return (
    <WheelPanel
      acceptStyle={DatePickerStyle.btnTextConfirm}
      acceptText={strings('button.confirm')}
      barColor={Colors.white}
      cancelStyle={DatePickerStyle.btnTextCancel}
      onAccept={() => onPick(formatDate(selected))}
      onClose={onClose}
    >
      <DateTimePicker
        display="spinner"
        locale={getLocale()}
        maximumDate={parseDate(maxDate)}
        mode="date"
        onValueChange={(_, newDate) => setSelected(newDate)}
        style={DatePickerStyle.datePicker}
        themeVariant="light"
        value={selected}
      />
    </WheelPanel>
  );
}

/** Field that opens iOS date wheels in a panel at the bottom of the screen. */
export const DateWheelsField: DatePickerComponent = ({ name, children, date, maxDate, onPick, error }) => {
  const [isOpen, setIsOpen] = useState(false);
  const press = usePress(() => setIsOpen(true));
  return (
    <>
      <Pressable
        accessibilityHint={error?.message}
        accessibilityRole="button"
        aria-expanded={isOpen}
        aria-label={name}
        aria-valuetext={date}
        onPress={press}
        style={StyleSheet.absoluteFill}
      >
        {children}
      </Pressable>
      {isOpen && <Panel date={date} maxDate={maxDate} onClose={() => setIsOpen(false)} onPick={onPick} />}
    </>
  );
};
