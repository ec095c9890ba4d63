/*
 * Shows a warning band while the store's reservation counts as expired, and nothing otherwise. Its
 * button dispatches `returnToTimeSlots`, which changes the checkout step, refetches the shipping
 * data and then sets an error at the time slots.
 */
import { StyleSheet, View } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetCartShipping } from '@/checkout/checkout/cartShipping.actions';
import { Step } from '@/checkout/checkout/checkout.rules';
import { setCheckoutState, setCheckoutStep } from '@/checkout/checkout/checkout.state';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { isReservationExpired } from './reservation.rules';

/** Returns to the shipping step with the time slots that are available now. */
const returnToTimeSlots = (): AppThunk<Promise<void>> => async (dispatch) => {
  // Changes the step before the request, so the customer doesn't wait for the reply on the payment
  // step.
  dispatch(setCheckoutStep(Step.ONE));
  await dispatch(apiGetCartShipping());
  const value = strings('scheduleReservation.error.noSelectHours');
  // Set after the request has finished, whatever its result, since that isn't read. The array
  // replaces the earlier `error` value as a whole, so this is the only entry afterwards.
  dispatch(setCheckoutState({ prop: 'error', value: [{ key: 'scheduleHours', value }] }));
};

/** Warns before the payment that the reserved time slot has expired, and offers to select another one. */
export function ReservationExpiredNotice() {
  const dispatch = useAppDispatch();
  const { button, textColor } = useStoreTheme();
  const isExpired = useAppSelector(({ ScheduleReservationReducer }) =>
    isReservationExpired(ScheduleReservationReducer),
  );
  const message = strings('scheduleReservation.over');
  // Stays above the early return because React needs the same hooks in each render. Without an
  // expired reservation it gets undefined instead of a message.
  useScreenReaderMessage(isExpired ? message : undefined);
  if (!isExpired) return null;
  return (
    <View style={styles.band}>
      <VemoText center color={TextColors.error} fontWeight="600">
        {message}
      </VemoText>
      <VemoButton
        buttonColor={button}
        buttonText={strings('scheduleReservation.chooseAnother')}
        buttonTextColor={textColor}
        onPress={() => void dispatch(returnToTimeSlots())}
        type="outlined"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    gap: 8,
    paddingHorizontal: Style.PADDING_LESS0,
    paddingVertical: Style.PADDING_LESS5,
    borderTopWidth: 1,
    borderTopColor: Colors.grayLineSoft,
    backgroundColor: Colors.white,
  },
});
