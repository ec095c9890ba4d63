import { strings } from '@/ui/texts';
import type { GlobalConfig, PhoneCountry } from './globalConfig';

/** State fields that are copied from the response, with the backend's names. */
const copiedFields = {
  alertConfig: 'alert_config',
  appAndroidRating: 'app_android_rating',
  appIosRating: 'app_ios_rating',
  attributes: 'attributes',
  availableRegions: 'available_regions',
  blackFridayEnterMsg: 'blackfriday_enter_msg',
  blackFridayExitMsg: 'blackfriday_exit_msg',
  blackFridayStockAdviceMsg: 'blackfriday_stock_advice_msg',
  beaconsData: 'beacons_data',
  catalogConfig: 'catalog_config',
  checkoutFailureUrl: 'checkout_failure_url',
  checkoutSuccessUrl: 'checkout_success_url',
  checkoutNoTimeslotsMessage: 'checkout_no_timeslots_message',
  contactLegalText: 'contact_legal_text',
  contactLegalUrl: 'contact_legal_url',
  contactInfo: 'contact_info',
  cpChangeWarningMessage: 'cp_change_warning_message',
  cpChangeWarningTitle: 'cp_change_warning_title',
  customerPasswordConfig: 'customer_password_config',
  dataDigitalTicketOnboarding: 'digital_ticket_onboarding',
  dataInitAppOnboarding: 'onboarding',
  dataRatingScores: 'ratings_score',
  deliveryVemitosEnable: 'delivery_vemitos_enabled',
  deliveryVemitosLimit: 'delivery_vemitos_limit',
  defaultWifi: 'default_wifi',
  deliveryTopbarConfig: 'delivery_topbar_config',
  vemitosAccumulatedEnabled: 'vemitos_accumulated_enabled',
  vemitosCmsBlock: 'vemitos_cms_block',
  vemitosTextMessage: 'vemitos_text_message',
  vemoTurnBackground: 'vemoturno_background',
  vemoTurnInfo: 'vemoturno_info',
  employeeUrl: 'employee_url',
  enableRegister: 'enable_register',
  fastPass: 'fast_pass',
  filterVemitosHistory: 'filter_vemitos_history',
  footerSocialMedia: 'footer_social_media',
  credioraCoupons: 'crediora_coupons',
  kuplaConfig: 'kupla_config',
  kuplaOnboarding: 'kupla_onboarding',
  imagesBaseHost: 'images_base_host',
  iconsBaseHost: 'icons_base_host',
  imagesPaths: 'images_paths',
  imagesResolutions: 'images_resolutions',
  invoiceFormData: 'invoice_form_data',
  onlyDigitalTicketBackground: 'only_digital_ticket_background',
  onlyDigitalTicketTime: 'only_digital_ticket_time',
  navigationConfig: 'navigation_config',
  paymentServiceProvider: 'payment_service_provider',
  paymentRedirectAdvice: 'payment_redirect_advice',
  pkpassAccessToken: 'pkpass_access_token',
  pkpassPaths: 'pkpass_paths',
  pickupVemitosEnable: 'pickup_vemitos_enabled',
  pickupVemitosLimit: 'pickup_vemitos_limit',
  pickupPointVemitosEnable: 'pickup_point_vemitos_enabled',
  pickupPointVemitosLimit: 'pickup_point_vemitos_limit',
  planVemoBp: 'plan_vemo_bp',
  pollsConfig: 'polls_config',
  popupConfig: 'popup_config',
  preferences: 'preferences',
  publitasConfig: 'publitas_config',
  qrAccessToken: 'qr_access_token',
  qrPaths: 'qr_paths',
  registerLegalText: 'register_legal_text',
  registerLegalUrl: 'register_legal_url',
  rewardsPercentage: 'rewards_products_percentage',
  rgpdInfo: 'rgpd_info',
  registerTexts: 'register_texts',
  redsysInAppLimit: 'redsys_inapp_limit',
  salesPath: 'sales_path',
  sharing: 'sharing',
  shippingTopBarMessage: 'shipping_topbar_message',
  shippingRefreshTime: 'shipping_refresh_time',
  shippingMapConfig: 'shipping_map_config',
  securityConfig: 'security_config',
  sectionEcoVemo: 'section_eco_vemo',
  sponsorshipFormText: 'sponsorship_form_text',
  storeSearchConfig: 'store_search_config',
  corrivelaAccessible: 'corrivela_accessible',
  corrivelaExitMessage: 'corrivela_exit_message',
  corrivelaExitPostcode: 'corrivela_exit_postcode',
  corrivelaCartMessage: 'corrivela_cart_message',
  corrivelaPostcode: 'corrivela_postcode',
  corrivelaPostcodeMessage: 'corrivela_postcode_message',
  corrivelaWrongMessage: 'corrivela_wrong_postcode_message',
  removeCustomer: 'remove_customer',
  textVemitosHistory: 'text_vemitos_history',
  tiendeo: 'tiendeo',
  timeScheduleReservation: 'timeslot_booking_max',
  timeslotActive: 'timeslot_active',
  timeslotRenewMax: 'timeslot_renew_max',
  walletEnabled: 'wallet_enabled',
  walletShowInAccount: 'wallet_show_in_account',
  walletShowInCheckout: 'wallet_show_in_checkout',
  w540Config: 'w540_config',
  w540Sections: 'w540_sections',
  w540ShopPopupMeters: 'w540_shop_popup_meters',
  w540ShopPopupText1: 'w540_shop_popup_text1',
  w540ShopPopupText2: 'w540_shop_popup_text2',
  wifi: 'wifi',
} as const satisfies Record<string, keyof GlobalConfig>;

