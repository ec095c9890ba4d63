import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { selectOwnPostcode } from '@/account/session/session.rules';
import { setUserDataProps } from '@/account/session/user.state';
import { isSameId } from '@/api/parser';
import type { AppThunk, RootState } from '@/app/store';
import { apiCartModifications } from '@/checkout/deliveryZone/cartModifications.actions';
import {
  type OrderDestination,
  confirmStoreChange,
  changeStoreForOrder,
} from '@/checkout/deliveryZone/storeChange.actions';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { setScheduleState } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { isValidPostalCode } from '@/ui/forms/validators';
import { apiGetCartShipping } from './cartShipping.actions';
import { Shipping } from './checkout.rules';
import { setCheckoutState } from './checkout.state';
import { isCheckoutOpen } from './isCheckoutOpen';

/**
 * Returns the shop, locker or postal code of the order. The app shows the `name` of a shop or locker instead of a
 * postal code.
 */
function getDestination(state: RootState): OrderDestination & { name?: string } {
  const { CheckoutReducer: checkout } = state;
  const { defaultTaquillaShop = '' } = state.UserExtraInfoReducer;
  if (checkout.shippingMethod === Shipping.PICKUP) {
    const shop = state.ShopReducer.data.find(({ id }) => isSameId(id, checkout.shop));
    return { postalCode: '', defaultPickupShop: checkout.shop, defaultTaquillaShop: '', name: shop?.name };
  }
  if (checkout.shippingMethod === Shipping.TAQUILLAS) {
    const id = checkout.dataTaquillaSelect;
    const locker = (checkout.dataTaquilla || []).find((locker) => isSameId(locker.id, id));
    return { postalCode: '', defaultPickupShop: '', defaultTaquillaShop: id, name: locker?.name };
  }
  if (checkout.shippingMethod === Shipping.PICKUPPOINTS) {
    const own = selectOwnPostcode(state);
    return { postalCode: isValidPostalCode(own) ? own : '', defaultPickupShop: '', defaultTaquillaShop };
  }
  const address = state.AddressesReducer.data.find(({ address_id }) => isSameId(address_id, checkout.addressSelected));
  return { postalCode: address?.postcode ?? checkout.postalCode, defaultPickupShop: '', defaultTaquillaShop };
}

/**
 * Stores the name of the selected shop or locker in place of the postal code. If neither is selected and the customer
 * has no usual locker, makes a shop of the new store their usual one.
 */
const rememberDestination =
  ({ name, defaultPickupShop, defaultTaquillaShop }: ReturnType<typeof getDestination>): AppThunk =>
  (dispatch, getState) => {
    if (name) dispatch(setUserDataProps({ prop: 'postalCode', value: name }));
    if (defaultPickupShop || defaultTaquillaShop) return;
    const { ShopReducer, UserReducer } = getState();
    const shop = ShopReducer.data.find(({ store_code }) => store_code === UserReducer.storeCode);
    dispatch(setUserExtraInfoState({ prop: 'defaultPickupShop', value: shop?.id ?? '' }));
  };

const changeStore = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const setLoading = (value: boolean) => dispatch(setCheckoutState({ prop: 'isLoading', value }));
  const destination = getDestination(getState());
  setLoading(true);
  const { is } = await dispatch(changeStoreForOrder(destination));
  setLoading(false);
  if (is !== 'done') return;
  dispatch(rememberDestination(destination));
  const { shippingMethod } = getState().CheckoutReducer;
  void dispatch(apiCartModifications(true));
  void dispatch(apiGetWalletCheckoutInfo());
  void dispatch(apiGetMyScheduleReservation());
  dispatch(setScheduleState({ prop: 'shippingMethod', value: shippingMethod }));
  await dispatch(apiGetCartShipping());
};

/**
 * Offers to change the store, because only another store can send the order. If the customer declines, their usual shop
 * is selected again.
 */
export const offerStoreChange =
  (message: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!isCheckoutOpen()) return;
    const accepts = await dispatch(confirmStoreChange(message));
    if (accepts) await dispatch(changeStore());
    else if (accepts === false) {
      const { defaultPickupShop } = getState().UserExtraInfoReducer;
      dispatch(setCheckoutState({ prop: 'shop', value: Number(defaultPickupShop) ? defaultPickupShop : 0 }));
    }
  };
