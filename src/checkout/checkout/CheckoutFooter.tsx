import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStoreLook } from '@/app/bars/useStoreLook';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { pressContinue } from './continue.actions';

const isBusy = ({ CheckoutReducer, MyVemitosReducer }: RootState) =>
  CheckoutReducer.isLoading ||
  CheckoutReducer.isLoadingRewards ||
  CheckoutReducer.isLoadingTotalVemitosInCheckout ||
  MyVemitosReducer.isLoadingAboutToExpireData;

/** What the order costs, and the way on: always in sight. */
export function CheckoutFooter() {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const { button } = useStoreLook();
  const total = useAppSelector(({ CartReducer }) => getCartTotal(CartReducer.cart));
  const isSavingCard = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.safeCard);
  const isLoading = useAppSelector(isBusy);
  return (
    <View style={[styles.band, { paddingBottom: Style.PADDING_LESS7 + bottom }]}>
      <View style={styles.total}>
        <VemoText fontWeight="700" styles={styles.label}>
          {strings('checkout.labelTotal')}
        </VemoText>
        <VemoText color={Colors.price} fontWeight="700" size="h5">
          {total}
        </VemoText>
      </View>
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
  total: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
});
