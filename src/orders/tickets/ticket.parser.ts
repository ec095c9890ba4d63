import { type Parser, flag, id, isRecord, listOf, record, text } from '@/api/parser';
import type { TicketPayment } from '../paperTicket/paperTicket.state';
import { purchaseFieldParsers } from '../purchase/purchase.parser';
import type { DigitalTicket, Purchase } from './digitalTicket.state';
import type { PurchaseYearResponse } from './purchaseMonths';

const ticketFieldParsers = {
  ...purchaseFieldParsers,
  ticket_id: id,
  shop_name: text,
  invoice_number: text,
  payment_method: text,
  is_ticket: flag,
  is_rated: flag,
  has_delivery: flag,
  payment_methods: listOf(record<TicketPayment>({}, { description: text, amount: text })),
};

export const parseTicket = record<DigitalTicket>({ entity_id: id }, ticketFieldParsers);

const parseOnlineOrder = record<Purchase>({ increment_id: id }, ticketFieldParsers);

const parsePurchase: Parser<Purchase> = (received, onDrop) => {
  if (!isRecord(received)) return undefined;
  if (flag(received.is_ticket)) return parseTicket(received, onDrop);
  // The list may contain an order's number only as `ticket_id`.
  return parseOnlineOrder({ ...received, increment_id: received.increment_id || received.ticket_id }, onDrop);
};

export const parsePurchases = record<{ digital_tickets?: Purchase[] }>({}, { digital_tickets: listOf(parsePurchase) });

export const parsePurchaseMonths = record<{ digital_tickets_dates?: PurchaseYearResponse[] }>(
  {},
  { digital_tickets_dates: listOf(record<PurchaseYearResponse>({ year: text }, { months: text })) },
);
