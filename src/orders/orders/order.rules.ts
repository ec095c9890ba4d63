/*
 * Decides from an order's two codes what may be done with it. The functions are pure, and an order
 * without codes gets false from all three.
 */
import type { Order } from './orders.state';

export const OrderStatus = Object.freeze({
  PENDING: 'pending',
  REDSYSPRO_PENDING: 'redsyspro_pending',
  PROCESSING: 'processing',
  COMPLETE: 'complete',
  DISPONIBLE_EN_TAQUILLA: 'disponible_en_taquilla',
  FACTURADO_MANUAL: 'facturado_manual',
  RECOGIDO_TAQUILLA: 'recogido_taquilla',
  CANCELED: 'canceled',
});

const cancelableStatuses = ['processing_tokenized', 'processing_payed', 'pendiente_preparar'];

const invoiceableStatuses: readonly string[] = [
  OrderStatus.COMPLETE,
  OrderStatus.DISPONIBLE_EN_TAQUILLA,
  OrderStatus.FACTURADO_MANUAL,
  OrderStatus.RECOGIDO_TAQUILLA,
];

export const canBeCanceled = ({ status_code = '' }: Order): boolean => cancelableStatuses.includes(status_code);

/**
 * A `state_code` decides alone if present, and null counts as present. Only when it is undefined
 * does the status count, so 'recogido_taquilla' by itself gives true.
 */
export const canBeInvoiced = ({ state_code, status_code = '' }: Order): boolean =>
  state_code === undefined ? invoiceableStatuses.includes(status_code) : state_code === OrderStatus.COMPLETE;

export const isCanceled = ({ status_code }: Order): boolean => status_code === OrderStatus.CANCELED;
