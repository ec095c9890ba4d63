import { type TypedCode, postCustomerCodeResend } from '@/api/account.endpoints';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import type { CodePinParams } from '../scenes';
import { PinCodeTypes, postCodeResendSuccess, setPinCodeDataState } from './pinCode.state';

/** Asks the customer for the code without which a request can't be finished. A newer code takes the old one's place. */
export function openCodePin(params: CodePinParams): void {
  const isShown = RouteManager.currentScene() === RouteManager.codePin;
  RouteManager.route(RouteManager.codePin, { ...params, type: isShown ? 'replace' : 'push' });
}

/** Has a new code sent. `onSent` gets the seconds until another one may be asked for. */
export const apiPostCustomerCodeResend =
  (code: Pick<TypedCode, 'codeId'>, onSent?: (coolDown: number) => void): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => postCustomerCodeResend(code, onError, onSuccess), {
        busy: (value) => setPinCodeDataState({ prop: 'isLoadingPostCustomerCodeResend', value }),
        onSuccess: (answer) => {
          dispatch(postCodeResendSuccess(answer));
          if (answer.message) AlertManager.singleAlert(answer.message);
          onSent?.(Number(answer.cool_down) || 0);
        },
        onError: (failure) => {
          dispatch({ type: PinCodeTypes.POST_CODE_RESEND_FAILED });
          showFailure(failure);
        },
        onLost: showLost,
      }),
    );
