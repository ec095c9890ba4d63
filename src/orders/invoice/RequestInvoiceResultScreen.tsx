import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { SuccessPage } from '@/ui/kit/SuccessPage';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import type { RequestInvoiceResultParams } from '../scenes';

/** Confirms that the invoice has been requested. */
export const RequestInvoiceResultScreen = ({ message }: ScreenProps<RequestInvoiceResultParams>) => (
  <SuccessPage
    buttonText={strings('button.continue').toUpperCase()}
    onPress={useClose()}
    title={strings('title.invoiceSent').toUpperCase()}
  >
    {message ? <VemoText center>{message}</VemoText> : null}
  </SuccessPage>
);
