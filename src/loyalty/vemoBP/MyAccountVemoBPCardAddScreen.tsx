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

/** Sends the form as it is. */
const logIn = (): AppThunk<Promise<boolean>> => (dispatch, getState) =>
  dispatch(apiPostVemoBPLogin(getState().VemoBPReducer));

/** Links a card of the partner's plan: to the account, and to the purchase at hand. */
export function MyAccountVemoBPCardAddScreen({ isLoginFromWallet, numberVemoBP }: ScreenProps<VemoBPCardAddParams>) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const known = isLoginFromWallet ? numberVemoBP : undefined;
  const [isBusy, during] = useBusy();

  useEffect(() => {
    if (known) dispatch(setVemoBPState({ prop: 'cardNumber', value: known }));
    return () => void dispatch(clearDataVemoBP());
  }, [dispatch, known]);

  const submit = async () => {
    Keyboard.dismiss();
    // The keyboard's own key sends the form, too.
    if (!isBusy && (await during(dispatch(logIn())))) close();
  };

  return (
    <FormPage>
      <VemoBPLoginForm isBusy={isBusy} isForPurchase={Boolean(known)} onSubmit={() => void submit()} />
    </FormPage>
  );
}
