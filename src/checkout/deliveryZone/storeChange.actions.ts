import { apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { isLoggedIn } from '@/account/session/session.rules';
import { type UserState, setUserDataProps } from '@/account/session/user.state';
import { getStoreCode } from '@/api/path';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import type { AppThunk } from '@/app/store';
import type { Field } from '@/app/store/slice';
import { strings } from '@/ui/texts';
import type { DeliveryZone, PickupShop } from '../postalCode/postalCode.state';
import { apiCartModifications } from './cartModifications.actions';
import { saveChosenZone } from './deliveryZone.actions';

type Place = Pick<UserState, 'shopCodeId' | 'storeCodeId' | 'storeCode' | 'postalCode' | 'matched'> & {
  /** A shop leaves the last zone's description as it is. */
  storeDescription?: string;
  pickupShop: string;
};

export const placeOfZone = (zone: DeliveryZone, postalCode: string): Place => ({
  shopCodeId: '',
  storeDescription: zone.description,
  storeCodeId: zone.id,
  storeCode: zone.store_code,
  postalCode,
  matched: true,
  pickupShop: zone.pickup_shop_id,
});

const placeOfShop = ({ id, store_code }: PickupShop, postalCode: string): Place => ({
  shopCodeId: String(id),
  storeCodeId: '',
  storeCode: store_code,
  postalCode,
  matched: false,
  pickupShop: String(id),
});

/** Moves the session to a place. The order counts: whoever hears of the new store finds the old one beside it. */
export const setPlace =
  (place: Place): AppThunk =>
  (dispatch, getState) => {
    const { storeCode: oldStoreCode, storeDescription } = getState().UserReducer;
    const fields: Field<UserState>[] = [
      { prop: 'shopCodeId', value: place.shopCodeId },
      { prop: 'storeDescription', value: place.storeDescription ?? storeDescription },
      { prop: 'storeCodeId', value: place.storeCodeId },
      { prop: 'oldStoreCode', value: oldStoreCode },
      { prop: 'storeCode', value: place.storeCode },
      { prop: 'postalCode', value: place.postalCode },
      { prop: 'matched', value: place.matched },
    ];
    for (const field of fields) dispatch(setUserDataProps(field));
    dispatch(setUserExtraInfoState({ prop: 'defaultPickupShop', value: place.pickupShop }));
  };

/** Asks whether to leave the store that the customer buys from. */
export const askStoreChange =
  (message: string, onAccept: () => void, onStay = () => {}): AppThunk =>
  (_, getState) => {
    const { cpChangeWarningTitle: title, navigationConfig: texts } = getState().AppReducer;
    AlertManager.singleAlertTwoButtons(
      title || strings('deliveryZone.alert.title'),
      message,
      texts?.button_text_cancel || strings('deliveryZone.alert.cancel'),
      texts?.button_text_accept || strings('deliveryZone.alert.accept'),
      onStay,
      onAccept,
    );
  };

/** Brings what depends on the store up to date: the configuration, and what became of the customer's cart. */
const followStore =
  (oldStoreCode: string): AppThunk =>
  (dispatch, getState) => {
    if (getStoreCode(getState().UserReducer.storeCode) === getStoreCode(oldStoreCode)) return;
    if (oldStoreCode && isLoggedIn(getState())) void dispatch(apiCartModifications(true));
    else void dispatch(apiGetGlobalConfig());
  };

/** Buys for a place from now on; a customer who leaves a store for it is asked first. */
const buyFor =
  (place: Place, save: () => AppThunk<unknown>, onEnd: () => void): AppThunk =>
  (dispatch, getState) => {
    const { storeCode, postalCode } = getState().UserReducer;
    // The backend may have given a newcomer a store: nobody chose it, and no cart depends on it.
    const isNewcomer = !postalCode && !isLoggedIn(getState());
    const go = () => {
      dispatch(setPlace(place));
      if (isLoggedIn(getState())) void dispatch(save());
      onEnd();
      dispatch(followStore(storeCode));
    };
    if (!storeCode || storeCode === place.storeCode || isNewcomer) return go();
    const { cpChangeWarningMessage: message } = getState().AppReducer;
    dispatch(askStoreChange(message || strings('deliveryZone.alert.body'), go));
  };

export const buyInZone = (zone: DeliveryZone, postalCode: string, onEnd: () => void): AppThunk =>
  buyFor(placeOfZone(zone, postalCode), saveChosenZone, onEnd);

export const buyAtShop = (shop: PickupShop, postalCode: string, onEnd: () => void): AppThunk =>
  buyFor(
    placeOfShop(shop, postalCode),
    () =>
      apiPutCustomerExtraInfo({
        defaultPickupShop: String(shop.id),
        // Tells the account that no zone delivers to the customer.
        buyingForPostcode: '-',
        idIslandSelect: String(shop.island_id),
        hideAlert: true,
      }),
    onEnd,
  );
