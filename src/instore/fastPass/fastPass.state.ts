import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, flag, id, isSameId, listOf, number, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** A time slot for entering a shop. */
export type FastPassTimeslot = {
  id?: Id;
  start_time?: string;
  end_time?: string;
  is_pickable?: boolean;
  is_active?: boolean;
  /** Id of the shop. */
  parent_store?: Id;
};

export type FastPassBooking = {
  /** Starts with "YYYY-MM-DD". */
  booked_at?: string;
  customer_id?: Id;
  id?: Id;
  people?: number;
  /** File name of the QR code for the entrance. */
  qr?: string;
  timeslot_id?: Id;
  timeslot?: FastPassTimeslot;
};

const timeslotFields = { start_time: text, end_time: text, is_pickable: flag, is_active: flag, parent_store: id };

export const parseFastPassBooking = record<FastPassBooking>(
  { id },
  {
    booked_at: text,
    customer_id: id,
    people: number,
    qr: text,
    timeslot_id: id,
    timeslot: record({}, { id, ...timeslotFields }),
  },
);

const parseFastPassTimeslot = record<FastPassTimeslot>({ id }, timeslotFields);

export const parseFastPassTimeslots = record<{ timeslots?: FastPassTimeslot[] }>(
  {},
  { timeslots: listOf(parseFastPassTimeslot) },
);

export type Affluence = { affluence_message?: string; queue_message?: string; queue_number?: number };

export const parseAffluence = record<Affluence>(
  {},
  { affluence_message: text, queue_message: text, queue_number: number },
);

export type FastPassState = {
  affluenceMessage: string;
  queueMessage: string;
  queueNumber: number | '';
  dataTimeslots: FastPassTimeslot[] | null;
  /** Number of people for a new booking. */
  schedulePeople: number | null;
  /** Time slot for a new booking. */
  scheduleHours: FastPassTimeslot | null;
  /**
   * From here to `isActive`: the customer's booking. `isActive` is false if there is none, or if it is cancelled or
   * over.
   */
  bookedAt: string | null;
  customerId: Id | null;
  id: Id | null;
  people: number | null;
  qr: string | null;
  timeslotId: Id | null;
  timeslot: FastPassTimeslot | null;
  isActive: boolean;
  /** True if the last request for the booking has failed: the customer may have one that the app doesn't know. */
  isUnknown: boolean;
  /** True while the booking is being fetched. */
  isLoadingFastPass: boolean;
  isLoadingPostFastPassBook: boolean;
  isLoadingDelFastPassBook: boolean;
};

export const FastPassTypes = actionTypes(
  'GET_FAST_PASS_AFFLUENCE_SUCCESS',
  'GET_FAST_PASS_TIMESLOTS_SUCCESS',
  'GET_FAST_PASS_BOOK_SUCCESS',
  'GET_FAST_PASS_BOOK_FAILED',
  'POST_FAST_PASS_BOOK_SUCCESS',
  'POST_FAST_PASS_BOOK_FAILED',
  'DEL_FAST_PASS_BOOK_SUCCESS',
  'DEL_FAST_PASS_BOOK_FAILED',
  'SET_FAST_PASS_STATE',
);

const noBooking = {
  bookedAt: null,
  customerId: null,
  id: null,
  people: null,
  qr: null,
  timeslotId: null,
  timeslot: null,
  isActive: false,
};

const initial: FastPassState = {
  affluenceMessage: '',
  queueMessage: '',
  queueNumber: '',
  dataTimeslots: null,
  schedulePeople: null,
  scheduleHours: null,
  ...noBooking,
  isUnknown: false,
  isLoadingFastPass: false,
  isLoadingPostFastPassBook: false,
  isLoadingDelFastPassBook: false,
};

export const getFastPassAffluenceSuccess = createAction<Affluence>(FastPassTypes.GET_FAST_PASS_AFFLUENCE_SUCCESS);
export const getFastPassTimeslotsSuccess = createAction<{ timeslots?: FastPassTimeslot[] }>(
  FastPassTypes.GET_FAST_PASS_TIMESLOTS_SUCCESS,
);
export const getFastPassBookSuccess = createAction<FastPassBooking>(FastPassTypes.GET_FAST_PASS_BOOK_SUCCESS);
/** Clears the booking, but keeps the choices for a new one. */
export const getFastPassBookFailed = createAction(FastPassTypes.GET_FAST_PASS_BOOK_FAILED);
export const postFastPassBookSuccess = createAction<FastPassBooking>(FastPassTypes.POST_FAST_PASS_BOOK_SUCCESS);
/**
 * Marks the booking as over, and clears its QR code and the choices for a new booking. Keeps the other details:
 * `FastPassQRScreen` shows them until it has closed.
 */
export const delFastPassBookSuccess = createAction(FastPassTypes.DEL_FAST_PASS_BOOK_SUCCESS);
export const setFastPassState = createAction<Field<FastPassState>>(FastPassTypes.SET_FAST_PASS_STATE);

const setBooking = (state: FastPassState, { payload }: { payload: FastPassBooking }): FastPassState => ({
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
          ({ id, is_pickable }) => isSameId(id, state.scheduleHours?.id) && !is_pickable,
        );
        if (hasFilledUp) state.scheduleHours = null;
      })
      .addCase(getFastPassBookSuccess, setBooking)
      .addCase(postFastPassBookSuccess, setBooking)
      .addCase(getFastPassBookFailed, (state) => ({ ...state, ...noBooking }))
      .addCase(delFastPassBookSuccess, (state) => {
        state.isActive = false;
        state.scheduleHours = null;
        state.schedulePeople = null;
        state.qr = '';
      })
      .addCase(setFastPassState, setField),
  ),
});
