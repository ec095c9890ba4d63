import { useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '@/app/router/scene';
import { useNextStep } from '@/app/router/useNextStep';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import type { RequestInvoiceParams } from '../scenes';
import { InvoicePage } from './InvoicePage';
import { apiPostRequestInvoiceDni } from './requestInvoice.actions';
import { clearDataRequestInvoice, setStateRequestInvoice } from './requestInvoice.state';

/** First step of an invoice request: the tax id. */
export function RequestInvoiceScreen({ online, purchaseId, day }: ScreenProps<RequestInvoiceParams>) {
  const dispatch = useAppDispatch();
  const { dni, error } = useAppSelector(({ RequestInvoiceReducer }) => RequestInvoiceReducer);
  const explanation = useAppSelector(({ AppReducer }) => AppReducer.invoiceFormData?.dni_message);
  const send = useNextStep(() => apiPostRequestInvoiceDni({ online, purchaseId, day }));
  // Clear the previous form before it becomes visible.
  useLayoutEffect(() => {
    dispatch(clearDataRequestInvoice({ online, purchaseId, day }));
  }, [day, dispatch, online, purchaseId]);
  return (
    <InvoicePage onSend={send}>
      {explanation ? <VemoText styles={styles.explanation}>{explanation}</VemoText> : null}
      <TextInputLayoutItem
        autoCapitalize="none"
        error={error}
        field="dni"
        occludeInRecording
        onSubmitting={send}
        onValueChange={(prop, value) => dispatch(setStateRequestInvoice({ prop, value }))}
        placeholder={strings('placeholder.dni')}
        returnKey="next"
        value={dni}
      />
    </InvoicePage>
  );
}

const styles = StyleSheet.create({ explanation: { marginTop: Style.PADDING_LESS7 } });
