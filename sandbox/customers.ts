/*
 * Holds the sandbox's customer accounts and finds one by e-mail or phone. Each sample account
 * states only what sets it apart, and `createCustomer` fills in the rest from the defaults. The
 * list is resettable state, so read it through `customers.now` each time instead of keeping a
 * reference.
 */
import { defaultStore } from './places';
import { createResettableState } from './state';

/**
 * Both values are truthy in JavaScript, so compare with '1' instead of testing the field directly.
 */
type YesNo = '0' | '1';

/**
 * Mixes booleans, `YesNo` texts and nullable fields. A new field also needs a value in
 * `defaultExtraInfo`, which must be complete.
 */
export type ExtraInfo = {
  accept_politics: boolean;
  accept_analysis: boolean;
  accept_location: boolean;
  accept_wifi: boolean;
  accept_beacons: boolean;
  accept_third_party: boolean;
  accept_anniversary2020: boolean;
  anniversary_history: string;
  receive_newsletter: YesNo;
  receive_notifications: YesNo;
  receive_offers: YesNo;
  only_digital_ticket: YesNo;
  send_vemoturn_push: YesNo;
  /**
   * Not a `YesNo`: the sample customers use '0', '1' and '2'.
   */
  product_replace: string;
  default_pickup_shop: string;
  has_used_coupons: boolean;
  corrivela_real_postcode: string;
  qr_id: string;
  offline_qr_id: string | null;
  pkpass_id: string;
  w540_store_code: string;
  customer_island: number | null;
  customer_telephone: string | null;
  dni: string | null;
  buying_for_postcode: string;
  store_code: string;
};

export type Customer = {
  /**
   * Carts and entry bookings are looked up by this, so two customers must not share it.
   */
  id: string;
  firstname: string;
  lastname: string;
  email: string;
  /**
   * Without a country prefix. A search by phone compares this and `phone_country`, and both must
   * match exactly.
   */
  phone: string;
  phone_country: string;
  /** True if the customer has confirmed the phone number with a code. Only then can they log in by SMS. */
  isPhoneValidated: boolean;
  password: string;
  /**
   * Second step of the login: a code by SMS (two-step verification), a code by e-mail (unknown device), or the
   * confirmation link in an e-mail.
   */
  loginAsksFor?: 'smsCode' | 'emailCode' | 'confirmation';
  /** Identifies the customer in requests. */
  token: string;
  extraInfo: ExtraInfo;
};

/**
 * Spread into a new object for each customer, so changing one customer's info leaves the defaults
 * and the other customers alone. That holds as long as the values are plain: a nested object would
 * be shared.
 */
export const defaultExtraInfo: ExtraInfo = {
  accept_politics: false,
  accept_analysis: false,
  accept_location: false,
  accept_wifi: false,
  accept_beacons: false,
  accept_third_party: false,
  accept_anniversary2020: false,
  anniversary_history: '',
  receive_newsletter: '0',
  receive_notifications: '0',
  receive_offers: '0',
  only_digital_ticket: '0',
  send_vemoturn_push: '0',
  product_replace: '0',
  default_pickup_shop: '',
  has_used_coupons: false,
  corrivela_real_postcode: '',
  qr_id: '',
  offline_qr_id: null,
  pkpass_id: '',
  w540_store_code: '',
  customer_island: null,
  customer_telephone: null,
  dni: null,
  buying_for_postcode: '',
  store_code: defaultStore,
};

/**
 * Builds a customer from the required fields, with later spreads winning over earlier ones. `info`
 * is merged field by field, but an `extraInfo` passed directly would replace the whole merged
 * block.
 */
const createCustomer = (
  input: Pick<Customer, 'email' | 'firstname' | 'id' | 'lastname' | 'password' | 'phone' | 'token'> &
    Partial<Customer> & { info?: Partial<ExtraInfo> },
): Customer => {
  // Takes `info` out, so that it doesn't end up as an extra field of the customer.
  const { info, ...rest } = input;
  // Gives the file names below: `sandbox-ana` becomes `ana`, then `ana.png` and `ana.pkpass`.
  const name = rest.token.replace('sandbox-', '');
  // The order matters: `rest` comes last, so `isPhoneValidated: false` beats the default of true,
  // and `info` follows `accept_politics`, so a new customer can still have accepted nothing.
  return {
    phone_country: 'ES',
    isPhoneValidated: true,
    extraInfo: {
      ...defaultExtraInfo,
      accept_politics: true,
      qr_id: `${name}.png`,
      pkpass_id: `${name}.pkpass`,
      ...info,
    },
    ...rest,
  };
};

