import { useLayoutEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { clearDataFormAnniversary } from './anniversary.state';
import { type ParticipantData, apiPostAnniversaryTerns } from './anniversaryCode.actions';
import { AnniversaryTermsForm } from './AnniversaryTermsForm';

/**
 * Asks for the personal data that the campaign needs. Keeps the typed data in local state until it is saved: refetching
 * the account would overwrite it.
 */
export function AnniversaryTermsScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const customer = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer);
  const error = useAppSelector(({ AnniversaryReducer }) => AnniversaryReducer.error);
  const [hasNewsletterBox] = useState(!customer.newsletters);
  const [data, setData] = useState<ParticipantData>(() => {
    const { acceptAnniversary2020, dni, idIslandSelect, newsletters, phone } = customer;
    return { acceptAnniversary2020, dni, idIslandSelect, newsletters, phone };
  });
  useLayoutEffect(() => void dispatch(clearDataFormAnniversary()), [dispatch]);

  const accept = () => {
    Keyboard.dismiss();
    void dispatch(apiPostAnniversaryTerns(data, close));
  };
  return (
    <FormPage>
      <AnniversaryTermsForm
        data={data}
        error={error}
        hasNewsletterBox={hasNewsletterBox}
        isBusy={customer.isLoading}
        onAccept={accept}
        onChange={(change) => setData((before) => ({ ...before, ...change }))}
      />
    </FormPage>
  );
}
