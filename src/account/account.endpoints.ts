import { getDeviceInfoFields } from '@/api/deviceInfo';
import { endpoint } from '@/api/endpoint';
import { record, text } from '@/api/parser';
import { apiPathWithoutVersion, apiPath } from '@/api/path';
import { type StatusBody, parseAnySuccess, parseSuccess } from '@/api/statusBody';
import type { RootState } from '@/app/store';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { type Passwords, type Profile, profileForm, parseCustomerInfo } from './accessData/accessData.state';
import type { AddressState } from './addresses/address.state';
import { type Address, type AddressFormFields, addressForm, parseAddresses } from './addresses/addresses.state';
import { type InboxAlert, parseInbox } from './alerts/alerts.state';
import { type LoginState, parseLoginCheck } from './login/login.state';
import { type ModalAlert, parseNoticeAnswerResponse, parseModalAlerts } from './modalAlerts/modalAlerts.state';
import { parseCodeResend } from './pinCode/pinCode.state';
import { selectFormPostcode } from './register/register.rules';
import { registerForm } from './register/register.state';
import {
  type SecuritySettings,
  parseCustomerSecurity,
  parseSecurityInfo,
  securityForm,
} from './security/security.state';
import { type ExtraInfoChange, toExtraInfoRequest } from './session/extraInfo.rules';
import { parseCustomerExtraInfo } from './session/extraInfo.state';
import type { Session } from './session/session.rules';

/** The typed one-time code and its id. Both are missing until the backend asks for a code. */
export type TypedCode = { pincode?: string; codeId?: number | string };

const phoneOf = ({ phone, phoneCode }: { phone: string; phoneCode: string }) => toBackendPhone(phone, phoneCode);

// Profile, preferences and password

/** Fetches the customer's consents, preferences, store and QR code. */
export const getCustomerExtraInfo = endpoint(parseCustomerExtraInfo)(
  'GET_CUSTOMER_EXTRA_INFO',
  'GET',
  (_state, { accessToken, storeCode }: Session) => ({
    path: apiPath(storeCode)`customer/extrainfo`,
    token: accessToken,
  }),
);

export const putCustomerExtraInfo = endpoint(parseSuccess)(
  'PUT_CUSTOMER_EXTRA_INFO',
  'PUT',
  async ({ UserReducer }, change: ExtraInfoChange) => ({
    path: apiPath(UserReducer.storeCode)`customer/extrainfo`,
    token: UserReducer.accessToken,
    body: { customerInfo: await toExtraInfoRequest(change) },
  }),
);

/** Fetches the customer's id, name, e-mail address and phone number. */
export const getCustomerInfo = endpoint(parseCustomerInfo)(
  'GET_CUSTOMER_INFO',
  'GET',
  (_state, { accessToken, storeCode }: Session) => ({
    path: apiPath(storeCode)`customer/info`,
    token: accessToken,
  }),
);

/** Some changes need the current password, a one-time code or both. */
export type ProfileChange = Profile & Pick<Passwords, 'password'> & TypedCode;
export type PasswordChange = Passwords & TypedCode;

export const putCustomerInfo = endpoint(parseSuccess)(
  'PUT_CUSTOMER_INFO',
  'PUT',
  async ({ UserReducer }, { pincode, codeId, password, ...form }: ProfileChange) => ({
    path: apiPath(UserReducer.storeCode)`customer/info`,
    token: UserReducer.accessToken,
    body: {
      customerInfo: {
        ...profileForm.toRequestBody(form),
        phone: await phoneOf(form),
        code: pincode || '',
        code_id: codeId || '',
        current_password: password,
      },
    },
  }),
);

export const putCustomerNewPassword = endpoint(parseSuccess)(
  'PUT_CUSTOMER_PASSWORD',
  'PUT',
  ({ UserReducer }, { pincode, codeId, password, passwordNew, passwordNewRepeat }: PasswordChange) => ({
    path: apiPath(UserReducer.storeCode)`customer/password`,
    token: UserReducer.accessToken,
    body: {
      customerPassword: {
        code: pincode,
        code_id: codeId,
        current_password: password,
        new_password: passwordNew,
        confirm_new_password: passwordNewRepeat,
      },
    },
  }),
);

export const delCustomerAccount = endpoint(parseSuccess)('DEL_CUSTOMER_ACCOUNT', 'DELETE', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`customer`,
  token: UserReducer.accessToken,
}));

// Notices

export const getCustomerModalAlerts = endpoint(parseModalAlerts)(
  'GET_CUSTOMER_MODAL_ALERTS',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`customer/modal-alerts`,
    token: UserReducer.accessToken,
  }),
);

