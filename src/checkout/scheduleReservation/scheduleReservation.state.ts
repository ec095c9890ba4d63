import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, type Parser, flag, id, isRecord, listOf, number, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { Shipping } from '../checkout/checkout.rules';

/** Time at which an order can be delivered or collected. The id is only unique within its date. */
export type TimeSlot = {
  id: Id;
  /** "DD/MM/YYYY" */
  date: string;
  start_time: string;
  end_time: string;
  available: boolean;
  special_price?: string;
  pickup_point?: Id;
};

const parseDay: Parser<string> = (sent) => text(sent)?.match(/^\d\d\/\d\d\/\d{4}$/)?.[0];

/** Drops time slots without a date or time: no calendar could show them. */
export const parseTimeSlot = record<TimeSlot>(
  { id, date: parseDay, start_time: text, end_time: text },
  { available: flag, special_price: text, pickup_point: id },
);

export type MethodTimeSlots = { carrier_title?: string; timeslots?: TimeSlot[] };

const parseMethodTimeSlots = record<MethodTimeSlots>({}, { carrier_title: text, timeslots: listOf(parseTimeSlot) });

/** The time slots of each delivery method. */
export type TimeSlotOffer = {
  message?: string;
  delivery?: MethodTimeSlots;
  pickup?: MethodTimeSlots;
  pickup_point?: MethodTimeSlots;
  taquillas_taquillas?: MethodTimeSlots;
};

export const parseTimeSlotOffer = record<TimeSlotOffer>(
  {},
  {
    message: text,
    delivery: parseMethodTimeSlots,
    pickup: parseMethodTimeSlots,
    pickup_point: parseMethodTimeSlots,
    taquillas_taquillas: parseMethodTimeSlots,
  },
);

export type PickupPoint = { id: Id; name: string; address?: string };

export const parsePickupPoint = record<PickupPoint>({ id, name: text }, { address: text });

/** Reservation of a time slot. */
export type TimeSlotBooking = {
  id: Id;
  timeslot_id: Id;
  /** Date of the time slot. */
  booked_for: string;
  /** Remaining milliseconds at the time of the response. */
  timeleft?: number;
  renew_count?: number;
};

export const parseTimeSlotBooking = record<TimeSlotBooking>(
  { id },
  { timeslot_id: id, booked_for: text, timeleft: number, renew_count: number },
);

/** Returns `null` for a response without an id: nothing is reserved. */
export const parseReservation: Parser<TimeSlotBooking | null> = (received, onDrop) => {
  if (!isRecord(received)) return undefined;
  return received.id ? (parseTimeSlotBooking(received, onDrop) ?? null) : null;
};

export const ScheduleReservationTypes = actionTypes(
  'GET_SCHEDULE_RESERVATION_SUCCESS',
  'GET_SCHEDULE_RESERVATION_FAILED',
  'POST_SCHEDULE_RESERVATION_SUCCESS',
  'SET_SCHEDULE_SELECT',
  'SET_SCHEDULE_RESERVATION',
  'SET_SCHEDULE_STATE',
  'SET_TIME_SCHEDULE_RESERVATION',
  'SET_DATE_END_RESERVATION',
  'SET_ID_INTERVAL_SCHEDULE_RESERVATION',
  'SET_LOADING_SCHEDULE_RESERVATION',
  'SET_LOADING_START_SCHEDULE_RESERVATION',
  'SET_LOADING_CANCEL_SCHEDULE_RESERVATION',
  'SET_LOADING_RENEW_SCHEDULE_RESERVATION',
  'TIME_IS_OVER_SCHEDULE_RESERVATION',
  'CANCEL_TIME_SCHEDULE_RESERVATION',
  'CLEAR_SCHEDULE_RESERVATION',
);

type Timer = ReturnType<typeof setInterval>;

