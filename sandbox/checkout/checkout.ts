/*
 * Takes a customer from a filled cart to an order: quotes the shipping methods, records how the
 * order travels, checks card and rewards, then creates the order or hands it over to the bank
 * page. The requests share state kept for the customer, namely the checkout choices and the
 * reserved time slot. `cart/payment` fails until `cart/shipping` has stored a choice, and
 * `cart/order` needs a reservation that is still active. Problems that the customer can solve come
 * back as translated refusals with code -1, while requests that don't fit the protocol throw a
 * `ContractError`.
 */
import type { Address } from '@/account/addresses/addresses.state';
import type { Id } from '@/api/parser';
import { Shipping } from '@/checkout/checkout/checkout.rules';
import type { ShippingQuote } from '@/checkout/checkout/checkout.state';
import { getAddresses, saveCheckoutAddress } from '../account/addresses';
import { startPayment } from './bank';
import { getRestrictedLineIds, getCardPayments } from '../loyalty/cardPayments';
import { getSpendablePoints } from '../loyalty/points';
import { paymentCardSchema, usesBankPage, findCardError, saveCard } from './cards';
import { getCart } from '../cart/getCart';
import { getAvailableRewards } from '../cart/rewards';
import { translator } from '../configuration/texts';
import { type Check, ContractError, flag, list, number, oneOf, optional, orEmpty, record, text } from '../contract';
import type { Customer } from '../customers';
import { parseCents, formatEuros } from '../money';
import { operation, refused } from '../operation';
import { pickupPoints, provinces, shops, storeOfPostcode, storeOfShop } from '../places';
import { createOrderNumber, placeOrder } from './placedOrders';
import { type Shopper, updateCheckoutChoices, getCheckoutChoices } from '../checkoutChoices';
import { lockers } from '../instore/shops';
import { getSurcharge, getActiveReservation, reserveSlot, getAvailableSlotMethod } from './timeSlots';
import { getShippingPrice, getShippingMethods } from './shippingMethods';

/**
 * `satisfies` ties the schema to `Address`: a field added to or removed from that type stops this
 * from compiling until the schema follows. `address_id` and `region_label` must be empty, because
 * a new address has neither yet.
 */
const newAddressSchema = record({
  address_id: oneOf(''),
  firstname: optional(text),
  lastname: optional(text),
  street: optional(text),
  city: optional(text),
  postcode: text,
  region: optional(oneOf('', ...provinces.map(({ region_id }) => region_id))),
  region_label: oneOf(''),
  telephone: text,
  door: optional(text),
  floor: optional(text),
  number: optional(text),
  country_id: oneOf('es'),
  is_default_billing: flag,
  is_default_shipping: flag,
} satisfies Record<keyof Address, Check<unknown>>);

/** Ids of pickup points and lockers are numbers, those of shops and addresses are strings. */
const placeId: Check<Id> = (value, path) => (typeof value === 'number' ? value : text(value, path));

/**
 * `new_address` is required for every method, even with a saved address or a pickup, because
 * `getDestination` takes the telephone number for pickups from it. An empty `timeslot_id` means
 * that no time slot was chosen.
 */
const shippingChoiceSchema = record({
  method: oneOf(...Object.values(Shipping)),
  selected_id: placeId,
  new_address: newAddressSchema,
  timeslot_booking: record({ timeslot_id: orEmpty(number), book_date: text }),
  pickup_name: text,
  comments: text,
  save_new_address: optional(flag),
});
type ShippingChoice = ReturnType<typeof shippingChoiceSchema>;

/** Places where customers pick up orders, by shipping method. */
const pickupPlaces = {
  pickup: shops.filter(({ kind }) => kind !== 'small'),
  pickuppoint: pickupPoints,
  taquillas: lockers,
};