/** Sends the customer's answer to a notice. With `block`, the backend doesn't send the notice again. */
export const postCustomerModalAlerts = endpoint(parseNoticeAnswerResponse)(
  'POST_CUSTOMER_MODAL_ALERTS',
  'POST',
  ({ UserReducer }, { id, block }: Pick<ModalAlert, 'id'> & { block: boolean }) => ({
    path: apiPath(UserReducer.storeCode)`customer/modal-alert/${id}/execute`,
    token: UserReducer.accessToken,
    body: { modalAlertExecutionRequest: { block } },
  }),
);

/** Fetches the messages of the customer's inbox. */
export const getAlerts = endpoint(parseInbox)('GET_ALERTS', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`alerts`,
  token: UserReducer.accessToken,
}));

/** Marks a message of the inbox as read. */
export const putAlertsRead = endpoint<StatusBody>()(
  'PUT_ALERTS_READ',
  'PUT',
  ({ UserReducer }, alertId: InboxAlert['id']) => ({
    path: apiPath(UserReducer.storeCode)`alert/read/${alertId}`,
    token: UserReducer.accessToken,
  }),
);

// Addresses

export const getCustomerAddresses = endpoint(parseAddresses)('GET_CUSTOMER_ADDRESSES', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`customer/addresses`,
  token: UserReducer.accessToken,
}));

const addressBody = (addressId: Address['address_id'], form: AddressFormFields) => ({
  address: { address_id: addressId, ...addressForm.toRequestBody(form), country_id: 'ES' },
});

export const postCustomerAddress = endpoint(parseSuccess)(
  'POST_CUSTOMER_ADDRESS',
  'POST',
  ({ UserReducer }, form: AddressFormFields) => ({
    path: apiPath(UserReducer.storeCode)`customer/addresses`,
    token: UserReducer.accessToken,
    body: addressBody('', form),
  }),
);

export const putCustomerAddress = endpoint(parseSuccess)(
  'PUT_CUSTOMER_ADDRESS',
  'PUT',
  ({ UserReducer }, form: AddressFormFields & Pick<AddressState, 'addressId'>) => ({
    path: apiPath(UserReducer.storeCode)`customer/addresses`,
    token: UserReducer.accessToken,
    body: addressBody(form.addressId, form),
  }),
);

export const delCustomerAddress = endpoint<StatusBody>()(
  'DEL_CUSTOMER_ADDRESS',
  'DELETE',
  ({ UserReducer }, addressId: Address['address_id']) => ({
    path: apiPath(UserReducer.storeCode)`customer/addresses/${addressId}`,
    token: UserReducer.accessToken,
  }),
);

// Security

/** Fetches the texts that explain the security settings. */
export const getSecurityInfo = endpoint(parseSecurityInfo)('GET_SECURITY_INFO', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`customer/security/info`,
}));

export const getCustomerSecurity = endpoint(parseCustomerSecurity)(
  'GET_CUSTOMER_SECURITY',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`customer/security`,
    token: UserReducer.accessToken,
  }),
);

/** The settings to save, the password that confirms them, and a one-time code if the backend asks for one. */
export type SecurityChange = TypedCode & { password: string } & SecuritySettings;

export const putCustomerSecurity = endpoint(parseSuccess)(
  'PUT_CUSTOMER_SECURITY',
  'PUT',
  ({ UserReducer }, change: SecurityChange) => ({
    path: apiPath(UserReducer.storeCode)`customer/security`,
    token: UserReducer.accessToken,
    body: {
      customerSecurity: {
        code: change.pincode || null,
        code_id: change.codeId || null,
        ...securityForm.toRequestBody(change),
        password: change.password,
      },
    },
  }),
);

// Login, registration and forgotten password. These requests contain no customer's token.

/** `token` is the token of the new session. */
export type LoginResponse = StatusBody & { token: string };
export const parseLogin = record<LoginResponse>({ token: text }, { message: text });

export type LoginName = Pick<LoginState, 'phone' | 'phoneCode' | 'username'>;

/** First step of the login: checks whether the customer exists, and how they can log in. */
export const postLoginCustomerCheck = endpoint(parseLoginCheck)(
  'POST_LOGIN_CUSTOMER_CHECK',
  'POST',
  async ({ UserReducer }, login: LoginName) => ({
    path: apiPath(UserReducer.storeCode)`customer/check`,
    body: {
      checkCustomerRequest: { phone_country: login.phoneCode, email: login.username, phone: await phoneOf(login) },
    },
  }),
);

type PasswordLogin = LoginName & Pick<LoginState, 'password'>;

