import type { Say } from './texts';

/** Minutes for which a time slot stays reserved. */
export const HOLD_MINUTES = 30;

/** How often a customer can renew a reservation. */
export const RENEWALS = 2;

/** Total in euros from which the customer enters the card on the bank's page. */
export const BANK_PAGE_FROM = 300;

export const checkout = (say: Say, origin: string) => ({
  checkout_success_url: `${origin}/bank/paid`,
  checkout_failure_url: `${origin}/bank/refused`,
  checkout_no_timeslots_message: say(
    'Ahora mismo no quedan horas libres. Vuelve a mirar en un rato.',
    'There are no free times right now. Look again in a while.',
  ),
  payment_service_provider: 'redsys',
  payment_redirect_advice: say(
    'Por el importe de tu compra, pagarás en la página segura del banco.',
    'Because of the amount, you will pay on the secure page of the bank.',
  ),
  redsys_inapp_limit: String(BANK_PAGE_FROM),
  cp_change_warning_title: say('Cambias de zona', 'You are changing zones'),
  cp_change_warning_message: say(
    'Los precios y los productos de tu carrito pueden cambiar.',
    'The prices and products in your cart may change.',
  ),
  product_replace_options: [
    { value: '1', label: say('Cambiar por uno parecido', 'Replace it with a similar one'), position: 1 },
    { value: '2', label: say('Llamarme antes de cambiarlo', 'Call me before replacing it'), position: 2 },
    { value: '3', label: say('No cambiar nada', 'Replace nothing'), position: 3 },
  ],
  timeslot_active: true,
  timeslot_booking_max: HOLD_MINUTES,
  timeslot_renew_max: RENEWALS,
  timeslot_rate_exception_config: { show_shipping_method_price: false },
  corrivela_accessible: '1',
  corrivela_postcode: '35999',
  corrivela_exit_postcode: '35002',
  corrivela_postcode_message: say(
    'Escribe tu código postal y te decimos si Vemo Delivery llega a tu casa.',
    'Enter your postal code and we tell you whether Vemo Delivery reaches you.',
  ),
  corrivela_wrong_postcode_message: say(
    'Vemo Delivery todavía no llega a ese código postal.',
    'Vemo Delivery does not reach that postal code yet.',
  ),
  corrivela_cart_message: say(
    'En Vemo Delivery empiezas con un carrito nuevo. ¿Entramos?',
    'In Vemo Delivery you start with a new cart. Go on?',
  ),
  corrivela_exit_message: say(
    'Si sales de Vemo Delivery tu carrito se vaciará. ¿Salimos?',
    'If you leave Vemo Delivery your cart will be emptied. Go on?',
  ),
});