/** Store that serves the address, shop or locker. `undefined` if none does, and for pickup points. */
function getServingStore(
  { method, selected_id: id, new_address }: ShippingChoice,
  { customer, store }: { customer: Customer; store: string },
): string | undefined {
  // Ids are compared strictly, so a locker id that arrives as the string "12" doesn't match the
  // number 12. Shop ids are turned into strings first.
  switch (method) {
    case 'pickup':
      return storeOfShop(String(id));
    case 'taquillas':
      return lockers.find((locker) => locker.id === id)?.store_code;
    case 'pickuppoint':
      // `undefined` makes `setShipping` skip the comparison of stores, so choosing a pickup point
      // never asks the customer to change store.
      return undefined;
    case 'delivery': {
      // The id '0' stands for the address typed in at checkout, whose postcode is then used.
      // Another id is looked up among the saved addresses, and one that isn't found counts as an
      // empty postcode.
      const address = getAddresses(customer).find(({ address_id }) => address_id === id);
      return storeOfPostcode(id === '0' ? new_address.postcode : (address?.postcode ?? ''), store);
    }
  }
}

type PickupPlace = { name: string; address?: string; city?: string; postcode?: string };

/** Address to which the order is delivered, or where the customer picks it up. */
function getDestination({ method, selected_id, new_address, pickup_name }: ShippingChoice, customer: Customer) {
  // The person who collects the order is known only by `pickup_name`, so there is no last name.
  // Name and address of the place share the street line; `filter(Boolean)` avoids a stray comma if
  // one of them is missing.
  if (method !== 'delivery') {
    const place: PickupPlace | undefined = pickupPlaces[method].find(({ id }) => id === selected_id);
    const street = [place?.name, place?.address].filter(Boolean).join(', ');
    const { city, postcode } = place ?? {};
    return { firstname: pickup_name, street, city, postcode, telephone: new_address.telephone };
  }
  // No saved address matches the id '0', so the lookup falls through to the new address. The house
  // number is joined to the street: "Calle Mayor" and "5" become "Calle Mayor, 5".
  const saved = getAddresses(customer).find(({ address_id }) => address_id === selected_id);
  const { firstname, lastname, street, number, city, postcode, region_label, telephone } = saved ?? new_address;
  return { firstname, lastname, street: `${street}, ${number}`, city, postcode, region_label, telephone };
}

/**
 * Runs all checks before it changes anything: place, serving store, then time slot. A refused
 * choice therefore leaves the earlier shipping choice, the reservation and the saved addresses as
 * they were.
 */
function setShipping(shopper: Shopper & { customer: Customer }, choice: ShippingChoice) {
  const { customer, store, language } = shopper;
  const translate = translator(language);
  const { method, timeslot_booking: slot } = choice;
  // Small shops are missing from `pickupPlaces`, so they are rejected here even if they belong to
  // a store.
  if (method !== 'delivery' && !pickupPlaces[method].some(({ id }) => id === choice.selected_id)) {
    throw new ContractError(`no order can be collected at "${choice.selected_id}"`);
  }
  const servingStore = getServingStore(choice, shopper);
  // Only deliveries are refused for lack of a store. A pickup without one goes on, since its place
  // has already been found in the list.
  if (method === 'delivery' && servingStore === undefined) {
    const message = translate('A esa dirección todavía no llegamos.', "We don't deliver to that address yet.");
    return refused({ code: '-1', message });
  }
  // Code -4 answers with the current cart and stores nothing. `code` and `message` come after the
  // spread so that they replace any values of the same name in the cart. A customer of store A who
  // picks an address served by store B gets this answer until the request comes from store B.
  if (servingStore !== undefined && servingStore !== store) {
    return {
      ...getCart(shopper),
      code: '-4',
      message: translate(
        'Ese lugar lo sirve otra tienda. Los precios y los productos de tu carrito pueden cambiar.',
        'Another store serves that place. The prices and products in your cart may change.',
      ),
    };
  }
  const points = Number(getCart(shopper).total_vemitos_qty);
  const price = getShippingPrice(method, points);
  if (slot.timeslot_id) {
    const slotKey = { id: slot.timeslot_id, date: slot.book_date };
    // A slot belongs to one shipping method. Comparing with `method` refuses both a slot that is
    // no longer available and, for example, a pickup slot sent with a delivery.
    if (getAvailableSlotMethod(slotKey) !== method) {
      return refused({
        code: '-1',
        message: translate(
          'Esa hora se acaba de llenar. Elige otra.',
          'That hour has just filled up. Choose another one.',
        ),
      });
    }
    reserveSlot(customer, slotKey);
  }
  // Only a newly typed delivery address is saved, and only on request; a saved one would otherwise
  // be stored twice.
  if (method === 'delivery' && choice.selected_id === '0' && choice.save_new_address) {
    saveCheckoutAddress(customer, choice.new_address, language);
  }
  // The surcharge applies only to a price other than 0, because `price &&` passes 0 or a missing
  // price through unchanged. With a price of 300, a surcharge of 100 gives 400, and one of -400
  // gives 0 instead of -100.
  const cents = price && Math.max(0, price + (slot.timeslot_id ? getSurcharge(slot.timeslot_id) : 0));
  // The cart is built again after this update, so the response is based on the new choice.
  updateCheckoutChoices(customer, { shipping: { method, cents, address: getDestination(choice, customer) } });
  return getCart(shopper);
}

