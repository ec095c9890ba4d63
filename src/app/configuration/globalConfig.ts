import type { OnboardingPage } from '@/content/onboarding/onboarding.state';

/** The backend sends some numbers as strings. */
type NumberOrString = number | string;
type List<Item> = readonly Item[];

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

/** Global configuration, with the backend's field names: switches, texts, limits and links. */
export type GlobalConfig = {
  alert_config?: { enabled?: boolean } | null;
  anniversary2020?: AnniversaryConfig | null;
  app_android_rating?: boolean | null;
  app_ios_rating?: boolean | null;
  attributes?: List<CatalogAttribute> | null;
  available_regions?: List<{ region_id?: NumberOrString; region_label?: string }> | null;
  blackfriday_store?: string | null;
  blackfriday_enabled?: string | null;
  blackfriday_enter_msg?: string | null;
  blackfriday_exit_msg?: string | null;
  blackfriday_stock_advice_msg?: string | null;
  beacons_data?: { localized_time?: NumberOrString } | null;
  catalog_config?: {
    is_active?: boolean;
    custom_filters?: List<{ title_native: string; title_custom: string }>;
  } | null;
  checkout_failure_url?: string | null;
  checkout_success_url?: string | null;
  checkout_no_timeslots_message?: string | null;
  contact_legal_text?: string | null;
  contact_legal_url?: string | null;
  contact_info?: ContactInfo | null;
  cp_change_warning_message?: string | null;
  cp_change_warning_title?: string | null;
  customer_password_config?: { customer_password_method?: string; code_method?: string; phone_message?: string } | null;
  digital_ticket_onboarding?: List<OnboardingPage> | null;
  onboarding?: List<OnboardingPage> | null;
  ratings_score?: List<{ value?: NumberOrString }> | null;
  delivery_vemitos_enabled?: boolean | null;
  delivery_vemitos_limit?: NumberOrString | null;
  default_wifi?: { new_ssid?: string } | null;
  delivery_topbar_config?: { enabled?: boolean; text?: string; cms?: string } | null;
  vemitos_accumulated_enabled?: boolean | null;
  vemitos_cms_block?: string | null;
  vemitos_text_message?: string | null;
  vemoturno_background?: string | null;
  vemoturno_info?: { update_frequency?: number } | null;
  employee_url?: string | null;
  enable_register?: boolean | null;
  fast_pass?: {
    graphic_url?: string;
    max_people?: NumberOrString;
    check_time?: NumberOrString;
    cant_book_message?: string;
  } | null;
  /** Filters of the points history. `title_native` is a name from `vemitosNameByType`, or "position" for no filter. */
  filter_vemitos_history?: List<{ title_native?: string; title_custom?: string }> | null;
  footer_social_media?: List<{ title?: string; image?: string; url?: string }> | null;
  crediora_coupons?: CredioraCouponsConfig | null;
  kupla_config?: KuplaConfig | null;
  kupla_onboarding?: List<OnboardingPage> | null;
  login_config?: { phone_allowed_countries?: List<PhoneCountry> } | null;
  images_base_host?: string | null;
  icons_base_host?: string | null;
  images_paths?: ImagesPaths | null;
  images_resolutions?: { product_item?: string; product_list?: string } | null;
  invoice_form_data?: {
    expiration_days?: NumberOrString;
    expired_message?: string;
    dni_message?: string;
    change_data_message?: string;
  } | null;
  only_digital_ticket_background?: string | null;
  only_digital_ticket_time?: NumberOrString | null;
  navigation_config?: { default_store_code?: string; button_text_accept?: string; button_text_cancel?: string } | null;
  payment_service_provider?: string | null;
  payment_redirect_advice?: string | null;
  pkpass_access_token?: string | null;
  pkpass_paths?: Readonly<Record<string, string>> | null;
  pickup_vemitos_enabled?: boolean | null;
  pickup_vemitos_limit?: NumberOrString | null;
  pickup_point_vemitos_enabled?: boolean | null;
  pickup_point_vemitos_limit?: NumberOrString | null;
  plan_vemo_bp?: {
    plan_bp_login_url?: string;
    plan_bp_reset_url?: string;
    plan_bp_home_url?: string;
    plan_bp_home_text?: string;
  } | null;
  polls_config?: { first_link?: string; second_link?: string; rate_text?: string } | null;
  popup_config?: {
    enabled?: boolean;
    version?: NumberOrString;
    expiration?: NumberOrString;
    cms_block?: string;
  } | null;
  preferences?: PreferenceTexts | null;
  product_replace_options?: List<ConfigPickerOption> | null;
  publitas_config?: { enabled?: boolean } | null;
  qr_access_token?: string | null;
  qr_paths?: QrPaths | null;
  register_legal_text?: string | null;
  register_legal_url?: string | null;
  rewards_products_percentage?: NumberOrString | null;
  reward_text?: RewardConfig | null;
  rgpd_info?: RgpdInfo | null;
  register_texts?: RegisterTexts | null;
  redsys_inapp_limit?: string | null;
  sales_data?: string | null;
  sales_path?: string | null;
  sharing?: { news?: string } | null;
  shipping_status?: List<ShippingStatusConfig> | null;
  shipping_topbar_message?: string | null;
  shipping_refresh_time?: string | null;
  shipping_map_config?: ShippingMapConfig | null;
  security_config?: { security_menu_enable?: boolean } | null;
  section_eco_vemo?: { available?: boolean; title?: string; url?: string } | null;
  shop_islands?: List<{ id: NumberOrString; label: string; cities?: List<string> }> | null;
  sponsorship_form_text?: string | null;
  store_search_config?: { image?: string; message?: string } | null;
  corrivela_accessible?: boolean | null;
  corrivela_exit_message?: string | null;
  corrivela_exit_postcode?: string | null;
  corrivela_cart_message?: string | null;
  corrivela_postcode?: string | null;
  corrivela_postcode_message?: string | null;
  corrivela_wrong_postcode_message?: string | null;
  remove_customer?: AccountDeletionConfig | null;
  text_vemitos_history?: VemitosHistoryTexts | null;
  tiendeo?: { enabled?: boolean; island_cities?: List<{ label: string; cities?: List<string> }> } | null;
  timeslot_booking_max?: NumberOrString | null;
  timeslot_active?: boolean | null;
  timeslot_renew_max?: NumberOrString | null;
  timeslot_rate_exception_config?: { show_shipping_method_price?: boolean } | null;
  wishlist_subscribe_frequencies?: List<ConfigPickerOption> | null;
  wallet_enabled?: boolean | null;
  wallet_show_in_account?: boolean | null;
  wallet_show_in_checkout?: boolean | null;
  w540_config?: { qr_label?: string; qr_image?: string } | null;
  w540_sections?: List<ShopSection> | null;
  w540_shop_popup_meters?: string | null;
  w540_shop_popup_text1?: string | null;
  w540_shop_popup_text2?: string | null;
  wifi?: {
    info_message_android?: string;
    info_message_ios?: string;
    success_message?: string;
    default_error_message?: string;
  } | null;
};
