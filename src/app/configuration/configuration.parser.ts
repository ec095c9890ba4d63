import { type Parser, flag, id, isRecord, listOf, number, record, text } from '@/api/parser';
import type { OnboardingPage } from '@/content/onboarding/onboarding.state';
import { isConfiguration } from './configuration.rules';
import type { AnniversaryConfig, CatalogAttribute, ContactInfo, GlobalConfig } from './globalConfig';

type ContactChoice = NonNullable<ContactInfo['reason_options']>[number];
type Members<Value> = { readonly [Name in keyof Value]?: Parser<NonNullable<Value[Name]>> };

/** A record of texts. What else is in it must be named with its reader. */
const plain =
  <Value extends object>(members: Members<Value> = {}): Parser<Value> =>
  (received, onDrop) =>
    isRecord(received)
      ? record<Value>({}, { ...each(line, ...Object.keys(received)), ...members })(received, onDrop)
      : undefined;

const plainList = <Value extends object>(members?: Members<Value>) => listOf(plain<Value>(members));

const each = <const Name extends string, Value>(read: Parser<Value>, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, read])) as Readonly<Record<Name, Parser<Value>>>;

/** A text, which may be empty. */
const line: Parser<string> = (sent) => (sent === '' ? sent : text(sent));
/** A number, which may come as a text. */
const amount = id;
const enabled = { enabled: flag };
const pages = plainList<OnboardingPage>();
/** What is chosen goes back as it came. */
const choices = plainList<ContactChoice>({ value: amount });

/** How each member is read: one that is damaged is as if it weren't there, and takes nothing else with it. */
const members: { readonly [Name in keyof Required<GlobalConfig>]: Parser<NonNullable<GlobalConfig[Name]>> } = {
  ...each(
    flag,
    'app_android_rating',
    'app_ios_rating',
    'delivery_vemitos_enabled',
    'enable_register',
    'pickup_point_vemitos_enabled',
    'pickup_vemitos_enabled',
    'timeslot_active',
    'vemitos_accumulated_enabled',
    'wallet_enabled',
    'wallet_show_in_account',
    'wallet_show_in_checkout',
  ),
  ...each(
    amount,
    'delivery_vemitos_limit',
    'only_digital_ticket_time',
    'pickup_point_vemitos_limit',
    'pickup_vemitos_limit',
    'rewards_products_percentage',
    'timeslot_booking_max',
    'timeslot_renew_max',
  ),
  ...each(
    line,
    'blackfriday_enabled',
    'blackfriday_enter_msg',
    'blackfriday_exit_msg',
    'blackfriday_stock_advice_msg',
    'blackfriday_store',
    'checkout_failure_url',
    'checkout_no_timeslots_message',
    'checkout_success_url',
    'contact_legal_text',
    'contact_legal_url',
    'corrivela_accessible',
    'corrivela_cart_message',
    'corrivela_exit_message',
    'corrivela_exit_postcode',
    'corrivela_postcode',
    'corrivela_postcode_message',
    'corrivela_wrong_postcode_message',
    'cp_change_warning_message',
    'cp_change_warning_title',
    'employee_url',
    'icons_base_host',
    'images_base_host',
    'only_digital_ticket_background',
    'payment_redirect_advice',
    'payment_service_provider',
    'pkpass_access_token',
    'qr_access_token',
    'redsys_inapp_limit',
    'register_legal_text',
    'register_legal_url',
    'sales_data',
    'sales_path',
    'shipping_refresh_time',
    'shipping_topbar_message',
    'sponsorship_form_text',
    'vemitos_cms_block',
    'vemitos_text_message',
    'vemoturno_background',
    'w540_shop_popup_meters',
    'w540_shop_popup_text1',
    'w540_shop_popup_text2',
  ),
  ...each(
    plain<object>(),
    'beacons_data',
    'customer_password_config',
    'default_wifi',
    'fast_pass',
    'images_paths',
    'images_resolutions',
    'invoice_form_data',
    'navigation_config',
    'plan_vemo_bp',
    'polls_config',
    'preferences',
    'qr_paths',
    'register_texts',
    'rgpd_info',
    'sharing',
    'store_search_config',
    'text_vemitos_history',
    'w540_config',
    'wifi',
  ),
  ...each(pages, 'digital_ticket_onboarding', 'kupla_onboarding', 'onboarding'),
  ...each(plainList<never>(), 'filter_vemitos_history', 'footer_social_media', 'ratings_score'),
  alert_config: plain(enabled),
  available_regions: plainList({ region_id: amount }),
  anniversary2020: plain<AnniversaryConfig>({ is_active: flag, islands: plainList({ id: amount, label: line }) }),
  attributes: plainList<CatalogAttribute>({ options: plainList({ value: amount, label: line }) }),
  catalog_config: plain({ is_active: flag, custom_filters: plainList({ title_native: line, title_custom: line }) }),
  contact_info: plain({ reason_options: choices, incidence_options: choices }),
  crediora_coupons: plain({ is_active: amount }),
  delivery_topbar_config: plain(enabled),
  kupla_config: plain({ ...enabled, enabled_checkout: flag }),
  login_config: plain({ phone_allowed_countries: plainList() }),
  pkpass_paths: plain(),
  popup_config: plain(enabled),
  product_replace_options: plainList(),
  publitas_config: plain(enabled),
  remove_customer: plain({
    ...enabled,
    logout: flag,
    show_confirm: flag,
    questions: listOf((sent) => sent ?? undefined),
  }),
  reward_text: plain({ exclude_selected_rewards: flag }),
  section_eco_vemo: plain({ available: flag }),
  security_config: plain({ security_menu_enable: flag }),
  shipping_map_config: plain({ auto_zoom: flag, altitudes: listOf(amount), zooms: listOf(amount) }),
  shipping_status: plainList({ open_shipping_tab: amount, show_topbar_button: flag }),
  shop_islands: plainList({ id: amount, label: line, cities: listOf(text) }),
  tiendeo: plain({ ...enabled, island_cities: plainList({ label: line, cities: listOf(text) }) }),
  timeslot_rate_exception_config: plain({ show_shipping_method_price: flag }),
  vemoturno_info: plain({ update_frequency: number }),
  w540_sections: plainList({ section_id: amount }),
  wishlist_subscribe_frequencies: plainList(),
};

const parseMembers = record<GlobalConfig>({}, members);

/** The app can do without any single member, but not without all. */
export const parseGlobalConfig: Parser<GlobalConfig> = (received, onDrop) => {
  const config = parseMembers(received, onDrop);
  return config && isConfiguration(config) ? config : undefined;
};