type CopiedFields = { -readonly [Field in keyof typeof copiedFields]?: GlobalConfig[(typeof copiedFields)[Field]] };

/** Returns a list without its `null` entries, or an empty list if the given one is missing or malformed. */
export const getListEntries = <Item>(list: readonly Item[] | null | undefined): readonly Item[] =>
  Array.isArray(list) ? list.filter((item) => item !== null && item !== undefined) : [];

const sortByPosition = <Item extends { position?: number | string }>(items: readonly Item[]): Item[] =>
  items.toSorted((a, b) => Number(a.position ?? 0) - Number(b.position ?? 0));

type SalesIsland = { isla: string; ofertas: unknown };

function parseSales(text: unknown): [key: string, island: SalesIsland][] {
  if (typeof text !== 'string' || text === '') return [];
  try {
    const parsed: unknown = JSON.parse(text);
    const isTable = typeof parsed === 'object' && parsed !== null && !Array.isArray(parsed);
    return isTable ? Object.entries(parsed as Record<string, SalesIsland>).filter(([, island]) => island) : [];
  } catch {
    return [];
  }
}

const getSalesIslands = (config: GlobalConfig) => [
  { value: 0, label: strings('job.selectAnIsland') },
  ...parseSales(config.sales_data).map(([key, { isla, ofertas }], index) => ({
    value: index + 1,
    label: isla,
    offers: ofertas,
    key,
  })),
];

const getTiendeoIslands = (config: GlobalConfig) => [
  { value: 0, label: strings('job.selectAnIsland') },
  ...getListEntries(config.tiendeo?.island_cities).map(({ label, cities }, index) => ({
    value: index + 1,
    label,
    offers: getListEntries(cities)[0],
  })),
];

const getReplaceOptions = (config: GlobalConfig) => [
  { value: '0', label: strings('placeholder.chooseASubstitutionCriterion') },
  ...sortByPosition(getListEntries(config.product_replace_options)),
];

const getShopIslands = (config: GlobalConfig) => [
  { value: '', label: strings('job.selectAnIsland'), cities: [] },
  ...getListEntries(config.shop_islands).map(({ id, label, cities }) => ({
    value: id,
    label,
    cities: getListEntries(cities).map((name, index) => ({ value: index, label: name })),
  })),
];

const getSubscribeFrequencies = (config: GlobalConfig) =>
  sortByPosition([
    { value: '0', label: strings('lists.selectTheFrequency'), position: 0 },
    ...getListEntries(config.wishlist_subscribe_frequencies).map(({ value, label, position }) => ({
      value,
      label,
      position: Number.parseInt(String(position ?? 0), 10) + 1,
    })),
  ]);

const getAnniversaryConfig = ({ anniversary2020 }: GlobalConfig) => ({
  ...anniversary2020,
  islands: [
    { value: '', label: strings('job.selectAnIsland') },
    ...getListEntries(anniversary2020?.islands).map(({ id, label }) => ({ value: id, label })),
  ],
});

const toCountryRow = ({ code, flag = '', dial_code = '' }: PhoneCountry) => ({
  id: code,
  name: `${flag} ${dial_code}`,
  address: '',
});

const getLoginConfig = ({ login_config }: GlobalConfig) => ({
  ...login_config,
  dataPhoneAllowedCountries: getListEntries(login_config?.phone_allowed_countries).map(toCountryRow),
});

const buildFields = (config: GlobalConfig) => ({
  salesData: getSalesIslands(config),
  tiendeoSalesData: getTiendeoIslands(config),
  productReplaceOptions: getReplaceOptions(config),
  shopIslands: getShopIslands(config),
  wishlistSubscribeFrequencies: getSubscribeFrequencies(config),
  shippingStatus: sortByPosition(getListEntries(config.shipping_status)),
  anniversary2020: getAnniversaryConfig(config),
  loginConfig: getLoginConfig(config),
  blackFridayStore: config.blackfriday_store === '1',
  blackFridayEnabled: config.blackfriday_enabled === '1',
  excludeSelectedRewards: config.reward_text?.exclude_selected_rewards,
  rewardText: config.reward_text ?? null,
  timeslotRateExceptionConfig: config.timeslot_rate_exception_config ?? null,
});

