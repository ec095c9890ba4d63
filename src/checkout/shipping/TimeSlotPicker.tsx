import { StyleSheet, View } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { useAppSelector } from '@/app/store';
import type { Shipping } from '@/checkout/checkout/checkout.rules';
import { getReservationPhase } from '@/checkout/scheduleReservation/reservation.rules';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { getFindElement, getHeaderCalendar, getHoursCell } from '@/checkout/scheduleReservation/slots.rules';
import { DateHelper } from '@/ui/format/DateHelper';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { ButtonSize, SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors, textColorOn } from '@/ui/theme/textColors';

type TimeSlotPickerProps = {
  /** Time slots in the order of the calendar. Only the available ones appear. */
  dataSchedule: readonly TimeSlot[];
  /** A time slot of the selected day. Ignored if `dataSchedule` doesn't contain it. */
  selectDay?: TimeSlot | '';
  selectHours?: TimeSlot | '';
  /** Selected delivery method. A reminder appears if a time slot is already reserved for it. */
  scheduleType?: Shipping | '';
  /** Returns the price to show for a time slot. Without it, no prices are shown. */
  getPrice?: (slot: TimeSlot) => string;
  onPressDay: (slot: TimeSlot) => void;
  onPressHours: (slot: TimeSlot) => void;
};

type CalendarCellProps = {
  label: string;
  /** Name for screen readers, if the label is too short. */
  name?: string;
  price?: string;
  width: number;
  isChosen: boolean;
  onPress: () => void;
};

function CalendarCell({ label, name, price, width, isChosen, onPress }: CalendarCellProps) {
  const { button, textColor } = useStoreTheme();
  const chosenTextColor = textColorOn(button);
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      aria-label={name}
      onPress={onPress}
      style={[
        styles.cell,
        { width, borderColor: textColor },
        isChosen && { borderColor: button, backgroundColor: button },
      ]}
    >
      <VemoText center color={isChosen ? chosenTextColor : name ? textColor : Colors.black}>
        {label}
      </VemoText>
      {price ? (
        <VemoText center color={isChosen ? chosenTextColor : textColor} fontWeight="500" size="small">
          {price}
        </VemoText>
      ) : null}
    </Touchable>
  );
}

function PreviousScheduleInfo({ scheduleType }: Pick<TimeSlotPickerProps, 'scheduleType'>) {
  const { accent } = useStoreTheme();
  const reservation = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const { scheduleReservation, scheduleSelect, shippingMethod } = reservation;
  if (!scheduleReservation || !scheduleSelect || scheduleType !== shippingMethod) return null;
  if (getReservationPhase(reservation) === 'expired') return null;
  const { date, start_time: timeStart, end_time: timeStop } = scheduleSelect;
  return (
    <View style={[styles.reminder, { backgroundColor: accent }]}>
      <VemoText color={textColorOn(accent)} size="small">
        {strings('scheduleReservation.infoReservation', { date, timeStart, timeStop })}
      </VemoText>
    </View>
  );
}

/** Formats a date as "02 January". */
const formatDay = (date: string) =>
  `${DateHelper.getDayFromParam(date, 'DD/MM/YYYY')} ${DateHelper.getMonthFromParam(date, 'DD/MM/YYYY')}`;

/** Calendar of available days and time slots. The caller stores the selection. */
export function TimeSlotPicker({
  dataSchedule,
  selectDay,
  selectHours = '',
  scheduleType,
  ...props
}: TimeSlotPickerProps) {
  const day = selectDay && getFindElement(dataSchedule, selectDay) ? selectDay : undefined;
  return (
    <View>
      <PreviousScheduleInfo scheduleType={scheduleType} />
      <View accessibilityRole="radiogroup" style={styles.cells}>
        {getHeaderCalendar(dataSchedule).map((slot) => (
          <CalendarCell
            isChosen={slot.date === day?.date}
            key={slot.date}
            label={slot.date.slice(0, 2)}
            name={formatDay(slot.date)}
            onPress={() => props.onPressDay(slot)}
            width={Style.CALENDAR_DAYS}
          />
        ))}
      </View>
      {day && (
        <>
          <VemoText color={TextColors.quiet} size="small" styles={styles.caption}>
            {strings('scheduleReservation.deliveriesAvailable', { date: day.date })}
          </VemoText>
          <View accessibilityRole="radiogroup" style={styles.cells}>
            {getHoursCell(dataSchedule, day).map((slot) => (
              <CalendarCell
                isChosen={selectHours !== '' && getFindElement([slot], selectHours)}
                key={slot.id}
                label={`${slot.start_time} - ${slot.end_time}`}
                onPress={() => props.onPressHours(slot)}
                price={props.getPrice?.(slot)}
                width={Style.CALENDAR_HOURS}
              />
            ))}
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  reminder: {
    marginBottom: Style.PADDING_LESS0,
    padding: Style.PADDING_LESS8,
    borderRadius: SizeType.BORDER_RADIUS,
  },
  cells: { flexDirection: 'row', flexWrap: 'wrap', margin: -2 },
  cell: {
    minHeight: ButtonSize.BUTTON_50,
    justifyContent: 'center',
    margin: 2,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: SizeType.BORDER_RADIUS,
    backgroundColor: Colors.white,
  },
  caption: { marginVertical: Style.PADDING_LESS8 },
});
