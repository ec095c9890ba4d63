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

/** Back to the hours, as they are free now. All else that was chosen stays. */
const chooseAnother = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(setCheckoutStep(Step.ONE));
  await dispatch(apiGetCartShipping());
  const value = strings('scheduleReservation.error.noSelectHours');
  dispatch(setCheckoutState({ prop: 'error', value: [{ key: 'scheduleHours', value }] }));
};

/** Tells customers before they pay that their hour was let go, and leads them to another one. */
export function ReservationExpiredNotice() {
  const dispatch = useAppDispatch();
  const { button, ink } = useStoreTheme();
  const isGone = useAppSelector(({ ScheduleReservationReducer }) => isReservationExpired(ScheduleReservationReducer));
  const news = strings('scheduleReservation.over');
  useScreenReaderMessage(isGone ? news : undefined);
  if (!isGone) return null;
  return (
    <View style={styles.band}>
      <VemoText center color={TextColors.error} fontWeight="600">
        {news}
      </VemoText>
      <VemoButton
        buttonColor={button}
        buttonText={strings('scheduleReservation.chooseAnother')}
        buttonTextColor={ink}
        onPress={() => void dispatch(chooseAnother())}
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
