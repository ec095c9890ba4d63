import { View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import type { ShippingMethodQuote } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { getNoSlotsText } from '@/checkout/scheduleReservation/slots.rules';
import { useScrollToError } from '@/ui/forms/useScrollToError';
import { VemoText } from '@/ui/kit/VemoText';
import { StepTitle } from './StepTitle';
import { TimeSlotPicker } from './TimeSlotPicker';
import { chooseDay, chooseTimeSlot } from './shipping.actions';
import { getSlotPrice, showsMethodPrice } from './slotPrice.rules';

type TimeSlotsProps = {
  title: string;
  /** The backend's offer for the selected delivery method. */
  quote?: ShippingMethodQuote | '';
  /** Time slots for the selected destination, also unavailable ones. */
  slots?: readonly TimeSlot[] | null;
};

const getTimeSlotFields = ({ CheckoutReducer }: RootState) => {
  const { error, scheduleDays, scheduleHours, shippingMethod } = CheckoutReducer;
  return { error, scheduleDays, scheduleHours, shippingMethod };
};

/** Lets the customer select when the order is delivered or collected. */
export function TimeSlots({ title, quote, slots }: TimeSlotsProps) {
  const dispatch = useAppDispatch();
  const { error, scheduleDays, scheduleHours, shippingMethod } = useAppSelector(getTimeSlotFields, shallowEqual);
  const noSlotsText = useAppSelector(getNoSlotsText);
  const isMethodPriceShown = useAppSelector(showsMethodPrice);
  const hasAvailable = slots?.some(({ available }) => available);
  const frame = useScrollToError(error, error?.some(({ key }) => key === 'scheduleHours') ?? false);
  return (
    <View ref={frame}>
      <StepTitle subtitle={title} />
      {hasAvailable ? (
        <TimeSlotPicker
          dataSchedule={slots ?? []}
          onPressDay={(day) => dispatch(chooseDay(day))}
          onPressHours={(slot) => dispatch(chooseTimeSlot(slot))}
          getPrice={isMethodPriceShown ? undefined : (slot) => getSlotPrice(quote || {}, slot)}
          scheduleType={shippingMethod}
          selectDay={scheduleDays}
          selectHours={scheduleHours}
        />
      ) : (
        <VemoText>{noSlotsText}</VemoText>
      )}
    </View>
  );
}
