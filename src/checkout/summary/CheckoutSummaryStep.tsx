import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCouponsExtraInfo, getCouponsIsActive, getCouponsTitle } from '@/app/configuration/app.parsers';
import { useAppSelector } from '@/app/store';
import { StepTitle } from '@/checkout/shipping/StepTitle';
import { Spinner } from '@/ui/kit/Spinner';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ApplyCardAmountSection } from './ApplyCardAmountSection';
import { ApplyCouponDiscountSection } from './ApplyCouponDiscountSection';
import { CouponForm } from './CouponForm';
import { SummaryPrices } from './SummaryPrices';
import { VemoBPSection } from './VemoBPSection';

const Section = ({ children }: { children: ReactNode }) => <View style={styles.section}>{children}</View>;

function Coupons() {
  const config = useAppSelector(({ AppReducer }) => AppReducer.kuplaConfig);
  return config?.enabled_checkout ? (
    <ApplyCouponDiscountSection />
  ) : (
    <CouponForm kind="coupon" label={strings('placeholder.discountCoupon')} />
  );
}

function CredioraCouponSection() {
  const config = useAppSelector(({ AppReducer }) => AppReducer.credioraCoupons);
  if (!getCouponsIsActive(config)) return null;
  const info = getCouponsExtraInfo(config);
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

function Cards() {
  const hasWallet = useAppSelector(({ AppReducer }) => AppReducer.walletEnabled && AppReducer.walletShowInCheckout);
  const isLoading = useAppSelector(({ WalletReducer }) => WalletReducer.isLoadingGetCards);
  if (!hasWallet) return <VemoBPSection />;
  return isLoading ? <Spinner /> : <ApplyCardAmountSection />;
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
  </>
);

const styles = StyleSheet.create({
  section: { gap: 8, paddingVertical: 16, borderTopWidth: 1, borderTopColor: Colors.grayHeader },
});
