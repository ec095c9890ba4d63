/*
 * Checks what the app really sends for its operations. Tables of rows pair an operation with the
 * expected tag, method, token, URL and body. `requestsOf` sends the operation through a real
 * store, with `fetch` replaced by a mock, and reads the recorded calls back in the form of a row.
 * The same rows then serve to check that the sandbox server knows the paths, that no tag is left
 * out, and that requests have tests with damaged responses. The last tests cover requests that
 * must not be sent and the postal code of a registration.
 */
import { readFileSync, readdirSync } from 'node:fs';
import * as account from '@/account/account.endpoints';
import { createServer } from '../../sandbox/server';
import { LoginReducer } from '@/account/login/login.state';
import { LoginRememberReducer } from '@/account/login/loginRemember.state';
import { RegisterReducer } from '@/account/register/register.state';
import { SecurityReducer } from '@/account/security/security.state';
import { UserExtraInfoReducer } from '@/account/session/extraInfo.state';
import { UserReducer } from '@/account/session/user.state';
import * as app from '@/app/app.endpoints';
import { AppReducer } from '@/app/configuration/app.state';
import { type RootState, makeStore } from '@/app/store';
import * as campaigns from '@/campaigns/campaigns.endpoints';
import * as catalog from '@/catalog/catalog.endpoints';
import * as checkout from '@/checkout/checkout.endpoints';
import { CheckoutReducer } from '@/checkout/checkout/checkout.state';
import * as content from '@/content/content.endpoints';
import * as instore from '@/instore/instore.endpoints';
import { WifiReducer } from '@/instore/wifi/wifi.state';
import * as loyalty from '@/loyalty/loyalty.endpoints';
import { WalletReducer } from '@/loyalty/wallet/wallet.state';
import * as deliveries from '@/orders/deliveries.endpoints';
import * as orders from '@/orders/orders.endpoints';
import { DigitalTicketReducer } from '@/orders/tickets/digitalTicket.state';
import { TrackingDeliveryReducer } from '@/orders/tracking/trackingDelivery.state';
import type { Operation } from './endpoint';
import { sendRequest } from './fetchQuery';
import { getRequestPattern } from './backend.fake';
import { type RequestType, RequestTypes } from './requestTypes';

// Jest moves these `jest.mock` calls above the imports, so the endpoint modules already see the
// fixed values when they load. For the same reason, the factories can't use the constants defined
// further down. A fixed locale keeps the results the same on any machine.
jest.mock('@/platform/locale', () => ({ localeTag: 'es-ES' }));
// The values differ from those in `state`, so that a request shows where a part came from.
// `discovery.test` appears only in the row of `GET_URL`, whereas the other backend requests go to
// the `backend.test` of `AppReducer.url`. `main` turns up where the store code is empty, and
// `anonymous` where a request has no token of its own. `apiVersion=12` in `expand` must match
// `API_VERSION`.
jest.mock('@/platform/settings', () => ({
  settings: {
    API_VERSION: '12',
    APP_ACCESS_TOKEN_ANONIMOUS: 'anonymous',
    BASE_URL: 'https://discovery.test/',
    DEFAULT_STORE_CODE: 'main',
    WALLET_REMOVE_PIN_CODE: 'removal pin',
  },
}));
// Brand, model and version end up joined in `deviceInfo` below as "Acme || One || 14". `uniqueId`
// is asynchronous, so requests with device details are built asynchronously too.
jest.mock('@/platform/device', () => ({
  device: { info: () => ({ brand: 'Acme', model: 'One', systemVersion: '14' }), uniqueId: async () => 'device id' },
}));

/** The app's state when a request is sent. Many strings are the names of their fields. */
const state = {
  AppReducer: { ...AppReducer.initial, url: 'https://backend.test/' },
  UserReducer: {
    ...UserReducer.initial,
    accessToken: 'customer',
    storeCode: 'east',
    oldStoreCode: 'west & co',
    postalCode: ' 35001 ',
    shopCodeId: 'shopCodeId',
  },
  UserExtraInfoReducer: {
    ...UserExtraInfoReducer.initial,
    defaultPickupShop: 'defaultPickupShop',
    w540StoreCode: 'w540',
    corrivelaRealPostcode: ' 38001 ',
  },
  LoginReducer: { ...LoginReducer.initial, username: 'ana+1@example.com', phoneCode: 'ES' },
  LoginRememberReducer: LoginRememberReducer.initial,
  CheckoutReducer: { ...CheckoutReducer.initial, password: ' typed ' },
  SecurityReducer: { ...SecurityReducer.initial, twoStepVerification: true },
  RegisterReducer: {
    ...RegisterReducer.initial,
    name: ' name ',
    surname: ' surname ',
    email: ' email ',
    phone: ' phone ',
    birthDate: ' birthDate ',
    password: ' password ',
    address: ' address ',
    city: ' city ',
    postalCode: ' 35001 ',
    province: 'province',
    checkBoxNews: true,
  },
  WalletReducer: {
    ...WalletReducer.initial,
    cardId: '1/2',
    cardType: 'cardType',
    cardNumber: 'cardNumber',
    password: ' pin ',
  },
  DigitalTicketReducer: { ...DigitalTicketReducer.initial, idDigitalTicket: 'stored/1' },
  TrackingDeliveryReducer: { ...TrackingDeliveryReducer.initial, isOrder: true },
  WifiReducer: { ...WifiReducer.initial, url: 'http://wifi.test/login' },
} satisfies Partial<RootState>;

/**
 * The same state without an access token, for a request that is skipped when nobody is logged in.
 */
const guest = { ...state, UserReducer: { ...state.UserReducer, accessToken: '' } };

/**
 * A session passed as an argument. It differs from the state's `customer` and `east`, so a row
 * reveals which of the two a request uses: `getCart(given)` must give "GET given west/cart".
 */
const given = { accessToken: 'given', storeCode: 'west' };
/**
 * A confirmation code as the screens hold it. In the bodies, `pincode` becomes `code` and `codeId`
 * becomes `code_id`.
 */
const code = { pincode: '1234', codeId: 'codeId' };
/**
 * The expected device details, made from the mocked device. `os` is 'android' as long as the tests
 * run with a `Platform.OS` other than 'ios'.
 */
const deviceInfo = { os: 'android', model: 'Acme || One || 14', phone: 'device id' };
/** An id that must be percent-encoded. */
const id = '7/8?';

/**
 * The values repeat the names of their fields, so the expected body below shows directly which
 * field went where. The two booleans differ from each other, which would reveal a mix-up.
 */
const addressForm = {
  name: 'name',
  surname: 'surname',
  address: 'address',
  city: 'city',
  postalCode: 'postalCode',
  provinceLabel: 'provinceLabel',
  provinceValue: 'provinceValue',
  phone: 'phone',
  isDefaultBilling: true,
  isDefaultShipping: false,
  number: 'number',
  floor: 'floor',
  door: 'door',
};
/**
 * What becomes of `addressForm`: `address` turns into `street`, `provinceValue` into `region` and
 * `provinceLabel` into `region_label`. The country isn't part of the form. `address_id` is missing
 * here because the rows add it: empty for a new address, the given id for a changed one.
 */
const addressSent = {
  firstname: 'name',
  lastname: 'surname',
  street: 'address',
  city: 'city',
  postcode: 'postalCode',
  region_label: 'provinceLabel',
  region: 'provinceValue',
  telephone: 'phone',
  country_id: 'ES',
  is_default_billing: true,
  is_default_shipping: false,
  number: 'number',
  floor: 'floor',
  door: 'door',
};

/**
 * The body of a registration, built from the state and `code`. The spaces around the values in
 * `RegisterReducer` must be gone, so ' 35001 ' becomes '35001', but the password keeps its own, as
 * they may belong to it. Note the crossed names: `default_pickup_shop` gets
 * `UserReducer.shopCodeId`, and `delivery_zone_id` gets `UserExtraInfoReducer.defaultPickupShop`.
 */
const registered = {
  code_id: 'codeId',
  code: '1234',
  firstname: 'name',
  lastname: 'surname',
  email: 'email',
  phone: 'phone',
  dob: 'birthDate',
  password: ' password ',
  confirm_password: ' password ',
  street: 'address',
  city: 'city',
  postcode: '35001',
  region: 'province',
  subscribe: true,
  accept_analysis: false,
  accept_politics: false,
  default_pickup_shop: 'shopCodeId',
  delivery_zone_id: 'defaultPickupShop',
  phone_country: 'ES',
  deviceInfo,
};

