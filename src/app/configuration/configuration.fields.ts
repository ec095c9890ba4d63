/*
 * Describes the backend's configuration in one table and derives from it the parser, the
 * conversion to state fields, the initial state and the types of both sides. A response first goes
 * through `parseGlobalConfig`, which keeps the backend's names. The reducer later passes the
 * result to `toConfiguration`, which renames the fields and converts their values.
 * `initialConfiguration` fills the state until then. To add a setting, add a row to `fields`;
 * nothing below the table has to change.
 */
import { type Parser, flag, listOf, number, record, text } from '@/api/parser';
import type { OnboardingPage } from '@/content/onboarding/onboarding.state';
import {
  enabledField,
  listOfStringObjects,
  numberOrString,
  objectOfStrings,
  onlyString,
  stringOrEmpty,
} from './configuration.parser';
import {
  sortByPosition,
  toAnniversaryConfig,
  toLoginConfig,
  toReplaceOptions,
  toSalesIslands,
  toShopIslands,
  toSubscribeFrequencies,
  toTiendeoIslands,
} from './configuration.rules';
import type {
  AccountDeletionConfig,
  AnniversaryConfig,
  CatalogAttribute,
  ConfigPickerOption,
  ContactInfo,
  CredioraCouponsConfig,
  ImagesPaths,
  KuplaConfig,
  List,
  LoginConfig,
  NumberOrString,
  PreferenceTexts,
  QrPaths,
  RegisterTexts,
  RewardConfig,
  RgpdInfo,
  ShippingMapConfig,
  ShippingStatusConfig,
  ShopIsland,
  ShopSection,
  TiendeoConfig,
  VemitosHistoryTexts,
} from './globalConfig';

/**
 * Defines a field by its name in the backend, its parser, and its value until the first response. Without a value, it is
 * `undefined` until then.
 */
const field = <const Key extends string, Sent>(key: Key, parse: Parser<Sent>, initial?: NoInfer<Sent> | null) => ({
  key,
  parse,
  // Passes the value on unchanged, so that plain rows have the same shape as converted ones and
  // the loops below need no special case. A missing field therefore reaches the state as
  // `undefined`, and its initial value doesn't come back.
  convert: (sent: Sent | null | undefined) => sent,
  initial,
});

/** Like `field`, but stores what `convert` returns. */
const convertedField = <const Key extends string, Sent, Value>(
  key: Key,
  parse: Parser<Sent>,
  convert: (sent: Sent | null | undefined) => Value,
  initial?: NoInfer<Value> | null,
) => ({ key, parse, convert, initial });

/**
 * Turns '1' into true, and '0', null or a missing field into false. Fields that use it are
 * therefore real booleans after each response, unlike `flag` fields, which become `undefined` when
 * missing.
 */
const isOne = (sent: string | null | undefined) => sent === '1';
/**
 * Makes a missing field null, the same value that its rows have before the first response, so
 * readers meet one empty value instead of two. Other falsy values, such as 0 or an empty text, are
 * kept.
 */
const orNull = <Sent>(sent: Sent | null | undefined) => sent ?? null;

/**
 * Shared by the onboardings of the app, the digital ticket and Kupla. The first two start as an
 * empty list, but the last starts as null.
 */
const parseOnboardingPages = listOfStringObjects<OnboardingPage>();
/** Keeps the type of `value`: some requests send it back as it is. */
const parsePickerOptions = listOfStringObjects<ConfigPickerOption>({ value: numberOrString });
/**
 * Two rows read `reward_text`: one stores the whole object, the other just
 * `exclude_selected_rewards`. They have to share this parser, because `parseFields` keeps a single
 * parser for each backend name.
 */
const parseRewardTexts = objectOfStrings<RewardConfig>({ exclude_selected_rewards: flag });
/**
 * Also serves two rows: `tiendeo` stores the parsed object, and `tiendeoSalesData` stores the
 * islands made from the same object.
 */
const parseTiendeo = objectOfStrings<TiendeoConfig>({
  ...enabledField,
  island_cities: listOfStringObjects({ label: stringOrEmpty, cities: listOf(text) }),
});

