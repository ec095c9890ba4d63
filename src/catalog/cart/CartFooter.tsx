import type { Id } from '@/api/parser';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { startCheckout } from './cartScreen.actions';
import { CartTotals } from './CartTotals';

/** Returns true while the app prepares an order, or loads data that an order needs. */
const isPreparingOrder = (state: RootState) =>
  state.CartReducer.isLoadingCondtions ||
  state.UserExtraInfoReducer.isLoading ||
  state.CheckoutReducer.isLoading ||
  state.AddressesReducer.isLoading;

type CartFooterProps = {
  /** Line whose panel is open. */
  openLineId?: Id;
};

function OrderButton({ openLineId }: CartFooterProps) {
  const dispatch = useAppDispatch();
  return (
    <VemoButton
      buttonColor={useStoreTheme().button}
      buttonText={strings('button.makeAnOrder')}
      loading={useAppSelector(isPreparingOrder)}
      onPress={() => void dispatch(startCheckout(openLineId))}
    />
  );
}

/** Totals and order button, in a footer that stays below the scrolling cart. */
export const CartFooter = (props: CartFooterProps) => (
  <StickyFooter>
    <CartTotals />
    <OrderButton {...props} />
  </StickyFooter>
);