/** Error response if the customer has too few points for these rewards. */
function refuseExpensiveRewards(ids: readonly Id[] = [], shopper: Shopper): Response | undefined {
  // Two rewards of 100 and 50 points need 150 spendable points, and exactly 150 is enough. Ids
  // that aren't among the available rewards add nothing to the sum, so this check alone doesn't
  // detect them.
  const rewards = getAvailableRewards(shopper).filter(({ id }) => ids.includes(id));
  const price = rewards.reduce((sum, { vemitos_qty }) => sum + Number(vemitos_qty), 0);
  if (price <= getSpendablePoints(shopper)) return undefined;
  const message = translator(shopper.language)(
    'No tienes puntos suficientes para esos regalos.',
    "You don't have enough points for these rewards.",
  );
  return refused({ code: '-1', message });
}

/**
 * Builds the cart anew at each call, so the result can differ once choices or cart lines have
 * changed.
 */
const getCartTotal = (shopper: Shopper) => parseCents(getCart(shopper).grand_total ?? '');

export const checkoutOperations = [
  operation('GET', 'cart/shipping', { token: 'customer' }, (shopper): ShippingQuote | Response => {
    const translate = translator(shopper.language);
    const cart = getCart(shopper);
    if (cart.items?.length === 0) {
      return refused({ code: '-1', message: translate('Tu carrito está vacío.', 'Your cart is empty.') });
    }
    return { code: '0', message: '', cart_info: cart, ...getShippingMethods(shopper) };
  }),

  operation(
    'POST',
    'cart/shipping',
    { token: 'customer', body: { shippingMethodRequest: shippingChoiceSchema } },
    (shopper) => setShipping(shopper, shopper.body.shippingMethodRequest),
  ),

  operation(
    'POST',
    'cart/payment',
    {
      token: 'customer',
      body: {
        paymentMethodRequest: record({
          payment_card: paymentCardSchema,
          save_card: flag,
          auth: text,
          auth_req: optional(flag),
          reward_ids: list(number),
        }),
      },
    },
    (shopper) => {
      const { payment_card, auth, auth_req, reward_ids } = shopper.body.paymentMethodRequest;
      const translate = translator(shopper.language);
      // Shipping has to be stored first. A client that skips that step breaks the protocol, hence
      // an exception and not a message for the customer.
      if (!getCheckoutChoices(shopper.customer).shipping)
        throw new ContractError('the order has no way to the customer yet');
      const problem = findCardError(payment_card, getCartTotal(shopper), shopper.customer, translate);
      if (problem) return refused({ code: '-1', message: problem });
      // Paying with a stored card, recognised by its `card_id`, takes both the `auth_req` flag and
      // the matching password. A card that is typed in skips this check.
      if (payment_card.card_id && !(auth_req && auth === shopper.customer.password)) {
        return refused({
          code: '-1',
          message: translate('La contraseña no es correcta.', 'The password is not right.'),
        });
      }
      const unknown = reward_ids.find((id) => !getAvailableRewards(shopper).some((reward) => reward.id === id));
      if (unknown) throw new ContractError(`there is no reward ${unknown}`);
      const refusal = refuseExpensiveRewards(reward_ids, shopper);
      if (refusal) return refusal;
      // Only the reward ids are stored here. `cart/order` receives the card again in its own body
      // and checks it again.
      updateCheckoutChoices(shopper.customer, { rewards: reward_ids });
      return getCart(shopper);
    },
  ),

  operation(
    'POST',
    'cart/order',
    { token: 'customer', body: { paymentMethodRequest: record({ payment_card: paymentCardSchema, save_card: flag }) } },
    ({ customer, store, language, origin, body }) => {
      // Carries just the customer, store and language on to the cart functions and to `placeOrder`
      // or `startPayment`, without the request body.
      const shopper = { customer, store, language };
      const translate = translator(language);
      const total = getCartTotal(shopper);
      if (getCart(shopper).items?.length === 0) {
        return refused({ code: '-1', message: translate('Tu carrito está vacío.', 'Your cart is empty.') });
      }
      // The slot reserved in `cart/shipping` can expire before the order is sent. Without an
      // active reservation no order is accepted, whatever the shipping method.
      if (!getActiveReservation(customer)) {
        return refused({
          code: '-1',
          message: translate(
            'La hora que elegiste ya no está reservada. Vuelve a «Envío» y elige otra.',
            'The hour that you chose is no longer held. Go back to “Shipping” and choose another one.',
          ),
        });
      }
      // The rewards were affordable when they were chosen, but the cart or the points may have
      // changed since then.
      const refusal = refuseExpensiveRewards(getCheckoutChoices(customer).rewards, shopper);
      if (refusal) return refusal;
      const { payments, left } = getCardPayments(shopper);
      // One cart line that a card may not pay for is enough to refuse the whole order.
      if (payments.some(({ card }) => getRestrictedLineIds(card, shopper).length > 0)) {
        const message = translate(
          'Una de «Mis tarjetas» no puede pagar todo lo que llevas. Quítala de esta compra, o quita esos artículos.',
          'One of “My cards” can’t pay for everything in your cart. Take it off this purchase, or remove those articles.',
        );
        return refused({ code: '-1', message });
      }
      const { payment_card, save_card } = body.paymentMethodRequest;
      const problem = findCardError(payment_card, total, customer, translate);
      if (problem) return refused({ code: '-1', message: problem });
      // Taken after the last refusal, so that refused orders use up no numbers.
      const number = createOrderNumber();
      const isAtBank = usesBankPage(payment_card, total);
      if (save_card && payment_card.number) saveCard(customer, payment_card.number);
      // An order that goes through the bank page isn't placed here. The cart, choices and
      // reservation stay in place, because `placeOrder` is what clears them.
      if (!isAtBank) placeOrder(number, shopper);
      // Both ids come from one number: 100007101 gives the `order_id` "7101" and the
      // `order_increment_id` "100007101". `placeOrder` stores the purchase under the same short
      // id, so the two subtractions must agree.
      return {
        order_id: String(number - 100_000_000),
        order_increment_id: String(number),
        payment_redirect: isAtBank,
        payment_redirect_url: isAtBank ? startPayment(number, { shopper, total: formatEuros(left) }, origin) : '',
      };
    },
  ),
];
