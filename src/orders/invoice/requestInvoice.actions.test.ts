import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { apiPostRequestInvoice, apiPostRequestInvoiceDni } from './requestInvoice.actions';
import { clearDataRequestInvoice, setStateRequestInvoice } from './requestInvoice.state';

const REQUEST = 'POST invoice';
const purchase = { online: 0, purchaseId: '4101-7', day: '2027-02-01' } as const;
const company = { name: 'Gil, S.L.', email: 'ana@velmarket.es', city: 'Telde', postcode: '35001', phone: '612345678' };
const isNew = { code: '0', invoice_form: { ...company, street: 'C/ Mayor, 4', is_new: '1' } };

function openForm(responses: FakeResponses) {
  const app = createTestApp(responses, 'requestInvoice');
  const { dispatch, getState } = app.store;
  const form = () => getState().RequestInvoiceReducer;
  const type = (prop: 'dni' | 'name', value: string) => dispatch(setStateRequestInvoice({ prop, value }));
  dispatch(clearDataRequestInvoice(purchase));
  type('dni', '12345678z');
  return { ...app, dispatch, form, type };
}

afterEach(() => jest.restoreAllMocks());

const result = (message?: string) => [['requestInvoiceResult', expect.objectContaining({ message, type: 'replace' })]];
const wow = 'Wow!, something has not gone as expected, please try again.';
const lost = expect.stringContaining('Internet connection');

test.each<[string, FakeResponse | undefined, unknown[], unknown[]]>([
  ['a known tax id', [200, { code: '0', message: 'Done', invoice_form: { is_new: '0' } }], result('Done'), []],
  ['an empty response', [200, {}], [], [expect.stringContaining('try later')]],
  ['a new tax id', [200, isNew], [['requestInvoiceForm', expect.objectContaining(purchase)]], []],
  ['a refusal', [400, { code: '-1', message: 'Too late' }], [], ['Too late']],
  ['a refusal without a message', [400, { code: '-1', message: '' }], [], [wow]],
  ['an error code with status 200', [200, { code: '3', message: 'Has one' }], [], ['Has one']],
  ['a network error', undefined, [], [lost]],
])('after %s, the customer goes on or sees the reason', async (_, response, opened, dialogs) => {
  const app = openForm(response ? { [REQUEST]: response } : {});
  (await app.dispatch(apiPostRequestInvoiceDni(purchase)))?.();
  expect([app.opened, app.dialogs()]).toEqual([opened, dialogs]);
  expect(app.form()).toMatchObject({ dni: '12345678z', error: null, isLoading: false });
});

const listed = (invoice_number?: string) =>
  [200, { digital_tickets: [{ is_ticket: true, entity_id: '7', ticket_id: '4101-7', invoice_number }] }] as const;

const LIST = 'GET customer/purchases';
const refusal = [400, { code: '-1', message: 'It has one' }] as const;

test.each([
  ['one, because the phone has sent the request twice', undefined, 'F1', result(), []],
  ['only an older one, maybe from another device', 'F1', 'F1', [], ['It has one']],
])('checks for a new invoice after a refusal: there is %s', async (_, before, now, opened, dialogs) => {
  const responses: Record<string, FakeResponse> = { [REQUEST]: refusal, [LIST]: listed() };
  const app = openForm(responses);
  await flushPromises();
  responses[LIST] = listed(before);
  const respond = app.hold(REQUEST);
  const requesting = app.dispatch(apiPostRequestInvoiceDni(purchase));
  await flushPromises();
  responses[LIST] = listed(now);
  respond();
  (await requesting)?.();
  expect([app.opened, app.dialogs()]).toEqual([opened, dialogs]);
});

test('finds the invoice of an earlier attempt without a clear result', async () => {
  const responses: Record<string, FakeResponse> = { [LIST]: listed() };
  const app = openForm(responses);
  const respond = app.hold(REQUEST);
  const requesting = app.dispatch(apiPostRequestInvoiceDni(purchase));
  await flushPromises();
  delete responses[LIST];
  respond();
  expect([await requesting, app.dialogs()]).toEqual([undefined, [lost]]);
  Object.assign(responses, { [REQUEST]: refusal, [LIST]: listed('F1') });
  (await app.dispatch(apiPostRequestInvoiceDni(purchase)))?.();
  expect(app.opened).toEqual(result());
});

test('a new tax id takes two requests, and an invalid form sends none', async () => {
  const app = openForm({ [REQUEST]: [200, isNew] });
  await app.dispatch(apiPostRequestInvoiceDni(purchase));
  app.type('name', '');
  expect(await app.dispatch(apiPostRequestInvoice(purchase))).toBeUndefined();
  expect(app.form().error).toEqual([{ key: 'name', value: 'Invalid name' }]);
  app.type('name', 'Ana Gil');
  await Promise.all([app.dispatch(apiPostRequestInvoice(purchase)), app.dispatch(apiPostRequestInvoice(purchase))]);

  const whole = { nif: '12345678z', ...company, name: 'Ana Gil', street: 'C/ Mayor, 4', is_new: '1' };
  const alone = { nif: '12345678z', name: '', email: '', city: '', postcode: '', phone: '', street: '' };
  const purchaseSent = { order_id: '4101-7', online: 0 };
  expect(app.sent.flatMap(({ name, body }) => (name === REQUEST ? body : []))).toEqual(
    [alone, whole].map((form) => ({ invoiceForm: { ...purchaseSent, ...form } })),
  );
});

test('ignores the response if another form has been opened', async () => {
  const app = openForm({ [REQUEST]: [200, isNew] });
  const respond = app.hold(REQUEST);
  const asked = app.dispatch(apiPostRequestInvoiceDni(purchase));
  app.dispatch(clearDataRequestInvoice(purchase));
  const empty = app.form();
  respond();
  expect(await asked).toBeUndefined();
  expect(app.form()).toEqual(empty);
});
