import type { TypedCode } from '@/api/account.endpoints';
import type { Id } from '@/api/parser';
import { load, scene } from '@/app/router/scene';
import type { Invitation } from '@/campaigns/sponsored/sponsored.state';
import type { FormType } from './addresses/address.state';
import type { LightBoxRGPD } from './consent/rgpd.rules';
import type { RecoveryPlatformType } from './pinCode/pinCode.state';
import type { TypeRegister } from './register/register.state';

/**
 * How the app continues after a login or registration. All scenes of the login pass these on. The first flag that is
 * true wins.
 */
export type LoginParams = {
  /** Closes the login without opening anything. */
  closeAfterSuccess?: boolean;
  getSchedules?: boolean;
  /** Product to add, for `addCart`. */
  addCart?: boolean;
  productId?: Id;
  /** Invitation to send, for `sponsored`. */
  sponsored?: boolean;
  sponsoredProps?: Invitation;
  openShopHome?: boolean;
  openVemoTurn?: boolean;
  openDigitalTicketGroup?: boolean;
  openOrdersGroup?: boolean;
  openList?: boolean;
  postFastPassBook?: boolean;
  anniversary?: boolean;
  /** Continues anything else that the login has interrupted. */
  goOn?: () => void;
  /** Campaign that started the registration. */
  typeOfRegister?: TypeRegister;
};

export type CodePinParams = {
  codeId: Id;
  /** Default: SMS. */
  recoveryPlatform?: RecoveryPlatformType;
  /** Phone number or e-mail address that the code was sent to. */
  sentTo: string;
  /** Repeats the request with the typed code. Resolves to true if it succeeded. */
  send: (code: TypedCode) => Promise<boolean>;
};

/** Data of the registration that also belongs to the address. */
export type AddressRegisterParams = {
  nameRegister: string;
  surnameRegister: string;
  phoneRegister: string;
  postalCodeValueRegister: string;
};

type Consent = { callbackSuccess?: () => void; callbackCancel?: () => void };

export type PrivacyParams = Consent & { typeRGPD: LightBoxRGPD };

export type ConsentModeParams = Consent & {
  /** Opens the settings instead of the question. */
  openOptions?: boolean;
  /** Hides the button that leads from the settings back to the question. */
  hiddenClose?: boolean;
  typeRGPD?: LightBoxRGPD;
};

export const accountScenes = {
  login: scene<LoginParams>(load('LoginScreen'), { title: 'title.identify', bar: 'close' }),
  loginPassword: scene<LoginParams>(load('LoginPasswordScreen'), { title: 'title.identify', bar: 'backClose' }),
  register: scene<LoginParams>(load('RegisterScreen'), { title: 'title.register', bar: 'close' }),
  rememberPassword: scene(load('RememberPasswordScreen'), { title: 'title.rememberPassword', bar: 'close' }),
  rememberPasswordMessage: scene<LoginParams & { codeId?: Id }>(load('RememberPasswordMessageScreen'), {
    bar: 'backClose',
  }),
  codePin: scene<CodePinParams>(load('CodePinScreen'), { bar: 'none' }),
  addressRegister: scene<AddressRegisterParams>(load('AddressRegisterScreen'), { bar: 'none' }),
  myAccount: scene(load('MyAccountUserLoggedScreen'), { title: 'title.more', back: 'none' }),
  myAccountUserLogged: scene(load('MyAccountUserLoggedScreen'), { title: 'title.myAccount' }),
  accessData: scene(load('AccessDataScreen'), { forCustomers: true, title: 'title.accessData', flat: true }),
  addresses: scene(load('AddressesScreen'), { forCustomers: true, title: 'title.myAddresses', flat: true }),
  address: scene<{ formType?: FormType }>(load('AddressScreen'), {
    forCustomers: true,
    title: 'title.myAddresses',
    flat: true,
  }),
  alert: scene(load('AlertScreen'), { forCustomers: true, title: 'title.myAlerts' }),
  customerModalAlerts: scene(load('CustomerModalAlertsScreen'), { bar: 'none' }),
  notifications: scene(load('NotificationsScreen'), { forCustomers: true, title: 'title.notifications', flat: true }),
  myAccountSecurity: scene(load('MyAccountSecurityScreen'), {
    forCustomers: true,
    title: 'title.security',
    bar: 'standard',
    back: 'labelled',
  }),
  myAccountDeleteAccount: scene(load('DeleteAccountScreen'), {
    forCustomers: true,
    title: 'title.deleteAccount',
    animated: true,
  }),
  lightBoxRGPD: scene<PrivacyParams>(load('RGPDLightBox')),
  LightBoxConsentMode: scene<ConsentModeParams>(load('ConsentModeLightBox')),
};
