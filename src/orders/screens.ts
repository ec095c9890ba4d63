export { DeliveryBar } from './tracking/DeliveryBar';
