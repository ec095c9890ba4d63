/*
 * Builds the section of the configuration for use inside a shop: the shop search, guest Wi-Fi,
 * entry booking and the turns at the counters. Islands and the network name come from shared
 * modules, and the rest is written here. The translator picks the language, `media` is the base of
 * two images, and `origin` is the base of the page with the entry graphic.
 */
import { islands } from '../places';
import { guestNetwork } from '../instore/wifi';
import type { Translate } from './texts';

/**
 * `default_wifi` takes its name from `guestNetwork`, but the two instructions spell the network
 * name out, so renaming the network means editing them as well. In `w540_sections` only `name` is
 * translated: the deli keeps the code 'CHA' in English too, so codes and ids can be compared in
 * either language. The icons there and `qr_image` are paths without a host, while `image` and
 * `vemoturno_background` already include `media`. `w540_shop_popup_meters` is a text, although
 * `max_people` and `turns_to_notice` are numbers.
 */
export const getInstoreConfig = (translate: Translate, media: string, origin: string) => ({
  shop_islands: islands.map(({ id, name, towns }) => ({ id, label: name, cities: towns })),
  store_search_config: {
    image: `${media}/banners/shops.png`,
    message: translate('Más de 30 años cerca de casa.', 'Close to home for more than 30 years.'),
  },
  beacons_data: { localized_time: 3600000 },
  default_wifi: { new_ssid: guestNetwork },
  wifi: {
    info_message_android: translate(
      'Abre los ajustes de wifi, elige «Velmarket Clientes» y vuelve a la app.',
      'Open the Wi-Fi settings, choose “Velmarket Clientes” and come back to the app.',
    ),
    info_message_ios: translate(
      'Abre Ajustes, Wi-Fi, elige «Velmarket Clientes» y vuelve a la app.',
      'Open Settings, Wi-Fi, choose “Velmarket Clientes” and come back to the app.',
    ),
    success_message: translate('Ya estás en el wifi de la tienda.', 'You are on the shop Wi-Fi.'),
    default_error_message: translate(
      'No hemos podido conectarte. Acércate a la entrada y prueba otra vez.',
      'We could not connect you. Go closer to the entrance and try again.',
    ),
  },
  fast_pass: {
    graphic_url: `${origin}/affluence/`,
    max_people: 4,
    check_time: 60000,
    cant_book_message: translate(
      'Esa hora acaba de llenarse. Elige otra.',
      'That time has just filled up. Choose another one.',
    ),
  },
  vemoturno_background: `${media}/onboarding/fresh.png`,
  vemoturno_info: {
    update_frequency: 30000,
    turns_to_notice: 3,
    limit_message: translate('Ya tienes un turno en esta sección.', 'You already have a turn in this section.'),
  },
  w540_config: { qr_label: translate('Mi tarjeta', 'My card'), qr_image: '/banners/card.png' },
  w540_sections: [
    {
      section_id: '1',
      name: translate('Charcutería', 'Deli'),
      icon: '/icons/deli.png',
      internal_code: 'CHA',
      beacon_id: '1',
    },
    {
      section_id: '2',
      name: translate('Pescadería', 'Fish'),
      icon: '/icons/fish.png',
      internal_code: 'PES',
      beacon_id: '2',
    },
    {
      section_id: '3',
      name: translate('Panadería', 'Bakery'),
      icon: '/icons/bakery.png',
      internal_code: 'PAN',
      beacon_id: '3',
    },
    {
      section_id: '4',
      name: translate('Frutería', 'Fruit'),
      icon: '/icons/fruit.png',
      internal_code: 'FRU',
      beacon_id: '4',
    },
  ],
  w540_shop_popup_meters: '200',
  w540_shop_popup_text1: translate('¿Estás en la tienda?', 'Are you in the shop?'),
  w540_shop_popup_text2: translate('Pide tu turno sin hacer cola.', 'Take your turn without queuing.'),
});
