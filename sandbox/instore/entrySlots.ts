/*
 * Tells how crowded a shop is and lets customers book an hour to enter it. Slots aren't stored but
 * worked out from the shop, the hour and the crowd level whenever they are needed. Bookings are
 * stored by customer, and the requests to show, make and cancel one share that map.
 */
import type { Affluence, FastPassBooking, FastPassTimeslot } from '@/instore/fastPass/fastPass.state';
import { getInstoreConfig } from '../configuration/instore';
import { type Language, type Translate, translator } from '../configuration/texts';
import { ContractError, number, record } from '../contract';
import { FULL_LEVEL, getCrowdLevel, openHours } from './crowd';
import { type Customer, customers } from '../customers';
import { operation, refused } from '../operation';
import { shops, storeOfShop } from '../places';
import { createResettableState } from '../state';

/**
 * Keyed by customer, so each has one booking at most.
 */
const bookings = createResettableState(() => new Map<Customer['id'], FastPassBooking>());
/**
 * The number given last, so the first booking gets 501.
 */
const lastBookingNumber = createResettableState(() => 500);

/** One-hour time slots for entering a shop. Hours in which the shop is full can't be booked. */
const getEntrySlots = (shopId: string) =>
  openHours.map((hour): FastPassTimeslot & { id: number } => ({
    id: 100 * Number(shopId) + hour,
    start_time: `${hour}:00`,
    end_time: `${hour + 1}:00`,
    is_pickable: getCrowdLevel(hour, storeOfShop(shopId)) < FULL_LEVEL,
    is_active: true,
    parent_store: shopId,
  }));

/**
 * The ids hold shop and hour: shop 101 at 18:00 gives 100 × 101 + 18 = 10118. Hours stay below
 * 100, so slots of different shops don't clash.
 */
const getAllEntrySlots = () => shops.flatMap(({ id }) => getEntrySlots(id));

function bookEntry({ id }: Customer, timeslot: FastPassTimeslot, people: number): FastPassBooking {
  // Must come first, as both `id` and `qr` use the new number.
  lastBookingNumber.now += 1;
  const booking = {
    id: lastBookingNumber.now,
    customer_id: id,
    booked_at: new Date().toISOString().replace('T', ' ').slice(0, 19),
    people,
    qr: `${lastBookingNumber.now}.png`,
    timeslot_id: timeslot.id,
    timeslot,
  };
  // Replaces an earlier booking of the same customer without asking.
  bookings.now.set(id, booking);
  return booking;
}

/** Books an entry for two people this evening for every customer, or cancels all bookings. */
export function setBookingsForAll(isBooked: boolean): void {
  bookings.now.clear();
  // The last open hour, 20:00 to 21:00. This path books directly, without the checks for full
  // hours and group size that a customer's request goes through.
  const evening = getEntrySlots('101').at(-1);
  if (isBooked && evening) for (const customer of customers.now) bookEntry(customer, evening, 2);
}

function getCrowdMessage(crowd: number, translate: Translate): string {
  // Checked from the highest level down: 9 and 10 are full, 5 to 8 busy, the rest quiet. Closed
  // hours have level 0 and count as quiet.
  if (crowd >= FULL_LEVEL)
    return translate('La tienda está llena: hay cola para entrar.', 'The shop is full: there is a queue.');
  if (crowd >= 5) return translate('Hay bastante gente.', 'There are quite a lot of people.');
  return translate('Hay poca gente: buen momento para venir.', 'There are few people: a good time to come.');
}

/**
 * The queue starts only at the full level: 4 × 9 - 30 gives 6 people, and level 10 gives 10.
 */
function getCurrentCrowd(shopId: string, language: Language): Affluence {
  const crowd = getCrowdLevel(new Date().getHours(), storeOfShop(shopId));
  const translate = translator(language);
  return {
    affluence_message: getCrowdMessage(crowd, translate),
    queue_message: translate('personas esperando para entrar', 'people waiting to enter'),
    queue_number: crowd < FULL_LEVEL ? 0 : 4 * crowd - 30,
  };
}

/**
 * Returns the id only if the shop exists. Otherwise an unknown shop would still get slots and a
 * crowd level, as those are calculated from any id.
 */
function requireShopId({ shopId }: { shopId: string }): string {
  if (shops.some(({ id }) => id === shopId)) return shopId;
  throw new ContractError(`there is no shop "${shopId}"`, 404);
}

const refuseMissingBooking = (language: Language) =>
  refused({
    code: '-1',
    message: translator(language)('No tienes ninguna reserva.', 'You have no booking.'),
  });

/** Requests for the crowd level of shops, and for booking an entry (FastPass). */
export const fastPassOperations = [
  operation('GET', 'fastpass/affluence/:shopId', { token: 'anonymous' }, ({ params, language }) =>
    getCurrentCrowd(requireShopId(params), language),
  ),

  operation('GET', 'fastpass/timeslots/:shopId', { token: 'anonymous' }, ({ params }) => ({
    timeslots: getEntrySlots(requireShopId(params)),
  })),

  operation(
    'GET',
    'fastpass/book',
    { token: 'customer' },
    ({ customer, language }) => bookings.now.get(customer.id) ?? refuseMissingBooking(language),
  ),

  operation(
    'POST',
    'fastpass/book',
    { token: 'customer', body: { timeslotBookRequest: record({ timeslot_id: number, people: number }) } },
    ({ customer, body: { timeslotBookRequest }, language }) => {
      const { timeslot_id, people } = timeslotBookRequest;
      // The request names only the slot, not the shop, so the slots of all shops are searched.
      const slot = getAllEntrySlots().find(({ id }) => id === timeslot_id);
      const { max_people, cant_book_message } = getInstoreConfig(translator(language), '', '').fast_pass;
      if (!slot) throw new ContractError(`there is no time ${timeslot_id}`);
      if (people < 1 || people > max_people) throw new ContractError(`${people} people can't enter together`);
      // A full hour is an ordinary refusal with a message for the customer, unlike the errors
      // above for an unknown slot or an impossible group size.
      return slot.is_pickable ? bookEntry(customer, slot, people) : refused({ code: '-1', message: cant_book_message });
    },
  ),

  operation('DELETE', 'fastpass/book', { token: 'customer' }, ({ customer, language }) => {
    // `delete` returns false if there was no booking, so canceling twice gives a refusal the
    // second time.
    if (!bookings.now.delete(customer.id)) return refuseMissingBooking(language);
    return { code: '0', message: translator(language)('Hemos anulado tu reserva.', 'Your booking is canceled.') };
  }),
];
