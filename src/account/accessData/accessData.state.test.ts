/*
 * Runs the reducer directly on a few actions, without a store or backend, to check which typed and
 * saved values survive loading, validation errors and a password change.
 */
import {
  AccessDataReducer,
  getCustomerInfoSuccess,
  putCustomerInfoFailed,
  putCustomerPasswordSuccess,
  setAccessDataState,
} from './accessData.state';

const { reducer } = AccessDataReducer;

test('fills the form with the profile; a successful change clears the typed passwords', () => {
  const loaded = reducer(
    undefined,
    getCustomerInfoSuccess({ id: 9, firstname: 'Ana', lastname: 'Vega', email: 'ana@example.com', phone: '600111222' }),
  );
  // The payload has no `phone_country`, so the phone code falls back to 'ES'.
  expect(loaded).toMatchObject({ name: 'Ana', phoneCode: 'ES', currentPhone: '600111222' });

  let edited = reducer(loaded, setAccessDataState({ prop: 'email', value: 'new@example.com' }));
  edited = reducer(edited, setAccessDataState({ prop: 'passwordNew', value: 'secret' }));
  edited = reducer(edited, putCustomerInfoFailed([{ key: 'email', value: 'Invalid email format' }]));
  expect(edited.emailOriginal).toBe('ana@example.com');
  // The typed password and the e-mail error are gone, but the unsaved address stays.
  expect(reducer(edited, putCustomerPasswordSuccess())).toEqual({ ...loaded, email: 'new@example.com' });
});

test('keeps what the customer has typed when the profile is loaded', () => {
  const info = { id: 9, firstname: 'Ana', lastname: 'Vega', email: 'ana@example.com', phone: '600111222' };
  // Only the name differs from the empty initial form, so loading fills in the surname but leaves
  // 'Eva'.
  const typed = reducer(undefined, setAccessDataState({ prop: 'name', value: 'Eva' }));
  expect(reducer(typed, getCustomerInfoSuccess(info))).toMatchObject({
    name: 'Eva',
    nameOriginal: 'Ana',
    surname: 'Vega',
  });
});
