import { flag, record, text } from '@/api/parser';
import type { InvoiceAnswer, InvoiceForm } from './requestInvoice.state';

const parseForm = record<InvoiceForm>(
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

export const parseInvoiceAnswer = record<InvoiceAnswer>({ code: text }, { message: text, invoice_form: parseForm });