/**
 * The fields that are sent as null when the caller doesn't mention them. Null must be explicit,
 * because `toEqual` tells it from a missing field. `accept_anniversary2020` isn't listed: it is
 * absent from the body unless the caller gives it.
 */
const noChange = {
  accept_analysis: null,
  accept_location: null,
  only_digital_ticket: null,
  send_vemoturn_push: null,
  w540_store_code: null,
  default_pickup_shop: null,
  product_replace: null,
  accept_politics: null,
  accept_wifi: null,
  receive_newsletter: null,
  receive_notifications: null,
  receive_offers: null,
  corrivela_real_postcode: null,
  buying_for_postcode: null,
  customer_island: null,
  customer_telephone: null,
  dni: null,
};

/**
 * The country 'FR' differs from the 'ES' in `LoginReducer`, which proves that the form's value is
 * sent and not the stored one.
 */
const login = { username: 'username', phone: 'phone', phoneCode: 'FR', password: ' password ' };
/**
 * Shared by both rows of `postLogin`, since their difference lies in the URL alone. The spaces
 * around the password stay.
 */
const loginSent = {
  customerLoginRequest: {
    username: 'username',
    phone_country: 'FR',
    phone: 'phone',
    password: ' password ',
    deviceInfo,
  },
};
/**
 * When logging in with a code, the caller passes just the code and its id. The user name and the
 * country come from `LoginReducer`, hence 'ES' here and not the 'FR' of `login`.
 */
const codeLoginSent = {
  customerLoginCodeRequest: {
    code: '1234',
    code_id: 'codeId',
    phone_country: 'ES',
    username: 'ana+1@example.com',
    phone: '',
    deviceInfo,
  },
};

/**
 * Serves for adding and for changing cart lines. The body must contain the lines untouched, so
 * '1.250' stays a string with its three decimals and isn't turned into the number 1.25.
 */
const lines = [{ item_id: '', product_id: '5', qty: '1.250', options: [{ option_id: '1', option_value: '2' }] }];
/**
 * Lines of a wish list, which also carry a `parent_id`. They too must arrive unchanged.
 */
const listLines = [{ item_id: '', parent_id: '3', product_id: '5', qty: '2', options: [] }];

/**
 * A card as typed, with spaces in the number and the expiry date in one field.
 */
const card = { cardCVV: '123', cardExpireDate: '07/27', cardHolder: 'cardHolder', cardNumber: '4111 1111 2222 3333' };
/**
 * The same card as sent. The number loses its spaces, and '07/27' is split at the slash into month
 * '07' and year '27', both still strings, so the leading zero survives. The empty fields are sent
 * as well. Rows for a saved card override `card_id` and the typed values.
 */
const cardSent = {
  card_id: '',
  token: '',
  last4: '',
  name: 'cardHolder',
  type: '',
  number: '4111111122223333',
  exp_month: '07',
  exp_year: '27',
  cvc: '123',
};

/**
 * A time slot with more fields than a request needs. Of these, the bodies contain just the id,
 * still as a number, and the date.
 */
const slot = { id: 4, date: '01/02/2030', start_time: '09:00', end_time: '10:00', available: true };
/**
 * Address, shop, pickup point and locker are all filled in at once, each with a different text.
 * `selected_id` therefore shows which one the shipping method picks: 'delivery' takes
 * `addressSelected`, 'pickup' takes `shop`. `as const` keeps 'delivery' a literal type, as a plain
 * string wouldn't fit a union of methods.
 */
const shipping = {
  address: 'address',
  addressSelected: 'addressSelected',
  city: 'city',
  comments: 'comments',
  dataTaquillaSelect: 'dataTaquillaSelect',
  door: 'door',
  floor: 'floor',
  name: 'name',
  namePickupOrder: 'namePickupOrder',
  number: 'number',
  phone: 'phone',
  pickupPointsSelect: 'pickupPointsSelect',
  postalCode: 'postalCode',
  province: 'province',
  safeAddress: true,
  scheduleHours: slot,
  shippingMethod: 'delivery',
  shop: 'shop',
  surname: 'surname',
} as const;
/**
 * The body for home delivery. The typed address is sent along even though `selected_id` names a
 * chosen one. `province` fills `region` and leaves `region_label` empty, and the country is in
 * lower case, unlike in `addressSent`. The rows for other methods replace `method`, `selected_id`
 * and the time slot, and expect the rest to be the same.
 */
const shippingSent = {
  method: 'delivery',
  selected_id: 'addressSelected',
  new_address: {
    address_id: '',
    firstname: 'name',
    lastname: 'surname',
    street: 'address',
    city: 'city',
    postcode: 'postalCode',
    region: 'province',
    region_label: '',
    telephone: 'phone',
    door: 'door',
    floor: 'floor',
    number: 'number',
    country_id: 'es',
    is_default_billing: false,
    is_default_shipping: false,
  },
  timeslot_booking: { timeslot_id: 4, book_date: '01/02/2030' },
  pickup_name: 'namePickupOrder',
  comments: 'comments',
  save_new_address: true,
};

/**
 * The form of an invoice. `purchaseId` is sent as `order_id`, `dni` as `nif` and `address` as
 * `street`. `as const` gives `online` the type 0 instead of number.
 */
const invoice = {
  address: 'address',
  city: 'city',
  dni: 'dni',
  email: 'email',
  isNew: true,
  name: 'name',
  online: 0,
  phone: 'phone',
  postalCode: 'postalCode',
  purchaseId: 'purchaseId',
} as const;

/**
 * Answers to a rating, used for purchases and for deliveries. They are passed on as they are, with
 * their mix of numeric and text ids and the empty comment.
 */
const results = [
  { question_id: 1, question_text: 'text', rate: '5', comment: '', employeeId: '2', sectionId: '3' },
] as const;

/**
 * Amounts to take from wallet cards. Applying and removing them send the same body to different
 * paths, with the amount as a string.
 */
const amounts = [{ card_type_id: 1, card_number: '22', amount_to_apply: '3.50' }];

/**
 * Complete form data for a contact request. The rows in `contentRows` override `accessToken` and
 * `checkBoxTerms`, the two values that decide `accept_politics`.
 */
const contact = {
  accessToken: '',
  checkBoxTerms: true,
  email: 'email',
  message: 'message',
  name: 'name',
  option: 'option',
  option2: 'option2',
  phone: 'phone',
  surname: 'surname',
};
/**
 * The part of the body that doesn't depend on the login or the ticked box. Each row adds its own
 * `accept_politics`.
 */
const contactSent = {
  firstname: 'name',
  lastname: 'surname',
  email: 'email',
  telephone: 'phone',
  incidence: 'option',
  reason: 'option2',
  message: 'message',
};

/**
 * `request` is the expected method, token and URL. In the URL, `{v}` stands for the API version, and `east/` for the
 * full URL of that store.
 */
type Row = [tag: RequestType, request: string, operation: Operation<unknown>, body?: object, from?: Partial<RootState>];

/**
 * The first row has no store, because that request asks for the address of the backend.
 * `getGlobalConfig` prefers the store it is given and falls back to the state's: 'west' stays,
 * while '' becomes 'east'. The path of the push request has `app` in place of a store code, so its
 * URL is written out in full.
 */
const appRows: Row[] = [
  ['GET_URL', 'GET anonymous https://discovery.test/', app.getUrl()],
  ['GET_API_VERSION', 'GET anonymous east/config/version?{v}&env=360', app.getApiVersion()],
  ['GET_GLOBAL_CONFIG', 'GET anonymous west/config/info?{v}', app.getGlobalConfig(given)],
  ['GET_GLOBAL_CONFIG', 'GET anonymous east/config/info?{v}', app.getGlobalConfig({ storeCode: '' })],
  [
    'POST_PUSH_NOTIFICATION',
    'POST given https://backend.test/rest/app/V1/customer/pushnotification',
    app.postCustomerPushNotification('phone', 'push', 'given'),
    { pushNotificationRequest: { phone_id: 'phone', token: 'push', device: 'android' } },
  ],
];

/**
 * The change is given by the caller, and the code fields are sent as null because it contains
 * none. The password keeps its spaces.
 */
const securityChange = {
  fingerPrintActive: false,
  rememberActiveSession: false,
  twoStepVerification: true,
  password: ' typed ',
};

/**
 * Only the name has spaces to lose: the body expects 'name', but still ' typed ' for the password.
 */