/** Global configuration: switches, texts, limits and links. Everything below is derived from this table. */
const fields = {
  alertConfig: field('alert_config', objectOfStrings<{ enabled?: boolean }>(enabledField), null),
  anniversary2020: convertedField(
    'anniversary2020',
    objectOfStrings<AnniversaryConfig>({
      is_active: flag,
      islands: listOfStringObjects({ id: numberOrString, label: stringOrEmpty }),
    }),
    toAnniversaryConfig,
    { islands: [] },
  ),
  appAndroidRating: field('app_android_rating', flag, false),
  appIosRating: field('app_ios_rating', flag, false),
  attributes: field(
    'attributes',
    listOfStringObjects<CatalogAttribute>({
      options: listOfStringObjects({ value: numberOrString, label: stringOrEmpty }),
    }),
    [],
  ),
  availableRegions: field(
    'available_regions',
    listOfStringObjects<{ region_id?: NumberOrString; region_label?: string }>({ region_id: numberOrString }),
    [],
  ),
  beaconsData: field('beacons_data', objectOfStrings<{ localized_time?: NumberOrString }>(), {}),
  blackFridayEnabled: convertedField('blackfriday_enabled', onlyString, isOne, false),
  blackFridayEnterMsg: field('blackfriday_enter_msg', stringOrEmpty, ''),
  blackFridayExitMsg: field('blackfriday_exit_msg', stringOrEmpty, ''),
  blackFridayStockAdviceMsg: field('blackfriday_stock_advice_msg', stringOrEmpty, ''),
  blackFridayStore: convertedField('blackfriday_store', onlyString, isOne, false),
  catalogConfig: field(
    'catalog_config',
    objectOfStrings<{ is_active?: boolean; custom_filters?: List<{ title_native: string; title_custom: string }> }>({
      is_active: flag,
      custom_filters: listOfStringObjects({ title_native: stringOrEmpty, title_custom: stringOrEmpty }),
    }),
    null,
  ),
  checkoutFailureUrl: field('checkout_failure_url', stringOrEmpty, ''),
  checkoutNoTimeslotsMessage: field('checkout_no_timeslots_message', stringOrEmpty, ''),
  checkoutSuccessUrl: field('checkout_success_url', stringOrEmpty, ''),
  contactInfo: field(
    'contact_info',
    objectOfStrings<ContactInfo>({ reason_options: parsePickerOptions, incidence_options: parsePickerOptions }),
    null,
  ),
  contactLegalText: field('contact_legal_text', stringOrEmpty, ''),
  contactLegalUrl: field('contact_legal_url', stringOrEmpty, ''),
  corrivelaAccessible: field('corrivela_accessible', flag, false),
  corrivelaCartMessage: field('corrivela_cart_message', stringOrEmpty, ''),
  corrivelaExitMessage: field('corrivela_exit_message', stringOrEmpty, ''),
  corrivelaExitPostcode: field('corrivela_exit_postcode', stringOrEmpty, ''),
  corrivelaPostcode: field('corrivela_postcode', stringOrEmpty, ''),
  corrivelaPostcodeMessage: field('corrivela_postcode_message', stringOrEmpty, ''),
  corrivelaWrongMessage: field('corrivela_wrong_postcode_message', stringOrEmpty, ''),
  cpChangeWarningMessage: field('cp_change_warning_message', stringOrEmpty, ''),
  cpChangeWarningTitle: field('cp_change_warning_title', stringOrEmpty, ''),
  credioraCoupons: field(
    'crediora_coupons',
    objectOfStrings<CredioraCouponsConfig>({ is_active: numberOrString }),
    null,
  ),
  customerPasswordConfig: field(
    'customer_password_config',
    objectOfStrings<{ customer_password_method?: string; code_method?: string; phone_message?: string }>(),
  ),
  dataDigitalTicketOnboarding: field('digital_ticket_onboarding', parseOnboardingPages, []),
  dataInitAppOnboarding: field('onboarding', parseOnboardingPages, []),
  dataRatingScores: field(
    'ratings_score',
    listOfStringObjects<{ value?: NumberOrString }>({ value: numberOrString }),
    [],
  ),
  defaultWifi: field('default_wifi', objectOfStrings<{ new_ssid?: string }>(), null),
  deliveryTopbarConfig: field(
    'delivery_topbar_config',
    objectOfStrings<{ enabled?: boolean; text?: string; cms?: string }>(enabledField),
    null,
  ),
  deliveryVemitosEnable: field('delivery_vemitos_enabled', flag),
  deliveryVemitosLimit: field('delivery_vemitos_limit', numberOrString),
  employeeUrl: field('employee_url', stringOrEmpty, ''),
  enableRegister: field('enable_register', flag, true),
  excludeSelectedRewards: convertedField(
    'reward_text',
    parseRewardTexts,
    (texts) => texts?.exclude_selected_rewards,
    false,
  ),
  fastPass: field(
    'fast_pass',
    objectOfStrings<{
      /**
       * The whole object is null before the first response and `undefined` after one without it,
       * so read its fields with `?.`.
       */
      graphic_url?: string;
      /**
       * May be a number or a text. Convert it before calculating: "10" + 1 gives "101", not 11.
       */
      max_people?: NumberOrString;
      check_time?: NumberOrString;
      cant_book_message?: string;
    }>(),
    null,
  ),
  /** Filters of the points history. `title_native` is a name from `vemitosNameByType`, or "position" for no filter. */
  filterVemitosHistory: field(
    'filter_vemitos_history',
    listOfStringObjects<{ title_native?: string; title_custom?: string }>(),
    [],
  ),
  footerSocialMedia: field(
    'footer_social_media',
    listOfStringObjects<{ title?: string; image?: string; url?: string }>(),
    null,
  ),
  iconsBaseHost: field('icons_base_host', stringOrEmpty, ''),
  imagesBaseHost: field('images_base_host', stringOrEmpty, ''),
  imagesPaths: field('images_paths', objectOfStrings<ImagesPaths>(), null),
  imagesResolutions: field(
    'images_resolutions',
    objectOfStrings<{ product_item?: string; product_list?: string }>(),
    null,
  ),
  invoiceFormData: field(
    'invoice_form_data',
    objectOfStrings<{
      /**
       * Convert this to a number before comparing it: as texts, "9" is greater than "10".
       */
      expiration_days?: NumberOrString;
      expired_message?: string;
      dni_message?: string;
      change_data_message?: string;
    }>(),
    {},
  ),
  kuplaConfig: field('kupla_config', objectOfStrings<KuplaConfig>({ ...enabledField, enabled_checkout: flag }), null),
  kuplaOnboarding: field('kupla_onboarding', parseOnboardingPages, null),
  loginConfig: convertedField(
    'login_config',
    objectOfStrings<LoginConfig>({ phone_allowed_countries: listOfStringObjects() }),
    toLoginConfig,
    null,
  ),
  navigationConfig: field(
    'navigation_config',
    objectOfStrings<{ default_store_code?: string; button_text_accept?: string; button_text_cancel?: string }>(),
    null,
  ),
  onlyDigitalTicketBackground: field('only_digital_ticket_background', stringOrEmpty, null),
  onlyDigitalTicketTime: field('only_digital_ticket_time', numberOrString, 0),
  paymentRedirectAdvice: field('payment_redirect_advice', stringOrEmpty),
  paymentServiceProvider: field('payment_service_provider', stringOrEmpty, ''),
  pickupPointVemitosEnable: field('pickup_point_vemitos_enabled', flag),
  pickupPointVemitosLimit: field('pickup_point_vemitos_limit', numberOrString),
  pickupVemitosEnable: field('pickup_vemitos_enabled', flag),
  pickupVemitosLimit: field('pickup_vemitos_limit', numberOrString),
  pkpassAccessToken: field('pkpass_access_token', stringOrEmpty, ''),
  pkpassPaths: field('pkpass_paths', objectOfStrings<Readonly<Record<string, string>>>(), {}),
  planVemoBp: field(
    'plan_vemo_bp',
    objectOfStrings<{
      /**
       * The object starts as {}, so this reads as `undefined` before the first response. A later
       * response without `plan_vemo_bp` removes the object itself, so the initial value is no
       * reason to leave out `?.`.
       */
      plan_bp_login_url?: string;
      plan_bp_reset_url?: string;
      plan_bp_home_url?: string;
      plan_bp_home_text?: string;
    }>(),
    {},
  ),
  pollsConfig: field(
    'polls_config',
    objectOfStrings<{ first_link?: string; second_link?: string; rate_text?: string }>(),
    {},
  ),
  popupConfig: field(
    'popup_config',
    objectOfStrings<{ enabled?: boolean; version?: NumberOrString; expiration?: NumberOrString; cms_block?: string }>(
      enabledField,
    ),
    null,
  ),
  preferences: field('preferences', objectOfStrings<PreferenceTexts>(), null),
  productReplaceOptions: convertedField('product_replace_options', parsePickerOptions, toReplaceOptions, []),
  publitasConfig: field('publitas_config', objectOfStrings<{ enabled?: boolean }>(enabledField), null),
  qrAccessToken: field('qr_access_token', stringOrEmpty, null),
  qrPaths: field('qr_paths', objectOfStrings<QrPaths>(), {}),
  redsysInAppLimit: field('redsys_inapp_limit', stringOrEmpty, ''),
  registerLegalText: field('register_legal_text', stringOrEmpty, ''),
  registerLegalUrl: field('register_legal_url', stringOrEmpty, ''),
  registerTexts: field('register_texts', objectOfStrings<RegisterTexts>(), null),
  removeCustomer: field(
    'remove_customer',
    objectOfStrings<AccountDeletionConfig>({
      ...enabledField,
      logout: flag,
      show_confirm: flag,
      questions: listOf((sent) => sent ?? undefined),
    }),
    null,
  ),
  rewardsPercentage: field('rewards_products_percentage', numberOrString, 0),
  rewardText: convertedField('reward_text', parseRewardTexts, orNull, null),
  rgpdInfo: field('rgpd_info', objectOfStrings<RgpdInfo>(), null),
  salesData: convertedField('sales_data', stringOrEmpty, toSalesIslands),
  salesPath: field('sales_path', stringOrEmpty),
  sectionEcoVemo: field(
    'section_eco_vemo',
    objectOfStrings<{ available?: boolean; title?: string; url?: string }>({ available: flag }),
    null,
  ),
  securityConfig: field(
    'security_config',
    objectOfStrings<{ security_menu_enable?: boolean }>({ security_menu_enable: flag }),
    null,
  ),
  sharing: field('sharing', objectOfStrings<{ news?: string }>()),
  shippingMapConfig: field(
    'shipping_map_config',
    objectOfStrings<ShippingMapConfig>({
      auto_zoom: flag,
      altitudes: listOf(numberOrString),
      zooms: listOf(numberOrString),
    }),
    null,
  ),
  shippingRefreshTime: field('shipping_refresh_time', stringOrEmpty, ''),
  shippingStatus: convertedField(
    'shipping_status',
    listOfStringObjects<ShippingStatusConfig>({ open_shipping_tab: numberOrString, show_topbar_button: flag }),
    sortByPosition,
  ),
  shippingTopBarMessage: field('shipping_topbar_message', stringOrEmpty),
  shopIslands: convertedField(
    'shop_islands',
    listOfStringObjects<ShopIsland>({ id: numberOrString, label: stringOrEmpty, cities: listOf(text) }),
    toShopIslands,
  ),
  sponsorshipFormText: field('sponsorship_form_text', stringOrEmpty),
  storeSearchConfig: field('store_search_config', objectOfStrings<{ image?: string; message?: string }>(), null),
  textVemitosHistory: field('text_vemitos_history', objectOfStrings<VemitosHistoryTexts>(), null),
  tiendeo: field('tiendeo', parseTiendeo, {}),
  tiendeoSalesData: convertedField('tiendeo', parseTiendeo, toTiendeoIslands),
  timeScheduleReservation: field('timeslot_booking_max', numberOrString, null),
  timeslotActive: field('timeslot_active', flag, false),
  timeslotRateExceptionConfig: convertedField(
    'timeslot_rate_exception_config',
    objectOfStrings<{ show_shipping_method_price?: boolean }>({ show_shipping_method_price: flag }),
    orNull,
    null,
  ),
  timeslotRenewMax: field('timeslot_renew_max', numberOrString, null),
  vemitosAccumulatedEnabled: field('vemitos_accumulated_enabled', flag, false),
  vemitosCmsBlock: field('vemitos_cms_block', stringOrEmpty),
  vemitosTextMessage: field('vemitos_text_message', stringOrEmpty),
  vemoTurnBackground: field('vemoturno_background', stringOrEmpty),
  vemoTurnInfo: field(
    'vemoturno_info',
    objectOfStrings<{ update_frequency?: number }>({ update_frequency: number }),
    null,
  ),
  w540Config: field('w540_config', objectOfStrings<{ qr_label?: string; qr_image?: string }>(), null),
  w540Sections: field('w540_sections', listOfStringObjects<ShopSection>({ section_id: numberOrString }), []),
  w540ShopPopupMeters: field('w540_shop_popup_meters', stringOrEmpty, ''),
  w540ShopPopupText1: field('w540_shop_popup_text1', stringOrEmpty, ''),
  w540ShopPopupText2: field('w540_shop_popup_text2', stringOrEmpty, ''),
  walletEnabled: field('wallet_enabled', flag, false),
  walletShowInAccount: field('wallet_show_in_account', flag, false),
  walletShowInCheckout: field('wallet_show_in_checkout', flag, false),
  wifi: field(
    'wifi',
    objectOfStrings<{
      /**
       * The texts for the two platforms are independent, so one can be missing while the other is
       * there.
       */
      info_message_android?: string;
      info_message_ios?: string;
      success_message?: string;
      default_error_message?: string;
    }>(),
    null,
  ),
  wishlistSubscribeFrequencies: convertedField(
    'wishlist_subscribe_frequencies',
    parsePickerOptions,
    toSubscribeFrequencies,
  ),
};

