/*
 * Connects the choice page to the scanner and the code form. Both ways end in the same form, which
 * reads the code from the store.
 */
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { strings } from '@/ui/texts';
import { ScanOrTypeChoice } from '../ScanOrTypeChoice';
import { setCouponsState } from './coupons.state';

const openCodeForm = () => RouteManager.route(RouteManager.myAccountCouponsAddCouponData);

/** First step of adding a coupon: the choice to scan or to type its code. */
export function MyAccountCouponsAddCouponSelectScreen() {
  const dispatch = useAppDispatch();
  // The order matters: the code is stored before the form opens, and the scanner is removed first
  // so that the form doesn't open on top of it.
  const onScanned = (value: string) => {
    dispatch(setCouponsState({ prop: 'couponNumber', value }));
    RouteManager.pop();
    openCodeForm();
  };
  const scan = () =>
    RouteManager.route(RouteManager.scan, {
      type: 'push',
      modalInfo: false,
      isProduct: false,
      descriptionText: strings('coupon.scanDescription'),
      callback: onScanned,
    });
  return (
    <ScanOrTypeChoice
      onScan={scan}
      onType={openCodeForm}
      text={strings('coupon.chooseTheBestWay')}
      title={strings('coupon.addNew')}
    />
  );
}