const profile = {
  name: ' name ',
  surname: 'surname',
  email: 'email',
  phone: 'phone',
  phoneCode: 'ES',
  password: ' typed ',
};
/**
 * The current password is empty here, and must be sent as an empty string rather than left out.
 */
const newPassword = { password: '', passwordNew: 'passwordNew', passwordNewRepeat: 'passwordNewRepeat' };

/**
 * A tag can stand for several requests: `POST_LOGIN` also covers resending the email, and
 * `POST_LOGIN_SMS` also a code from an email. In the URL of a login, the postal code appears only
 * in the row where `matched` is true, with its spaces encoded as `%20`. The extra info has two
 * kinds of flags: offers, newsletters, notifications, digital tickets and turn messages become '1'
 * or '0', while the `accept…` ones stay booleans. In `POST_REMEMBER_PASSWORD`, the email is
 * percent-encoded although it is in the body.
 */
const accountRows: Row[] = [
  ['DEL_CUSTOMER_ACCOUNT', 'DELETE customer east/customer?{v}', account.delCustomerAccount()],
  ['DEL_CUSTOMER_ADDRESS', 'DELETE customer east/customer/addresses/7%2F8%3F?{v}', account.delCustomerAddress(id)],
  ['GET_ALERTS', 'GET customer east/alerts?{v}', account.getAlerts()],
  ['GET_CUSTOMER_ADDRESSES', 'GET customer east/customer/addresses?{v}', account.getCustomerAddresses()],
  ['GET_CUSTOMER_EXTRA_INFO', 'GET given west/customer/extrainfo?{v}', account.getCustomerExtraInfo(given)],
  ['GET_CUSTOMER_INFO', 'GET given west/customer/info?{v}', account.getCustomerInfo(given)],
  ['GET_CUSTOMER_MODAL_ALERTS', 'GET customer east/customer/modal-alerts?{v}', account.getCustomerModalAlerts()],
  ['GET_CUSTOMER_SECURITY', 'GET customer east/customer/security?{v}', account.getCustomerSecurity()],
  ['GET_SECURITY_INFO', 'GET anonymous east/customer/security/info?{v}', account.getSecurityInfo()],
  [
    'POST_CUSTOMER_ADDRESS',
    'POST customer east/customer/addresses?{v}',
    account.postCustomerAddress(addressForm),
    { address: { address_id: '', ...addressSent } },
  ],
  [
    'POST_CUSTOMER_CODE_RESEND',
    'POST anonymous east/customer/code/resend/7%2F8%3F?{v}',
    account.postCustomerCodeResend({ codeId: id }),
  ],
  [
    'POST_CUSTOMER_MODAL_ALERTS',
    'POST customer east/customer/modal-alert/7%2F8%3F/execute?{v}',
    account.postCustomerModalAlerts({ id, block: true }),
    { modalAlertExecutionRequest: { block: true } },
  ],
  [
    'POST_LOGIN',
    'POST anonymous east/customer/login?postcode=%2035001%20&shop=defaultPickupShop&{v}',
    account.postLogin(login),
    loginSent,
    { ...state, UserReducer: { ...state.UserReducer, matched: true } },
  ],
  ['POST_LOGIN', 'POST anonymous east/customer/login?shop=defaultPickupShop&{v}', account.postLogin(login), loginSent],
  [
    'POST_LOGIN_CUSTOMER_CHECK',
    'POST anonymous east/customer/check?{v}',
    account.postLoginCustomerCheck(login),
    { checkCustomerRequest: { phone_country: 'FR', email: 'username', phone: 'phone' } },
  ],
  ['POST_LOGIN_SMS', 'POST anonymous east/customer/login/email?{v}', account.postLoginEmail(code), codeLoginSent],
  [
    'POST_LOGIN',
    'POST anonymous east/customer/login/resendemail',
    account.postLoginResendEmail(login),
    { customerEmailRequest: { email: 'username', phone: 'phone' } },
  ],
  ['POST_LOGIN_SMS', 'POST anonymous east/customer/login/sms?{v}', account.postLoginSms(code), codeLoginSent],
  [
    'POST_LOGIN_TOKEN',
    'POST anonymous east/customer/login/token?{v}',
    account.postLoginToken({ hash: 'hash', user: 'user' }),
    { customerLoginTokenRequest: { hash: 'hash', user: 'user', deviceInfo } },
  ],
  [
    'POST_REGISTER',
    'POST anonymous east/customer/register?{v}',
    account.postRegister(code),
    { customerRegisterRequest: registered },
  ],
  [
    'POST_REMEMBER_PASSWORD',
    'POST anonymous east/customer/recoverpassword?{v}',
    account.postRememberPassword(),
    { customerLoginCodeRequest: { email: 'ana%2B1%40example.com', phone: null, phone_country: 'ES', deviceInfo } },
  ],
  ['PUT_ALERTS_READ', 'PUT customer east/alert/read/7%2F8%3F?{v}', account.putAlertsRead(id)],
  [
    'PUT_CUSTOMER_ADDRESS',
    'PUT customer east/customer/addresses?{v}',
    account.putCustomerAddress({ ...addressForm, addressId: id }),
    { address: { address_id: id, ...addressSent } },
  ],
  [
    'PUT_CUSTOMER_EXTRA_INFO',
    'PUT customer east/customer/extrainfo?{v}',
    account.putCustomerExtraInfo({ offers: false }),
    { customerInfo: { ...noChange, receive_offers: '0' } },
  ],
  [
    'PUT_CUSTOMER_EXTRA_INFO',
    'PUT customer east/customer/extrainfo?{v}',
    account.putCustomerExtraInfo({
      acceptAnalysis: false,
      acceptLocation: true,
      onlyDigitalTicket: true,
      sendVemoTurnPush: false,
      w540StoreCode: 'w540StoreCode',
      defaultPickupShop: 'defaultPickupShop',
      criteriaValue: 'criteriaValue',
      acceptPolitics: true,
      acceptWifi: false,
      newsletters: true,
      notifications: false,
      corrivelaRealPostcode: 'corrivelaRealPostcode',
      buyingForPostcode: 'buyingForPostcode',
      idIslandSelect: 'idIslandSelect',
      phone: 'phone',
      dni: 'dni',
      acceptAnniversary2020: false,
    }),
    {
      customerInfo: {
        accept_analysis: false,
        accept_location: true,
        only_digital_ticket: '1',
        send_vemoturn_push: '0',
        w540_store_code: 'w540StoreCode',
        default_pickup_shop: 'defaultPickupShop',
        product_replace: 'criteriaValue',
        accept_politics: true,
        accept_wifi: false,
        receive_newsletter: '1',
        receive_notifications: '0',
        receive_offers: null,
        corrivela_real_postcode: 'corrivelaRealPostcode',
        buying_for_postcode: 'buyingForPostcode',
        customer_island: 'idIslandSelect',
        customer_telephone: 'phone',
        dni: 'dni',
        accept_anniversary2020: false,
      },
    },
  ],
  [
    'PUT_CUSTOMER_INFO',
    'PUT customer east/customer/info?{v}',
    account.putCustomerInfo(profile),
    {
      customerInfo: {
        firstname: 'name',
        lastname: 'surname',
        email: 'email',
        phone: 'phone',
        code: '',
        code_id: '',
        phone_country: 'ES',
        current_password: ' typed ',
      },
    },
  ],
  [
    'PUT_CUSTOMER_PASSWORD',
    'PUT customer east/customer/password?{v}',
    account.putCustomerNewPassword({ ...newPassword, ...code }),
    {
      customerPassword: {
        code: '1234',
        code_id: 'codeId',
        current_password: '',
        new_password: 'passwordNew',
        confirm_new_password: 'passwordNewRepeat',
      },
    },
  ],
  [
    'PUT_CUSTOMER_SECURITY',
    'PUT customer east/customer/security?{v}',
    account.putCustomerSecurity(securityChange),
    {
      customerSecurity: {
        code: null,
        code_id: null,
        finger_print_active: false,
        two_step_verification: true,
        remember_active_session: false,
        password: ' typed ',
      },
    },
  ],
];

/**
 * The first search contains characters that mean something in a URL: unencoded, `&` would start
 * another parameter and `#` would cut off the rest. So '50% café & #té' must become
 * `50%25%20caf%C3%A9%20%26%20%23t%C3%A9`. The path of the cart conditions lacks the `app/` that
 * `expand` inserts, so that URL is written out.
 */
