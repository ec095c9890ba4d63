export { OrdersDetailScreen } from './orders/OrdersDetailScreen';
export { OrdersScreen } from './orders/OrdersScreen';
export { RequestInvoiceFormScreen } from './invoice/RequestInvoiceFormScreen';
export { RequestInvoiceResultScreen } from './invoice/RequestInvoiceResultScreen';
export { RequestInvoiceScreen } from './invoice/RequestInvoiceScreen';
export { PaperTicketScreen } from './paperTicket/PaperTicketScreen';
export { DeliveryBar } from './tracking/DeliveryBar';
