import { flag, record, text } from '@/api/answer';
import type { InvoiceAnswer, InvoiceForm } from './requestInvoice.state';

export const readInvoiceAnswer = record<InvoiceAnswer>(
  {},
  { code: text, message: text, invoice_form: record<InvoiceForm>({}, { phone: text, postcode: text, is_new: flag }) },
);
