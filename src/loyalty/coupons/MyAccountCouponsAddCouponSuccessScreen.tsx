import { RouteManager } from '@/app/router/RouteManager';
import { DonePage } from '@/ui/kit/DonePage';
import { strings } from '@/ui/texts';

/** The last step to a new coupon: back to the coupons from which the customer came, read anew. */
export function MyAccountCouponsAddCouponSuccessScreen({ isOutOfMyAccountStack }: { isOutOfMyAccountStack?: boolean }) {
  const coupons = isOutOfMyAccountStack ? RouteManager.appliedCoupons : RouteManager.myAccountCoupons;
  const open = () => {
    RouteManager.popTo(coupons);
    RouteManager.route(coupons, { type: 'replace' });
  };
  return <DonePage buttonText={strings('coupon.goToCoupons')} onPress={open} title={strings('coupon.addSuccess')} />;
}
