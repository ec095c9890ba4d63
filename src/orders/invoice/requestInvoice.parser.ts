import { flag, record, text } from '@/api/parser';
import type { InvoiceResponse, InvoiceForm } from './requestInvoice.state';

const parseInvoiceForm = record<InvoiceForm>(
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
    is_new: flag,
  },
);

export const parseInvoiceResponse = record<InvoiceResponse>(
  { code: text },
  { message: text, invoice_form: parseInvoiceForm },
);
