import { useAppSelector } from '@/app/store';
import { RequiredChoice } from '@/checkout/checkout/RequiredChoice';
import { DoNotForgetList } from './DoNotForgetList';
import { HomeDeliveryPanel } from './HomeDeliveryPanel';
import { LockersPanel } from './LockersPanel';
import { PickupPointsPanel } from './PickupPointsPanel';
import { ShippingWayChooser } from './ShippingWayChooser';
import { StorePickupPanel } from './StorePickupPanel';
import { useFreshOffer } from './useFreshOffer';

const panels = {
  '': () => null,
  delivery: HomeDeliveryPanel,
  pickup: StorePickupPanel,
  pickuppoint: PickupPointsPanel,
  taquillas: LockersPanel,
};

/** How, where and when the order reaches the customer. */
export function ShippingStep() {
  const method = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.shippingMethod);
  const Panel = panels[method];
  useFreshOffer();
  return (
    <>
      <ShippingWayChooser />
      <RequiredChoice>
        <Panel />
      </RequiredChoice>
      <DoNotForgetList />
    </>
  );
}
