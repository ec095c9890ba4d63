/*
 * Collects a delivery method, a place if needed, a day and a slot, and ends by storing the
 * confirmed slot as scheduleSelect, which makes ScheduleReservationScreen show the countdown
 * instead. The choices are kept in the store, apart from the last tapped method, which is local. A
 * choice clears those that depend on it: a new method or place drops the day and the slot, and a
 * new day drops the slot.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { Shipping, type ShippingMethod } from '@/checkout/checkout/checkout.rules';
import { PointsByShippingTypeText } from '@/checkout/postalCode/PointsByShippingTypeText';
import { PickupPlacesLoader } from '@/checkout/shipping/PickupPlacesLoader';
import { ShopPickerField } from '@/checkout/shipping/ShopPickerField';
import { StepTitle } from '@/checkout/shipping/StepTitle';
import { TimeSlotPicker } from '@/checkout/shipping/TimeSlotPicker';
import { DeliveryMethodList } from '@/checkout/shipping/DeliveryMethodList';
import { apiGetPickupPoint, apiGetTaquilla } from '@/checkout/shipping/pickupPlaces.actions';
import { isChosen } from '@/ui/forms/rules/collectErrors';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoSpacer } from '@/ui/kit/VemoSpacer';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getSelectedOffer, getOffers } from './reservation.rules';
import { type ScheduleReservationState, setScheduleSelect, setScheduleState } from './scheduleReservation.state';
import { getFindElement, getTimeSlots, getNoSlotsText } from './slots.rules';

type ScheduleFields = Partial<ScheduleReservationState>;
const setScheduleFields = createFieldsSetter<ScheduleReservationState>(setScheduleState);
/**
 * Spread into a choice of method or place, so that no day or slot picked under the earlier choice
 * stays selected.
 */
const noTimeSlot: ScheduleFields = { scheduleDays: '', scheduleHours: '' };

/** Lets the customer select a pickup point or locker, if the delivery method needs one. */
function PickupPlaceField({ method, onChoose }: { method: Shipping; onChoose: (choice: ScheduleFields) => void }) {
  const { pickupPointsSelect, taquillasSelect } = useAppSelector((state) => state.ScheduleReservationReducer);
  const checkout = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  // An array without places counts as loaded, so an empty result isn't taken for a list still to
  // be fetched. Until a list is loaded, the field gets an empty array instead.
  const { pickupPointsShops: points, dataTaquilla: lockers } = checkout;
  if (method === Shipping.PICKUPPOINTS) {
    return (
      <>
        <StepTitle title={strings('checkout.pickupData')} />
        <PickupPlacesLoader
          areLoaded={points !== ''}
          isLoading={checkout.isLoadingPickupPoints}
          load={apiGetPickupPoint}
        >
          <ShopPickerField
            chosen={pickupPointsSelect}
            onChoose={(id) => onChoose({ ...noTimeSlot, pickupPointsSelect: id })}
            placeholder={strings('placeholder.pickupPoints')}
            places={points || []}
          />
        </PickupPlacesLoader>
      </>
    );
  }
  // A new locker clears the day and slot as a new pickup point does, although the slots for
  // lockers come from the offer and don't depend on the locker.
  if (method === Shipping.TAQUILLAS) {
    return (
      <>
        <StepTitle subtitle={strings('checkout.selectALocker')} />
        <PickupPlacesLoader areLoaded={lockers !== ''} isLoading={checkout.isLoadingTaquillas} load={apiGetTaquilla}>
          <ShopPickerField
            chosen={taquillasSelect}
            onChoose={(id) => onChoose({ ...noTimeSlot, taquillasSelect: id })}
            placeholder={strings('placeholder.selectTaquilla')}
            places={lockers || []}
          />
        </PickupPlacesLoader>
      </>
    );
  }
  return null;
}

