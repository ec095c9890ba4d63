import { LightBoxRGPD } from '@/account/consent/rgpd.rules';
import { setUserExtraInfoLocation } from '@/account/session/extraInfo.actions';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { readPosition } from '@/platform/location';
import type { Position } from '@/platform/location/types';
import { strings } from '@/ui/texts';

type Tell = (position: Position) => void;

/** Does what needs the customer's position once they agree to be located: who hasn't yet is asked. */
export const whenLocatable =
  (next: () => void): AppThunk =>
  (dispatch, getState) => {
    if (getState().UserExtraInfoReducer.acceptLocation) return next();
    return RouteManager.route(RouteManager.lightBoxRGPD, {
      typeRGPD: LightBoxRGPD.LOCATION,
      callbackSuccess: () => {
        void dispatch(setUserExtraInfoLocation());
        next();
      },
    });
  };

/** Tells where the customer is, if they agree to it, or that nobody knows. */
export const findCustomer = (tell: Tell, tellUnknown: () => unknown = () => {}): AppThunk =>
  whenLocatable(() => void readPosition().then(tell, tellUnknown));

export const tellNotFound = (): void => AlertManager.singleAlert(strings('fastPass.cantGeolocation'));
