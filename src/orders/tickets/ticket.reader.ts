import { type Reader, flag, id, isRecord, listOf, record, text } from '@/api/answer';
import type { TicketPayment } from '../paperTicket/paperTicket.state';
import { purchaseMembers } from '../purchase/purchase.reader';
import type { DigitalTicket, Purchase } from './digitalTicket.state';
import type { PurchaseDates } from './purchaseMonths';

const members = {
  ...purchaseMembers,
  ticket_id: id,
  shop_name: text,
  invoice_number: text,
  payment_method: text,
  is_ticket: flag,
  is_rated: flag,
  has_delivery: flag,
  payment_methods: listOf(record<TicketPayment>({}, { description: text, amount: text })),
};

export const readTicket = record<DigitalTicket>({ entity_id: id }, members);

const readOnlineOrder = record<Purchase>({ increment_id: id }, members);

const readPurchase: Reader<Purchase> = (sent) =>
  isRecord(sent) && flag(sent.is_ticket) ? readTicket(sent) : readOnlineOrder(sent);

export const readPurchases = record<{ digital_tickets?: Purchase[] }>({}, { digital_tickets: listOf(readPurchase) });

export const readPurchaseDates = record<{ digital_tickets_dates?: PurchaseDates[] }>(
  {},
  { digital_tickets_dates: listOf(record<PurchaseDates>({ year: text }, { months: text })) },
);