/**
 * Keeps the exact type of each row, including its backend name as a literal type. Giving `fields`
 * a wider type annotation would lose both, and the two mapped types below depend on them.
 */
type Fields = typeof fields;

/** The backend's response. Every field may be missing. */
export type GlobalConfig = {
  /**
   * Renames each row from its state name to its backend name: `appIosRating` becomes
   * `app_ios_rating`. The value's type is what the row's `convert` accepts, which is also what its
   * parser returns. Rows with the same backend name, such as `rewardText` and
   * `excludeSelectedRewards`, merge into one property.
   */
  [Field in keyof Fields as Fields[Field]['key']]?: NonNullable<Parameters<Fields[Field]['convert']>[0]> | null;
};

/** Fields of `AppReducer` that each response replaces. A field that is missing in the response becomes `undefined`. */
export type Configuration = { -readonly [Field in keyof Fields]?: ReturnType<Fields[Field]['convert']> | null };

/**
 * A common type for looping over rows whose value types differ. The match between `parse` and
 * `convert` has already been checked where `field` or `convertedField` built the row.
 */
type AnyField = {
  /**
   * Limited to known backend names, so that `config[key]` below type-checks.
   */
  readonly key: keyof GlobalConfig;
  readonly parse: Parser<unknown>;
  /**
   * Each converter takes a different type, and a parameter of type `never` accepts them all. The
   * price is the cast in `toConfiguration`. Converters also run for fields that the response
   * lacks, so each one has to cope with `undefined`.
   */
  readonly convert: (sent: never) => unknown;
  /**
   * `undefined` means that the row has no initial value and is left out of `initialConfiguration`.
   * Null is a value like any other and is stored.
   */
  readonly initial?: unknown;
};
/**
 * Pairs of state name and row, built once when the module loads. The parser, the conversion and
 * the initial state all loop over them.
 */
