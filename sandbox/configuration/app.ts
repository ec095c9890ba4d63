/*
 * Builds the general settings of the app: where its images are, the paths for QR codes and passes,
 * the store it starts from and the onboarding screens. The result depends on the two arguments and
 * on `defaultStore`, which is taken from `../places` so that the code isn't repeated here.
 */
import { defaultStore } from '../places';
import type { Translate } from './texts';

/**
 * `icons_base_host` is derived from `media`, so a trailing slash there would appear twice. The
 * `\\n` in the onboarding texts gives a backslash and an n in the string, not a line break. The
 * screens are in array order, and the last button says "Start" instead of "Next", so a screen
 * added at the end needs these labels moved.
 */
export const getAppConfig = (translate: Translate, media: string) => ({
  images_base_host: media,
  icons_base_host: `${media}/icons`,
  images_paths: {
    products: '/products/',
    shops: '/shops/',
    home_banners: '/banners/',
    blog_path: '/blog/',
    qr: '/qr',
    onboarding: '/onboarding',
    digital_ticket_onboarding: '/onboarding',
    kupla_onboarding: '/onboarding',
  },
  images_resolutions: { product_item: 'medium', product_list: 'small' },
  qr_access_token: 'sandbox-qr',
  qr_paths: {
    users: 'users',
    wallet: 'wallet',
    gift_cards: 'gift-cards',
    bp_cards: 'bp-cards',
    fast_pass: 'fast-pass',
    tickets: 'tickets',
  },
  pkpass_access_token: 'sandbox-pkpass',
  pkpass_paths: { users: '/passes/users' },
  navigation_config: {
    default_store_code: defaultStore,
    button_text_accept: translate('Cambiar de código postal', 'Change postal code'),
    button_text_cancel: translate('Seguir donde estoy', 'Stay where I am'),
  },
  app_android_rating: true,
  app_ios_rating: true,
  onboarding: [
    {
      title: translate('Fresco cada día', 'Fresh every day'),
      text: translate(
        'Fruta, verdura y pan de las islas,\\nrecién llegados a tu tienda.',
        'Fruit, vegetables and bread from the islands,\\njust in at your shop.',
      ),
      button_text: translate('Siguiente', 'Next'),
      icon: 'leaf.png',
      image: 'fresh.png',
    },
    {
      title: translate('A tu puerta', 'To your door'),
      text: translate(
        'Elige el día y la hora.\\nO recoge tu compra cuando te venga bien.',
        'Choose the day and the hour.\\nOr pick your order up when it suits you.',
      ),
      button_text: translate('Siguiente', 'Next'),
      icon: 'basket.png',
      image: 'delivery.png',
    },
    {
      title: translate('Cada compra suma', 'Every purchase counts'),
      text: translate(
        'Junta Vemitos, activa tus cupones y lleva siempre tu tarjeta en el móvil.',
        'Collect Vemitos, activate your coupons and keep your card on your phone.',
      ),
      button_text: translate('Empezar', 'Start'),
      icon: 'vemito.png',
      image: 'savings.png',
    },
  ],
});
