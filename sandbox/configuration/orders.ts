/*
 * Builds the section of the configuration for what follows a purchase: the steps of a delivery,
 * the map with the truck, ratings, invoices and digital tickets. The translator supplies labels
 * and messages, and `media` is only needed for one background image. Status names, links and
 * numbers are the same in both languages.
 */
import { markPassage, type Translate } from './texts';

/**
 * The top bar button shows only for 'preparing' and 'delivering', the two steps between receipt
 * and delivery. `altitudes` and `zooms` are read by the same index, so change them in pairs and
 * keep eight values in each: a direction of 60 degrees lies in the second eighth and takes 12 and
 * -0.9. In `rate_text` the first marked passage belongs to `first_link` and the second to
 * `second_link`, so a translation must keep their order. `expired_message` spells out the 30 of
 * `expiration_days` in both languages.
 */
export const getOrdersConfig = (translate: Translate, media: string) => ({
  shipping_status: [
    {
      status: 'received',
      label: translate('Recibido', 'Received'),
      position: 1,
      open_shipping_tab: 0,
      show_topbar_button: false,
    },
    {
      status: 'preparing',
      label: translate('En preparación', 'Being prepared'),
      position: 2,
      open_shipping_tab: 1,
      show_topbar_button: true,
    },
    {
      status: 'delivering',
      label: translate('En camino', 'On its way'),
      position: 3,
      open_shipping_tab: 1,
      show_topbar_button: true,
    },
    {
      status: 'delivered',
      label: translate('Entregado', 'Delivered'),
      position: 4,
      open_shipping_tab: 1,
      show_topbar_button: false,
    },
  ],
  shipping_topbar_message: translate('Tu compra está en camino', 'Your order is on its way'),
  shipping_refresh_time: '10',
  shipping_map_config: {
    auto_zoom: true,
    // `altitudes` and `zooms` have one value for each eighth of the compass, clockwise from north, by the direction
    // from the truck to the customer. Phones are narrow, so a route from east to west needs a more distant view.
    altitudes: [9, 12, 12, 9, 9, 12, 12, 9],
    zooms: [-0.8, -0.9, -0.9, -0.8, -0.8, -0.9, -0.9, -0.8],
    fixed_truck_message_length: 160,
  },
  ratings_score: [1, 2, 3, 4, 5].map((score) => ({ value: String(score), label: String(score) })),
  polls_config: {
    rate_text: translate(
      `¡Gracias por tu opinión! Cuéntanos más en ${markPassage('nuestra web')} o ${markPassage('escríbenos')}.`,
      `Thank you for your opinion! Tell us more on ${markPassage('our website')} or ${markPassage('write to us')}.`,
    ),
    first_link: 'https://www.velmarket.example/opiniones',
    second_link: 'https://www.velmarket.example/contacto',
  },
  invoice_form_data: {
    expiration_days: 30,
    expired_message: translate(
      'Solo puedes pedir la factura durante los 30 días siguientes a la compra.',
      'You can only ask for the invoice within 30 days of the purchase.',
    ),
    dni_message: translate(
      'Escribe el documento con el que quieres la factura.',
      'Enter the document number for the invoice.',
    ),
    change_data_message: translate(
      'Revisa los datos: no podrás cambiarlos después.',
      'Check the data: you cannot change them later.',
    ),
  },
  digital_ticket_onboarding: [
    {
      title: translate('Tus tickets, aquí', 'Your tickets, here'),
      text: translate(
        'Enseña tu QR en la caja\\ny encuentra el ticket en la app.',
        'Show your QR at the till\\nand find the ticket in the app.',
      ),
      button_text: translate('Entendido', 'Got it'),
      icon: 'ticket.png',
      image: 'savings.png',
    },
  ],
  only_digital_ticket_background: `${media}/onboarding/paperless.png`,
  only_digital_ticket_time: 30,
});