const catalogRows: Row[] = [
  ['GET_CART', 'GET given west/cart?{v}', catalog.getCart(given)],
  [
    'GET_CART_CONDITIONS',
    'GET customer https://backend.test/rest/east/V1/velmarket-productlimit/checkconditions?{v}',
    catalog.getCartConditions(),
  ],
  ['GET_CATEGORIES', 'GET anonymous east/catalog/categories?{v}', catalog.getCategories()],
  ['GET_CATEGORIES_ID', 'GET anonymous east/catalog/categories/7%2F8%3F?{v}', catalog.getCategoriesId(id)],
  ['GET_HOMES', 'GET customer east/home?{v}', catalog.getHomes()],
  ['GET_PRODUCT', 'GET customer east/catalog/product/7%2F8%3F?{v}', catalog.getProduct(id)],
  ['GET_PROMOTION', 'GET customer east/cart/promotions?{v}', catalog.getPromotion()],
  [
    'GET_SEARCH',
    'GET anonymous west/catalog/search?q=50%25%20caf%C3%A9%20%26%20%23t%C3%A9&{v}',
    catalog.getSearch(given, '50% café & #té', false),
  ],
  ['GET_SEARCH', 'GET anonymous west/catalog/search?q=pan&{v}&m=1', catalog.getSearch(given, 'pan', true)],
  [
    'POST_CART_PRODUCTS',
    'POST customer east/cart/products?{v}&fw=list',
    catalog.postCartProducts(lines, true),
    { productItemRequestList: { items: lines } },
  ],
  [
    'POST_CART_PRODUCTS_REMOVE',
    'POST customer east/cart/products/remove?{v}',
    catalog.postCartProductsRemove(['1', '2']),
    { itemsIds: ['1', '2'] },
  ],
  [
    'POST_CART_PRODUCTS_REMOVE_ALL',
    'POST customer east/cart/products/removeAll?{v}',
    catalog.postCartProductsRemoveAll(),
  ],
  [
    'PUT_CART_PRODUCTS',
    'PUT customer east/cart/products?{v}',
    catalog.putCartProducts(lines, false),
    { productItemRequestList: { items: lines } },
  ],
];

/**
 * A `cardSelected` of '0' or '' means a newly typed card and gives an empty `card_id`, whereas '5'
 * is sent as it is. `auth_req` is in the body only if the caller gives it, as JSON drops
 * undefined. The rewards keep their order: 3, then 1. A generated group of rows runs through the
 * other shipping methods, including none, where `selected_id` is empty, and without a time slot,
 * where both of its fields are empty strings. The delivery zone is saved with an empty store code,
 * so the URL falls back to `main`.
 */
const checkoutRows: Row[] = [
  ['DEL_CUSTOMER_CARD', 'DELETE customer east/customer/cards/7%2F8%3F?{v}', checkout.delCustomerCard(id)],
  ['DEL_GIFT_CARD', 'DELETE customer east/giftcard/remove?{v}', checkout.delGiftCar()],
  [
    'GET_CART_MODIFICATIONS',
    'GET customer east/customer/cart/modifications?old_store_code=west%20%26%20co&{v}',
    checkout.getCartModifications(),
  ],
  ['GET_CART_SHIPPING', 'GET customer east/cart/shipping?{v}', checkout.getCartShipping()],
  ['GET_CORRIVELA_CHECK', 'GET anonymous east/corrivela/check/7%2F8%3F', checkout.getCorrivelaCheck(id)],
  ['GET_CUSTOMER_CARDS', 'GET customer east/customer/cards?{v}', checkout.getCustomerCards()],
  [
    'GET_DELIVERY_ZONE',
    'GET anonymous east/config/deliveryzone?postcode=35001&lang=es&{v}',
    checkout.getDeliveryZone({ postalCode: '35001' }),
  ],
  ['GET_DO_NOT_FORGET', 'GET customer east/cart/dontforget?{v}', checkout.getDoNotForget()],
  ['GET_PICKUP_POINTS', 'GET anonymous east/points?{v}', checkout.getPickupPoints()],
  ['GET_SCHEDULE_MY_RESERVATION', 'GET customer east/timeslots/book?{v}', checkout.getScheduleMyReservation()],
  ['GET_SCHEDULE_RESERVATION', 'GET customer east/timeslots?{v}', checkout.getScheduleReservation()],
  ['GET_TAQUILLA', 'GET customer east/taquillas?{v}', checkout.getTaquillas()],
  [
    'GET_TOTAL_VEMITOS_IN_CHECKOUT',
    'GET customer east/vemitos/customer/totalvemitosplusquote',
    checkout.getTotalVemitosInCheckout(),
  ],
  [
    'GET_URL_CARD_SAVE',
    'GET given west/customer/savecardframe?context=checkout',
    checkout.getUrlCardSave(given, 'checkout'),
  ],
  ['GET_VEMITOS_REWARD', 'GET customer east/vemitos/rewards', checkout.getVemitosReward(undefined)],
  ['GET_VEMITOS_REWARD', 'GET customer east/vemitos/rewards?step=0', checkout.getVemitosReward(true)],
  [
    'POST_CART_GIFT',
    'POST customer east/giftcard/use?{v}',
    checkout.postCardShipping(2.5, '123'),
    { cardInfo: { balance: 2.5, card_number: '123' } },
  ],
  [
    'POST_CART_COUPON',
    'POST given west/cart/coupon?{v}',
    checkout.postCartCoupon(given, 'CODE', false),
    { couponRequest: { coupon_code: 'CODE', remove: false } },
  ],
  [
    'POST_CART_COUPON_CREDIORA',
    'POST given west/cart/credioracoupon?{v}',
    checkout.postCartCouponVM(given, 'CODE', true),
    { couponRequest: { coupon_code: 'CODE', remove: true } },
  ],
  [
    'POST_CART_ORDER',
    'POST customer east/cart/order?{v}',
    checkout.postCartOrder({ ...card, cardDefault: true, cardSelected: '0' }),
    { paymentMethodRequest: { payment_card: cardSent, save_card: true } },
  ],
  [
    'POST_CART_PAYMENT',
    'POST customer east/cart/payment?{v}',
    checkout.postCartPayment(
      {
        cardCVV: '',
        cardExpireDate: '',
        cardHolder: '',
        cardNumber: '',
        cardDefault: false,
        cardSelected: '5',
        password: ' password ',
        rewardsCurrentSelection: [
          { id: 3, name: '', type: '0' },
          { id: 1, name: '', type: '1' },
        ],
      },
      true,
    ),
    {
      paymentMethodRequest: {
        payment_card: { ...cardSent, card_id: '5', name: '', number: '', exp_month: '', exp_year: '', cvc: '' },
        save_card: false,
        auth: ' password ',
        auth_req: true,
        reward_ids: [3, 1],
      },
    },
  ],
  [
    'POST_CART_PAYMENT',
    'POST customer east/cart/payment?{v}',
    checkout.postCartPayment({ ...card, cardDefault: false, cardSelected: '', password: '' }, undefined),
    { paymentMethodRequest: { payment_card: cardSent, save_card: false, auth: '', reward_ids: [] } },
  ],
  [
    'POST_CART_SHIPPING',
    'POST customer east/cart/shipping?{v}',
    checkout.postCartShipping(shipping),
    { shippingMethodRequest: shippingSent },
  ],
  ...(
    [
      ['pickup', 'shop'],
      ['pickuppoint', 'pickupPointsSelect'],
      ['taquillas', 'dataTaquillaSelect'],
      ['', ''],
    ] as const
  ).map(([method, selected_id]): Row => [
    'POST_CART_SHIPPING',
    'POST customer east/cart/shipping?{v}',
    checkout.postCartShipping({ ...shipping, shippingMethod: method, scheduleHours: '' }),
    {
      shippingMethodRequest: {
        ...shippingSent,
        method,
        selected_id,
        timeslot_booking: { timeslot_id: '', book_date: '' },
      },
    },
  ]),
  ['POST_CUSTOMER_CARDS', 'POST customer east/customer/cards?{v}', checkout.postCustomerCard(card), { card: cardSent }],
  [
    'POST_CUSTOMER_CARDS',
    'POST customer east/customer/cards?{v}',
    checkout.postCustomerCard({ ...card, paymentServiceProvider: 'paytpv', idUser: 'idUser', tokenUser: 'tokenUser' }),
    { card: { paytpv_id_user: 'idUser', token: 'tokenUser' } },
  ],
  [
    'POST_CUSTOMER_DELIVERY_ZONE',
    'POST customer main/customer/deliveryzone?{v}',
    checkout.postCustomerDeliverZone({
      defaultPickupShop: 'defaultPickupShop',
      defaultTaquillaShop: 'defaultTaquillaShop',
      postalCode: 'postalCode',
      storeCodeId: 'storeCodeId',
      storeDescription: 'storeDescription',
    }),
    {
      deliveryZone: {
        id: 'storeCodeId',
        description: 'storeDescription',
        store_code: '',
        pickup_shop_id: 'defaultPickupShop',
        taquilla_shop_id: 'defaultTaquillaShop',
        postcode: 'postalCode',
      },
    },
    { ...state, UserReducer: { ...state.UserReducer, storeCode: '' } },
  ],
  [
    'POST_SCHEDULE_RESERVATION_CANCEL',
    'POST customer east/timeslots/release?booking_id=7%2F8%3F&{v}',
    checkout.postScheduleReservationCancel({ scheduleReservation: { id } }),
    {},
  ],
  [
    'POST_SCHEDULE_RESERVATION_START',
    'POST customer east/timeslots/book?{v}',
    checkout.postScheduleReservationStart({ scheduleSelect: slot }),
    { timeslotBookRequest: { timeslot_id: 4, book_date: '01/02/2030' } },
  ],
  [
    'PUT_RENEW_SCHEDULE_RESERVATION',
    'PUT customer east/timeslots/renew?booking_id=7%2F8%3F&{v}',
    checkout.putRenewScheduleReservation({ scheduleReservation: { id } }),
    {},
  ],
];

