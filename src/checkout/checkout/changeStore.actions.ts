import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { holdPlace, moveTo } from '@/account/session/place.actions';
import { type Place, placeOf } from '@/account/session/place.rules';
import { setUserDataProps } from '@/account/session/user.state';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { apiCartModifications } from '@/checkout/deliveryZone/cartModifications.actions';
import { apiPostDeliveryZone } from '@/checkout/deliveryZone/deliveryZone.actions';
import { problemOf } from '@/checkout/deliveryZone/savePlace.actions';
import { askPlaceChange } from '@/checkout/deliveryZone/storeChange.actions';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { setScheduleState } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { apiGetCartShipping } from './cartShipping.actions';
import { Shipping } from './checkout.rules';
import { setCheckoutState } from './checkout.state';

type Destination = {
  place: Pick<Place, 'defaultPickupShop' | 'postalCode'>;
  defaultTaquillaShop: string;
  /** What the app says that the customer buys for, where it is no postal code. */
  name?: string;
};

/** Where the order of the checkout goes to, as the account keeps it. */
function getDestination({ CheckoutReducer: checkout, ...state }: RootState): Destination {
  const { defaultTaquillaShop = '' } = state.UserExtraInfoReducer;
  if (checkout.shippingMethod === Shipping.PICKUP) {
    const shop = state.ShopReducer.data.find(({ id }) => String(id) === String(checkout.shop));
    const place = { postalCode: '', defaultPickupShop: String(checkout.shop) };
    return { place, defaultTaquillaShop: '', name: shop?.name };
  }
  if (checkout.shippingMethod === Shipping.TAQUILLAS) {
    const id = String(checkout.dataTaquillaSelect);
    const locker = (checkout.dataTaquilla || []).find((locker) => String(locker.id) === id);
    return { place: { postalCode: '', defaultPickupShop: '' }, defaultTaquillaShop: id, name: locker?.name };
  }
  const address = state.AddressesReducer.data.find(({ address_id }) => address_id === checkout.addressSelected);
  const postalCode = address?.postcode ?? checkout.postalCode;
  return { place: { postalCode, defaultPickupShop: '' }, defaultTaquillaShop };
}

/** Saves in the account where the order goes to, and moves to the store that the backend gives for it. */
const saveDestination =
  ({ place, defaultTaquillaShop, name }: Destination): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const before = placeOf(getState());
    const { defaultTaquillaShop: lockerBefore = '' } = getState().UserExtraInfoReducer;
    const setLocker = (value: string) => dispatch(setUserExtraInfoState({ prop: 'defaultTaquillaShop', value }));

    dispatch(moveTo({ ...before, ...place }));
    setLocker(defaultTaquillaShop);
    let storeCode = '';
    const isSaved = await dispatch(
      apiPostDeliveryZone(
        (given) => void (storeCode = given),
        (why) => {
          const problem = problemOf(why);
          if (problem) AlertManager.singleAlert(problem);
        },
      ),
    );
    if (!isSaved) {
      dispatch(moveTo(before));
      setLocker(lockerBefore);
      return false;
    }
    if (name) dispatch(setUserDataProps({ prop: 'postalCode', value: name }));
    if (!place.defaultPickupShop && !defaultTaquillaShop && storeCode) {
      const shop = getState().ShopReducer.data.find(({ store_code }) => store_code === storeCode);
      dispatch(setUserExtraInfoState({ prop: 'defaultPickupShop', value: String(shop?.id ?? '') }));
    }
    return true;
  };

const changeStore = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const setLoading = (value: boolean) => dispatch(setCheckoutState({ prop: 'isLoading', value }));
  const release = holdPlace();
  setLoading(true);
  const isSaved = await dispatch(saveDestination(getDestination(getState())));
  if (!release()) return;
  setLoading(false);
  // A change that got no answer may have been saved after all: the app follows the account.
  if (!isSaved) return dispatch(apiGetCustomerExtraInfo(getState().UserReducer));
  const { shippingMethod } = getState().CheckoutReducer;
  void dispatch(apiCartModifications(true));
  void dispatch(apiGetWalletCheckoutInfo());
  void dispatch(apiGetMyScheduleReservation());
  dispatch(setScheduleState({ prop: 'shippingMethod', value: shippingMethod }));
  await dispatch(apiGetCartShipping());
};

/**
 * The order can only come from another store: the customer moves there, or chooses another way. Whoever has left the
 * checkout has nothing to decide.
 */
export const offerStoreChange =
  (message: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (RouteManager.sceneBeneath() !== RouteManager.checkout) return;
    const accepts = await dispatch(askPlaceChange(message));
    if (accepts) await dispatch(changeStore());
    else if (accepts === false) {
      const { defaultPickupShop } = getState().UserExtraInfoReducer;
      dispatch(setCheckoutState({ prop: 'shop', value: Number(defaultPickupShop) ? defaultPickupShop : 0 }));
    }
  };
