import type { SentOrder } from '@/checkout/checkout/order.rules';
import { OrderSuccess } from './OrderSuccess';
import { PaymentFailure } from './PaymentFailure';

/** Shows an order that was made. Without an order, shows that the bank has refused the payment. */
export const CheckoutResult = ({ order }: { order?: SentOrder }) =>
  order ? <OrderSuccess key={order.sentAt} order={order} /> : <PaymentFailure />;