export type ScheduleReservationState = {
  delivery: TimeSlot[];
  deliveryTitle: string;
  message: string;
  pickup: TimeSlot[];
  pickupTitle: string;
  /** The time slots of all pickup points. */
  pickupPoints: TimeSlot[];
  pickupPointsObject: MethodTimeSlots | null;
  pickupPointsSelect: Id;
  pickupPointsTitle: string;
  isLoading: boolean;
  isLoadingStart: boolean;
  isLoadingCancel: boolean;
  isLoadingRenew: boolean;
  /** Remaining time of the reservation, "HH:mm:ss". */
  time: string;
  /** First available time slot of the selected day. */
  scheduleDays: TimeSlot | '';
  scheduleHours: TimeSlot | '';
  /** Time slot that is reserved, or will be when the customer confirms it. */
  scheduleSelect?: TimeSlot;
  shippingMethod: Shipping | '';
  /** Timer of the countdown, while it is running. */
  idInterval?: Timer;
  /** Prevents a second offer to renew the reservation if a refetch restarts the countdown. */
  isRenewalOffered: boolean;
  /** Local time, "DD/MM/YYYY HH:mm:ss". */
  dateEndReservation?: string;
  scheduleReservation?: TimeSlotBooking;
  /** True if the last request for the reservation failed: another device may have changed it. */
  isReservationUnsure: boolean;
  taquillas?: MethodTimeSlots;
  taquillasSelect: Id;
};

const initial: ScheduleReservationState = {
  delivery: [],
  deliveryTitle: '',
  message: '',
  pickup: [],
  pickupTitle: '',
  pickupPoints: [],
  pickupPointsObject: null,
  pickupPointsSelect: 0,
  pickupPointsTitle: '',
  isLoading: false,
  isLoadingStart: false,
  isLoadingCancel: false,
  isLoadingRenew: false,
  time: '',
  scheduleDays: '',
  scheduleHours: '',
  scheduleSelect: undefined,
  shippingMethod: '',
  idInterval: undefined,
  isRenewalOffered: false,
  dateEndReservation: undefined,
  scheduleReservation: undefined,
  isReservationUnsure: false,
  taquillas: undefined,
  taquillasSelect: 0,
};

const Types = ScheduleReservationTypes;
export const getScheduleReservationSuccess = createAction<TimeSlotOffer>(Types.GET_SCHEDULE_RESERVATION_SUCCESS);
/** Clears the reservation and the selected time slot, but not the offered ones. Dispatch `stopCountdown` first. */
export const getScheduleReservationFailed = createAction(Types.GET_SCHEDULE_RESERVATION_FAILED);
/** Stores a reservation that was made, fetched or renewed. */
export const postScheduleReservationSuccess = createAction<TimeSlotBooking>(Types.POST_SCHEDULE_RESERVATION_SUCCESS);
export const setScheduleSelect = createAction<TimeSlot | undefined>(Types.SET_SCHEDULE_SELECT);
/** Clears the reservation and the selected time slot. */
export const setScheduleReservation = createAction(Types.SET_SCHEDULE_RESERVATION);
export const setScheduleState = createAction<Field<ScheduleReservationState>>(Types.SET_SCHEDULE_STATE);
export const setTime = createAction<string>(Types.SET_TIME_SCHEDULE_RESERVATION);
export const setDateEndReservation = createAction<string>(Types.SET_DATE_END_RESERVATION);
export const setIdInterval = createAction<Timer>(Types.SET_ID_INTERVAL_SCHEDULE_RESERVATION);
/** Marks the reservation as expired. */
export const timeIsOverReservation = createAction(Types.TIME_IS_OVER_SCHEDULE_RESERVATION);
/** Clears the reservation, its remaining time and the selected time slot. Dispatch `stopCountdown` first. */
export const cancelTimeReservation = createAction(Types.CANCEL_TIME_SCHEDULE_RESERVATION);
/** Clears the offered time slots and `time`, but not the reservation. */
export const clearScheduleReservation = createAction(Types.CLEAR_SCHEDULE_RESERVATION);

