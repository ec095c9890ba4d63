/*
 * Sends one partial response through the reducer and compares the whole state, so an unexpected
 * change of another field also fails.
 */
import { UserExtraInfoReducer, getCustomerExtraInfoSuccess } from './extraInfo.state';

const { reducer, initial } = UserExtraInfoReducer;

test('stores the response, and keeps the values of most missing fields', () => {
  const state = reducer(
    { ...initial, corrivelaRealPostcode: '35001', acceptWifi: true, newsletters: true, phone: '600111222' },
    getCustomerExtraInfoSuccess({
      accept_politics: true,
      receive_newsletter: '0',
      receive_offers: '1',
      customer_island: 3,
      customer_telephone: null,
      corrivela_real_postcode: '',
      offline_qr_id: null,
    }),
  );
  // `phone` is emptied by the `null`, but `acceptWifi` survives its absence. The postal code stays
  // because the merge ignores the shopping place.
  expect(state).toEqual({
    ...initial,
    isKnown: true,
    acceptPolitics: true,
    acceptWifi: true,
    newsletters: false,
    offers: true,
    idIslandSelect: '3',
    phone: '',
    corrivelaRealPostcode: '35001',
  });
});