/**
 * Some ids have a fallback. `getCustomerOrder` prefers the order's `increment_id` to 'other', and
 * uses `incrementId` if the order is null. `getDigitalTicketById` takes the stored 'stored/1' when
 * it gets undefined, and if that is empty too, the path ends in a slash. In the paths of shipping
 * ratings, the boolean becomes 1 for true and 2 for false, unlike `online_order`, which is 1 or 0
 * and comes from `TrackingDeliveryReducer`.
 */
const ordersRows: Row[] = [
  [
    'GET_CUSTOMER_ORDER',
    'GET customer east/customer/orders/7%2F8%3F?{v}',
    orders.getCustomerOrder({ order: { increment_id: id }, incrementId: 'other' }),
  ],
  [
    'GET_CUSTOMER_ORDER',
    'GET customer east/customer/orders/7%2F8%3F?{v}',
    orders.getCustomerOrder({ order: null, incrementId: id }),
  ],
  ['GET_CUSTOMER_ORDERS', 'GET customer east/customer/orders?{v}', orders.getCustomerOrders()],
  ['GET_CUSTOMER_ORDERS_LIST', 'GET given west/customer/ordersList?{v}', orders.getCustomerOrdersList(given)],
  ['GET_DATE_PURCHARSES', 'GET customer east/customer/date_purchases?{v}', orders.getDatePurchases()],
  [
    'GET_DIGITAL_TICKET_BY_ID',
    'GET customer east/customer/digitalticketdetail/7%2F8%3F',
    orders.getDigitalTicketById(id),
  ],
  [
    'GET_DIGITAL_TICKET_BY_ID',
    'GET customer east/customer/digitalticketdetail/stored%2F1',
    orders.getDigitalTicketById(undefined),
  ],
  [
    'GET_DIGITAL_TICKET_BY_ID',
    'GET customer east/customer/digitalticketdetail/',
    orders.getDigitalTicketById(undefined),
    undefined,
    { ...state, DigitalTicketReducer: DigitalTicketReducer.initial },
  ],
  [
    'GET_DIGITAL_TICKET_PAPER_BY_ID',
    'GET customer east/customer/digitalticketpaper/7%2F8%3F',
    orders.getDigitalTicketPaperById(id),
  ],
  ['GET_DIGITAL_TICKETS', 'GET customer east/customer/digitaltickets', orders.getDigitalTickets()],
  ['GET_ORDER_INFO', 'GET customer east/wallet/order/info/7%2F8%3F?{v}', orders.getOrderInfo(id)],
  [
    'GET_PURCHARSES',
    'GET customer east/customer/purchases?{v}&start_date=2030-01-01&end_date=2030-01-31',
    orders.getPurchases('2030-01-01', '2030-01-31'),
  ],
  ['GET_RATING_PURCHASE', 'GET customer east/customer/digitalticketrating/7%2F8%3F', orders.getRatingPurchase(id)],
  ['GET_RATING_RESULT', 'GET customer east/customer/digitalticketratingresults/7%2F8%3F', orders.getRatingResult(id)],
  [
    'GET_SHIPPING_RATING',
    'GET customer east/customer/shippingrating/7%2F8%3F/1?{v}',
    orders.getShippingRating(id, true),
  ],
  [
    'GET_SHIPPING_RATING_RESULT',
    'GET customer east/customer/shippingratingresults/7%2F8%3F/2?{v}',
    orders.getShippingRatingResult(id, false),
  ],
  [
    'GET_DIGITAL_TICKET_DELIVERING',
    'GET customer east/customer/shippingtracking/delivering?{v}',
    deliveries.getShippingTracking(),
  ],
  [
    'GET_TRACKING_DELIVERY',
    'GET customer east/customer/shippingtracking/7%2F8%3F?{v}&online_order=1',
    deliveries.getTrackingDelivery(id),
  ],
  [
    'GET_TRACKING_DELIVERY',
    'GET customer east/customer/shippingtracking/7%2F8%3F?{v}&online_order=0',
    deliveries.getTrackingDelivery(id),
    undefined,
    { ...state, TrackingDeliveryReducer: TrackingDeliveryReducer.initial },
  ],
  [
    'POST_CUSTOMER_CANCEL_ORDER',
    'POST customer east/customer/cancelorder/7%2F8%3F?{v}',
    orders.postCustomerCancelOrder(id),
  ],
  ['POST_CUSTOMER_REORDER', 'POST customer east/customer/reorder/7%2F8%3F?fw=list&{v}', orders.postCustomerReOrder(id)],
  [
    'POST_CUSTOMER_REORDER_TICKET',
    'POST customer east/customer/reorderticket/7%2F8%3F?{v}',
    orders.postCustomerReOrderTicket(id),
  ],
  [
    'POST_DIGITAL_TICKET_ADD',
    'POST customer east/customer/addticket',
    orders.postDigitalTicketAdd('QR'),
    { digitalTicketRequest: { ticket_id: 'QR' } },
  ],
  [
    'POST_INVOICE',
    'POST customer east/invoice',
    orders.postInvoice(invoice),
    {
      invoiceForm: {
        order_id: 'purchaseId',
        online: 0,
        nif: 'dni',
        name: 'name',
        email: 'email',
        street: 'address',
        is_new: true,
        postcode: 'postalCode',
        city: 'city',
        phone: 'phone',
      },
    },
  ],
  [
    'POST_RATING_PURCHASE',
    'POST customer east/customer/digitalticketrating/7%2F8%3F',
    orders.postRatingPurchase(id, results),
    { questionResultList: { questionResults: results } },
  ],
  [
    'POST_SHIPPING_RATING',
    'POST customer east/customer/shippingrating/7%2F8%3F/2?{v}',
    orders.postShippingRating(id, false, results),
    { questionResultList: { questionResults: results } },
  ],
];

/**
 * The coupon rows show optional parameters: `valid` and `applied` are missing from the first URL
 * and present in the second. A gift card's number loses its spaces and becomes a JSON number, so
 * '1234 5678 9012 3' is sent as 1234567890123. The wallet requests take the card type from
 * `WalletReducer`, whose `cardId` '1/2' must appear in a path as `1%2F2`. `getWalletCardRestricts`
 * is different: its caller passes both ids. Removing a card sends the PIN from the settings, not
 * the typed one.
 */