const busyFlags = {
  SET_LOADING_SCHEDULE_RESERVATION: 'isLoading',
  SET_LOADING_START_SCHEDULE_RESERVATION: 'isLoadingStart',
  SET_LOADING_CANCEL_SCHEDULE_RESERVATION: 'isLoadingCancel',
  SET_LOADING_RENEW_SCHEDULE_RESERVATION: 'isLoadingRenew',
} as const;
export const setLoadingState = (type: keyof typeof busyFlags, value: boolean) => ({ type, payload: value });

const getSlots = (method?: MethodTimeSlots) => method?.timeslots ?? [];
const getTitle = (method?: MethodTimeSlots) => method?.carrier_title ?? '';

export const ScheduleReservationReducer = slice({
  key: 'ScheduleReservationReducer',
  owner: 'customer',
  unsaved: [
    'idInterval',
    'isRenewalOffered',
    'isReservationUnsure',
    'isLoading',
    'isLoadingStart',
    'isLoadingCancel',
    'isLoadingRenew',
  ],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getScheduleReservationSuccess, (state, { payload }) => ({
        ...state,
        delivery: getSlots(payload.delivery),
        deliveryTitle: getTitle(payload.delivery),
        pickup: getSlots(payload.pickup),
        pickupTitle: getTitle(payload.pickup),
        pickupPoints: getSlots(payload.pickup_point),
        pickupPointsTitle: getTitle(payload.pickup_point),
        pickupPointsObject: payload.pickup_point ?? null,
        message: payload.message ?? '',
        taquillas: payload.taquillas_taquillas,
      }))
      .addCase(getScheduleReservationFailed, (state) => ({
        ...state,
        scheduleSelect: undefined,
        idInterval: undefined,
        scheduleReservation: undefined,
      }))
      .addCase(postScheduleReservationSuccess, (state, { payload }) => {
        state.scheduleReservation = payload;
      })
      .addCase(setScheduleSelect, (state, { payload }) => {
        state.scheduleSelect = payload;
      })
      .addCase(setScheduleReservation, (state) => ({
        ...state,
        scheduleReservation: undefined,
        scheduleSelect: undefined,
        scheduleDays: '',
        scheduleHours: '',
      }))
      .addCase(setScheduleState, setField)
      .addCase(setTime, (state, { payload }) => {
        state.time = payload;
      })
      .addCase(setDateEndReservation, (state, { payload }) => {
        state.dateEndReservation = payload;
      })
      .addCase(setIdInterval, (state, { payload }) => {
        state.idInterval = payload;
      })
      .addCase(timeIsOverReservation, (state) => ({
        ...state,
        time: '00:00:00',
        idInterval: undefined,
        dateEndReservation: undefined,
      }))
      .addCase(cancelTimeReservation, (state) => ({
        ...state,
        time: '',
        idInterval: undefined,
        scheduleReservation: undefined,
        dateEndReservation: undefined,
        scheduleSelect: undefined,
        scheduleDays: '',
        scheduleHours: '',
      }))
      .addCase(clearScheduleReservation, (state) => ({
        ...initial,
        scheduleReservation: state.scheduleReservation,
        idInterval: state.idInterval,
        isRenewalOffered: state.isRenewalOffered,
        dateEndReservation: state.dateEndReservation,
        scheduleSelect: state.scheduleSelect,
        shippingMethod: state.shippingMethod,
        deliveryTitle: state.deliveryTitle,
        pickupTitle: state.pickupTitle,
        pickupPointsTitle: state.pickupPointsTitle,
        taquillasSelect: state.taquillasSelect,
      }))
      .addMatcher(
        (action): action is ReturnType<typeof setLoadingState> => Object.hasOwn(busyFlags, action.type),
        (state, { type, payload }) => {
          state[busyFlags[type]] = payload;
        },
      ),
  ),
});
