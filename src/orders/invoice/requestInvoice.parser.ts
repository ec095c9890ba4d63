import { record, text } from '@/api/parser';
import type { InvoiceResponse, InvoiceFormDefaults } from './requestInvoice.state';

const parseInvoiceForm = record<InvoiceFormDefaults>(
  {},
  {
    nif: text,
    name: text,
    email: text,
    street: text,
    postcode: text,
    city: text,
    province: text,
    phone: text,
  },
);

export const parseInvoiceResponse = record<InvoiceResponse>(
  { code: text },
  { message: text, invoice_form: parseInvoiceForm },
);
