export { OrdersDetailScreen } from './orders/OrdersDetailScreen';
export { OrdersScreen } from './orders/OrdersScreen';
export { PaperTicketScreen } from './paperTicket/PaperTicketScreen';
export { DeliveryBar } from './tracking/DeliveryBar';
