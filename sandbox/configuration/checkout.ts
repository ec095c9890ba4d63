/*
 * Builds the checkout section of the configuration: the return addresses for the bank page, the
 * time slot limits, the choices for replacing a product and the texts for entering and leaving
 * Vemo Delivery. The limits are exported constants, so other code can apply the same numbers that
 * the app receives. The texts come from the translator, and the origin is only used for the two
 * bank addresses.
 */
import { express, isStore } from '../places';
import type { Translate } from './texts';

/** Minutes for which a time slot stays reserved. */
export const RESERVATION_MINUTES = 30;

/** How often a customer can renew a reservation. */
export const MAX_RENEWALS = 2;

/** Total in euros from which the customer enters the card on the bank's page. */
export const BANK_PAGE_FROM_EUROS = 300;

/**
 * `origin` must come without a final slash, because the paths start with one.
 * `BANK_PAGE_FROM_EUROS` is sent as the text '300', but the two time slot limits stay the numbers
 * 30 and 2, so keep these types when changing a value. The `value` of a replacement option is the
 * same in both languages and only its label is translated. `corrivela_accessible` follows
 * `isStore(express.store)`, yet the postal codes and messages are sent even when it is false.
 */
export const getCheckoutConfig = (translate: Translate, origin: string) => ({
  checkout_success_url: `${origin}/bank/paid`,
  checkout_failure_url: `${origin}/bank/refused`,
  checkout_no_timeslots_message: translate(
    'Ahora mismo no quedan horas libres. Vuelve a mirar en un rato.',
    'There are no free times right now. Look again in a while.',
  ),
  payment_service_provider: 'redsys',
  payment_redirect_advice: translate(
    'Por el importe de tu compra, pagarás en la página segura del banco.',
    'Because of the amount, you will pay on the secure page of the bank.',
  ),
  redsys_inapp_limit: String(BANK_PAGE_FROM_EUROS),
  cp_change_warning_title: translate('Cambias de zona', 'You are changing zones'),
  cp_change_warning_message: translate(
    'Los precios y los productos de tu carrito pueden cambiar.',
    'The prices and products in your cart may change.',
  ),
  product_replace_options: [
    { value: '1', label: translate('Cambiar por uno parecido', 'Replace it with a similar one'), position: 1 },
    { value: '2', label: translate('Llamarme antes de cambiarlo', 'Call me before replacing it'), position: 2 },
    { value: '3', label: translate('No cambiar nada', 'Replace nothing'), position: 3 },
  ],
  timeslot_active: true,
  timeslot_booking_max: RESERVATION_MINUTES,
  timeslot_renew_max: MAX_RENEWALS,
  timeslot_rate_exception_config: { show_shipping_method_price: false },
  corrivela_accessible: isStore(express.store),
  corrivela_postcode: '35999',
  corrivela_exit_postcode: '35002',
  corrivela_postcode_message: translate(
    'Escribe tu código postal y te decimos si Vemo Delivery llega a tu casa.',
    'Enter your postal code and we tell you whether Vemo Delivery reaches you.',
  ),
  corrivela_wrong_postcode_message: translate(
    'Vemo Delivery todavía no llega a ese código postal.',
    'Vemo Delivery does not reach that postal code yet.',
  ),
  corrivela_cart_message: translate(
    'En Vemo Delivery empiezas con un carrito nuevo. ¿Entramos?',
    'In Vemo Delivery you start with a new cart. Go on?',
  ),
  corrivela_exit_message: translate(
    'Si sales de Vemo Delivery tu carrito se vaciará. ¿Salimos?',
    'If you leave Vemo Delivery your cart will be emptied. Go on?',
  ),
});
