import { type Parser, flag, id, isRecord, listOf, number, record, text } from '@/api/parser';
import type { OnboardingPage } from '@/content/onboarding/onboarding.state';
import { isConfiguration } from './configuration.rules';
import type { AnniversaryConfig, CatalogAttribute, ConfigPickerOption, GlobalConfig } from './globalConfig';

type FieldParsers<Value> = { readonly [Name in keyof Value]?: Parser<NonNullable<Value[Name]>> };

/** Parses an object. Fields without a parser in `fieldParsers` are parsed as strings. */
const objectOfStrings =
  <Value extends object>(fieldParsers: FieldParsers<Value> = {}): Parser<Value> =>
  (received, onDrop) =>
    isRecord(received)
      ? record<Value>({}, { ...assignParser(stringOrEmpty, ...Object.keys(received)), ...fieldParsers })(
          received,
          onDrop,
        )
      : undefined;

const listOfStringObjects = <Value extends object>(fieldParsers?: FieldParsers<Value>) =>
  listOf(objectOfStrings<Value>(fieldParsers));

const assignParser = <const Name extends string, Value>(read: Parser<Value>, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, read])) as Readonly<Record<Name, Parser<Value>>>;

/** A string that may be empty. Numbers become strings. */
const stringOrEmpty: Parser<string> = (sent) => (sent === '' ? sent : text(sent));
/** A string. Numbers are dropped as malformed. */
const onlyString: Parser<string> = (sent) => (typeof sent === 'string' ? sent : undefined);
/** A number or a string. Keeps its type. */
const numberOrString = id;
const enabledField = { enabled: flag };
const parseOnboardingPages = listOfStringObjects<OnboardingPage>();
/** Keeps the type of `value`: some requests send it back as it is. */
const parsePickerOptions = listOfStringObjects<ConfigPickerOption>({ value: numberOrString });

/** The parser of each field. Drops a malformed field, and keeps all others. */
const fieldParsers: { readonly [Name in keyof Required<GlobalConfig>]: Parser<NonNullable<GlobalConfig[Name]>> } = {
  ...assignParser(
    flag,
    'app_android_rating',
    'app_ios_rating',
    'corrivela_accessible',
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
  ...assignParser(
    numberOrString,
    'delivery_vemitos_limit',
    'only_digital_ticket_time',
    'pickup_point_vemitos_limit',
    'pickup_vemitos_limit',
    'rewards_products_percentage',
    'timeslot_booking_max',
    'timeslot_renew_max',
  ),
  ...assignParser(
    stringOrEmpty,
    'blackfriday_enter_msg',
    'blackfriday_exit_msg',
    'blackfriday_stock_advice_msg',
    'checkout_failure_url',
    'checkout_no_timeslots_message',
    'checkout_success_url',
    'contact_legal_text',
    'contact_legal_url',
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
  ...assignParser(
    objectOfStrings<object>(),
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
  ...assignParser(parseOnboardingPages, 'digital_ticket_onboarding', 'kupla_onboarding', 'onboarding'),
  ...assignParser(listOfStringObjects<never>(), 'filter_vemitos_history', 'footer_social_media'),
  ...assignParser(parsePickerOptions, 'product_replace_options', 'ratings_score', 'wishlist_subscribe_frequencies'),
  alert_config: objectOfStrings(enabledField),
  available_regions: listOfStringObjects({ region_id: numberOrString }),
  anniversary2020: objectOfStrings<AnniversaryConfig>({
    is_active: flag,
    islands: listOfStringObjects({ id: numberOrString, label: stringOrEmpty }),
  }),
  attributes: listOfStringObjects<CatalogAttribute>({
    options: listOfStringObjects({ value: numberOrString, label: stringOrEmpty }),
  }),
  blackfriday_enabled: onlyString,
  blackfriday_store: onlyString,
  catalog_config: objectOfStrings({
    is_active: flag,
    custom_filters: listOfStringObjects({ title_native: stringOrEmpty, title_custom: stringOrEmpty }),
  }),
  contact_info: objectOfStrings({ reason_options: parsePickerOptions, incidence_options: parsePickerOptions }),
  crediora_coupons: objectOfStrings({ is_active: numberOrString }),
  delivery_topbar_config: objectOfStrings(enabledField),
  kupla_config: objectOfStrings({ ...enabledField, enabled_checkout: flag }),
  login_config: objectOfStrings({ phone_allowed_countries: listOfStringObjects() }),
  pkpass_paths: objectOfStrings(),
  popup_config: objectOfStrings(enabledField),
  publitas_config: objectOfStrings(enabledField),
  remove_customer: objectOfStrings({
    ...enabledField,
    logout: flag,
    show_confirm: flag,
    questions: listOf((sent) => sent ?? undefined),
  }),
  reward_text: objectOfStrings({ exclude_selected_rewards: flag }),
  section_eco_vemo: objectOfStrings({ available: flag }),
  security_config: objectOfStrings({ security_menu_enable: flag }),
  shipping_map_config: objectOfStrings({
    auto_zoom: flag,
    altitudes: listOf(numberOrString),
    zooms: listOf(numberOrString),
  }),
  shipping_status: listOfStringObjects({ open_shipping_tab: numberOrString, show_topbar_button: flag }),
  shop_islands: listOfStringObjects({ id: numberOrString, label: stringOrEmpty, cities: listOf(text) }),
  tiendeo: objectOfStrings({
    ...enabledField,
    island_cities: listOfStringObjects({ label: stringOrEmpty, cities: listOf(text) }),
  }),
  timeslot_rate_exception_config: objectOfStrings({ show_shipping_method_price: flag }),
  vemoturno_info: objectOfStrings({ update_frequency: number }),
  w540_sections: listOfStringObjects({ section_id: numberOrString }),
};

const parseFields = record<GlobalConfig>({}, fieldParsers);

/** Accepts a configuration with missing fields, but neither an empty object nor an error response. */
export const parseGlobalConfig: Parser<GlobalConfig> = (received, onDrop) => {
  const config = parseFields(received, onDrop);
  return config && isConfiguration(config) ? config : undefined;
};
