/*
 * Builds the printed receipt of an in-store purchase as the data the app displays. The operation
 * looks the ticket up among the customer's own purchases and either converts it or refuses. The
 * conversion first works out discount, total and points in cents, then derives every printed
 * amount and the extras of a big purchase from them. Prices come from the default store, whichever
 * shop the receipt names.
 */
import type { PaperTicket, TicketPayment } from '@/orders/paperTicket/paperTicket.state';
import {
  type Line,
  getLinePrice,
  countCartPieces,
  getTotalPoints,
  getAppliedPromotions,
  getTotalDiscount,
  getSubtotal,
} from '../cart/sums';
import { getArticleName, getPrice } from '../catalog/articles';
import { formatQuantity } from '../catalog/products';
import { type Language, translator } from '../configuration/texts';
import { parseCents } from '../money';
import { operation } from '../operation';
import { defaultStore, shops } from '../places';
import { type Purchase, isPaidInCash, getTicketNumber } from './purchases';
import { refuseUnknownTicket, findTicket } from './tickets';

/** Formats cents as on a printed receipt: "12,30". */
const formatPrice = (cents: number) => (cents / 100).toFixed(2).replace('.', ',');

/**
 * Cash change assumes payment in whole notes of this value: the total is rounded up to the next
 * multiple. A total of 1230 cents rounds to 1500, so the change is "2,70". An exact 1500 gives
 * "0,00", as does any card payment.
 */
const BANKNOTE_CENTS = 500;

/**
 * The description stays Spanish in both languages. Only a card payment carries a slip: two lines
 * of UTF-8 text encoded as Base64, whose authorisation number is the purchase id followed by a 7.
 */
function toPayment(purchase: Purchase, total: number): TicketPayment {
  if (isPaidInCash(purchase)) return { description: 'EFECTIVO', amount: formatPrice(total) };
  const slip = `TARJETA ************4242\nN.º DE AUTORIZACIÓN ${purchase.id}7`;
  return {
    description: 'TARJETA BANCARIA',
    amount: formatPrice(total),
    extra_details: Buffer.from(slip).toString('base64'),
  };
}

/**
 * The unit price is the current one for the article, while the row total comes from the cart sums
 * for the line's whole amount. Both must use the same store to agree.
 */
const toReceiptItem = (line: Line, language: Language) => ({
  name: getArticleName(line.item.article, language).toUpperCase(),
  qty: formatQuantity(line.amount, line.item.unit),
  price: formatPrice(getPrice(line.item.article, defaultStore).now),
  row_total: formatPrice(getLinePrice(line, defaultStore)),
});

/** Voucher for the next purchase. */
const createVoucherText = (purchase: Purchase, language: Language) =>
  translator(language)(
    `VALE DE 3 € PARA TU PRÓXIMA COMPRA#QR#VALE3-${purchase.id}#/QR#VÁLIDO DURANTE 30 DÍAS`,
    `3 € OFF YOUR NEXT PURCHASE#QR#VALE3-${purchase.id}#/QR#VALID FOR 30 DAYS`,
  );

/**
 * Compared with the total after discounts. At 4300 cents with 350 saved, the total is 3950 and the
 * receipt has no voucher, fuel plan text or raffle entry; at exactly 4000 it has all three.
 */
const BIG_PURCHASE_CENTS = 4000;

/** Content of the printed receipt. */
function toPaperTicket(purchase: Purchase, language: Language): PaperTicket {
  const translate = translator(language);
  const { lines, id } = purchase;
  // Each receipt names the first shop in the list. With an empty list, code and name are
  // undefined.
  const [shop] = shops;
  const locale = { store: defaultStore, language };
  // Date and hour are printed in the time zone of the process, in Spanish format for both
  // languages.
  const time = new Date(purchase.time);
  const saved = getTotalDiscount(lines, defaultStore);
  // The subtotal is printed as `total + saved`, so subtotal, discount and grand total always add
  // up.
  const total = getSubtotal(lines, defaultStore) - saved;
  const isBig = total >= BIG_PURCHASE_CENTS;
  const points = getTotalPoints(lines);
  return {
    logo: '/tickets/logo.png',
    corporate_name: 'VELMARKET CANARIAS, S.A.',
    cif: 'A35000008',
    shop_code: shop?.offline_store_code,
    shop_name: shop?.name.toUpperCase(),
    shop_phone: '900 100 200',
    ticket_id: getTicketNumber(purchase),
    operator_id: '0117',
    purchase_date: time.toLocaleDateString('es-ES', { day: '2-digit', month: '2-digit', year: '2-digit' }),
    purchase_hour: time.toLocaleTimeString('es-ES', { hour: '2-digit', minute: '2-digit' }),
    items: lines.map((line) => toReceiptItem(line, language)),
    item_count: String(countCartPieces(lines)),
    subtotal: formatPrice(total + saved),
    discount_amount: formatPrice(saved),
    grand_total: formatPrice(total),
    exchange_amount: formatPrice(
      isPaidInCash(purchase) ? Math.ceil(total / BANKNOTE_CENTS) * BANKNOTE_CENTS - total : 0,
    ),
    payment_methods: [toPayment(purchase, total)],
    after_pay_text:
      points > 0 ? translate(`HAS CONSEGUIDO ${points} VEMITOS`, `YOU HAVE EARNED ${points} VEMITOS`) : '',
    merchant_type: translate('VENTA', 'SALE'),
    bill_text: translate('IGIC INCLUIDO', 'TAX INCLUDED'),
    applied_promotions: getAppliedPromotions(lines, locale).map(({ name, discount }) => ({
      description: name?.toUpperCase(),
      amount: formatPrice(parseCents(discount ?? '')),
    })),
    obtained_promotions: isBig ? [{ description: createVoucherText(purchase, language) }] : [],
    special_text: translate('CONSERVA ESTE TICKET PARA CAMBIOS', 'KEEP THIS RECEIPT TO CHANGE WHAT YOU BOUGHT'),
    ticket_qr: `${id}.png`,
    document_text: getTicketNumber(purchase),
    bp_data: isBig ? translate('PLAN VEMOBP: 4 CÉNTIMOS POR LITRO', 'VEMOBP PLAN: 4 CENTS PER LITRE') : '',
    participations: isBig ? [{ id }] : [],
    raffle_title: translate('SORTEO DE ANIVERSARIO', 'ANNIVERSARY RAFFLE'),
    anniversary_text: translate('Tienes una participación en la app.', 'One more chance waits for you in the app.'),
    back_legal_text: translate(
      'Tienes 14 días para devolver lo que compraste, con este ticket y en su envase. Los alimentos frescos no se devuelven.',
      'You have 14 days to bring back what you bought, with this receipt and in its packing. Fresh food can’t be returned.',
    ),
  };
}

export const receiptOperations = [
  operation(
    'GET',
    'customer/digitalticketpaper/:id',
    { token: 'customer', versioned: false },
    ({ customer, params, language }) => {
      // Online orders aren't found here, so they have no paper receipt.
      const ticket = findTicket(customer, params.id);
      return ticket ? toPaperTicket(ticket, language) : refuseUnknownTicket(language);
    },
  ),
];
