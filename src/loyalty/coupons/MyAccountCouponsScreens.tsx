import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import type { CouponsParams } from '../scenes';
import { CouponList } from './CouponList';
import { apiGetCoupons } from './coupons.actions';

const readAvailable = () => apiGetCoupons();
const readForCart = () => apiGetCoupons(false, true);
const readRedeemed = () => apiGetCoupons(true);

/** The coupons that the customer can use. */
export function MyAccountActiveCouponsScreen({
  couponsId,
  checkout,
}: ScreenProps<CouponsParams> & { checkout?: boolean }) {
  const coupons = useAppSelector(({ CouponsReducer }) => CouponsReducer.couponsActiveData);
  const loading = useLoadOnFocus(checkout ? readForCart : readAvailable);
  // It may have been redeemed since the customer heard of it.
  const openRedeemed = () => {
    if (RouteManager.currentScene() !== RouteManager.myAccountActiveCoupons) return;
    RouteManager.route(RouteManager.myAccountDisableCoupons, { couponsId });
  };
  return (
    <CouponList
      coupons={coupons}
      couponsId={couponsId}
      empty={strings('coupon.emptyListEnable')}
      isAlone={checkout}
      loading={loading}
      onMissing={openRedeemed}
    />
  );
}

/** The coupons that a purchase has used up. */
export function MyAccountDisableCouponsScreen({ couponsId }: ScreenProps<CouponsParams>) {
  const coupons = useAppSelector(({ CouponsReducer }) => CouponsReducer.couponsDisableData);
  const loading = useLoadOnFocus(readRedeemed);
  return (
    <CouponList
      areRedeemed
      coupons={coupons}
      couponsId={couponsId}
      empty={strings('coupon.emptyListDisable')}
      loading={loading}
    />
  );
}
