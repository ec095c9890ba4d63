import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';
import { AddedPage } from '../adding/AddedPage';

/** The last step to a new coupon: back to the coupons from which the customer came, read anew. */
export function MyAccountCouponsAddCouponSuccessScreen({ isOutOfMyAccountStack }: { isOutOfMyAccountStack?: boolean }) {
  const coupons = isOutOfMyAccountStack ? RouteManager.appliedCoupons : RouteManager.myAccountCoupons;
  const open = () => {
    RouteManager.popTo(coupons);
    RouteManager.route(coupons, { type: 'replace' });
  };
  return <AddedPage buttonText={strings('coupon.goToCoupons')} onPress={open} title={strings('coupon.addSuccess')} />;
}
