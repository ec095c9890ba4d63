import { fireEvent, screen } from '@testing-library/react-native';
import { makeStore } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { type TimeSlot, setScheduleState } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { TimeSlotPicker } from './TimeSlotPicker';

const slot = (id: string, date: string, available = true): TimeSlot => ({
  id,
  date,
  available,
  start_time: `${id}:00`,
  end_time: `${id}:59`,
});
const first = slot('10', '13/05/2030');
const second = slot('12', '13/05/2030');
const offer = [slot('9', '12/05/2030', false), first, slot('11', '13/05/2030', false), second, slot('9', '12/05/2030')];

const names = () => screen.queryAllByRole('radio').map(({ props }) => props.accessibilityLabel);

test('offers the available days and time slots, and highlights the selected ones', () => {
  const store = makeStore();
  store.dispatch(
    setScheduleState({ prop: 'scheduleReservation', value: { id: '1', timeslot_id: '10', booked_for: '' } }),
  );
  store.dispatch(setScheduleState({ prop: 'scheduleSelect', value: first }));
  store.dispatch(setScheduleState({ prop: 'shippingMethod', value: 'delivery' }));
  const press = { onPressDay: jest.fn(), onPressHours: jest.fn() };
  const picker = (props: object) => <TimeSlotPicker dataSchedule={offer} {...press} {...props} />;
  const { rerender } = renderWithStore(store, picker({ selectDay: '' }));
  expect(names()).toEqual(['13 May', '12 May']);
  fireEvent.press(screen.getByRole('radio', { name: '13 May' }));
  expect(press.onPressDay).toHaveBeenCalledWith(first);

  // The reminder only appears for the delivery method of the reservation.
  rerender(picker({ selectDay: first, selectHours: second, scheduleType: 'pickup' }));
  expect(screen.queryByText(/already have an active reservation/)).toBeNull();
  expect(screen.queryByText('11:00 - 11:59')).toBeNull();
  expect(screen.getAllByRole('radio', { checked: true })).toHaveLength(2);
  fireEvent.press(screen.getByText('10:00 - 10:59'));
  expect(press.onPressHours).toHaveBeenCalledWith(first);

  rerender(picker({ selectDay: slot('7', '13/05/2030'), scheduleType: 'delivery' }));
  expect(screen.getByText(/already have an active reservation for 13\/05\/2030, from 10:00/)).toBeTruthy();
  expect(names()).toEqual(['13 May', '12 May']);
});
