/*
 * Builds the summary step from sections that read the store themselves, so the step passes no cart
 * data down. Configuration and state decide which variant appears: a code field or a link for
 * coupons, wallet cards or the fuel partner's plan for cards. The finance card's coupon and the
 * gift card drop out entirely when they don't apply.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCouponsExtraInfo, getCouponsTitle } from '@/app/configuration/app.parsers';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getGiftCardDescription, getGiftCardDiscount } from '@/catalog/cart/cart.rules';
import { couponKinds } from '@/checkout/checkout/coupon.actions';
import { apiDeleteGiftCard } from '@/checkout/giftCard/giftCard.actions';
import { StepTitle } from '@/checkout/shipping/StepTitle';
import { Spinner } from '@/ui/kit/Spinner';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ApplyCardAmountSection } from './ApplyCardAmountSection';
import { ApplyCouponDiscountSection } from './ApplyCouponDiscountSection';
import { CodeField } from './CodeField';
import { CouponForm } from './CouponForm';
import { isNonZeroAmount } from './discounts.rules';
import { SummaryPrices } from './SummaryPrices';
import { VemoBPSection } from './VemoBPSection';

/**
 * Draws a line above its content even if that is empty. Sections that can be absent therefore wrap
 * themselves and return null first, instead of being wrapped by the step.
 */
const Section = ({ children }: { children: ReactNode }) => <View style={styles.section}>{children}</View>;

/**
 * `hasField` is a selector over the whole state. If it gives false, the customer gets the way to
 * the coupon screen instead of a field to type in.
 */
const Coupons = () =>
  useAppSelector(couponKinds.coupon.hasField) ? (
    <CouponForm kind="coupon" label={strings('placeholder.discountCoupon')} />
  ) : (
    <ApplyCouponDiscountSection />
  );

function CredioraCouponSection() {
  const hasField = useAppSelector(couponKinds.couponVM.hasField);
  const config = useAppSelector(({ AppReducer }) => AppReducer.credioraCoupons);
  if (!hasField) return null;
  const info = getCouponsExtraInfo(config);
  // An empty configured title falls back to the built-in placeholder, and an empty info text
  // leaves out the line below the field.
  return (
    <Section>
      <CouponForm kind="couponVM" label={getCouponsTitle(config) || strings('placeholder.discountCouponVM')} />
      {info ? (
        <VemoText color={TextColors.quiet} size="small">
          {info}
        </VemoText>
      ) : null}
    </Section>
  );
}

/**
 * Both wallet switches must be on. With either one off, the fuel partner's plan takes this place,
 * without waiting for the wallet's cards to load.
 */
function Cards() {
  const hasWallet = useAppSelector(({ AppReducer }) => AppReducer.walletEnabled && AppReducer.walletShowInCheckout);
  const isLoading = useAppSelector(({ WalletReducer }) => WalletReducer.isLoadingGetCards);
  if (!hasWallet) return <VemoBPSection />;
  return isLoading ? <Spinner /> : <ApplyCardAmountSection />;
}

/** Lets the customer remove an applied gift card. */
function GiftCardSection() {
  const dispatch = useAppDispatch();
  const cart = useAppSelector(({ CartReducer }) => CartReducer.cart);
  const isLoading = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.isLoadingGiftCard);
  // An empty amount or one that parses to 0 means that there is no gift card to remove. Beyond
  // this line `isApplied` is therefore constant.
  if (!isNonZeroAmount(getGiftCardDiscount(cart))) return null;
  return (
    <Section>
      <CodeField
        field="giftCard"
        isApplied
        isLoading={isLoading}
        label={strings('title.giftCard')}
        onPress={() => void dispatch(apiDeleteGiftCard())}
        value={getGiftCardDescription(cart)}
      />
    </Section>
  );
}

/** Shows the prices before the order is placed, with sections for coupons and cards. */
export const CheckoutSummaryStep = () => (
  <>
    <StepTitle title={strings('title.summary')} />
    <Section>
      <SummaryPrices />
    </Section>
    <Section>
      <Coupons />
    </Section>
    <CredioraCouponSection />
    <Section>
      <Cards />
    </Section>
    <GiftCardSection />
  </>
);

const styles = StyleSheet.create({
  section: { gap: 8, paddingVertical: 16, borderTopWidth: 1, borderTopColor: Colors.grayHeader },
});
