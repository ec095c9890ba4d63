/*
 * Shows a date spinner in a modal panel of its own and reports the chosen date as text. A press on
 * the field mounts the panel, which copies the current date into its state. The wheels change that
 * copy, and Confirm turns it into text for `onPick`. Cancel, a tap beside the panel and the
 * system's close request all drop the copy.
 */
import DateTimePicker from '@react-native-community/datetimepicker';
import { useState } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { getLocale, strings } from '@/ui/texts';
import { DatePickerStyle, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { dateOf, textOfDate } from './dateText';
import type { DatePicker, DatePickerProps } from './types';

type PanelProps = Pick<DatePickerProps, 'date' | 'latest' | 'onPick'> & { onClose: () => void };

/** The wheels turn freely; only Confirm picks the date that they show. */
function Panel({ date, latest, onPick, onClose }: PanelProps) {
  // The initializer runs only on mount. An empty or unreadable `date` falls back to `latest`, and
  // without that to today.
  const [shown, setShown] = useState(() => dateOf(date) ?? dateOf(latest) ?? new Date());
  // Closing first doesn't lose the choice: `shown` belongs to this render, so it keeps its value
  // although the panel is about to unmount.
  const confirm = () => {
    onClose();
    onPick(textOfDate(shown));
  };
  return (
    <Modal animationType="slide" onRequestClose={onClose} transparent visible>
      <Pressable accessible={false} onPress={onClose} style={styles.beside} />
      <View style={styles.panel}>
        <View style={styles.bar}>
          <Pressable accessibilityRole="button" onPress={onClose} style={styles.button}>
            <Text style={DatePickerStyle.btnTextCancel}>{strings('button.cancel')}</Text>
          </Pressable>
          <Pressable accessibilityRole="button" onPress={confirm} style={styles.button}>
            <Text style={[DatePickerStyle.btnTextConfirm, styles.confirm]}>{strings('button.confirm')}</Text>
          </Pressable>
        </View>
        <DateTimePicker
          display="spinner"
          locale={getLocale()}
          maximumDate={dateOf(latest)}
          mode="date"
          onValueChange={(_, turnedTo) => setShown(turnedTo)}
          style={DatePickerStyle.datePicker}
          themeVariant="light"
          value={shown}
        />
      </View>
    </Modal>
  );
}

/** iOS: day, month and year stand in a panel at the bottom of the screen. */
export const Wheels: DatePicker = ({ name, children, date, latest, onPick, error }) => {
  // The panel exists only while this is true, so each opening starts from the field's date again,
  // not from wheels that were turned and then cancelled.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Pressable
        accessibilityHint={error?.message}
        accessibilityRole="button"
        aria-expanded={isOpen}
        aria-label={name}
        aria-valuetext={date}
        onPress={() => setIsOpen(true)}
        style={StyleSheet.absoluteFill}
      >
        {children}
      </Pressable>
      {isOpen && <Panel date={date} latest={latest} onClose={() => setIsOpen(false)} onPick={onPick} />}
    </>
  );
};

/**
 * `beside` takes all height that the panel leaves, which pushes the panel to the bottom and makes
 * the whole area above it close the modal.
 */
const styles = StyleSheet.create({
  beside: { flex: 1 },
  panel: { paddingBottom: Style.PADDING3, backgroundColor: Colors.white },
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  confirm: { color: Colors.primary },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: Style.PADDING },
});