/** All customers. The sample data has at least one for each kind of login. */
export const customers = createResettableState((): readonly Customer[] => [
  // Main account for trying out the app: easy to type.
  createCustomer({
    id: '1000',
    firstname: 'Ana',
    lastname: 'Suárez Marrero',
    email: 'ana@example.com',
    phone: '612345678',
    password: 'velmarket',
    token: 'sandbox-ana',
    info: {
      has_used_coupons: true,
      customer_island: 1,
      buying_for_postcode: '35002',
      default_pickup_shop: '101',
      w540_store_code: '4101',
      send_vemoturn_push: '1',
    },
  }),
  // Has sample data for almost every feature.
  createCustomer({
    id: '1001',
    firstname: 'Carmen',
    lastname: 'Santana Déniz',
    email: 'carmen@velmarket.example',
    phone: '600100101',
    password: 'Guanche1',
    token: 'sandbox-carmen',
    info: {
      has_used_coupons: true,
      accept_analysis: true,
      accept_location: true,
      receive_newsletter: '1',
      receive_notifications: '1',
      receive_offers: '1',
      send_vemoturn_push: '1',
      product_replace: '1',
      default_pickup_shop: '101',
      w540_store_code: '4101',
      offline_qr_id: '2900001001001',
      customer_island: 1,
      customer_telephone: '600100101',
      dni: '12345678Z',
      buying_for_postcode: '35002',
    },
  }),
  // Lives on another island.
  createCustomer({
    id: '1002',
    firstname: 'Airam',
    lastname: 'Hernández Luis',
    email: 'airam@velmarket.example',
    phone: '600100202',
    password: 'Guanche2',
    token: 'sandbox-airam',
    info: {
      only_digital_ticket: '1',
      product_replace: '2',
      default_pickup_shop: '201',
      w540_store_code: '4201',
      offline_qr_id: '2900001001002',
      customer_island: 2,
      buying_for_postcode: '38201',
      store_code: 'velmarket_tf',
    },
  }),
  // Has just registered and accepted nothing yet.
  createCustomer({
    id: '1003',
    firstname: 'Nayra',
    lastname: 'Cabrera Melián',
    email: 'nayra@velmarket.example',
    phone: '600100303',
    isPhoneValidated: false,
    password: 'Guanche3',
    token: 'sandbox-nayra',
    info: { accept_politics: false },
  }),
  createCustomer({
    id: '1004',
    firstname: 'Yeray',
    lastname: 'Quintana Ojeda',
    email: 'yeray@velmarket.example',
    phone: '600100404',
    password: 'Guanche4',
    loginAsksFor: 'smsCode',
    token: 'sandbox-yeray',
    info: { buying_for_postcode: '35100', default_pickup_shop: '104' },
  }),
  createCustomer({
    id: '1005',
    firstname: 'Idaira',
    lastname: 'Ramos Falcón',
    email: 'idaira@velmarket.example',
    phone: '600100505',
    password: 'Guanche5',
    loginAsksFor: 'emailCode',
    token: 'sandbox-idaira',
    info: { buying_for_postcode: '35200', default_pickup_shop: '103' },
  }),
  createCustomer({
    id: '1006',
    firstname: 'Doramas',
    lastname: 'Vega Alonso',
    email: 'doramas@velmarket.example',
    phone: '600100606',
    isPhoneValidated: false,
    password: 'Guanche6',
    loginAsksFor: 'confirmation',
    token: 'sandbox-doramas',
  }),
]);

/**
 * `country` counts only in a search by phone. An `email` of spaces isn't empty, so it is searched
 * for as an e-mail, trimmed to nothing, and the phone is ignored.
 */
export type Identity = { email: string; phone: string; country: string };

/** Finds a customer by e-mail, or by phone if `email` is empty. */
export const findCustomer = ({ email, phone, country }: Identity): Customer | undefined =>
  customers.now.find((customer) =>
    email
      ? customer.email.toLowerCase() === email.trim().toLowerCase()
      : customer.phone === phone.trim() && customer.phone_country === country,
  );
