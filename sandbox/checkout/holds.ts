/*
 * Answers the requests that list, book, renew and release time slots, and turns the results of
 * `timeSlots` into responses. Each customer's current hold is the shared state: booking sets it,
 * and renewing or releasing works only with its id. Failures are refusals with code -1, either
 * because the slot is full or because the hold is gone.
 */
import type { ShippingMethodQuote } from '@/checkout/checkout/checkout.state';
import type { TimeSlotMethod, TimeSlotOffer } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { RENEWALS } from '../configuration/checkout';
import { type Language, speak } from '../configuration/texts';
import { number, record, text } from '../contract';
import type { Customer } from '../customers';
import { operation, refused } from '../operation';
import { bookingOf, holdOf, holdSlot, lastHoldOf, releaseSlot, renewHold, wayOf } from './timeSlots';
import { waysFor } from './ways';

type Asker = { customer: Customer; language: Language };

const full = ({ language }: Asker) =>
  refused({
    code: '-1',
    message: speak(language)(
      'Esa hora se acaba de llenar. Elige otra.',
      'That hour has just filled up. Choose another one.',
    ),
  });

/** The reservation has expired, or another one has replaced it. */
const gone = ({ language }: Asker) =>
  refused({
    code: '-1',
    message: speak(language)('Esa hora ya no está reservada.', 'That hour is no longer held.'),
  });

const booking = { booking_id: text };

/** The backend sends the title of an unavailable shipping method in Spanish only. */
const offerOf = ({ active, carrier_title, timeslots }: ShippingMethodQuote): TimeSlotMethod =>
  active ? { carrier_title, timeslots } : { carrier_title: 'No disponible', timeslots: [] };

/** Requests for the time slot that is reserved while the customer shops. */
export const holds = [
  operation('GET', 'timeslots', { token: 'customer' }, (shopper): TimeSlotOffer => {
    // The quotes depend on the shopper, and each one is reduced to its title and slots. The
    // response names the lockers `taquillas_taquillas`, unlike the quote.
    const { delivery, pickup, pickup_point, taquillas } = waysFor(shopper);
    return {
      message: '',
      delivery: offerOf(delivery),
      pickup: offerOf(pickup),
      pickup_point: offerOf(pickup_point),
      taquillas_taquillas: offerOf(taquillas),
    };
  }),

  operation('GET', 'timeslots/book', { token: 'customer' }, ({ customer }) => {
    const hold = holdOf(customer);
    // Having no hold is a normal state here, so the refusal has an empty message.
    return hold ? bookingOf(hold) : refused({ code: '-1', message: '' });
  }),

  operation(
    'POST',
    'timeslots/book',
    { token: 'customer', body: { timeslotBookRequest: record({ timeslot_id: number, book_date: text }) } },
    (asker) => {
      const { timeslot_id: id, book_date: date } = asker.body.timeslotBookRequest;
      // The request names no shipping method, so a slot is accepted whichever method it belongs
      // to. Availability is checked before `holdSlot` changes the hold.
      return wayOf({ id, date }) ? bookingOf(holdSlot(asker.customer, { id, date })) : full(asker);
    },
  ),

  // An expired reservation can be renewed while its time slot is free.
  operation('PUT', 'timeslots/renew', { token: 'customer', query: booking, body: {} }, (asker) => {
    const hold = lastHoldOf(asker.customer);
    // Without any hold, `hold?.id` is `undefined` and differs from the requested id, so the code
    // after this line can rely on a hold. The limit is compared before renewing: with a limit of
    // 2, counts 0 and 1 pass and 2 is refused.
    if (hold?.id !== asker.query.booking_id || hold.renewals >= RENEWALS) return gone(asker);
    // After an expiry somebody else may have taken the slot, so it's checked again.
    return wayOf(hold.slot) ? bookingOf(renewHold(asker.customer, hold)) : full(asker);
  }),

  operation('POST', 'timeslots/release', { token: 'customer', query: booking, body: {} }, (asker) => {
    // Unlike renewing, this needs a hold that is still current. Comparing ids keeps a request with
    // an old id from releasing a newer hold.
    if (holdOf(asker.customer)?.id !== asker.query.booking_id) return gone(asker);
    releaseSlot(asker.customer);
    const message = speak(asker.language)('Hemos cancelado tu reserva.', 'We have cancelled your reservation.');
    return { code: '0', message };
  }),
];