const loyaltyRows: Row[] = [
  ['DEL_CUSTOMER_GIFT_CARD', 'DELETE customer east/customer/giftcards/7%2F8%3F', loyalty.delCustomerGiftCard(id)],
  [
    'GET_COUPONS',
    'GET customer east/kupla/coupons?active=true&used=false&checkout=true&{v}',
    loyalty.getCoupons(undefined, true, undefined),
  ],
  [
    'GET_COUPONS',
    'GET customer east/kupla/coupons?active=true&valid=true&used=true&checkout=false&applied=false&{v}',
    loyalty.getCoupons(true, false, { hasParam: true, value: false }),
  ],
  [
    'GET_CUSTOMER_GIFT_CARD_MOVEMENTS',
    'GET customer east/customer/giftcardmovements/7%2F8%3F',
    loyalty.getCustomerGiftCardMovements(id),
  ],
  ['GET_CUSTOMER_GIFT_CARDS', 'GET customer east/customer/giftcards', loyalty.getCustomerGiftCards()],
  ['GET_HISTORY_VEMITOS_TABLE', 'GET customer east/vemitos/customer/history', loyalty.getHistoryVemitosTable()],
  ['GET_TOTAL_VEMITOS', 'GET customer east/vemitos/customer/totalvemitos', loyalty.getTotalVemitos()],
  [
    'GET_VEMITOS_ABOUT_EXPIRE',
    'GET customer east/vemitos/customer/packages/nextoexpire',
    loyalty.getVemitosAboutToExpire(),
  ],
  ['GET_VEMO_BP_CARDS', 'GET customer east/customer/bpcard?{v}', loyalty.getVemoBPCards()],
  ['GET_VEMO_BP_MOVEMENTS', 'GET customer east/customer/bpcardmovements/7%2F8%3F', loyalty.getVemoBPMovements(id)],
  [
    'GET_WALLET_CARD_RESTRICTS',
    'GET customer east/wallet/cardrestricts/1%2F2/7%2F8%3F?{v}',
    loyalty.getWalletCardRestricts('1/2', id),
  ],
  ['GET_WALLET_CARDS', 'GET customer east/wallet/cards?{v}', loyalty.getWalletCards()],
  [
    'GET_WALLET_CARDS_WITH_RESTRICTIONS',
    'GET customer east/wallet/checkout/restricted?{v}',
    loyalty.getWalletCardsWithRestrictions(),
  ],
  [
    'GET_WALLET_CARD_TRANSACTIONS',
    'GET customer east/wallet/cardhistory/1%2F2/7%2F8%3F?{v}',
    loyalty.getWalletCardTransactions(id),
  ],
  ['GET_WALLET_CARD_TYPES', 'GET customer east/wallet/cardtypes?{v}', loyalty.getWalletCardTypes()],
  ['GET_WALLET_CHECKOUT_INFO', 'GET customer east/wallet/checkout/info?{v}', loyalty.getWalletCheckoutInfo()],
  [
    'GET_WALLET_ONE_TYPE_USER_CARDS',
    'GET customer east/wallet/cards?type=1%2F2&{v}',
    loyalty.getWalletOneTypeUserCards(),
  ],
  ['GET_WALLET_USER_CARD_TYPES', 'GET customer east/wallet/customer/cardtypes?{v}', loyalty.getWalletUserCardTypes()],
  [
    'POST_ACTIVE_COUPON',
    'POST customer east/kupla/coupons/active?{v}',
    loyalty.postActivateCoupon('CODE', false),
    { activeCouponRequest: { coupon_code: 'CODE', active: false } },
  ],
  [
    'POST_ASSIGN_COUPON',
    'POST customer east/kupla/coupons/add?{v}',
    loyalty.postAssignCoupon('CODE'),
    { addCouponRequest: { coupon_code: 'CODE' } },
  ],
  [
    'POST_CUSTOMER_GIFT_CARD_ADD',
    'POST customer east/customer/addgiftcard',
    loyalty.postCustomerGiftCardAdd({ cardNumber: '1234 5678 9012 3' }),
    { giftCardRequest: { card_number: 1234567890123 } },
  ],
  ['POST_VEMO_BP_BURN', 'POST customer east/vemobp/burn/1?{v}', loyalty.postVemoBPBurn(true), {}],
  ['POST_VEMO_BP_BURN', 'POST customer east/vemobp/burn/0?{v}', loyalty.postVemoBPBurn(false), {}],
  [
    'POST_VEMO_BP_CARD_REMOVE',
    'POST customer east/customer/removebpcard?{v}',
    loyalty.postVemoBPCardRemove(id),
    { bpCard: { bp_card_id: id } },
  ],
  [
    'POST_VEMO_BP_LOGIN',
    'POST customer east/vemobp/login?{v}',
    loyalty.postVemoBPLogin({ cardNumber: 'cardNumber', password: ' password ', username: 'username' }),
    { bpLoginRequest: { card: 'cardNumber', username: 'username', password: ' password ' } },
  ],
  ['POST_VEMO_BP_LOGIN_REMOVE', 'POST customer east/vemobp/remove?{v}', loyalty.postVemoBPLoginRemove(), {}],
  [
    'POST_WALLET_APPLY_CARD_AMOUNT',
    'POST customer east/wallet/checkout/apply?{v}',
    loyalty.postWalletApplyCardAmount(amounts),
    { checkoutApplyCardRequest: { items: amounts } },
  ],
  [
    'POST_WALLET_CARD_ASSIGN',
    'POST customer east/wallet/card/assign?{v}',
    loyalty.postWalletAssignCard(),
    {
      card: {
        card_type: { code: 'cardType', id: '1/2' },
        number: 'cardNumber',
        pin_code: ' pin ',
        accept_wallet_crm: true,
      },
    },
  ],
  [
    'POST_WALLET_REMOVE',
    'POST customer east/wallet/card/remove?{v}',
    loyalty.postWalletRemove('22'),
    {
      card: {
        card_type: { code: 'cardType', id: '1/2', name: null, active: null, image: null, description: null },
        number: '22',
        status_label: null,
        balance_amount: null,
        has_restrict: null,
        history: null,
        pin_code: 'removal pin',
        accept_wallet_crm: true,
      },
    },
  ],
  [
    'POST_WALLET_REMOVE_CARD_AMOUNT',
    'POST customer east/wallet/checkout/remove?{v}',
    loyalty.postWalletRemoveCardAmount(amounts),
    { checkoutApplyCardRequest: { items: amounts } },
  ],
];

/**
 * Affluence and time slots get the whole session but use just its store, so 'west' goes with the
 * anonymous token. Booking and cancelling use both. The shop code 'w540' comes from
 * `UserExtraInfoReducer`. "no" stands for a request without an Authorization header, as the Wi-Fi
 * portal must not receive a token. A turn without a section sends null, since undefined would
 * vanish from the JSON.
 */
const instoreRows: Row[] = [
  ['DEL_FAST_PASS', 'DELETE given west/fastpass/book?{v}', instore.delFastPassBook(given)],
  [
    'GET_FAST_PASS_AFFLUENCE',
    'GET anonymous west/fastpass/affluence/7%2F8%3F?{v}',
    instore.getFastPassAffluence({ ...given, shop: { id } }),
  ],
  ['GET_FAST_PASS_BOOK', 'GET customer east/fastpass/book?{v}', instore.getFastPassBook()],
  [
    'GET_FAST_PASS_TIMESLOTS',
    'GET anonymous west/fastpass/timeslots/7%2F8%3F?{v}',
    instore.getFastPassTimeslots({ ...given, shop: { id } }),
  ],
  ['GET_SCAN', 'GET anonymous east/catalog/ean/7%2F8%3F?{v}', instore.getScan(id)],
  ['GET_SHOP', 'GET anonymous east/shops?{v}', instore.getShop()],
  ['GET_VEMO_TURN', 'GET customer east/vemoturns?shop_code=w540', instore.getVemoTurn()],
  ['GET_WIFI_URL', 'GET customer east/wifi/url?{v}', instore.getWifiUrl()],
  ['GET_WIFI_URL_CONFIRMATION', 'GET no http://wifi.test/login', app.getWifiUrlConfirmation()],
  [
    'POST_FAST_PASS_BOOK',
    'POST given west/fastpass/book?{v}',
    instore.postFastPassBook({ ...given, scheduleHours: { id: 4 }, schedulePeople: 2 }),
    { timeslotBookRequest: { timeslot_id: 4, people: 2 } },
  ],
  [
    'POST_VEMO_TURN',
    'POST customer east/vemoturn?{v}',
    instore.postVemoTurn({ section_id: '3' }),
    { vemoturn: { shop_code: 'w540', section_id: '3' } },
  ],
  [
    'POST_VEMO_TURN',
    'POST customer east/vemoturn?{v}',
    instore.postVemoTurn(undefined),
    { vemoturn: { shop_code: 'w540', section_id: null } },
  ],
];

