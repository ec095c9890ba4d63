/*
 * Answers a customer's request for an invoice of one purchase, made online or in a shop. It takes
 * one or two rounds: an unknown tax id gets a prefilled form back, and the same operation accepts
 * that form once it returns with `is_new` set. The invoice number is then stored on the purchase,
 * which blocks a second invoice. Accepted tax ids stay in shared state, so later requests skip the
 * form, whichever customer sends them.
 */
import type { InvoiceResponse } from '@/orders/invoice/requestInvoice.state';
import { getAddresses } from '../account/addresses';
import { translator } from '../configuration/texts';
import { flag, number, optional, record, text } from '../contract';
import type { Customer } from '../customers';
import { operation, refused } from '../operation';
import { changePurchase, getOrderNumber, getPurchases, getTicketNumber } from './purchases';
import { createResettableState } from '../state';

/** Tax ids with invoice details from an earlier purchase. */
const knownTaxIds = createResettableState(() => new Set(['B35000009']));

const invoiceFormSchema = record({
  order_id: text,
  online: number,
  nif: text,
  name: text,
  email: text,
  street: text,
  is_new: optional(flag),
  postcode: text,
  city: text,
  phone: text,
});

/** Invoice details from the customer's account, for the customer to check. */
function createInvoiceForm(customer: Customer, nif: string): NonNullable<InvoiceResponse['invoice_form']> {
  // A customer without addresses still gets a form: the fields taken from `home` are undefined,
  // and the email and phone come from the account.
  const [home] = getAddresses(customer);
  return {
    nif,
    name: home && `${home.firstname} ${home.lastname}`,
    email: customer.email,
    street: home && `${home.street}, ${home.number}`,
    postcode: home?.postcode,
    city: home?.city,
    province: home?.region_label,
    phone: customer.phone,
    is_new: true,
  };
}

export const invoiceOperations = [
  operation(
    'POST',
    'invoice',
    { token: 'customer', versioned: false, body: { invoiceForm: invoiceFormSchema } },
    ({ customer, body, language }) => {
      const translate = translator(language);
      const { order_id: orderId, online, nif, email, is_new: isComplete } = body.invoiceForm;
      // `order_id` holds the number that the customer sees, not the purchase id. Id 7001 of an
      // online order is matched as 100007001, id 40998 of a receipt as 4101-0040998.
      const purchase = getPurchases(customer).find(
        (purchase) =>
          purchase.isOnline === (online === 1) &&
          (purchase.isOnline ? getOrderNumber(purchase) : getTicketNumber(purchase)) === orderId,
      );
      if (!purchase) {
        return refused({
          code: '-1',
          message: translate('No encontramos esa compra.', "We can't find that purchase."),
        });
      }
      if (purchase.invoice) {
        const message = translate('Esta compra ya tiene factura.', 'This purchase has an invoice already.');
        return refused({ code: '-1', message });
      }
      // Spaces and case don't make a new tax id: "b35 000009" becomes "B35000009", which is known
      // from the start.
      const taxId = nif.replaceAll(/\s/g, '').toUpperCase();
      // Nothing is stored in this round, so the customer can leave the form and start again.
      if (!knownTaxIds.now.has(taxId) && !isComplete) {
        return { code: '0', message: '', invoice_form: createInvoiceForm(customer, nif) };
      }
      knownTaxIds.now.add(taxId);
      changePurchase(purchase, { invoice: `F${new Date().getFullYear()}-${purchase.id}` });
      const to = email || customer.email;
      const message = translate(`Enviaremos la factura a ${to}.`, `We will send the invoice to ${to}.`);
      return { code: '0', message, invoice_form: { nif, is_new: false } };
    },
  ),
];
