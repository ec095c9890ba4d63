import { getStoreCode } from '@/api/path';
import type { AppThunk } from '@/app/store';
import { clearDataHome } from '@/catalog/home/home.state';
import { setUserExtraInfoState } from './extraInfo.state';
import type { Place } from './place.rules';
import { setShopContext } from './user.state';

/** Moves the session to a place. The home goes with its store, whose prices it shows. */
export const moveTo =
  ({ defaultPickupShop, corrivelaRealPostcode, ...context }: Place): AppThunk =>
  (dispatch, getState) => {
    const { storeCode } = getState().UserReducer;
    dispatch(setUserExtraInfoState({ prop: 'defaultPickupShop', value: defaultPickupShop }));
    dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: corrivelaRealPostcode }));
    dispatch(setShopContext(context));
    if (getStoreCode(context.storeCode) !== getStoreCode(storeCode)) dispatch(clearDataHome());
  };

// While a change is under way, or the customer is asked about one, the app knows better than the account.

let changes = 0;
let isUnderWay = false;

/** Tells afterwards whether it is still the last change. */
export function beginPlaceChange(): () => boolean {
  isUnderWay = true;
  changes += 1;
  const change = changes;
  return () => change === changes;
}

export function endPlaceChange(): void {
  isUnderWay = false;
  changes += 1;
}

/** For who reads the account: tells afterwards whether what it says of the place still counts. */
export function beginPlaceReading(): () => boolean {
  const [wasUnderWay, known] = [isUnderWay, changes];
  return () => !wasUnderWay && known === changes;
}
