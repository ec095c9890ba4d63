import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStoreLook } from '@/app/bars/useStoreLook';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { CheckoutTotals } from '@/checkout/summary/CheckoutTotals';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { pressContinue } from './continue.actions';

/** While the cart changes, nobody can know what they would pay. */
const isBusy = ({ CartReducer, CheckoutReducer, MyVemitosReducer }: RootState) =>
  CartReducer.isLoading ||
  CheckoutReducer.isLoading ||
  CheckoutReducer.isLoadingRewards ||
  CheckoutReducer.isLoadingTotalVemitosInCheckout ||
  MyVemitosReducer.isLoadingAboutToExpireData;

/** What the order costs, and the way on: always in sight. */
export function CheckoutFooter() {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const { button } = useStoreLook();
  const isSavingCard = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.safeCard);
  const isLoading = useAppSelector(isBusy);
  return (
    <View style={[styles.band, { paddingBottom: Style.PADDING_LESS7 + bottom }]}>
      <CheckoutTotals />
      {isSavingCard ? null : (
        <VemoButton
          buttonColor={button}
          buttonText={strings('button.continue')}
          loading={isLoading}
          onPress={() => void dispatch(pressContinue())}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    gap: 8,
    paddingTop: Style.PADDING_LESS5,
    paddingHorizontal: Style.PADDING_LESS0,
    backgroundColor: Colors.grayCart,
  },
});