/**
 * `getParticipationsByScratchValue` changes its tag along with the URL, and treats undefined like
 * false. 'A &B' checks that a code is encoded in the query, where a bare `&` would end it. An
 * island is sent as the `value` of the chosen option, and left out when it is 0.
 */
const campaignsRows: Row[] = [
  [
    'GET_ALL_PARTICIPATIONS',
    'GET customer east/anniversary2020/customer/participations?{v}',
    campaigns.getAllParticipations(),
  ],
  ['GET_BLACK_FRIDAY_ISLANDS', 'GET anonymous east/blackfriday/islands?{v}', campaigns.getBlackFridayIslands()],
  ['GET_BLACK_FRIDAY_SHOP', 'GET anonymous east/blackfriday/shops?{v}', campaigns.getBlackFridayShop()],
  [
    'GET_SCRATCHED_PARTICIPATIONS',
    'GET customer east/anniversary2020/customer/participations?scratch=true&{v}',
    campaigns.getParticipationsByScratchValue(true),
  ],
  [
    'GET_UNSCRATCHED_PARTICIPATIONS',
    'GET customer east/anniversary2020/customer/participations?scratch=false&{v}',
    campaigns.getParticipationsByScratchValue(undefined),
  ],
  [
    'POST_ANNIVERSARY_RASCA',
    'POST given west/anniversary2020/rasca?rasca_code=A%20%26B&{v}',
    campaigns.postAnniversaryRasca({ ...given, anniversaryRascaCode: 'A &B' }),
    {},
  ],
  [
    'POST_ASSOCIATE_TO_RAFFLE',
    'POST customer east/anniversary2020/registerParticipation?{v}',
    campaigns.postRegisterCodeForRaffle('CODE'),
    { rasca_code: 'CODE' },
  ],
  [
    'POST_RGPD_REGISTER',
    'POST customer east/anniversary2020/customer/rgpd?{v}',
    campaigns.postRgpdUserForm({ dni: 'dni', phone: 'phone', island: { value: '3', label: '' } }),
    { taxvat: 'dni', phone: 'phone', island: '3' },
  ],
  [
    'POST_RGPD_REGISTER',
    'POST customer east/anniversary2020/customer/rgpd?{v}',
    campaigns.postRgpdUserForm({ dni: 'dni', phone: 'phone', island: 0 }),
    { taxvat: 'dni', phone: 'phone' },
  ],
  [
    'POST_SCRATCH_PARTICIPATION',
    'POST customer east/anniversary2020/scratch?{v}',
    campaigns.postScratchParticipation('CODE'),
    { rasca_code: 'CODE' },
  ],
];

/**
 * For a contact request, `accept_politics` is 2 with an access token, even if the box isn't
 * ticked, 1 with a ticked box and 0 otherwise. `as const` keeps the pairs as tuples with exact
 * types. Note the two shapes of `itemsRequest`: an object with `items` when lines are added, but a
 * plain array of ids when they are removed or put into the cart. A sponsorship uses the token it
 * is given with the store of the state. Unsubscribing sends empty strings for both settings.
 */
const contentRows: Row[] = [
  ['DEL_WISHLIST', 'DELETE customer east/wishlists/7%2F8%3F?{v}', content.delWishList(id)],
  ['GET_CMS', 'GET anonymous east/cms/page/7%2F8%3F?{v}', content.getCms({ cmsSelect: id })],
  ['GET_CMS_BLOCK', 'GET anonymous east/cms/block/7%2F8%3F?{v}', content.getCmsBlock({ cmsBlockSelect: id })],
  ['GET_NEWS', 'GET anonymous east/blog/posts?{v}', content.getNews()],
  ['GET_NEWS_DETAILS', 'GET anonymous east/blog/post/7%2F8%3F?{v}', content.getNewsDetails({ idSelectNews: id })],
  ['GET_PUBLITAS_BROCHURES', 'GET anonymous east/publitas/brochures', content.getPublitasBrochure()],
  ['GET_RECIPES', 'GET anonymous east/recipes?{v}', content.getRecipes()],
  ['GET_RECIPES_DETAILS', 'GET anonymous east/recipe/7%2F8%3F?{v}', content.getRecipesDetails({ idSelectRecipes: id })],
  ['GET_WISHLISTS', 'GET customer east/wishlists?{v}', content.getWishLists()],
  ['GET_WISHLISTS_VM', 'GET customer east/wishlists/velmarket?{v}', content.getWishListsVM()],
  ...(
    [
      [{ accessToken: 'token', checkBoxTerms: false }, 2],
      [{ accessToken: '', checkBoxTerms: true }, 1],
      [{ accessToken: '', checkBoxTerms: false }, 0],
    ] as const
  ).map(([who, accept_politics]): Row => [
    'POST_CUSTOMER_CONTACT',
    'POST anonymous east/customer/contact?{v}',
    content.postCustomerContact({ ...contact, ...who }),
    { contactRequest: { ...contactSent, accept_politics } },
  ]),
  [
    'POST_SPONSORSHIP',
    'POST given east/customer/sponsorship?{v}',
    campaigns.postSponsorship({ email: 'email', message: 'message', name: 'name' }, 'given'),
    { sponsorshipRequest: { name: 'name', email: 'email', message: 'message' } },
  ],
  [
    'POST_WISHLIST_CREATE',
    'POST customer east/wishlists?{v}',
    content.postWishListCreate({ listName: 'listName' }),
    { wishlist: { name: 'listName' } },
  ],
  [
    'POST_WISHLIST_ITEMS',
    'POST customer east/wishlists/items?{v}',
    content.postWishListItems(listLines),
    { itemsRequest: { items: listLines } },
  ],
  [
    'POST_WISHLIST_ITEMS_CART',
    'POST customer east/wishlists/items/cart?wishlist_id=7%2F8%3F&fw=list&{v}',
    content.postWishListItemsCart({ listSelected: id }, ['1', '2']),
    { itemsRequest: ['1', '2'] },
  ],
  [
    'POST_WISHLIST_ITEMS_REMOVE',
    'POST customer east/wishlists/items/remove?{v}',
    content.postWishListItemsRemove(['1', '2']),
    { itemsRequest: ['1', '2'] },
  ],
  [
    'POST_WISHLIST_SHARE',
    'POST customer east/wishlists/share?{v}',
    content.postWishListShare({ emailToShare: 'emailToShare', listSelected: id }),
    { wishlistShareRequest: { wishlist_id: id, email: 'emailToShare' } },
  ],
  [
    'POST_WISHLIST_SUBSCRIBE',
    'POST customer east/wishlists/subscribe?{v}',
    content.postWishListSubscribe({ optionDaySelected: 'day', optionSubscribeSelect: 'often' }, id),
    { wishlistSubscribeRequest: { wishlist_id: id, freq: 'day', next: 'often' } },
  ],
  [
    'POST_WISHLIST_UNSUBSCRIBE',
    'POST customer east/wishlists/unsubscribe?{v}',
    content.postWishListUnsubscribe(id),
    { wishlistSubscribeRequest: { wishlist_id: id, freq: '', next: '' } },
  ],
  [
    'POST_WISHLIST_VM_ITEMS_CART',
    'POST customer east/wishlists/velmarket/items/cart?wishlist_id=7%2F8%3F&{v}',
    content.postWishListVMItemsCart({ listSelected: id }, ['1', '2']),
    { itemsRequest: ['1', '2'] },
  ],
  [
    'POST_WISHLIST_VM_RETRIEVE',
    'POST customer east/wishlists/velmarket/retrieve?velmarket_id=7%2F8%3F&wishlist_id=9&fw=list&{v}',
    content.postWishListVMRetrieve({ listSelected: id }, ['1', '2'], '9'),
    { itemsRequest: ['1', '2'] },
  ],
];

/**
 * The tests below go through this list, so a new table has no effect until it is spread in here.
 */
const rows = [
  ...appRows,
  ...accountRows,
  ...catalogRows,
  ...checkoutRows,
  ...ordersRows,
  ...loyaltyRows,
  ...instoreRows,
  ...campaignsRows,
  ...contentRows,
];

/**
 * The headers are typed as a plain record, so that `requestsOf` can read `headers.Authorization`
 * directly.
 */
const fetchMock = jest.fn<Promise<Response>, [string, RequestInit & { headers: Record<string, string> }]>();

