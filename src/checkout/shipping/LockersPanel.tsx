/*
 * Collects a phone number, a locker and a time slot for an order that goes to a locker. All three
 * inputs read from CheckoutReducer and write back through dispatched actions, so the panel keeps
 * no state. The picker waits for the locker list inside PickupPlacesLoader, while the phone field
 * and the time slots don't depend on it.
 */
import { Keyboard } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { PickupPlacesLoader } from './PickupPlacesLoader';
import { ShopPickerField } from './ShopPickerField';
import { StepTitle } from './StepTitle';
import { TimeSlots } from './TimeSlots';
import { apiGetTaquilla } from './pickupPlaces.actions';
import { chooseLocker } from './shipping.actions';

/** Form for an order that is collected from a locker. */
export function LockersPanel() {
  const dispatch = useAppDispatch();
  const checkout = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  // An empty string in dataTaquilla means not loaded, and an empty array counts as loaded. The
  // fallback to [] below is still needed, because the picker's props are evaluated before the
  // loader decides whether to show it.
  const { taquillas: quote, dataTaquilla: lockers } = checkout;
  return (
    <>
      <StepTitle subtitle={strings('placeholder.enterYourInformation')} />
      <TextInputSimple
        field="phone"
        label={`${strings('placeholder.phone')} *`}
        occludeInRecording
        onSubmitting={Keyboard.dismiss}
        onValueChange={(prop, value) => dispatch(setCheckoutState({ prop, value }))}
        returnKey="done"
        textColor={Colors.neutralBlack}
        value={checkout.phone}
      />
      <StepTitle subtitle={strings('checkout.selectALocker')} />
      <PickupPlacesLoader areLoaded={lockers !== ''} isLoading={checkout.isLoadingTaquillas} load={apiGetTaquilla}>
        <ShopPickerField
          chosen={checkout.dataTaquillaSelect}
          onChoose={(id) => dispatch(chooseLocker(id))}
          placeholder={strings('placeholder.selectTaquilla')}
          places={lockers || []}
        />
      </PickupPlacesLoader>
      <TimeSlots quote={quote} slots={(quote || {}).timeslots} title={strings('checkout.selectDeliveryTimeNoindex')} />
    </>
  );
}
