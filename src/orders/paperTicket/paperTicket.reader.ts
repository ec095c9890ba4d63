import { anything, listOf, record, text } from '@/api/answer';
import type { PaperTicket, TicketItem, TicketPayment, TicketPromotion } from './paperTicket.state';

const readPromotions = listOf(record<TicketPromotion>({}, { description: text, amount: text }));

export const readPaperTicket = record<PaperTicket>(
  {},
  {
    items: listOf(record<TicketItem>({}, { qty: text })),
    discount_amount: text,
    exchange_amount: text,
    payment_methods: listOf(record<TicketPayment>({}, { extra_details: text })),
    applied_promotions: readPromotions,
    obtained_promotions: readPromotions,
    participations: listOf(anything),
  },
);
