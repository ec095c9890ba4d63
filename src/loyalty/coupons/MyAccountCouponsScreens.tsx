/*
 * Feeds the shared CouponList from two lists in the store, the usable coupons and the redeemed
 * ones. A couponsId that isn't among the usable coupons is passed on to the redeemed list, which
 * has no onMissing, so the search ends there.
 */
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import type { CouponsParams } from '../scenes';
import { CouponList } from './CouponList';
import { apiGetCoupons } from './coupons.actions';

/**
 * These loaders are constants outside the components, so the hook gets the same function on each
 * render.
 */
const fetchAvailableCoupons = () => apiGetCoupons();
const fetchCouponsForCart = () => apiGetCoupons(false, true);
const fetchRedeemedCoupons = () => apiGetCoupons(true);

/** Coupons that the customer can still use. */
export function MyAccountActiveCouponsScreen({
  couponsId,
  checkout,
}: ScreenProps<CouponsParams> & { checkout?: boolean }) {
  const coupons = useAppSelector(({ CouponsReducer }) => CouponsReducer.couponsActiveData);
  const loading = useLoadOnFocus(checkout ? fetchCouponsForCart : fetchAvailableCoupons);
  // The coupon from a push message may have been redeemed meanwhile.
  const openRedeemed = () => {
    // The list may finish loading after the customer has moved on, and routing then would pull
    // them away from another scene.
    if (RouteManager.currentScene() !== RouteManager.myAccountActiveCoupons) return;
    RouteManager.route(RouteManager.myAccountDisableCoupons, { couponsId });
  };
  return (
    <CouponList
      coupons={coupons}
      couponsId={couponsId}
      empty={strings('coupon.emptyListEnable')}
      isWithoutTabs={checkout}
      loading={loading}
      onMissing={openRedeemed}
    />
  );
}

/** Redeemed coupons. */
export function MyAccountDisableCouponsScreen({ couponsId }: ScreenProps<CouponsParams>) {
  const coupons = useAppSelector(({ CouponsReducer }) => CouponsReducer.couponsDisableData);
  const loading = useLoadOnFocus(fetchRedeemedCoupons);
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
