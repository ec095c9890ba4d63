import { isDelivering } from '../places';
import { link, type Say } from './texts';

/** Points in the cart that make each shipping method free. */
export const freeFrom = { delivery: 100, pickup: 40, pickupPoint: 60 };

const freeWays = (say: Say, store: string) =>
  isDelivering(store)
    ? say(
        `Con ${link('DELIVERY_HOME Vemitos')} el envío a casa es gratis. Recoger en tienda, con ${link('PICK_SHOP')}, y en un punto de recogida, con ${link('PICK_POINT')}.`,
        `With ${link('DELIVERY_HOME Vemitos')} home delivery is free. Store pickup is free with ${link('PICK_SHOP')}, a pickup point with ${link('PICK_POINT')}.`,
      )
    : say(
        `Con ${link('PICK_SHOP Vemitos')} recoger en tienda es gratis.`,
        `With ${link('PICK_SHOP Vemitos')} store pickup is free.`,
      );

export const loyalty = (say: Say, media: string, store: string) => ({
  vemitos_accumulated_enabled: true,
  vemitos_cms_block: 'que-son-los-vemitos',
  vemitos_text_message: freeWays(say, store),
  delivery_vemitos_enabled: isDelivering(store),
  delivery_vemitos_limit: String(freeFrom.delivery),
  pickup_vemitos_enabled: true,
  pickup_vemitos_limit: String(freeFrom.pickup),
  pickup_point_vemitos_enabled: isDelivering(store),
  pickup_point_vemitos_limit: String(freeFrom.pickupPoint),
  rewards_products_percentage: 100,
  reward_text: {
    exclude_selected_rewards: false,
    main_title: say('Usa tus Vemitos', 'Use your Vemitos'),
    cms_block_id: 'que-son-los-vemitos',
    text_to_expire: say('que caducan el', 'that expire on'),
    text_url: say('¿Qué son los Vemitos?', 'What are Vemitos?'),
    reward_value_text: say('Por [cantidad] Vemitos', 'For [quantity] Vemitos'),
    missing_digits_text: say('Te faltan [cantidad] Vemitos', 'You need [quantity] more Vemitos'),
    vemitos_achieve_text: say('Con ellos podrías conseguir', 'With them you could get'),
    vemitos_left_text: say('Te faltan ', 'You are missing '),
    vemitos_use_text: say('Puedes cambiarlos por', 'You can change them for'),
    bags_reward_text: say('Bolsas gratis con tus Vemitos', 'Free bags with your Vemitos'),
  },
  text_vemitos_history: {
    main_title: say('Mis Vemitos', 'My Vemitos'),
    title: say('Movimientos', 'History'),
    empty_history_text: say(
      'Aún no tienes movimientos. Tu próxima compra será la primera.',
      'Nothing here yet. Your next purchase will be the first.',
    ),
    text_to_expire: say('que caducan el', 'that expire on'),
    text_url_onboarding: say('¿Qué son los Vemitos?', 'What are Vemitos?'),
    cms_block_id_onboarding: 'que-son-los-vemitos',
    icon_sidebar: `${media}/icons/vemitos.png`,
    text_link_sidebar: say('Mis Vemitos', 'My Vemitos'),
  },
  filter_vemitos_history: [
    { title_native: 'position', title_custom: say('Todos', 'All') },
    { title_native: 'obtained', title_custom: say('Conseguidos', 'Obtained') },
    { title_native: 'redeemed', title_custom: say('Usados', 'Redeemed') },
    { title_native: 'expired', title_custom: say('Caducados', 'Expired') },
    { title_native: 'refunded', title_custom: say('Devueltos', 'Refunded') },
    { title_native: 'deducted', title_custom: say('Descontados', 'Deducted') },
  ],
  kupla_config: {
    enabled: true,
    enabled_checkout: true,
    onboarding_respawn_time: 90,
    default_coupon_image: `${media}/coupons/coupon.png`,
    message_applied_coupons_checkout: say('Se descuentan al pagar.', 'They are taken off when you pay.'),
  },
  kupla_onboarding: [
    {
      title: say('Tus cupones', 'Your coupons'),
      text: say(
        'Activa los que te gusten\\ny se descuentan solos al pagar.',
        'Activate the ones you like\\nand they come off your bill.',
      ),
      button_text: say('Ver cupones', 'See coupons'),
      icon: 'coupon.png',
      image: 'savings.png',
    },
  ],
  crediora_coupons: {
    title: say('Cupón de la tarjeta Crediora', 'Crediora card coupon'),
    is_active: 1,
    extra_info: say('Solo al pagar con tu tarjeta Crediora.', 'Only when you pay with your Crediora card.'),
    discount_label: say('Descuento Crediora', 'Crediora discount'),
  },
  plan_vemo_bp: {
    plan_bp_login_url: 'https://plan.velmarket.example/alta',
    plan_bp_reset_url: 'https://plan.velmarket.example/clave',
    plan_bp_home_url: 'https://plan.velmarket.example',
    plan_bp_home_text: say(
      `Consulta las ${link('condiciones del plan')}.`,
      `Read the ${link('conditions of the plan')}.`,
    ),
  },
  wallet_enabled: true,
  wallet_show_in_account: true,
  wallet_show_in_checkout: true,
});
