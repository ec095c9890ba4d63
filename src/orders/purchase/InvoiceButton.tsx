import { useAppDispatch } from '@/app/store';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { type PurchaseToInvoice, openInvoiceForm } from './openInvoiceForm';

export function InvoiceButton(invoiced: PurchaseToInvoice) {
  const dispatch = useAppDispatch();
  return (
    <VemoButton
      buttonText={strings('digitalTicketDetail.requestInvoice')}
      onPress={() => dispatch(openInvoiceForm(invoiced))}
      type="outlined"
    />
  );
}