const rows = Object.entries<AnyField>(fields);

/**
 * Maps each backend name to its parser. If two rows share a name, the last one's parser wins
 * without an error. A new row that reuses a name therefore has to use the same parser, or the
 * other row's `convert` would get a value of the wrong shape.
 */
const parseFields = record<GlobalConfig>({}, Object.fromEntries(rows.map(([, { key, parse }]) => [key, parse])));

/** Parses a configuration with any known field. Rejects an empty object and an error response. */
export const parseGlobalConfig: Parser<GlobalConfig> = (received, onDrop) => {
  // Still has the backend's names. The check below also covers a response that the record parser
  // rejects as a whole.
  const config = parseFields(received, onDrop);
  // One known field is enough: { images_base_host: 'new' } passes, while { code: '-1', message:
  // 'Closed' } has none and gives `undefined`. Without this check, such a response would count as
  // a success, and the reducer would replace the whole working configuration with empty values.
  // The comparison is with `undefined`, so false, 0 and an empty text count as present.
  return config && rows.some(([, { key }]) => config[key] !== undefined) ? config : undefined;
};

/** Converts a response to state fields. */
export const toConfiguration = (config: GlobalConfig): Configuration =>
  Object.fromEntries(rows.map(([name, { key, convert }]) => [name, convert(config[key] as never)]));

/** Used until the first configuration has been fetched. */
export const initialConfiguration: Configuration = Object.fromEntries(
  rows.filter(([, { initial }]) => initial !== undefined).map(([name, { initial }]) => [name, initial]),
);
