import type { Cart } from '@/catalog/cart/cart.state';
import type { Order, PurchaseAddress, PurchaseBase } from '@/orders/orders/orders.state';
import type { DigitalTicket } from '@/orders/tickets/digitalTicket.state';
import { getAddresses } from '../account/addresses';
import type { StoreAndLanguage } from '../catalog/products';
import { type Translate, translator } from '../configuration/texts';
import { type Customer, customers } from '../customers';
import { DAY, formatDay } from '../days';
import { parseCents, formatEuros } from '../money';
import type { Line } from '../cart/sums';
import type { UsedCards } from '../loyalty/cardPayments';
import { shops } from '../places';
import { createResettableState } from '../state';
import { createPastPurchases, createPastPurchase } from './past';

/** Stages of an order, from first to last. */
const stages = ['received', 'preparing', 'delivering', 'delivered'] as const;
export type Stage = (typeof stages)[number] | 'canceled';

/** A purchase in a shop or online. */
export type Purchase = {
  customer: Pick<Customer, 'id'>;
  /** Id of the order or receipt in the backend. */
  id: string;
  isOnline: boolean;
  time: number;
  lines: readonly Line[];
  cart: (language: StoreAndLanguage['language']) => Cart;
  usedCards?: UsedCards;
  /** Day of the delivery or pickup as "DD/MM/YYYY", and its time slot. */
  delivery?: { day: string; from: string; to: string };
  /** Shipping method and address of an order. Default: delivery to the customer's first address. */
  shipping?: { isPickup: boolean; title: readonly [spanish: string, english: string]; address: PurchaseAddress };
  /**
   * Purchases in a shop are "delivered", unless a truck is bringing them. Don't read this field, use `getStage`: it
   * knows whether the truck has arrived.
   */
  stage: Stage;
  /** Time when the delivery truck left. */
  leftAt?: number;
  isRated?: boolean;
  /** Invoice number. */
  invoice?: string;
  isDeliveryRated?: boolean;
};

/** Id of the order that `setOnItsWay` sends out. */
const ARRIVING_ORDER_ID = '7001';
/** Duration of a delivery, in milliseconds. */
export const DRIVE_TIME = 180_000;
const LATEST_TICKET_ID = 41_000;
/** Index of the weekly purchase that was made in a shop, but is delivered. */
const DELIVERED_WEEK = 2;
const DELIVERED_TICKET_ID = String(LATEST_TICKET_ID - DELIVERED_WEEK);
const stagesByWeek: Readonly<Record<number, Stage>> = { 1: 'preparing', 5: 'canceled' };

/** Formats a timestamp as "DD/MM/YYYY HH:mm:ss". */
const formatTime = (time: number) =>
  `${formatDay(time)} ${new Date(time).toLocaleTimeString('es-ES', { hour: '2-digit', minute: '2-digit', second: '2-digit' })}`;

const HOUR = 3_600_000;

const getNextEvening = (time: number) => ({ day: formatDay(time + DAY), from: '18:00', to: '19:00' });

const latestFirst = (one: Purchase, other: Purchase) => other.time - one.time;

/** An order from two hours ago, which can still be canceled. */
const createRecentOrder = (customer: Customer): Purchase => {
  const time = Date.now() - 2 * HOUR;
  const id = String(Number(ARRIVING_ORDER_ID) + 1);
  return {
    ...createPastPurchase(Number(id), 0, true),
    customer,
    id,
    time,
    delivery: getNextEvening(time),
    stage: 'received',
  };
};

const createWeeklyPurchases = (customer: Customer): Purchase[] =>
  createPastPurchases(Number(customer.id))
    .map((past, week): Purchase => ({
      ...past,
      customer,
      id: String(past.isOnline ? Number(ARRIVING_ORDER_ID) - Math.floor(week / 4) : LATEST_TICKET_ID - week),
      delivery: past.isOnline || week === DELIVERED_WEEK ? getNextEvening(past.time) : undefined,
      stage: stagesByWeek[week] ?? 'delivered',
      isRated: week > 8,
      isDeliveryRated: week > 8,
    }))
    .toSorted(latestFirst);

