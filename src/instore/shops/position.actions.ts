/*
 * Guards actions that need the customer's position. The consent is read from the store on each
 * call, and `next` is either called at once or handed to the consent screen as part of its success
 * callback.
 */
import { LightBoxRGPD } from '@/account/consent/rgpd.rules';
import { setUserExtraInfoLocation } from '@/account/session/extraInfo.actions';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';

/** Calls `next` if the customer has agreed to be located. Otherwise it asks for consent first. */
export const withLocationConsent =
  (next: () => void): AppThunk =>
  (dispatch, getState) => {
    if (getState().UserExtraInfoReducer.acceptLocation) return next();
    return RouteManager.route(RouteManager.lightBoxRGPD, {
      typeRGPD: LightBoxRGPD.LOCATION,
      callbackSuccess: () => {
        // Not awaited, so `next` must not count on the consent being saved already.
        void dispatch(setUserExtraInfoLocation());
        next();
      },
    });
  };

export const showLocationError = (): void => AlertManager.singleAlert(strings('fastPass.cantGeolocation'));
