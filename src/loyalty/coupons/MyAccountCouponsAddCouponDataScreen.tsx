/*
 * Shows the form for a coupon's code and submits it. The code and its errors live in
 * CouponsReducer, so a code that was scanned in the step before is already in the field. Typing
 * writes to the same place, and the action takes the code from there, which is why it has no
 * argument.
 */
import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useShowResult } from '@/app/router/useShowResult';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { CouponCard } from './CouponCard';
import { apiPostCouponsAssignCoupon } from './coupons.actions';
import { clearCouponFormData, setCouponsState } from './coupons.state';

/** Second step of adding a coupon: the form with its code. */
export function MyAccountCouponsAddCouponDataScreen() {
  const dispatch = useAppDispatch();
  // The success page takes the form's place, so going back from it doesn't lead to a form that was
  // already sent.
  const showSuccess = useShowResult(() =>
    RouteManager.route(RouteManager.myAccountCouponsAddCouponSuccess, { type: 'replace' }),
  );
  const { couponNumber, error, isLoadingPostAssignCoupon } = useAppSelector(({ CouponsReducer }) => CouponsReducer);

  // The outer arrow only returns a cleanup, so the data is cleared on leaving. Clearing it on
  // opening would erase a scanned code.
  useEffect(() => () => void dispatch(clearCouponFormData()), [dispatch]);

  const add = async () => {
    Keyboard.dismiss();
    // After a false result the form stays open with the code as entered, and the customer can
    // correct it.
    if (await dispatch(apiPostCouponsAssignCoupon())) showSuccess();
  };
  return (
    <FormPage>
      <View style={styles.content}>
        <TitleMyAccount containerStyle={styles.title} title={strings('coupon.addNew')} />
        <CouponCard couponNumber={couponNumber} />
        <TextInputLayoutItem
          autoCapitalize="none"
          error={error}
          field="couponNumber"
          occludeInRecording
          onSubmitting={Keyboard.dismiss}
          onValueChange={(prop, value) => dispatch(setCouponsState({ prop, value }))}
          placeholder={strings('coupon.couponNumber')}
          returnKey="done"
          value={couponNumber}
        />
        <VemoButton
          buttonText={strings('coupon.addCoupon')}
          loading={isLoadingPostAssignCoupon}
          onPress={() => void add()}
        />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  content: { gap: Style.PADDING, paddingTop: Style.PADDING },
  title: { width: '100%' },
});
