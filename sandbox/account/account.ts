import { getUnreadIds } from './alerts';
import { flag, nullable, oneOf, optional, record, text } from '../contract';
import { discardCart } from '../cart/lines';
import { releaseSlot } from '../checkout/timeSlots';
import type { Customer, ExtraInfo } from '../customers';
import { operation } from '../operation';
import { hasOwnCart, storeOfPostcode, storeOfShop } from '../places';
import { clearCheckoutChoices } from '../checkoutChoices';

const yesNo = oneOf('0', '1');

/** Fields that the app can change. Null leaves a field unchanged. */
const extraInfoChangesSchema = record({
  accept_analysis: nullable(flag),
  accept_location: nullable(flag),
  accept_politics: nullable(flag),
  accept_wifi: nullable(flag),
  accept_anniversary2020: optional(nullable(flag)),
  only_digital_ticket: nullable(yesNo),
  send_vemoturn_push: nullable(yesNo),
  receive_newsletter: nullable(yesNo),
  receive_notifications: nullable(yesNo),
  receive_offers: nullable(yesNo),
  w540_store_code: nullable(text),
  default_pickup_shop: nullable(text),
  product_replace: nullable(text),
  corrivela_real_postcode: nullable(text),
  buying_for_postcode: nullable(text),
  customer_island: nullable(text),
  customer_telephone: nullable(text),
  dni: nullable(text),
});

/** Store for the customer's postcode or, without one, for their pickup shop. Default: their current store. */
export function getStoreForExtraInfo(info: ExtraInfo): string {
  const { buying_for_postcode: postcode, default_pickup_shop: shop } = info;
  return (postcode === '' ? storeOfShop(shop) : storeOfPostcode(postcode)) ?? info.store_code;
}

/**
 * Moves a customer to another store. If the old or the new store has a cart of its own, this clears the cart, all
 * checkout choices and the reserved time slot.
 */
export function moveToStore(customer: Customer, store: string): void {
  const before = customer.extraInfo.store_code;
  customer.extraInfo.store_code = store;
  if (store === before || !(hasOwnCart(store) || hasOwnCart(before))) return;
  discardCart(customer.id);
  clearCheckoutChoices(customer);
  releaseSlot(customer);
}

export const accountOperations = [
  operation('GET', 'customer/extrainfo', { token: 'customer' }, ({ customer }) => ({
    code: '0',
    message: '',
    ...customer.extraInfo,
    unread_alerts: getUnreadIds(customer.id).size,
  })),

  operation(
    'PUT',
    'customer/extrainfo',
    { token: 'customer', body: { customerInfo: extraInfoChangesSchema } },
    ({ customer, body, language }) => {
      const { customer_island: island, ...changes } = body.customerInfo;
      const changed = Object.entries(changes).filter(([, value]) => value !== null && value !== undefined);
      // The app sends a hyphen to clear a field.
      Object.assign(
        customer.extraInfo,
        Object.fromEntries(changed.map(([name, value]) => [name, value === '-' ? '' : value])),
      );
      if (island !== null) customer.extraInfo.customer_island = Number(island);
      moveToStore(customer, getStoreForExtraInfo(customer.extraInfo));
      return {
        code: '0',
        message: language === 'en' ? 'Your preferences have been saved' : 'Hemos guardado tus preferencias',
      };
    },
  ),
];
