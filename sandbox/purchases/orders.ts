/*
 * Serves a customer's online orders: the list, one order, canceling, ordering again and the wallet
 * cards used. Each operation starts from the customer's own purchases, so the id of someone else's
 * order ends in the same refusal as an unknown one. Canceling is the only operation here that
 * changes an order, and it depends on the order's current stage.
 */
import { toWalletInfo } from '../loyalty/cardPayments';
import { addLinesToCart } from '../cart/addLinesToCart';
import { type Language, translator } from '../configuration/texts';
import { oneOf } from '../contract';
import type { Customer } from '../customers';
import { operation, refused } from '../operation';
import { changePurchase, getOrderNumber, toOrder, getPurchases, getStage } from './purchases';

type CustomerAndLanguage = { customer: Customer; language: Language };

/**
 * Purchases in a shop are left out here, so no operation below can find one, even by its correct
 * id.
 */
const getOrders = (customer: Customer) => getPurchases(customer).filter(({ isOnline }) => isOnline);

const getOrderList = ({ customer, language }: CustomerAndLanguage) => ({
  orders: getOrders(customer).map((order) => toOrder(order, language)),
});

const refuseUnknownOrder = (language: CustomerAndLanguage['language']) =>
  refused({ code: '-1', message: translator(language)('No encontramos ese pedido.', "We can't find that order.") });

export const orderOperations = [
  operation('GET', 'customer/ordersList', { token: 'customer' }, getOrderList),
  operation('GET', 'customer/orders', { token: 'customer' }, getOrderList),

  operation('GET', 'customer/orders/:number', { token: 'customer' }, ({ customer, params, language }) => {
    // The path has the number that the customer sees, such as 100007001 for id 7001. Canceling and
    // the wallet take the plain id instead.
    const order = getOrders(customer).find((order) => getOrderNumber(order) === params.number);
    return order ? toOrder(order, language) : refuseUnknownOrder(language);
  }),

  operation('POST', 'customer/cancelorder/:id', { token: 'customer' }, ({ customer, params, language }) => {
    const translate = translator(language);
    const order = getOrders(customer).find(({ id }) => id === params.id);
    if (!order) return refuseUnknownOrder(language);
    // This check comes before the next one because a canceled order isn't "received" either, and
    // would be told that it is being prepared.
    if (getStage(order) === 'canceled') {
      return refused({
        code: '-1',
        message: translate('Este pedido ya está anulado.', 'This order is canceled already.'),
      });
    }
    // `getStage` is used instead of the `stage` field, which can still say "delivering" after the
    // truck has arrived.
    if (getStage(order) !== 'received') {
      const message = translate(
        'Ya estamos preparando tu pedido: no podemos anularlo.',
        'We are preparing your order already: it can’t be canceled.',
      );
      return refused({ code: '-1', message });
    }
    // This stores a changed copy in the customer's list. `order` itself keeps its old stage, so
    // code added below must use the returned purchase.
    changePurchase(order, { stage: 'canceled' });
    return {
      code: '0',
      message: translate('Hemos anulado tu pedido. No pagarás nada.', 'Your order is canceled. You pay nothing.'),
    };
  }),

  operation(
    'POST',
    'customer/reorder/:number',
    { token: 'customer', query: { fw: oneOf('list') } },
    ({ params, ...shopper }) => {
      // `params` is split off above, and what remains of the input goes to `addLinesToCart` as the
      // shopper.
      const order = getOrders(shopper.customer).find((order) => getOrderNumber(order) === params.number);
      return order ? addLinesToCart(order.lines, shopper) : refuseUnknownOrder(shopper.language);
    },
  ),

  operation('GET', 'wallet/order/info/:id', { token: 'customer' }, ({ customer, params, language, origin }) => {
    const order = getOrders(customer).find(({ id }) => id === params.id);
    if (!order) return refuseUnknownOrder(language);
    // An order paid without wallet cards is a normal answer with an empty list, not a refusal.
    return order.usedCards ? toWalletInfo(order.usedCards, language, origin) : { applied_cards: [] };
  }),
];