export const postLogin = endpoint(parseLogin)('POST_LOGIN', 'POST', async (state, login: PasswordLogin) => {
  const { matched, postalCode, storeCode } = state.UserReducer;
  const { defaultPickupShop } = state.UserExtraInfoReducer;
  const path = apiPath(storeCode);
  return {
    path: matched
      ? path`customer/login?postcode=${postalCode}&shop=${defaultPickupShop}`
      : path`customer/login?shop=${defaultPickupShop}`,
    body: {
      customerLoginRequest: {
        username: login.username,
        phone_country: login.phoneCode,
        phone: await phoneOf(login),
        password: login.password,
        deviceInfo: await getDeviceInfoFields(),
      },
    },
  };
});

const codeLogin = async ({ LoginReducer }: RootState, { pincode, codeId }: TypedCode) => ({
  customerLoginCodeRequest: {
    code: pincode,
    code_id: codeId,
    phone_country: LoginReducer.phoneCode,
    username: LoginReducer.username,
    phone: await phoneOf(LoginReducer),
    deviceInfo: await getDeviceInfoFields(),
  },
});

/** Logs in with a one-time code. Without a code, the backend sends one by SMS. */
export const postLoginSms = endpoint(parseLogin)('POST_LOGIN_SMS', 'POST', async (state, code: TypedCode) => ({
  path: apiPath(state.UserReducer.storeCode)`customer/login/sms`,
  body: await codeLogin(state, code),
}));

/** Logs in with a one-time code from an e-mail. */
export const postLoginEmail = endpoint(parseLogin)('POST_LOGIN_SMS', 'POST', async (state, code: TypedCode) => ({
  path: apiPath(state.UserReducer.storeCode)`customer/login/email`,
  body: await codeLogin(state, code),
}));

/** Sends the e-mail with the confirmation link again. */
export const postLoginResendEmail = endpoint(parseAnySuccess)(
  'POST_LOGIN',
  'POST',
  async ({ UserReducer }, customer: LoginName) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`customer/login/resendemail`,
    body: { customerEmailRequest: { email: customer.username, phone: await phoneOf(customer) } },
  }),
);

/** Logs in with the parameters of a login link. */
export const postLoginToken = endpoint(parseLogin)(
  'POST_LOGIN_TOKEN',
  'POST',
  async ({ UserReducer }, { hash, user }: { hash: string; user: string }) => ({
    path: apiPath(UserReducer.storeCode)`customer/login/token`,
    body: { customerLoginTokenRequest: { hash, user, deviceInfo: await getDeviceInfoFields() } },
  }),
);

export const postCustomerCodeResend = endpoint(parseCodeResend)(
  'POST_CUSTOMER_CODE_RESEND',
  'POST',
  ({ UserReducer }, { codeId }: Pick<TypedCode, 'codeId'>) => ({
    path: apiPath(UserReducer.storeCode)`customer/code/resend/${codeId}`,
  }),
);

/**
 * Percent-encodes a text for the body of `postRememberPassword`. The bodies of all other requests contain plain text.
 */
const encodedOrNull = (text: string) => (text ? encodeURIComponent(text) : null);

/** Requests an e-mail for a forgotten password. The e-mail may contain a one-time code. */
export const postRememberPassword = endpoint(parseSuccess)(
  'POST_REMEMBER_PASSWORD',
  'POST',
  async ({ UserReducer, LoginReducer }) => ({
    path: apiPath(UserReducer.storeCode)`customer/recoverpassword`,
    body: {
      customerLoginCodeRequest: {
        email: encodedOrNull(LoginReducer.username),
        phone: encodedOrNull(await phoneOf(LoginReducer)),
        phone_country: LoginReducer.phoneCode,
        deviceInfo: await getDeviceInfoFields(),
      },
    },
  }),
);

/** The response contains a token: the new customer is logged in. */
const parseRegistration = record<{ token: string }>({ token: text });

export const postRegister = endpoint(parseRegistration)(
  'POST_REGISTER',
  'POST',
  async (state, { pincode, codeId }: TypedCode) => {
    const { RegisterReducer: form, UserReducer, UserExtraInfoReducer } = state;
    const { hasOthersPlace, shopCodeId } = UserReducer;
    return {
      path: apiPath(UserReducer.storeCode)`customer/register`,
      body: {
        customerRegisterRequest: {
          ...registerForm.toRequestBody(form),
          code_id: codeId,
          code: pincode || '',
          phone: await phoneOf(form),
          // Not trimmed: a password may start or end with a space.
          password: form.password,
          confirm_password: form.password,
          postcode: selectFormPostcode(state).trim(),
          default_pickup_shop: hasOthersPlace ? '' : shopCodeId,
          delivery_zone_id: hasOthersPlace ? '' : UserExtraInfoReducer.defaultPickupShop,
          deviceInfo: await getDeviceInfoFields(),
        },
      },
    };
  },
);