const purchasesByCustomer = createResettableState(
  () =>
    new Map<string, readonly Purchase[]>(
      customers.now.map((customer) => [
        customer.id,
        ['1000', '1001'].includes(customer.id) ? [createRecentOrder(customer), ...createWeeklyPurchases(customer)] : [],
      ]),
    ),
);

/** The customer's purchases. New ones are added at the front. */
export const getPurchases = ({ id }: Pick<Customer, 'id'>): readonly Purchase[] =>
  purchasesByCustomer.now.get(id) ?? [];

export function addPurchase(purchase: Purchase): void {
  purchasesByCustomer.now.set(purchase.customer.id, [purchase, ...getPurchases(purchase.customer)]);
}

export function changePurchase(purchase: Purchase, changes: Partial<Purchase>): Purchase {
  const changed = { ...purchase, ...changes };
  const { customer } = purchase;
  purchasesByCustomer.now.set(
    customer.id,
    getPurchases(customer).map((other) => (other.id === purchase.id ? changed : other)),
  );
  return changed;
}

/** Order number that the customer sees. */
export const getOrderNumber = ({ id }: Purchase): string => String(100_000_000 + Number(id));

export const getStage = ({ stage, leftAt = Infinity }: Purchase): Stage =>
  stage === 'delivering' && Date.now() >= leftAt + DRIVE_TIME ? 'delivered' : stage;

const getAllPurchases = () => [...purchasesByCustomer.now.values()].flat();

/**
 * Starts the delivery of today's order or of a purchase in a shop, for every customer. Resets the stage if `isOnItsWay`
 * is false.
 */
export function setOnItsWay(kind: 'order' | 'ticket', isOnItsWay: boolean): void {
  const now = Date.now();
  const [from = '', to = ''] = [now, now + HOUR].map((time) => `${formatTime(time).slice(11, 13)}:00`);
  const changes: Partial<Purchase> = isOnItsWay
    ? { stage: 'delivering', leftAt: now, delivery: { day: formatDay(now), from, to }, isDeliveryRated: false }
    : { stage: kind === 'order' ? 'preparing' : 'delivered', leftAt: undefined };
  const sent = kind === 'order' ? ARRIVING_ORDER_ID : DELIVERED_TICKET_ID;
  for (const purchase of getAllPurchases()) if (purchase.id === sent) changePurchase(purchase, changes);
}

/** Moves all delivery trucks forward by this many seconds. */
export function moveTrucks(seconds: number): void {
  for (const purchase of getAllPurchases()) {
    if (purchase.leftAt) changePurchase(purchase, { leftAt: purchase.leftAt - 1000 * seconds });
  }
}

/** Moves the latest open purchase of every customer to its next stage. */
export function advanceOrders(): void {
  for (const purchases of purchasesByCustomer.now.values()) {
    const latest = purchases.find((purchase) => !['delivered', 'canceled'].includes(getStage(purchase)));
    if (!latest) continue;
    const laterStages = stages.slice(stages.findIndex((stage) => stage === getStage(latest)) + 1);
    // Orders for pickup skip the delivery.
    const next = laterStages.find((stage) => stage !== 'delivering' || !latest.shipping?.isPickup);
    if (next) changePurchase(latest, { stage: next, leftAt: next === 'delivering' ? Date.now() : latest.leftAt });
  }
}

const statusCodes: { readonly [Each in Stage]: string } = {
  received: 'processing_payed',
  preparing: 'processing',
  delivering: 'processing',
  delivered: 'complete',
  canceled: 'canceled',
};

const statusLabel = (stage: Stage, translate: Translate): string =>
  ({
    received: translate('Recibido', 'Received'),
    preparing: translate('En preparación', 'Being prepared'),
    delivering: translate('En camino', 'On its way'),
    delivered: translate('Entregado', 'Delivered'),
    canceled: translate('Anulado', 'Canceled'),
  })[stage];

function findHomeAddress(customer: Purchase['customer']): PurchaseAddress | undefined {
  const known = customers.now.find(({ id }) => id === customer.id);
  const [home] = known ? getAddresses(known) : [];
  if (!home) return undefined;
  const { firstname, lastname, street, number, city, postcode, region_label, telephone } = home;
  return { firstname, lastname, street: `${street}, ${number}`, city, postcode, region_label, telephone };
}

