import { WalletReducer, clearWalletCheckoutData, clearWalletFormData, getCheckoutInfoSuccess } from './wallet.state';

const { reducer, initial } = WalletReducer;

test('closing the form clears the number and the PIN, but not the chosen type', () => {
  const typed = { ...initial, cardNumber: '123', password: '4321', isCardNumberFromScanning: true, cardType: 'gold' };
  expect(reducer(typed, clearWalletFormData())).toEqual({ ...initial, cardType: 'gold' });
});

test("clearing the checkout's summary keeps the applied cards", () => {
  const applied_cards = [{ card: { number: '123' }, amount: '5.00', amount_formatted: '5,00 €' }];
  const state = reducer(undefined, getCheckoutInfoSuccess({ applied_cards, total_discount: '5.00' }));
  expect(reducer(state, clearWalletCheckoutData())).toEqual({
    ...initial,
    appliedCards: applied_cards,
    totalDiscount: '5.00',
  });
});
