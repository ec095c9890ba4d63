import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStoreLook } from '@/app/bars/useStoreLook';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { makeOrder } from './cartScreen.actions';
import { CartTotals } from './CartTotals';

/** The order is being checked. */
const isOrdering = (state: RootState) =>
  state.CartReducer.isLoadingCondtions ||
  state.UserExtraInfoReducer.isLoading ||
  state.CheckoutReducer.isLoading ||
  state.AddressesReducer.isLoading;

function OrderButton() {
  const dispatch = useAppDispatch();
  return (
    <VemoButton
      buttonColor={useStoreLook().button}
      buttonText={strings('button.makeAnOrder')}
      loading={useAppSelector(isOrdering)}
      onPress={() => void dispatch(makeOrder())}
    />
  );
}

/** What it costs and how to get it, always in reach. */
export function CartFooter() {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.band, { paddingBottom: Style.PADDING_LESS7 + bottom }]}>
      <CartTotals />
      <OrderButton />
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
