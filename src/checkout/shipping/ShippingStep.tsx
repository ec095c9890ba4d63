/*
 * Puts the step together: the method chooser, the panel for the chosen method, and the suggested
 * products. The parts don't pass data to each other; shippingMethod in CheckoutReducer connects
 * the chooser with the panel.
 */
import { useAppSelector } from '@/app/store';
import { RequiredChoice } from '@/checkout/checkout/RequiredChoice';
import { DoNotForgetList } from './DoNotForgetList';
import { HomeDeliveryPanel } from './HomeDeliveryPanel';
import { LockersPanel } from './LockersPanel';
import { PickupPointsPanel } from './PickupPointsPanel';
import { ShippingWayChooser } from './ShippingWayChooser';
import { StorePickupPanel } from './StorePickupPanel';
import { useRefetchOnCartChange } from './useRefetchOnCartChange';

/**
 * The keys must cover the values of shippingMethod, because a missing one would make Panel
 * undefined and the render fail. The empty string, no method chosen, renders nothing.
 */
const panels = {
  '': () => null,
  delivery: HomeDeliveryPanel,
  pickup: StorePickupPanel,
  pickuppoint: PickupPointsPanel,
  taquillas: LockersPanel,
};

/** First step of the checkout: delivery method, destination and time slot. */
export function ShippingStep() {
  const method = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.shippingMethod);
  // Another method means another component type, so React mounts the new panel afresh and its
  // loader's mount effect runs again.
  const Panel = panels[method];
  useRefetchOnCartChange();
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
