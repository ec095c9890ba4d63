/*
 * Checks how the reducer moves on from a state that holds an offer, a selected slot, a reservation
 * and a locker. The shared state is built by running real actions through the reducer, and each
 * table row then applies one more action to it and compares only the fields it names.
 */
import {
  ScheduleReservationReducer,
  cancelTimeReservation,
  clearScheduleReservation,
  getScheduleReservationSuccess,
  postScheduleReservationSuccess,
  setLoadingState,
  setScheduleSelect,
  setScheduleState,
  timeIsOverReservation,
} from './scheduleReservation.state';

const { reducer, initial } = ScheduleReservationReducer;
const slot = { id: 7, date: '24/12/2030', start_time: '10:00', end_time: '12:00', available: true };
/**
 * Refers to `slot` by both id and date, since an id is only unique within its date.
 */
const booking = { id: 1, timeslot_id: 7, booked_for: slot.date };

const reserved = [
  getScheduleReservationSuccess({ delivery: { carrier_title: 'At home', timeslots: [slot] } }),
  setScheduleSelect(slot),
  postScheduleReservationSuccess(booking),
  setScheduleState({ prop: 'taquillasSelect', value: 901 }),
].reduce(reducer, initial);

test.each([
  [
    'clearing the offered time slots keeps the reservation and the locker',
    clearScheduleReservation(),
    {
      delivery: [],
      deliveryTitle: 'At home',
      scheduleReservation: booking,
      scheduleSelect: slot,
      taquillasSelect: 901,
    },
  ],
  [
    'an expired reservation can still be renewed',
    timeIsOverReservation(),
    { time: '00:00:00', scheduleReservation: booking, scheduleSelect: slot },
  ],
  [
    'canceling clears the reservation',
    cancelTimeReservation(),
    { time: '', scheduleReservation: undefined, scheduleSelect: undefined, delivery: [slot] },
  ],
  [
    'renewing has its own loading state',
    setLoadingState('SET_LOADING_RENEW_SCHEDULE_RESERVATION', true),
    { isLoading: false, isLoadingRenew: true },
  ],
])('%s', (_, action, expected) => {
  // The reducer returns a new state and leaves `reserved` as it is, so the rows don't depend on
  // their order.
  expect(reducer(reserved, action)).toMatchObject(expected);
});