/** Lets the customer select a delivery method, a day and a time slot. */
export function ScheduleReservationPicker() {
  const dispatch = useAppDispatch();
  const schedule = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const minutes = useAppSelector(({ AppReducer }) => AppReducer.timeScheduleReservation);
  const noSlotsText = useAppSelector(getNoSlotsText);
  const { button } = useStoreTheme();
  // This is a wish, not the final method: getSelectedOffer decides. If home delivery has no slots
  // and shop pickup has some, the shop is selected although DELIVERY is the initial value here.
  const [tapped, setTapped] = useState<Shipping>(Shipping.DELIVERY);

  const offers = getOffers(schedule);
  const offer = getSelectedOffer(offers, tapped);
  if (!offer) return null;
  const { method } = offer.method;
  const { pickupPointsObject, pickupPointsSelect, scheduleDays, scheduleHours } = schedule;
  // Slots for pickup points are looked up by the selected point, the others come with the offer.
  // Slots can be listed before a point is selected, which is why confirmSelection checks the point
  // separately.
  const slots =
    (method === Shipping.PICKUPPOINTS ? getTimeSlots(pickupPointsObject, pickupPointsSelect) : offer.slots) ?? [];

  const choose = (choice: ScheduleFields) => dispatch(setScheduleFields(choice));
  const chooseMethod = ({ method: chosen }: ShippingMethod) => {
    // Compares with the method in effect, so tapping the selected one again doesn't clear the day
    // and slot.
    if (chosen === method) return;
    // Both places need the new method: the local one selects the offer shown here, the stored one
    // goes with the reservation.
    setTapped(chosen);
    choose({ ...noTimeSlot, shippingMethod: chosen });
  };
  const confirmSelection = () => {
    // A stored slot counts only if the current list still contains it. One left over from an
    // earlier list is treated like no selection.
    if (!scheduleHours || !getFindElement(slots, scheduleHours)) {
      return AlertManager.singleAlert(strings('scheduleReservation.error.nullReservation'));
    }
    // The slot was picked without knowing the point, so it is cleared along with the alert, and
    // the customer picks again after selecting a point.
    if (method === Shipping.PICKUPPOINTS && !isChosen(pickupPointsSelect)) {
      choose(noTimeSlot);
      return AlertManager.singleAlert(strings('checkout.error.selectShop'));
    }
    // The method may be in effect without a tap, as the only one with slots, and then the store
    // doesn't have it yet. It is written before scheduleSelect, so that the countdown never
    // describes the slot with an older method.
    choose({ shippingMethod: method });
    dispatch(setScheduleSelect(scheduleHours));
  };

  const isDelivery = method === Shipping.DELIVERY;
  // Offers without slots are passed to the list as disabled. The slot picker needs at least one
  // available slot: a list with only unavailable ones shows the same text as an empty list.
  // Tapping a slot stores it as the day too, which keeps the two in step.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <DeliveryMethodList
        chosen={method}
        onChoose={chooseMethod}
        methods={offers.map(({ title, slots, ...offer }) => ({
          ...offer,
          text: title,
          isDisabled: slots.length === 0,
        }))}
      />
      <PickupPlaceField method={method} onChoose={choose} />
      <StepTitle
        title={strings(
          isDelivery ? 'scheduleReservation.selectDayOfDelivery' : 'scheduleReservation.selectDayOfPickup',
        )}
      />
      {slots.some(({ available }) => available) ? (
        <TimeSlotPicker
          dataSchedule={slots}
          onPressDay={(day) => choose({ scheduleDays: day, scheduleHours: '' })}
          onPressHours={(slot) => choose({ scheduleDays: slot, scheduleHours: slot })}
          selectDay={scheduleDays}
          selectHours={scheduleHours}
        />
      ) : (
        <VemoText>{noSlotsText}</VemoText>
      )}
      <VemoButton
        buttonColor={button}
        buttonStyle={styles.book}
        buttonText={strings('button.bookSchedules', { min: minutes ?? '' })}
        onPress={confirmSelection}
      />
      <VemoSpacer border borderColor={Colors.grayLineSoft} borderSize={2} size={0.5} />
      <VemoSpacer />
      <PointsByShippingTypeText />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: Style.PADDING },
  book: { marginTop: Style.PADDING, marginBottom: Style.PADDING_LESS5 },
});