// The calls must be cleared before each test: `requestsOf` returns whatever the mock has recorded,
// so requests of an earlier test would show up in the next one.
beforeEach(() => {
  // A function creates a new response for each call, because the body of a `Response` can be read
  // only once. The empty object satisfies the default parser. Stricter parsers may reject it,
  // which doesn't matter here, as the request has been recorded by then.
  fetchMock.mockReset().mockImplementation(async () => new Response('{}'));
  // Hide the log messages about malformed responses.
  jest.spyOn(console, 'log').mockImplementation(() => {});
  // Put in place before each test and not restored, so no test in this suite reaches the network.
  global.fetch = fetchMock as typeof fetch;
});

/** Sends an operation, and returns the requests that the app has made. */
async function requestsOf(operation: Operation<unknown>, from: Partial<RootState> = state) {
  // A new store for each call keeps the operations from affecting one another. Waiting for the
  // dispatch matters: `build` may be asynchronous, as with the device id, and `fetch` is called
  // only after it.
  await makeStore(from).dispatch(sendRequest(operation, {}));
  // Turns a recorded call into the notation of the rows: 'Bearer customer' becomes 'customer', and
  // a missing header becomes 'no'. The body is parsed, so the order of its keys doesn't matter. A
  // request without a body keeps undefined.
  return fetchMock.mock.calls.map(([url, { method, headers, body }]) => ({
    tag: operation.tag,
    request: `${method} ${headers.Authorization?.replace('Bearer ', '') ?? 'no'} ${url}`,
    body: typeof body === 'string' ? JSON.parse(body) : body,
  }));
}

const expand = (request: string) =>
  request.replace(/ (east|west|main)\//, ' https://backend.test/rest/$1/app/V1/').replace('{v}', 'apiVersion=12');

// The placeholders show the tag and the request in the test's name, which tells apart rows that
// share a tag.
test.each(rows)('sends %s: %s', async (...[tag, request, operation, body, from]) => {
  // Comparing with a list of one also catches an operation that sends nothing or sends twice. For
  // a row without a body, `toEqual` treats undefined like a missing field, but it would report a
  // body that was sent.
  expect(await requestsOf(operation, from)).toEqual([{ tag, request: expand(request), body }]);
});

/** Requests whose URL contains a store code. */
const backendRows = rows.filter(([, request]) => expand(request) !== request);

// Catches a path or method that the app uses and the sandbox lacks. The path comes from the
// request really sent, not from the row's text.
test.each(backendRows)('the sandbox knows %s: %s', async (...[, , operation, , from]) => {
  // The result isn't needed: this call is made to fill `fetchMock` with the request.
  await requestsOf(operation, from);
  // The defaults satisfy the types. If nothing was sent, `url` is empty and `new URL` below
  // throws, so the test fails instead of passing unnoticed.
  const [[url = '', { method } = {}] = []] = fetchMock.mock.calls;
  // Add an id if the path lacks one.
  const path = new URL(url).pathname.replace(/\/$/, '/7');
  // A new server for each row, so that a POST or DELETE can't change what later rows find. Just
  // the path and the method are passed on, without query, headers or body.
  const response = await (await createServer().request(path, { method })).text();
  // Only an unknown path or a wrong method counts as a failure. Other complaints are fine, for
  // example about the body, which was left out above.
  expect(response).not.toMatch(/there is no \/rest| takes [A-Z]+/);
});

// Compares in both directions: a new tag in `RequestTypes` needs a row here, and a removed one
// must lose its rows.
test('every tag has a row in this test, except for an unused one', () => {
  // The set drops repeated tags, since several rows may share one. The unused tag is added after
  // that, so once a row uses it, it is in the list twice and the test fails: then the exception
  // has to go. Both sides are sorted because their order has no meaning.
  expect([...new Set(rows.map(([tag]) => tag)), 'POST_VEMO_BP_CARD'].toSorted()).toEqual(
    Object.keys(RequestTypes).toSorted(),
  );
});

/** Requests that no `damagedResponses.test.tsx` sends. */
const untested = [
  // Sent automatically, for example at each start.
  'POST customer/pushnotification',
  // Only sent after a tap on a login link.
  'POST customer/login/token',
  // `cart/credioracoupon` is tested and works alike.
  'POST cart/coupon',
  // Not used by any screen yet.
  'POST customer/cards',
  'DELETE giftcard/remove',
  'GET customer/digitaltickets',
  'GET customer/orders',
  // Not covered yet.
  'GET cms/block/:id',
  'GET cms/page/:id',
  'GET wallet/cardrestricts/:id/:id',
  // The Wi-Fi portal isn't the backend. The receipt request is tested with a numeric id.
  'GET /login',
  'GET customer/digitalticketdetail/',
  'GET customer/digitalticketdetail/stored%2F1',
];

// Makes sure that a new request gets a test with damaged responses, or an entry in `untested` with
// its reason.
test('every request is tested with damaged responses, except the `untested` ones', () => {
  // The path is relative to the working directory, so the tests must be started from the root of
  // the project.
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' });
  // Found by the end of the name, so such a test counts in whichever folder it lies, as long as it
  // keeps this file name.
  const testFiles = files.filter((file) => file.endsWith('damagedResponses.test.tsx'));
  // Reads the test files as text and collects what stands between `sends: [` and the next `]`. The
  // names must therefore be written out there as literals: one from a variable or a spread isn't
  // found, and a `]` within a name would end the list early. A file without such a list adds
  // nothing.
  const sent = testFiles.flatMap((file) => readFileSync(`src/${file}`, 'utf8').match(/(?<=sends: \[)[^\]]*/g)).join();
  // Reduces the rows to patterns, so that rows differing only in their ids or query count as one
  // request.
  const requests = rows.map(([, request]) => {
    // Splits at the spaces into method, token and URL, and skips the token. This works because the
    // URLs are encoded and contain no spaces themselves.
    const [method, , url = ''] = expand(request).split(' ');
    // For example, "GET anonymous east/cms/page/7%2F8%3F?{v}" ends up as 'GET cms/page/:id', the
    // form used in `untested`.
    return getRequestPattern(method, url);
  });
  // The search includes the quotes, so that 'GET cart' isn't found within 'GET cart/shipping'. As
  // the lists must be equal, `untested` can't go stale: an entry has to be removed as soon as a
  // test for it exists. The names there need single quotes, because that is what is searched for.
  expect([...new Set(requests)].filter((name) => !sent.includes(`'${name}'`)).toSorted()).toEqual(untested.toSorted());
});

// In these cases `build` has nothing to send and gives undefined. The second case needs `guest`,
// as the usual state has a token and would send the request.
test.each<[string, Operation<unknown>, Partial<RootState>?]>([
  ['purchases without a last day', orders.getPurchases('2030-01-01', undefined)],
  ["a guest's booking", instore.getFastPassBook(), guest],
])('sends nothing for %s', async (...[, operation, from]) => {
  // For a case without a state, `from` is undefined, so the default of `requestsOf` applies.
  expect(await requestsOf(operation, from)).toEqual([]);
});

// The state holds two postal codes: the one typed into the registration and
// `corrivelaRealPostcode`. The ordinary row of `POST_REGISTER` expects the typed '35001' although
// the other one is filled in. With either of these configurations, the saved '38001' takes
// precedence, and if it is empty, the typed one is sent, without its spaces.
test.each([
  ['with Corrivela', { corrivelaPostcode: ' 35001 ' }, '38001', '38001'],
  ['in the seasonal sale', { blackFridayStore: true }, '38001', '38001'],
  ['in the seasonal sale, without a saved one', { blackFridayStore: true }, '', '35001'],
])("a registration %s contains the customer's own postal code", async (_name, configuration, real, postcode) => {
  // The nested spreads matter: giving just the changed fields would replace a whole slice, and
  // with it the rest of the data that the registration reads. `matched` is set to true in addition
  // to the configuration of the case.
  const from = {
    ...state,
    AppReducer: { ...state.AppReducer, ...configuration },
    UserReducer: { ...state.UserReducer, matched: true },
    UserExtraInfoReducer: { ...state.UserExtraInfoReducer, corrivelaRealPostcode: real },
  };
  // Takes the first recorded request. If none was sent, `sent` is undefined.
  const [sent] = await requestsOf(account.postRegister(code), from);
  // Looks at the postal code alone, because the full body is already compared in `accountRows`.
  // The `?.` stops the whole chain, so a missing request gives undefined and fails the comparison.
  expect(sent?.body.customerRegisterRequest.postcode).toBe(postcode);
});
