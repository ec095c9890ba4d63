/*
 * Builds the loyalty section of the configuration: Vemitos, the points for free shipping, rewards,
 * coupons and the wallet. `freeShippingPoints` holds the limits, and the configuration sends them
 * as texts. Whether the store has delivery decides both the sentence about free shipping and two
 * of the switches, so the text and the switches agree. The remaining texts depend on the language
 * alone.
 */
import { hasDelivery } from '../places';
import { markPassage, type Translate } from './texts';

/** Shipping is free if the products in the cart earn this many points. */
export const freeShippingPoints = { delivery: 100, pickup: 40, pickupPoint: 60 };

const getFreeShippingText = (translate: Translate, store: string) =>
  hasDelivery(store)
    ? translate(
        `Con ${markPassage('DELIVERY_HOME Vemitos')} el envío a casa es gratis. Recoger en tienda, con ${markPassage('PICK_SHOP')}, y en un punto de recogida, con ${markPassage('PICK_POINT')}.`,
        `With ${markPassage('DELIVERY_HOME Vemitos')} home delivery is free. Store pickup is free with ${markPassage('PICK_SHOP')}, a pickup point with ${markPassage('PICK_POINT')}.`,
      )
    : translate(
        `Con ${markPassage('PICK_SHOP Vemitos')} recoger en tienda es gratis.`,
        `With ${markPassage('PICK_SHOP Vemitos')} store pickup is free.`,
      );

/**
 * Without delivery, the switches for home delivery and pickup points are false, but their limits
 * are still sent as '100' and '60', so read a limit together with its switch. Store pickup is
 * enabled for every store, with '40'. The amount in `reward_text` is also left open, and its
 * placeholder differs by language: '[cantidad]' in Spanish, '[quantity]' in English. The space at
 * the end of `vemitos_left_text` is part of the text. In `kupla_onboarding`, '\\n' yields a
 * backslash and an n, not a line break, and the images are bare file names, unlike
 * `default_coupon_image`.
 */
export const getLoyaltyConfig = (translate: Translate, media: string, store: string) => ({
  vemitos_accumulated_enabled: true,
  vemitos_cms_block: 'que-son-los-vemitos',
  vemitos_text_message: getFreeShippingText(translate, store),
  delivery_vemitos_enabled: hasDelivery(store),
  delivery_vemitos_limit: String(freeShippingPoints.delivery),
  pickup_vemitos_enabled: true,
  pickup_vemitos_limit: String(freeShippingPoints.pickup),
  pickup_point_vemitos_enabled: hasDelivery(store),
  pickup_point_vemitos_limit: String(freeShippingPoints.pickupPoint),
  rewards_products_percentage: 100,
  reward_text: {
    exclude_selected_rewards: false,
    main_title: translate('Usa tus Vemitos', 'Use your Vemitos'),
    cms_block_id: 'que-son-los-vemitos',
    text_to_expire: translate('que caducan el', 'that expire on'),
    text_url: translate('¿Qué son los Vemitos?', 'What are Vemitos?'),
    reward_value_text: translate('Por [cantidad] Vemitos', 'For [quantity] Vemitos'),
    missing_digits_text: translate('Te faltan [cantidad] Vemitos', 'You need [quantity] more Vemitos'),
    vemitos_achieve_text: translate('Con ellos podrías conseguir', 'With them you could get'),
    vemitos_left_text: translate('Te faltan ', 'You are missing '),
    vemitos_use_text: translate('Puedes cambiarlos por', 'You can change them for'),
    bags_reward_text: translate('Bolsas gratis con tus Vemitos', 'Free bags with your Vemitos'),
  },
  text_vemitos_history: {
    main_title: translate('Mis Vemitos', 'My Vemitos'),
    title: translate('Movimientos', 'History'),
    empty_history_text: translate(
      'Aún no tienes movimientos. Tu próxima compra será la primera.',
      'Nothing here yet. Your next purchase will be the first.',
    ),
    text_to_expire: translate('que caducan el', 'that expire on'),
    text_url_onboarding: translate('¿Qué son los Vemitos?', 'What are Vemitos?'),
    cms_block_id_onboarding: 'que-son-los-vemitos',
    icon_sidebar: `${media}/icons/vemitos.png`,
    text_link_sidebar: translate('Mis Vemitos', 'My Vemitos'),
  },
  filter_vemitos_history: [
    { title_native: 'position', title_custom: translate('Todos', 'All') },
    { title_native: 'obtained', title_custom: translate('Conseguidos', 'Obtained') },
    { title_native: 'redeemed', title_custom: translate('Usados', 'Redeemed') },
    { title_native: 'expired', title_custom: translate('Caducados', 'Expired') },
    { title_native: 'refunded', title_custom: translate('Devueltos', 'Refunded') },
    { title_native: 'deducted', title_custom: translate('Descontados', 'Deducted') },
  ],
  kupla_config: {
    enabled: true,
    enabled_checkout: true,
    onboarding_respawn_time: 90,
    default_coupon_image: `${media}/coupons/coupon.png`,
    message_applied_coupons_checkout: translate('Se descuentan al pagar.', 'They are taken off when you pay.'),
  },
  kupla_onboarding: [
    {
      title: translate('Tus cupones', 'Your coupons'),
      text: translate(
        'Activa los que te gusten\\ny se descuentan solos al pagar.',
        'Activate the ones you like\\nand they come off your bill.',
      ),
      button_text: translate('Ver cupones', 'See coupons'),
      icon: 'coupon.png',
      image: 'savings.png',
    },
  ],
  crediora_coupons: {
    title: translate('Cupón de la tarjeta Crediora', 'Crediora card coupon'),
    is_active: 1,
    extra_info: translate('Solo al pagar con tu tarjeta Crediora.', 'Only when you pay with your Crediora card.'),
    discount_label: translate('Descuento Crediora', 'Crediora discount'),
  },
  plan_vemo_bp: {
    plan_bp_login_url: 'https://plan.velmarket.example/alta',
    plan_bp_reset_url: 'https://plan.velmarket.example/clave',
    plan_bp_home_url: 'https://plan.velmarket.example',
    plan_bp_home_text: translate(
      `Consulta las ${markPassage('condiciones del plan')}.`,
      `Read the ${markPassage('conditions of the plan')}.`,
    ),
  },
  wallet_enabled: true,
  wallet_show_in_account: true,
  wallet_show_in_checkout: true,
});
