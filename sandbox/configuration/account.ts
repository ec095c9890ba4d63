/*
 * Builds the part of the configuration that concerns the customer's account: registration, login,
 * password change, account deletion, and the links and notices around them. One function returns
 * it all as a single object. Texts pass through `translate` with the Spanish version first and the
 * English one second, so the language is settled when the function is called, and another language
 * needs another call. Passages that stand out are wrapped by `markPassage` within each language
 * version, and the pages that belong to them are given separately, in fields next to the text.
 */
import { provinces } from '../places';
import { markPassage, privacyPageKey, purchaseTermsPageKey, type Translate } from './texts';

/**
 * `media` is put before paths that begin with a slash, so it must not end with one. The
 * registration texts and their page keys have to change together: `register_terms_text_app` marks
 * the purchase conditions first and the privacy policy second, in both languages, and
 * `register_terms_url_app` and `register_terms_second_url_app` follow that order. The other
 * registration texts mark one passage and have one key each. `phone_message` promises a code to
 * the mobile, which agrees with `code_method` being `sms`, so a change to one affects the other.
 */
export const getAccountConfig = (translate: Translate, media: string) => ({
  alert_config: { enabled: true },
  available_regions: provinces,
  enable_register: true,
  login_config: {
    phone_allowed_countries: [
      { code: 'ES', flag: '🇪🇸', dial_code: '+34' },
      { code: 'DE', flag: '🇩🇪', dial_code: '+49' },
      { code: 'FR', flag: '🇫🇷', dial_code: '+33' },
      { code: 'GB', flag: '🇬🇧', dial_code: '+44' },
      { code: 'IT', flag: '🇮🇹', dial_code: '+39' },
      { code: 'PT', flag: '🇵🇹', dial_code: '+351' },
    ],
  },
  customer_password_config: {
    customer_password_method: 'current_password',
    code_method: 'sms',
    phone_message: translate('Te enviaremos un código a tu móvil.', 'We will send a code to your mobile.'),
  },
  security_config: { security_menu_enable: true },
  popup_config: { enabled: false, version: '1', expiration: 604800, cms_block: 'aviso-inicio' },
  remove_customer: {
    enabled: true,
    message: translate(
      'Si borras tu cuenta perderás tus Vemitos, tus cupones y el historial de tus compras.',
      'If you delete your account you lose your Vemitos, your coupons and your purchase history.',
    ),
    show_confirm: true,
    confirm_text: translate(
      '¿Seguro que quieres borrar tu cuenta?',
      'Are you sure that you want to delete your account?',
    ),
    logout: true,
    questions: [
      {
        question: translate('¿Y si solo he olvidado la contraseña?', 'What if I have only forgotten my password?'),
        answer: translate(
          `No borres la cuenta: ${markPassage('recupera tu contraseña')}.`,
          `Keep your account and recover your ${markPassage('password (contraseña)')}.`,
        ),
      },
      {
        question: translate('¿Puedo hablar con alguien antes?', 'Can I talk to somebody first?'),
        answer: translate(
          `Claro. Llámanos al ${markPassage('900 100 200')}.`,
          `Of course. Call us on ${markPassage('900 100 200')}.`,
        ),
      },
    ],
  },
  footer_social_media: [
    {
      title: translate('Nuestras fotos', 'Our pictures'),
      image: `${media}/icons/camera.png`,
      url: 'https://www.velmarket.example/fotos',
    },
    {
      title: translate('Nuestros vídeos', 'Our videos'),
      image: `${media}/icons/film.png`,
      url: 'https://www.velmarket.example/videos',
    },
  ],
  section_eco_vemo: {
    available: true,
    title: translate('Velmarket sostenible', 'Sustainable Velmarket'),
    url: 'https://www.velmarket.example/sostenibilidad',
  },
  delivery_topbar_config: {
    enabled: true,
    text: translate('Entrega: horas y precios', 'Delivery: hours and prices'),
    cms: 'condiciones-entrega',
  },
  register_legal_text: translate(
    `Velmarket trata tus datos para gestionar tu cuenta y tus compras. Lee nuestra ${markPassage('política de privacidad')}.`,
    `Velmarket uses your data to manage your account and your purchases. Read our ${markPassage('privacy policy')}.`,
  ),
  register_legal_url: privacyPageKey,
  register_texts: {
    register_terms_text_app: translate(
      `Acepto las ${markPassage('condiciones de compra')} y la ${markPassage('política de privacidad')}.`,
      `I accept the ${markPassage('purchase conditions')} and the ${markPassage('privacy policy')}.`,
    ),
    register_terms_url_app: purchaseTermsPageKey,
    register_terms_second_url_app: privacyPageKey,
    register_subscribe_text_app: translate(
      `Quiero recibir ofertas y ${markPassage('novedades')}.`,
      `I want to receive offers and ${markPassage('news')}.`,
    ),
    register_subscribe_url_app: privacyPageKey,
    register_analysis_text_app: translate(
      `Acepto que analicen mis compras para ${markPassage('ofertas a mi medida')}.`,
      `I agree to the analysis of my purchases for ${markPassage('offers made for me')}.`,
    ),
    register_analysis_url_app: privacyPageKey,
  },
});