type BuiltFields = ReturnType<typeof buildFields>;

/**
 * State fields that each configuration replaces. A copied field that is missing in the response becomes `undefined`.
 */
export type Configuration = CopiedFields & { [Field in keyof BuiltFields]?: BuiltFields[Field] | null };

const arrayFields: ReadonlySet<string> = new Set([
  'attributes',
  'available_regions',
  'digital_ticket_onboarding',
  'onboarding',
  'ratings_score',
  'filter_vemitos_history',
  'footer_social_media',
  'kupla_onboarding',
  'w540_sections',
] satisfies (keyof GlobalConfig)[]);

const copyField = (config: GlobalConfig, key: keyof GlobalConfig) =>
  arrayFields.has(key) && config[key] !== undefined ? getListEntries(config[key] as readonly unknown[]) : config[key];

/** False for an empty object and for an error response. */
export const isConfiguration = (config: GlobalConfig): boolean =>
  Object.values(copiedFields).some((key) => config[key] !== undefined);

/** Converts the backend's configuration to state fields. */
export function toConfiguration(config: GlobalConfig): Configuration {
  const copies = Object.entries(copiedFields).map(([field, key]) => [field, copyField(config, key)]);
  return { ...(Object.fromEntries(copies) as CopiedFields), ...buildFields(config) };
}

/** Used until the first configuration has been fetched. */
export const initialConfiguration: Configuration = {
  alertConfig: null,
  anniversary2020: { islands: [] },
  appAndroidRating: false,
  appIosRating: false,
  attributes: [],
  availableRegions: [],
  blackFridayStore: false,
  blackFridayEnabled: false,
  blackFridayEnterMsg: '',
  blackFridayExitMsg: '',
  blackFridayStockAdviceMsg: '',
  beaconsData: {},
  catalogConfig: null,
  checkoutFailureUrl: '',
  checkoutSuccessUrl: '',
  checkoutNoTimeslotsMessage: '',
  contactLegalText: '',
  contactLegalUrl: '',
  contactInfo: null,
  cpChangeWarningMessage: '',
  cpChangeWarningTitle: '',
  dataDigitalTicketOnboarding: [],
  dataInitAppOnboarding: [],
  dataRatingScores: [],
  defaultWifi: null,
  deliveryTopbarConfig: null,
  vemitosAccumulatedEnabled: false,
  vemoTurnInfo: null,
  employeeUrl: '',
  enableRegister: true,
  excludeSelectedRewards: false,
  fastPass: null,
  filterVemitosHistory: [],
  footerSocialMedia: null,
  credioraCoupons: null,
  kuplaConfig: null,
  kuplaOnboarding: null,
  loginConfig: null,
  imagesBaseHost: '',
  iconsBaseHost: '',
  imagesPaths: null,
  imagesResolutions: null,
  invoiceFormData: {},
  onlyDigitalTicketBackground: null,
  onlyDigitalTicketTime: 0,
  navigationConfig: null,
  paymentServiceProvider: '',
  pkpassAccessToken: '',
  pkpassPaths: {},
  planVemoBp: {},
  pollsConfig: {},
  popupConfig: null,
  preferences: null,
  productReplaceOptions: [],
  publitasConfig: null,
  qrAccessToken: null,
  qrPaths: {},
  registerLegalText: '',
  registerLegalUrl: '',
  rewardsPercentage: 0,
  rewardText: null,
  rgpdInfo: null,
  registerTexts: null,
  redsysInAppLimit: '',
  shippingRefreshTime: '',
  shippingMapConfig: null,
  securityConfig: null,
  sectionEcoVemo: null,
  storeSearchConfig: null,
  corrivelaAccessible: false,
  corrivelaExitMessage: '',
  corrivelaExitPostcode: '',
  corrivelaCartMessage: '',
  corrivelaPostcode: '',
  corrivelaPostcodeMessage: '',
  corrivelaWrongMessage: '',
  removeCustomer: null,
  textVemitosHistory: null,
  tiendeo: {},
  timeScheduleReservation: null,
  timeslotActive: false,
  timeslotRenewMax: null,
  timeslotRateExceptionConfig: null,
  walletEnabled: false,
  walletShowInAccount: false,
  walletShowInCheckout: false,
  w540Config: null,
  w540Sections: [],
  w540ShopPopupMeters: '',
  w540ShopPopupText1: '',
  w540ShopPopupText2: '',
  wifi: null,
};
