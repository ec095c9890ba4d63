import type { Cart } from '@/catalog/cart/cart.state';
import type { Order, PurchaseAddress } from '@/orders/orders/orders.state';
import type { DigitalTicket } from '@/orders/tickets/digitalTicket.state';
import { addressesOf } from '../addresses';
import type { Reader } from '../catalog/products';
import { speak } from '../configuration/texts';
import { type Customer, customers } from '../customers';
import { euros } from '../money';
import { shops } from '../places';
import { kept } from '../state';
import { underWay } from '../underWay';
import { pastOf } from './past';

type Say = ReturnType<typeof speak>;

/** Something that a customer has bought, in a shop or online. */
export type Purchase = {
  customer: Pick<Customer, 'id'>;
  /** Of the order or of the till's receipt, as the backend counts them. */
  id: string;
  isOnline: boolean;
  time: number;
  cart: (language: Reader['language']) => Cart;
  /** When it was brought, as "DD/MM/YYYY", and between which hours. */
  delivery?: { day: string; from: string; to: string };
  isCanceled?: boolean;
  isRated?: boolean;
  isDeliveryRated?: boolean;
};

/** The order that is on its way when the sandbox is told that one is. */
export const TODAYS_ORDER = 7001;
const FIRST_TICKET = 41_000;

/** "DD/MM/YYYY" */
const dayText = (time: number) =>
  new Date(time).toLocaleDateString('es-ES', { day: '2-digit', month: '2-digit', year: 'numeric' });

/** "DD/MM/YYYY HH:mm:ss" */
const timeText = (time: number) =>
  `${dayText(time)} ${new Date(time).toLocaleTimeString('es-ES', { hour: '2-digit', minute: '2-digit', second: '2-digit' })}`;

const latestFirst = (one: Purchase, other: Purchase) => other.time - one.time;

const pastPurchases = (customer: Customer): Purchase[] =>
  pastOf(Number(customer.id))
    .map((past, week) => ({
      ...past,
      customer,
      id: String(past.isOnline ? TODAYS_ORDER - Math.floor(week / 4) : FIRST_TICKET - week),
      delivery: past.isOnline ? { day: dayText(past.time + 24 * 3_600_000), from: '18:00', to: '19:00' } : undefined,
      isRated: week > 8,
      isDeliveryRated: week > 8,
    }))
    .toSorted(latestFirst);

const all = kept(
  () =>
    new Map<string, readonly Purchase[]>(
      customers.now.map((customer) => [
        customer.id,
        ['1000', '1001'].includes(customer.id) ? pastPurchases(customer) : [],
      ]),
    ),
);

/** What a customer has bought, the latest first. */
export const purchasesOf = ({ id }: Pick<Customer, 'id'>): readonly Purchase[] => all.now.get(id) ?? [];

export function addPurchase(purchase: Purchase): void {
  all.now.set(purchase.customer.id, [purchase, ...purchasesOf(purchase.customer)]);
}

export function changePurchase(purchase: Purchase, changes: Partial<Purchase>): Purchase {
  const changed = { ...purchase, ...changes };
  const { customer } = purchase;
  all.now.set(
    customer.id,
    purchasesOf(customer).map((other) => (other.id === purchase.id ? changed : other)),
  );
  return changed;
}

/** The number that the customer sees on an online order. */
export const numberOf = ({ id }: Purchase): string => String(100_000_000 + Number(id));

type Stage = 'received' | 'preparing' | 'delivering' | 'delivered' | 'canceled';

/** How far an order is. */
export function stageOf({ id, time, isCanceled }: Purchase): Stage {
  if (isCanceled) return 'canceled';
  if (Number(id) === TODAYS_ORDER) return underWay.now.delivery ? 'delivering' : 'preparing';
  return Number(id) > TODAYS_ORDER && Date.now() - time < 24 * 3_600_000 ? 'received' : 'delivered';
}

const statusCodes: { readonly [Each in Stage]: string } = {
  received: 'processing_payed',
  preparing: 'processing',
  delivering: 'processing',
  delivered: 'complete',
  canceled: 'canceled',
};

const statusLabel = (stage: Stage, say: Say): string =>
  ({
    received: say('Recibido', 'Received'),
    preparing: say('En preparación', 'Being prepared'),
    delivering: say('En camino', 'On its way'),
    delivered: say('Entregado', 'Delivered'),
    canceled: say('Anulado', 'Canceled'),
  })[stage];

function addressOf(customer: Purchase['customer']): PurchaseAddress | undefined {
  const known = customers.now.find(({ id }) => id === customer.id);
  const [home] = known ? addressesOf(known) : [];
  if (!home) return undefined;
  const { firstname, lastname, street, number, city, postcode, region_label, telephone } = home;
  return { firstname, lastname, street: `${street}, ${number}`, city, postcode, region_label, telephone };
}

const common = (purchase: Purchase, language: Reader['language']) => {
  const { items, subtotal, discount_amount, grand_total } = purchase.cart(language);
  return { created_at: timeText(purchase.time), items, subtotal, discount_amount, grand_total };
};

/** The record of an online order. */
export function orderOf(purchase: Purchase, language: Reader['language']): Order {
  const say = speak(language);
  const stage = stageOf(purchase);
  const { delivery, isDeliveryRated = false } = purchase;
  const { shipping_amount, kupla_discount_split, extra_info, bp_discount_amount } = purchase.cart(language);
  const address = addressOf(purchase.customer);
  return {
    ...common(purchase, language),
    order_id: purchase.id,
    increment_id: numberOf(purchase),
    status_code: statusCodes[stage],
    status_label: statusLabel(stage, say),
    shipping_status: stage === 'canceled' ? '' : stage,
    shipping_amount,
    kupla_discount_split,
    bp_discount_amount: bp_discount_amount || euros(0),
    extra_info,
    shipping_description: say('Envío a casa', 'Home delivery'),
    payment_description: say('Tarjeta', 'Card'),
    delivery_date: delivery && `${delivery.day} de ${delivery.from} a ${delivery.to}`,
    can_show_map: stage === 'delivering',
    can_review_shipping: stage === 'delivered' && !isDeliveryRated,
    shipping_review_done: isDeliveryRated,
    shipping_address: address,
    billing_address: address,
  };
}

/** The till's number on a receipt. */
export const ticketNumberOf = ({ id }: Purchase): string => `4101-${id.padStart(7, '0')}`;

/** The record of a purchase in a shop. */
export function ticketOf(purchase: Purchase, language: Reader['language']): DigitalTicket {
  const say = speak(language);
  const [shop] = shops;
  const record = common(purchase, language);
  return {
    ...record,
    entity_id: purchase.id,
    ticket_id: ticketNumberOf(purchase),
    is_ticket: true,
    shop_id: shop?.id,
    shop_name: shop?.name,
    status_code: 'complete',
    status_label: say('Compra en tienda', 'Bought in the shop'),
    is_rated: purchase.isRated ?? false,
    payment_method: say('Tarjeta', 'Card'),
    payment_methods: [{ description: say('TARJETA', 'CARD'), amount: record.grand_total }],
  };
}
