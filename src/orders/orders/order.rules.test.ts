/*
 * Pins down which combinations of status and state allow canceling and invoicing.
 */
import { canBeCanceled, canBeInvoiced } from './order.rules';
import type { Order } from './orders.state';

// The rows with both codes matter most: 'complete' with another state, or with null, can't be
// invoiced, while 'processing_payed' with state 'complete' can, and can be canceled too.
test.each<[Order, boolean, boolean]>([
  [{ status_code: 'pendiente_preparar' }, true, false],
  [{ status_code: 'processing' }, false, false],
  [{ status_code: 'canceled' }, false, false],
  [{ status_code: 'recogido_taquilla' }, false, true],
  [{ status_code: 'complete', state_code: 'processing' }, false, false],
  [{ status_code: 'complete', state_code: null }, false, false],
  [{ status_code: 'processing_payed', state_code: 'complete' }, true, true],
  [{}, false, false],
])('%j can be canceled: %s, can be invoiced: %s', (order, isCancelable, isInvoiced) => {
  expect([canBeCanceled(order), canBeInvoiced(order)]).toEqual([isCancelable, isInvoiced]);
});
