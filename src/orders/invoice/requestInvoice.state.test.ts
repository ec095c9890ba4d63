import { RequestInvoiceReducer, requestInvoiceDniSuccess } from './requestInvoice.state';

const { reducer, initial } = RequestInvoiceReducer;
const typed = { ...initial, dni: '12345678Z', name: 'Somebody else' };

test.each([
  [
    'fills the form and keeps a tax id that it leaves out',
    { street: 'Calle Mayor 1', is_new: true },
    { address: 'Calle Mayor 1', name: '', isNew: true },
  ],
  [
    'corrects the tax id',
    { nif: '12345678-Z', name: 'Ana', is_new: false },
    { dni: '12345678-Z', name: 'Ana', isNew: false },
  ],
  ['without a form changes nothing', undefined, {}],
])('the response to a tax id %s', (_, invoice_form, changes) => {
  expect(reducer(typed, requestInvoiceDniSuccess({ invoice_form }))).toEqual({ ...typed, ...changes });
});
