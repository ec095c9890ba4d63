import { createAction, createReducer } from '@reduxjs/toolkit';
import { flag, listOf, number, record, text } from '@/api/answer';
import { type Field, named, setField, slice } from '@/app/store/slice';
import type { NumberText } from '@/catalog/product/product.state';

/** A time at which the customer may enter a shop. */
export type FastPassTimeslot = {
  id?: number;
  start_time?: string;
  end_time?: string;
  is_pickable?: boolean;
  is_active?: boolean;
  /** The shop's `id`. */
  parent_store?: NumberText;
};

export type FastPassBooking = {
  /** Begins with "YYYY-MM-DD". */
  booked_at?: string;
  customer_id?: NumberText;
  id?: NumberText;
  people?: number;
  /** The file name of the QR picture to show at the entrance. */
  qr?: string;
  timeslot_id?: NumberText;
  timeslot?: FastPassTimeslot;
};

export const readFastPassBooking = record<FastPassBooking>({ id: text }, { people: number });

const timeslot = record<FastPassTimeslot>({ id: number }, { is_pickable: flag });

export const readTimeslots = record<{ timeslots?: FastPassTimeslot[] }>({}, { timeslots: listOf(timeslot) });

export type Affluence = { affluence_message?: string; queue_message?: string; queue_number?: NumberText };

export type FastPassState = {
  affluenceMessage: string;
  queueMessage: string;
  queueNumber: NumberText;
  dataTimeslots: FastPassTimeslot[] | null;
  /** What the customer chooses for a new booking. */
  schedulePeople: number | null;
  scheduleHours: FastPassTimeslot | null;
  /** The active booking, while `isActive`. */
  bookedAt: string | null;
  customerId: NumberText | null;
  id: NumberText | null;
  people: number | null;
  qr: string | null;
  timeslotId: NumberText | null;
  timeslot: FastPassTimeslot | null;
  isActive: boolean;
  /** The running poll's timer; 0 when none runs. */
  idInterval: number;
  /** The booking is being read. */
  isLoadingFastPass: boolean;
  isLoadingPostFastPassBook: boolean;
  isLoadingDelFastPassBook: boolean;
};

export const FastPassTypes = named(
  'GET_FAST_PASS_AFFLUENCE_SUCCESS',
  'GET_FAST_PASS_AFFLUENCE_FAILED',
  'GET_FAST_PASS_TIMESLOTS_SUCCESS',
  'GET_FAST_PASS_TIMESLOTS_FAILED',
  'GET_FAST_PASS_BOOK_SUCCESS',
  'GET_FAST_PASS_BOOK_FAILED',
  'POST_FAST_PASS_BOOK_SUCCESS',
  'POST_FAST_PASS_BOOK_FAILED',
  'DEL_FAST_PASS_BOOK_SUCCESS',
  'DEL_FAST_PASS_BOOK_FAILED',
  'SET_FAST_PASS_STATE',
  'CLEAR_DATA_FAST_PASS',
);

const initial: FastPassState = {
  affluenceMessage: '',
  queueMessage: '',
  queueNumber: '',
  dataTimeslots: null,
  schedulePeople: null,
  scheduleHours: null,
  bookedAt: null,
  customerId: null,
  id: null,
  people: null,
  qr: null,
  timeslotId: null,
  timeslot: null,
  isActive: false,
  idInterval: 0,
  isLoadingFastPass: false,
  isLoadingPostFastPassBook: false,
  isLoadingDelFastPassBook: false,
};

export const getFastPassAffluenceSuccess = createAction<Affluence>(FastPassTypes.GET_FAST_PASS_AFFLUENCE_SUCCESS);
export const getFastPassTimeslotsSuccess = createAction<{ timeslots?: FastPassTimeslot[] }>(
  FastPassTypes.GET_FAST_PASS_TIMESLOTS_SUCCESS,
);
export const getFastPassBookSuccess = createAction<FastPassBooking>(FastPassTypes.GET_FAST_PASS_BOOK_SUCCESS);
/** The booking is gone, and its poll has been stopped. */
export const getFastPassBookFailed = createAction(FastPassTypes.GET_FAST_PASS_BOOK_FAILED);
export const postFastPassBookSuccess = createAction<FastPassBooking>(FastPassTypes.POST_FAST_PASS_BOOK_SUCCESS);
/** The booking was cancelled, and its poll has been stopped. */
export const delFastPassBookSuccess = createAction(FastPassTypes.DEL_FAST_PASS_BOOK_SUCCESS);
export const setFastPassState = createAction<Field<FastPassState>>(FastPassTypes.SET_FAST_PASS_STATE);
/** The customer has left, and the booking's poll has been stopped. */
export const clearFastPass = createAction(FastPassTypes.CLEAR_DATA_FAST_PASS);

const storeBooking = (state: FastPassState, { payload }: { payload: FastPassBooking }): FastPassState => ({
  ...state,
  bookedAt: payload.booked_at ?? null,
  customerId: payload.customer_id ?? null,
  id: payload.id ?? null,
  people: payload.people ?? null,
  qr: payload.qr ?? null,
  timeslotId: payload.timeslot_id ?? null,
  timeslot: payload.timeslot ?? null,
  isActive: true,
});

export const FastPassReducer = slice({
  key: 'FastPassReducer',
  owner: 'customer',
  unsaved: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getFastPassAffluenceSuccess, (state, { payload }) => {
        state.affluenceMessage = payload.affluence_message ?? '';
        state.queueMessage = payload.queue_message ?? '';
        state.queueNumber = payload.queue_number ?? '';
      })
      .addCase(getFastPassTimeslotsSuccess, (state, { payload }) => {
        state.dataTimeslots = payload.timeslots ?? null;
        const hasFilledUp = payload.timeslots?.some(
          ({ id, is_pickable }) => id === state.scheduleHours?.id && !is_pickable,
        );
        if (hasFilledUp) state.scheduleHours = null;
      })
      .addCase(getFastPassBookSuccess, storeBooking)
      .addCase(postFastPassBookSuccess, storeBooking)
      .addCase(getFastPassBookFailed, () => initial)
      .addCase(delFastPassBookSuccess, (state) => {
        state.isActive = false;
        state.scheduleHours = null;
        state.schedulePeople = null;
        state.idInterval = 0;
        state.qr = '';
      })
      .addCase(setFastPassState, setField)
      .addCase(clearFastPass, () => initial),
  ),
});
