import { anything, flag, listOf, record, text } from '@/api/parser';
import type { PaperTicket, TicketItem, TicketPayment, TicketPromotion } from './paperTicket.state';

const parsePromotions = listOf(record<TicketPromotion>({}, { description: text, amount: text }));

export const parsePaperTicket = record<PaperTicket>(
  {},
  {
    logo: text,
    corporate_name: text,
    cif: text,
    shop_code: text,
    shop_name: text,
    shop_phone: text,
    ticket_id: text,
    operator_id: text,
    purchase_date: text,
    purchase_hour: text,
    items: listOf(record<TicketItem>({}, { name: text, qty: text, price: text, row_total: text })),
    item_count: text,
    subtotal: text,
    discount_amount: text,
    grand_total: text,
    exchange_amount: text,
    payment_methods: listOf(record<TicketPayment>({}, { description: text, amount: text, extra_details: text })),
    after_pay_text: text,
    merchant_type: text,
    bill_text: text,
    applied_promotions: parsePromotions,
    obtained_promotions: parsePromotions,
    special_text: text,
    ticket_qr: text,
    document_text: text,
    bp_data: text,
    participations: listOf(anything),
    raffle_title: text,
    anniversary_text: text,
    back_legal_text: text,
    is_return: flag,
  },
);
