import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { CheckoutTotals } from '@/checkout/summary/CheckoutTotals';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Step } from './checkout.rules';
import { pressContinue } from './continue.actions';

const isReadingPoints = ({ CheckoutReducer, MyVemitosReducer }: RootState) =>
  CheckoutReducer.isLoadingRewards ||
  CheckoutReducer.isLoadingTotalVemitosInCheckout ||
  MyVemitosReducer.isLoadingAboutToExpireData;

/**
 * While the cart changes, nobody can know what they would pay. Points are only spent at the payment: the first step
 * doesn't wait for those that the cart still reads.
 */
const isBusy = (state: RootState) =>
  state.CartReducer.isLoading ||
  state.CheckoutReducer.isLoading ||
  (state.CheckoutReducer.checkoutStep !== Step.ONE && isReadingPoints(state));

/** What the order costs, and the way on: always in sight. */
export function CheckoutFooter() {
  const dispatch = useAppDispatch();
  const { button } = useStoreTheme();
  const isSavingCard = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.safeCard);
  const isLoading = useAppSelector(isBusy);
  const step = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.checkoutStep);
  return (
    <StickyFooter margin={Style.PADDING}>
      <CheckoutTotals />
      {isSavingCard ? null : (
        <VemoButton
          buttonColor={button}
          buttonText={strings('button.continue')}
          // Another one in each step: the last one orders.
          key={step}
          loading={isLoading}
          onPress={() => void dispatch(pressContinue())}
        />
      )}
    </StickyFooter>
  );
}
