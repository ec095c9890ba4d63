import { RGPDInfoHelper } from '@/account/consent/rgpd.rules';
import type { ScreenProps } from '@/app/router/scene';
import { useNextStep } from '@/app/router/useNextStep';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { strings } from '@/ui/texts';
import type { RequestInvoiceParams } from '../scenes';
import { InvoicePage } from './InvoicePage';
import { apiPostRequestInvoice } from './requestInvoice.actions';
import { setStateRequestInvoice } from './requestInvoice.state';

type TextFieldName = 'address' | 'city' | 'dni' | 'email' | 'name' | 'phone' | 'postalCode';

/**
 * Second step of an invoice request: name, address and contact. Only shown for a tax id that the backend doesn't know.
 */
export function RequestInvoiceFormScreen({ online, purchaseId, day }: ScreenProps<RequestInvoiceParams>) {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ RequestInvoiceReducer }) => RequestInvoiceReducer);
  const config = useAppSelector(({ AppReducer }) => AppReducer.invoiceFormData);
  const send = useNextStep(() => apiPostRequestInvoice({ online, purchaseId, day }));
  const chain = useFocusNextField('dni', 'name', 'email', 'address', 'postalCode', 'city', 'phone');
  const getFieldProps = (field: TextFieldName) => ({
    ...chain(field),
    autoCapitalize: 'none' as const,
    error: form.error,
    occludeInRecording: true,
    onValueChange: (prop: TextFieldName, value: string) => dispatch(setStateRequestInvoice({ prop, value })),
    value: form[field],
  });
  return (
    <InvoicePage note={RGPDInfoHelper.getInvoiceChangeDataMessage(config)} onSend={send}>
      <TextInputLayoutItem {...getFieldProps('dni')} editable={false} placeholder={strings('placeholder.dni')} />
      <TextInputLayoutItem
        {...getFieldProps('name')}
        autoComplete="name"
        placeholder={strings('placeholder.nameAndSurnames')}
      />
      <TextInputLayoutItem {...getFieldProps('email')} placeholder={strings('placeholder.email')} />
      <TextInputLayoutItem {...getFieldProps('address')} placeholder={strings('placeholder.address')} />
      <TextInputLayoutItem {...getFieldProps('postalCode')} placeholder={strings('placeholder.postalCode')} />
      <TextInputLayoutItem {...getFieldProps('city')} placeholder={strings('placeholder.city')} />
      <TextInputLayoutItem {...getFieldProps('phone')} placeholder={strings('placeholder.phone')} />
    </InvoicePage>
  );
}
