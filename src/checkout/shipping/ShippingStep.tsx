import { useAppSelector } from '@/app/store';
import { HomeDeliveryPanel } from './HomeDeliveryPanel';
import { ShippingWayChooser } from './ShippingWayChooser';

const None = () => null;

const panels = { '': None, delivery: HomeDeliveryPanel, pickup: None, pickuppoint: None, taquillas: None };

/** How, where and when the order reaches the customer. */
export function ShippingStep() {
  const method = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.shippingMethod);
  const Panel = panels[method];
  return (
    <>
      <ShippingWayChooser />
      <Panel />
    </>
  );
}
