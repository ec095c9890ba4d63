import { flag, record, text } from '@/api/answer';
import type { InvoiceAnswer, InvoiceForm } from './requestInvoice.state';

const readForm = record<InvoiceForm>(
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

export const readInvoiceAnswer = record<InvoiceAnswer>({ code: text }, { message: text, invoice_form: readForm });
