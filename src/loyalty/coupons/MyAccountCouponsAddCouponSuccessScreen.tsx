import { RouteManager } from '@/app/router/RouteManager';
import { SuccessPage } from '@/ui/kit/SuccessPage';
import { strings } from '@/ui/texts';

/** Confirms that a coupon was added. The button opens the list of coupons. */
export function MyAccountCouponsAddCouponSuccessScreen({ isOutOfMyAccountStack }: { isOutOfMyAccountStack?: boolean }) {
  const coupons = isOutOfMyAccountStack ? RouteManager.appliedCoupons : RouteManager.myAccountCoupons;
  const open = () => {
    RouteManager.popTo(coupons);
    RouteManager.route(coupons, { type: 'replace' });
  };
  return <SuccessPage buttonText={strings('coupon.goToCoupons')} onPress={open} title={strings('coupon.addSuccess')} />;
}
