import { LightBoxRGPD } from '@/account/consent/rgpd.rules';
import { setUserExtraInfoLocation } from '@/account/session/extraInfo.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { readPosition } from '@/platform/location';
import type { Position } from '@/platform/location/types';

type Tell = (position: Position) => void;

const read = (tell: Tell) => void readPosition().then(tell, () => {});

/** Tells where the customer is, if they agree to it: who hasn't yet is asked. Without a position nothing happens. */
export const findCustomer =
  (tell: Tell): AppThunk =>
  (dispatch, getState) => {
    if (getState().UserExtraInfoReducer.acceptLocation) return read(tell);
    return RouteManager.route(RouteManager.lightBoxRGPD, {
      typeRGPD: LightBoxRGPD.LOCATION,
      callbackSuccess: () => {
        void dispatch(setUserExtraInfoLocation());
        read(tell);
      },
    });
  };
