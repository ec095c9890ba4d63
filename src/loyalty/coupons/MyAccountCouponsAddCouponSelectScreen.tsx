import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { strings } from '@/ui/texts';
import { ScanOrTypeChoice } from '../ScanOrTypeChoice';
import { setCouponsState } from './coupons.state';

const typeCode = () => RouteManager.route(RouteManager.myAccountCouponsAddCouponData);

/** First step of adding a coupon: scan or type its code. */
export function MyAccountCouponsAddCouponSelectScreen() {
  const dispatch = useAppDispatch();
  const takeCode = (value: string) => {
    dispatch(setCouponsState({ prop: 'couponNumber', value }));
    RouteManager.pop();
    typeCode();
  };
  const scan = () =>
    RouteManager.route(RouteManager.scan, {
      type: 'push',
      modalInfo: false,
      isProduct: false,
      descriptionText: strings('coupon.scanDescription'),
      callback: takeCode,
    });
  return (
    <ScanOrTypeChoice
      onScan={scan}
      onType={typeCode}
      text={strings('coupon.chooseTheBestWay')}
      title={strings('coupon.addNew')}
    />
  );
}
