/** The backend sends some numbers as strings. */
export type NumberOrString = number | string;
export type List<Item> = readonly Item[];

export type PhoneCountry = { code: string; flag?: string; dial_code?: string };
/** A product attribute to filter by: brands or tags. */
export type CatalogAttribute = {
  id?: NumberOrString;
  code?: string;
  options?: List<{ value: NumberOrString; label: string; position?: NumberOrString }>;
};
/** An option of a picker. Keep the type of `value`: some requests send it back as it is. */
export type ConfigPickerOption = { value: NumberOrString; label: string; position?: NumberOrString };
/** How the app shows deliveries with this status. */
export type ShippingStatusConfig = {
  status?: string;
  label?: string;
  position?: NumberOrString;
  open_shipping_tab?: NumberOrString;
  /** Whether the delivery bar has a button that opens the map or the purchase. */
  show_topbar_button?: boolean;
};
/**
 * Camera of the delivery map. `altitudes` (factors) and `zooms` (offsets) have one entry for each of eight compass
 * directions from the truck to its destination, clockwise from north.
 */
export type ShippingMapConfig = {
  auto_zoom?: boolean;
  altitudes?: List<NumberOrString>;
  zooms?: List<NumberOrString>;
  fixed_truck_message_length?: NumberOrString;
};
export type ShopSection = { section_id: NumberOrString; name?: string; icon?: string };
export type CredioraCouponsConfig = {
  title?: string;
  is_active?: unknown;
  extra_info?: string;
  discount_label?: string;
};

export type AnniversaryConfig = {
  is_active?: boolean;
  islands?: List<{ id: NumberOrString; label: string }>;
  title?: string;
  tittle?: string;
  tittle_weekly_promotion?: string;
  text_promo_header?: string;
  text_promo_footer?: string;
  text_weekly_promotion_header?: string;
  text_weekly_promotion_footer?: string;
  text_email_promotion?: string;
  text_terms_promotion?: string;
  terms_accept?: string;
  text_boton?: string;
  text_boton_scratch?: string;
  text_card_raffle?: string;
  text_card_not_raffle?: string;
  text_confirm_register?: string;
  text_modal_prize?: string;
  text_modal_scratch?: string;
  title_modal_scratch?: string;
  text_title_carrousel?: string;
  title_register_participation?: string;
  final_promotion_title?: string;
  message_out_promotion?: string;
  image_promo?: string;
  image_weekly_promotion?: string;
  image_scratch?: string;
  image_section_carrousel?: string;
  image_code_participation?: string;
  image_participation_without_prize?: string;
  background_modal?: string;
  url_page_terms_promotion?: string;
  url_page_terms_promotion2?: string;
  url_cms_legal?: string;
  url_cms_participate?: string;
  url_cms_raffles?: string;
  url_cms_direct_awards?: string;
};

export type ContactInfo = {
  telephone?: string;
  schedule?: string;
  info_text1?: string;
  info_text2?: string;
  info_link?: string;
  legal_text?: string;
  legal_link?: string;
  reason_options?: List<ConfigPickerOption>;
  incidence_options?: List<ConfigPickerOption>;
};

export type KuplaConfig = {
  enabled?: boolean;
  enabled_checkout?: boolean;
  onboarding_respawn_time?: NumberOrString;
  default_coupon_image?: string;
  message_applied_coupons_checkout?: string;
};

/** Folders on the image server, by type of image. */
export type ImagesPaths = {
  products?: string;
  shops?: string;
  home_banners?: string;
  blog_path?: string;
  qr?: string;
  onboarding?: string;
  digital_ticket_onboarding?: string;
  kupla_onboarding?: string;
};

export type PreferenceTexts = {
  newsletter_text?: string;
  push_text?: string;
  ticket_text?: string;
  analysis_text?: string;
  location_text?: string;
  wifi_text?: string;
};

/** Folders on the image server, by type of QR code. */
export type QrPaths = {
  users?: string;
  wallet?: string;
  gift_cards?: string;
  bp_cards?: string;
  fast_pass?: string;
  tickets?: string;
};

/** Texts and settings for Vemitos and the rewards that they buy. */
export type RewardConfig = {
  exclude_selected_rewards?: boolean;
  main_title?: string;
  cms_block_id?: string;
  text_to_expire?: string;
  text_url?: string;
  reward_value_text?: string;
  missing_digits_text?: string;
  vemitos_achieve_text?: string;
  vemitos_left_text?: string;
  vemitos_use_text?: string;
  bags_reward_text?: string;
};

type ConsentSubject =
  | 'functionality'
  | 'advertising'
  | 'technical'
  | 'anon_analytical'
  | 'analysis'
  | 'location'
  | 'wifi'
  | 'beacons'
  | 'employee'
  | 'third_party';

/** Titles, texts and links about consents. */
export type RgpdInfo = {
  accept_politics_title?: string;
  modal_config_title?: string;
  modal_title?: string;
  modal_text?: string;
  modal_url?: string;
} & { [Key in `${ConsentSubject}_${'title' | 'text' | 'url'}`]?: string };

export type RegisterTexts = {
  register_terms_text_app?: string;
  register_terms_url_app?: string;
  register_terms_second_url_app?: string;
  register_subscribe_text_app?: string;
  register_subscribe_url_app?: string;
  register_analysis_text_app?: string;
  register_analysis_url_app?: string;
};

/** Texts and switches for the deletion of an account. */
export type AccountDeletionConfig = {
  enabled?: boolean;
  questions?: List<unknown>;
  message?: string;
  confirm_text?: string;
  show_confirm?: boolean;
  logout?: boolean;
};

export type VemitosHistoryTexts = {
  main_title?: string;
  /** Heading of the points history. */
  title?: string;
  empty_history_text?: string;
  text_to_expire?: string;
  text_url_onboarding?: string;
  cms_block_id_onboarding?: string;
  icon_sidebar?: string;
  text_link_sidebar?: string;
};

export type LoginConfig = { phone_allowed_countries?: List<PhoneCountry> };
export type ShopIsland = { id: NumberOrString; label: string; cities?: List<string> };
/** Brochures by island, for the widget that shows them. */
export type TiendeoConfig = { enabled?: boolean; island_cities?: List<{ label: string; cities?: List<string> }> };
