import { mutate } from '@/api/mutate';
import { isFailed } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { type TypedCode, postCustomerCodeResend } from '../account.endpoints';
import type { CodePinParams } from '../scenes';
import { PinCodeTypes, postCodeResendSuccess, setPinCodeDataState } from './pinCode.state';

/** Opens the form for the one-time code of a request. Replaces an open form, which belongs to an earlier code. */
export function openCodePin(params: CodePinParams): void {
  const isShown = RouteManager.currentScene() === RouteManager.codePin;
  RouteManager.route(RouteManager.codePin, { ...params, type: isShown ? 'replace' : 'push' });
}

const setResendBusy = (value: boolean) => setPinCodeDataState({ prop: 'isLoadingPostCustomerCodeResend', value });

/** Requests a new code. `onSent` gets the seconds until the next one can be requested. */
export const apiPostCustomerCodeResend =
  (code: Pick<TypedCode, 'codeId'>, onSent?: (coolDown: number) => void): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(mutate(postCustomerCodeResend(code), { unverifiable: true, busy: setResendBusy }));
    if (isFailed(result)) dispatch({ type: PinCodeTypes.POST_CODE_RESEND_FAILED });
    if (result.is !== 'done' || !result.data) return;
    const { message, cool_down: coolDown = 0 } = result.data;
    dispatch(postCodeResendSuccess(result.data));
    if (message) AlertManager.singleAlert(message);
    onSent?.(coolDown);
  };
