import { View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import type { ShippingMethodQuote } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { noneFree } from '@/checkout/scheduleReservation/slots.rules';
import { useWrongField } from '@/ui/forms/useWrongField';
import { VemoText } from '@/ui/kit/VemoText';
import { StepTitle } from './StepTitle';
import { TimeSlotPicker } from './TimeSlotPicker';
import { chooseDay, chooseHours } from './shipping.actions';
import { priceOfHour, showsMethodPrice } from './slotPrice.rules';

type TimeSlotsProps = {
  title: string;
  /** Of the chosen way. */
  quote?: ShippingMethodQuote | '';
  /** Those of its hours that suit what is chosen. */
  slots?: readonly TimeSlot[] | null;
};

const getChoice = ({ CheckoutReducer }: RootState) => {
  const { error, scheduleDays, scheduleHours, shippingMethod } = CheckoutReducer;
  return { error, scheduleDays, scheduleHours, shippingMethod };
};

/** When the order comes, or can be collected. */
export function TimeSlots({ title, quote, slots }: TimeSlotsProps) {
  const dispatch = useAppDispatch();
  const { error, scheduleDays, scheduleHours, shippingMethod } = useAppSelector(getChoice, shallowEqual);
  const noneText = useAppSelector(noneFree);
  const isPriceAbove = useAppSelector(showsMethodPrice);
  const isFree = slots?.some(({ available }) => available);
  const frame = useWrongField(error, error?.some(({ key }) => key === 'scheduleHours') ?? false);
  return (
    <View ref={frame}>
      <StepTitle subtitle={title} />
      {isFree ? (
        <TimeSlotPicker
          dataSchedule={slots ?? []}
          onPressDay={(day) => dispatch(chooseDay(day))}
          onPressHours={(hours) => dispatch(chooseHours(hours))}
          priceOf={isPriceAbove ? undefined : (slot) => priceOfHour(quote || {}, slot)}
          scheduleType={shippingMethod}
          selectDay={scheduleDays}
          selectHours={scheduleHours}
        />
      ) : (
        <VemoText>{noneText}</VemoText>
      )}
    </View>
  );
}
