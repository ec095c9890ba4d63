/*
 * Answers the request for a customer's entry booking with one fixed sample slot, or with a refusal
 * while `underWay` has no booking.
 */
import type { FastPassBooking } from '@/instore/fastPass/fastPass.state';
import { operation, refused } from './operation';
import { underWay } from './underWay';

/**
 * Built for each request, so `booked_at` is the current day in UTC.
 */
const booking = (customerId: string): FastPassBooking => ({
  id: 501,
  customer_id: customerId,
  booked_at: new Date().toISOString().slice(0, 10),
  people: 2,
  qr: 'entry.png',
  timeslot_id: 15,
  timeslot: { id: 15, start_time: '18:00', end_time: '18:30', is_pickable: true, is_active: true, parent_store: '101' },
});

export const instore = [
  operation('GET', 'fastpass/book', { token: 'customer' }, ({ customer }) =>
    underWay.now.booking ? booking(customer.id) : refused({ code: '-1', message: '' }),
  ),
];
