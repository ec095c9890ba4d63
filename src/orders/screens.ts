export { OrdersDetailScreen } from './orders/OrdersDetailScreen';
export { OrdersScreen } from './orders/OrdersScreen';
export { DeliveryBar } from './tracking/DeliveryBar';