/** Delivery details of a purchase, as the backend sends them. */
export function getDeliveryFields(purchase: Purchase): PurchaseBase {
  const { delivery, customer, shipping, isDeliveryRated = false } = purchase;
  if (!delivery) return {};
  const stage = getStage(purchase);
  const address = shipping?.address ?? findHomeAddress(customer);
  if (stage === 'canceled') return { shipping_address: address };
  const delivery_date = `${delivery.day} de ${delivery.from} a ${delivery.to}`;
  const shipping_address = { ...address, delivery_date };
  if (shipping?.isPickup) return { shipping_address, delivery_date };
  return {
    shipping_status: stage,
    shipping_address,
    delivery_date,
    can_show_map: stage === 'delivering',
    can_review_shipping: stage === 'delivered' && !isDeliveryRated,
    shipping_review_done: isDeliveryRated,
  };
}

function toPurchaseBase(purchase: Purchase, language: StoreAndLanguage['language']): PurchaseBase {
  const { items, subtotal, discount_amount, grand_total } = purchase.cart(language);
  const stage = getStage(purchase);
  return {
    created_at: formatTime(purchase.time),
    status_code: statusCodes[stage],
    status_label: purchase.isOnline
      ? statusLabel(stage, translator(language))
      : translator(language)('Compra en tienda', 'Bought in the shop'),
    items,
    subtotal,
    discount_amount,
    grand_total,
    ...getDeliveryFields(purchase),
  };
}

/**
 * Sum of discounts such as promotions, discount codes and gift cards. Kupla coupons and the VemoBP card have fields of
 * their own.
 */
const formatDiscount = ({
  discount_amount,
  crediora_coupon_discount_amount,
  gift_card_discount_amount,
}: Cart): string =>
  formatEuros(
    [discount_amount, crediora_coupon_discount_amount, gift_card_discount_amount].reduce(
      (sum, amount = '') => sum + parseCents(amount),
      0,
    ),
  );

/** An online order, as the backend sends it. */
export function toOrder(purchase: Purchase, language: StoreAndLanguage['language']): Order {
  const translate = translator(language);
  const cart = purchase.cart(language);
  const { shipping_amount, kupla_discount_split, extra_info, bp_discount_amount } = cart;
  return {
    ...toPurchaseBase(purchase, language),
    discount_amount: formatDiscount(cart),
    order_id: purchase.id,
    increment_id: getOrderNumber(purchase),
    shipping_amount,
    kupla_discount_split,
    bp_discount_amount: bp_discount_amount || formatEuros(0),
    extra_info,
    shipping_description: translate(...(purchase.shipping?.title ?? ['Envío a casa', 'Home delivery'])),
    payment_description: translate('Tarjeta', 'Card'),
    billing_address: findHomeAddress(purchase.customer),
  };
}

/** Receipt number that the customer sees. */
export const getTicketNumber = ({ id }: Purchase): string => `4101-${id.padStart(7, '0')}`;

/** For purchases in a shop only: online orders are paid by card. */
export const isPaidInCash = ({ id }: Purchase): boolean => Number(id) % 3 === 0;

/** A purchase in a shop, as the backend sends it. */
export function toTicket(purchase: Purchase, language: StoreAndLanguage['language']): DigitalTicket {
  const translate = translator(language);
  const [shop] = shops;
  const record = toPurchaseBase(purchase, language);
  const payment = isPaidInCash(purchase) ? translate('Efectivo', 'Cash') : translate('Tarjeta', 'Card');
  return {
    ...record,
    entity_id: purchase.id,
    ticket_id: getTicketNumber(purchase),
    is_ticket: true,
    shop_id: shop?.id,
    shop_name: shop?.name,
    has_delivery: purchase.delivery !== undefined,
    is_rated: purchase.isRated ?? false,
    invoice_number: purchase.invoice,
    payment_method: payment,
    payment_methods: [{ description: payment.toUpperCase(), amount: record.grand_total }],
  };
}
