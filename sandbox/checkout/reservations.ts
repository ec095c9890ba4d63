/*
 * Lets customers see the time slots of each shipping method and book, renew or give back one of
 * them. The handlers check the request against the customer's reservation and the slot's
 * availability, and leave the changes to `timeSlots`. Booking returns the id that renewing and
 * releasing ask for. Reading and releasing work with the active reservation only, while renewing
 * starts from the last one, active or not.
 */
import type { ShippingMethodQuote } from '@/checkout/checkout/checkout.state';
import type { MethodTimeSlots, TimeSlotOffer } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { MAX_RENEWALS } from '../configuration/checkout';
import { type Language, translator } from '../configuration/texts';
import { number, record, text } from '../contract';
import type { Customer } from '../customers';
import { operation, refused } from '../operation';
import {
  toTimeSlotBooking,
  getActiveReservation,
  reserveSlot,
  getLastReservation,
  releaseSlot,
  renewReservation,
  getAvailableSlotMethod,
} from './timeSlots';
import { getShippingMethods } from './shippingMethods';

type CustomerAndLanguage = { customer: Customer; language: Language };

const refuseTakenSlot = ({ language }: CustomerAndLanguage) =>
  refused({
    code: '-1',
    message: translator(language)(
      'Esa hora se acaba de llenar. Elige otra.',
      'That hour has just filled up. Choose another one.',
    ),
  });

/** Error response, for example if the reservation has been replaced or can't be renewed again. */
const refuseReservationChange = ({ language }: CustomerAndLanguage) =>
  refused({
    code: '-1',
    message: translator(language)('Esa hora ya no está reservada.', 'That hour is no longer held.'),
  });

const bookingQuery = { booking_id: text };

/** The backend replaces the title of an unavailable shipping method, always in Spanish. */
const toTimeSlotMethod = ({ active, carrier_title, timeslots }: ShippingMethodQuote): MethodTimeSlots =>
  active ? { carrier_title, timeslots } : { carrier_title: 'No disponible', timeslots: [] };

/** Requests for the time slot that is reserved while the customer shops. */
export const reservationOperations = [
  operation('GET', 'timeslots', { token: 'customer' }, (shopper): TimeSlotOffer => {
    // Slots come from the same quotes as `cart/shipping`, so both requests show the customer the
    // same source of hours.
    const { delivery, pickup, pickup_point, taquillas } = getShippingMethods(shopper);
    return {
      message: '',
      delivery: toTimeSlotMethod(delivery),
      pickup: toTimeSlotMethod(pickup),
      pickup_point: toTimeSlotMethod(pickup_point),
      taquillas_taquillas: toTimeSlotMethod(taquillas),
    };
  }),

  operation('GET', 'timeslots/book', { token: 'customer' }, ({ customer }) => {
    const reservation = getActiveReservation(customer);
    // A missing or expired reservation gives code -1 with an empty message, as there is nothing to
    // tell the customer.
    return reservation ? toTimeSlotBooking(reservation) : refused({ code: '-1', message: '' });
  }),

  operation(
    'POST',
    'timeslots/book',
    { token: 'customer', body: { timeslotBookRequest: record({ timeslot_id: number, book_date: text }) } },
    (request) => {
      const { timeslot_id: id, book_date: date } = request.body.timeslotBookRequest;
      // Any shipping method will do at this point, since the customer may not have chosen one yet;
      // `cart/shipping` later compares the slot's method with the chosen one. The check comes
      // first so that a refused booking leaves the present reservation alone.
      return getAvailableSlotMethod({ id, date })
        ? toTimeSlotBooking(reserveSlot(request.customer, { id, date }))
        : refuseTakenSlot(request);
    },
  ),

  // Expired reservations can be renewed, too.
  operation('PUT', 'timeslots/renew', { token: 'customer', query: bookingQuery, body: {} }, (request) => {
    const reservation = getLastReservation(request.customer);
    // A customer without reservations is refused by the first comparison, because `undefined`
    // never equals the requested id; the rest can then use `reservation` without a check. With a
    // maximum of 2, a reservation renewed twice stops here.
    if (reservation?.id !== request.query.booking_id || reservation.renewals >= MAX_RENEWALS)
      return refuseReservationChange(request);
    // An expired reservation no longer guarantees its slot, so availability decides whether the
    // renewal goes through.
    return getAvailableSlotMethod(reservation.slot)
      ? toTimeSlotBooking(renewReservation(request.customer, reservation))
      : refuseTakenSlot(request);
  }),

  operation('POST', 'timeslots/release', { token: 'customer', query: bookingQuery, body: {} }, (request) => {
    // The id must be that of the active reservation. Otherwise a late request for a replaced
    // reservation would release the one that took its place.
    if (getActiveReservation(request.customer)?.id !== request.query.booking_id)
      return refuseReservationChange(request);
    releaseSlot(request.customer);
    const message = translator(request.language)('Hemos cancelado tu reserva.', 'We have cancelled your reservation.');
    return { code: '0', message };
  }),
];
