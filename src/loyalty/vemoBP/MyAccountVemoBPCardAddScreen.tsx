import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { type AppThunk, useAppDispatch } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { useBusy } from '@/ui/kit/useBusy';
import type { VemoBPCardAddParams } from '../scenes';
import { apiPostVemoBPLogin } from './vemoBP.actions';
import { clearDataVemoBP, setVemoBPState } from './vemoBP.state';
import { VemoBPLoginForm } from './VemoBPLoginForm';

/** Sends the current fields of the form: they may have changed since the last render. */
const logInToPlan = (): AppThunk<Promise<boolean>> => (dispatch, getState) =>
  dispatch(apiPostVemoBPLogin(getState().VemoBPReducer));

/** Form that links a card of the partner's plan to the account and the cart. */
export function MyAccountVemoBPCardAddScreen({ isLoginFromWallet, numberVemoBP }: ScreenProps<VemoBPCardAddParams>) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const knownNumber = isLoginFromWallet ? numberVemoBP : undefined;
  const [isBusy, during] = useBusy();

  useEffect(() => {
    if (knownNumber) dispatch(setVemoBPState({ prop: 'cardNumber', value: knownNumber }));
    return () => void dispatch(clearDataVemoBP());
  }, [dispatch, knownNumber]);

  const submit = async () => {
    Keyboard.dismiss();
    // The keyboard's submit key works while a request is pending, too.
    if (!isBusy && (await during(dispatch(logInToPlan())))) close();
  };

  return (
    <FormPage>
      <VemoBPLoginForm isBusy={isBusy} isForPurchase={Boolean(knownNumber)} onSubmit={() => void submit()} />
    </FormPage>
  );
}
