/*
 * Lets the customer choose a pickup point, a time slot, and who collects the order. The list of
 * points and the quote are separate parts of CheckoutReducer: the loader waits for the first, and
 * the slots come from the second. The chosen point links them, because it is passed to
 * getTimeSlots.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getTimeSlots } from '@/checkout/scheduleReservation/slots.rules';
import { strings } from '@/ui/texts';
import { DeliveryCommentsForm } from './DeliveryCommentsForm';
import { PickupPersonForm } from './PickupPersonForm';
import { PickupPlacesLoader } from './PickupPlacesLoader';
import { ShopPickerField } from './ShopPickerField';
import { StepTitle } from './StepTitle';
import { TimeSlots } from './TimeSlots';
import { apiGetPickupPoint } from './pickupPlaces.actions';
import { choosePickupPoint } from './shipping.actions';

/** Form for an order that is collected at a pickup point. */
export function PickupPointsPanel() {
  const dispatch = useAppDispatch();
  const checkout = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  // An empty string in points means not loaded, whereas an empty array counts as loaded. Slots
  // depend on chosen: with point '81', a slot whose pickup_point is '82' isn't listed.
  const { pickupPoints: quote, pickupPointsSelect: chosen, pickupPointsShops: points } = checkout;
  return (
    <>
      <StepTitle subtitle={strings('checkout.selectPickupPoints')} title={strings('checkout.pickupData')} />
      <PickupPlacesLoader areLoaded={points !== ''} isLoading={checkout.isLoadingPickupPoints} load={apiGetPickupPoint}>
        <ShopPickerField
          chosen={chosen}
          onChoose={(id) => dispatch(choosePickupPoint(id))}
          placeholder={strings('placeholder.pickupPoints')}
          places={points || []}
        />
      </PickupPlacesLoader>
      <TimeSlots
        quote={quote}
        slots={getTimeSlots(quote, chosen)}
        title={strings('checkout.selectDeliveryTime', { index: 2 })}
      />
      <DeliveryCommentsForm />
      <PickupPersonForm />
    </>
  );
}
