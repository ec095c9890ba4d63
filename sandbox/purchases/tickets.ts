/*
 * Serves the customer's purchase history: the months with purchases, the purchases in a date
 * range, single tickets, adding a paper ticket by its code and ordering a ticket again. Operations
 * on one ticket share a lookup that ignores online orders, and answer with the same refusal if it
 * finds nothing. Dates are compared and grouped as local calendar dates in text form.
 */
import type { Purchase as PurchaseRecord } from '@/orders/tickets/digitalTicket.state';
import { addLinesToCart } from '../cart/addLinesToCart';
import { type Language, translator } from '../configuration/texts';
import { record, text } from '../contract';
import type { Customer } from '../customers';
import { operation, refused } from '../operation';
import { paperTickets } from './paperTickets';
import { type Purchase, addPurchase, getOrderNumber, toOrder, getPurchases, toTicket } from './purchases';

/**
 * Shared by the receipt, detail, add and reorder operations, so an unknown ticket gets the same
 * answer from all of them.
 */
export const refuseUnknownTicket = (language: Language) =>
  refused({ code: '-1', message: translator(language)('No encontramos ese ticket.', "We can't find that ticket.") });

/**
 * Searches only this customer's purchases, so the id of another customer's ticket gives undefined.
 * The id of an online order does too.
 */
export const findTicket = (customer: Customer, id: string): Purchase | undefined =>
  getPurchases(customer).find((purchase) => !purchase.isOnline && purchase.id === id);

/** The response to `customer/purchases` includes online orders. */
const toPurchaseRecord = (purchase: Purchase, language: Language): PurchaseRecord =>
  purchase.isOnline
    ? {
        ...toOrder(purchase, language),
        ticket_id: getOrderNumber(purchase),
        is_ticket: false,
        invoice_number: purchase.invoice,
      }
    : toTicket(purchase, language);

/** Local date of a purchase: "2026-05-01". */
const getLocalDate = ({ time }: Purchase) => new Date(time).toLocaleDateString('sv-SE');

/** Years with purchases and their months: "5,4,1". */
function getPurchaseMonths(customer: Customer) {
  // A Map and Sets keep the order of insertion, so years and months come out in the order of the
  // purchases, without sorting.
  const years = new Map<string, Set<string>>();
  for (const purchase of getPurchases(customer)) {
    // "2026-05-01" splits into year "2026" and month "05"; the conversion to a number and back
    // then drops the zero, giving "5".
    const [year = '', month] = getLocalDate(purchase).split('-');
    // The first purchase of a year creates its set. Further purchases in the same month change
    // nothing, since a set holds each month once.
    years.set(year, (years.get(year) ?? new Set()).add(String(Number(month))));
  }
  return [...years].map(([year, months]) => ({ year, months: [...months].join(',') }));
}

/**
 * The date range includes both ends. Comparing as text works because year, month and day come in
 * that order with leading zeros: "2026-05-09" sorts before "2026-05-10". The query dates must have
 * the same format.
 */
export const ticketOperations = [
  operation('GET', 'customer/date_purchases', { token: 'customer' }, ({ customer }) => ({
    digital_tickets_dates: getPurchaseMonths(customer),
  })),

  operation(
    'GET',
    'customer/purchases',
    { token: 'customer', query: { start_date: text, end_date: text } },
    ({ customer, query, language }) => ({
      digital_tickets: getPurchases(customer)
        .filter((purchase) => getLocalDate(purchase) >= query.start_date && getLocalDate(purchase) <= query.end_date)
        .map((purchase) => toPurchaseRecord(purchase, language)),
    }),
  ),

  operation('GET', 'customer/digitaltickets', { token: 'customer', versioned: false }, ({ customer, language }) => ({
    digital_tickets: getPurchases(customer)
      .filter(({ isOnline }) => !isOnline)
      .map((purchase) => toTicket(purchase, language)),
  })),

  operation(
    'GET',
    'customer/digitalticketdetail/:id',
    { token: 'customer', versioned: false },
    ({ customer, params, language }) => {
      const ticket = findTicket(customer, params.id);
      return ticket ? toTicket(ticket, language) : refuseUnknownTicket(language);
    },
  ),

  operation(
    'POST',
    'customer/addticket',
    { token: 'customer', versioned: false, body: { digitalTicketRequest: record({ ticket_id: text }) } },
    ({ customer, body, language }) => {
      const translate = translator(language);
      const { ticket_id: code } = body.digitalTicketRequest;
      // The code sent by the app is the `code` of a paper ticket, which is a different field from
      // the `id` used for lookups.
      const ticket = paperTickets.find((ticket) => ticket.code === code);
      if (!ticket) return refuseUnknownTicket(language);
      // Must come before the purchase is added, or sending the same code twice would list the
      // ticket twice.
      if (findTicket(customer, ticket.id)) {
        return refused({ code: '-1', message: translate('Ya tienes este ticket.', 'You have this ticket already.') });
      }
      addPurchase(ticket.purchaseOf(customer));
      return {
        code: '0',
        message: translate('El ticket está entre tus compras.', 'The ticket is among your purchases.'),
      };
    },
  ),

  operation('POST', 'customer/reorderticket/:id', { token: 'customer' }, ({ params, ...shopper }) => {
    // What remains of the arguments after `params` goes to the cart as the shopper, so the
    // ticket's lines land in the cart of the customer who asks.
    const ticket = findTicket(shopper.customer, params.id);
    return ticket ? addLinesToCart(ticket.lines, shopper) : refuseUnknownTicket(shopper.language);
  }),
];
