/*
 * Builds the general section of the configuration: where images and icons are found, the paths for
 * QR codes and passes, the dialog about changing the postal code and the three introduction
 * slides. `media` is the base for images, and icons lie in a folder below it. Only button labels
 * and slide texts go through `say`, which takes the Spanish text first.
 */
import { defaultStore } from '../places';
import type { Say } from './texts';

/**
 * Some entries of `images_paths` end with a slash and others, such as '/qr' and '/onboarding', do
 * not, so code that joins them with a file name depends on the exact form. The slides give bare
 * file names such as 'leaf.png'. In their texts '\\n' is a backslash followed by an n, not a line
 * break.
 */
export const shell = (say: Say, media: string) => ({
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
    button_text_accept: say('Cambiar de código postal', 'Change postal code'),
    button_text_cancel: say('Seguir donde estoy', 'Stay where I am'),
  },
  app_android_rating: true,
  app_ios_rating: true,
  onboarding: [
    {
      title: say('Fresco cada día', 'Fresh every day'),
      text: say(
        'Fruta, verdura y pan de las islas,\\nrecién llegados a tu tienda.',
        'Fruit, vegetables and bread from the islands,\\njust in at your shop.',
      ),
      button_text: say('Siguiente', 'Next'),
      icon: 'leaf.png',
      image: 'fresh.png',
    },
    {
      title: say('A tu puerta', 'To your door'),
      text: say(
        'Elige el día y la hora.\\nO recoge tu compra cuando te venga bien.',
        'Choose the day and the hour.\\nOr pick your order up when it suits you.',
      ),
      button_text: say('Siguiente', 'Next'),
      icon: 'basket.png',
      image: 'delivery.png',
    },
    {
      title: say('Cada compra suma', 'Every purchase counts'),
      text: say(
        'Junta Vemitos, activa tus cupones y lleva siempre tu tarjeta en el móvil.',
        'Collect Vemitos, activate your coupons and keep your card on your phone.',
      ),
      button_text: say('Empezar', 'Start'),
      icon: 'vemito.png',
      image: 'savings.png',
    },
  ],
});
