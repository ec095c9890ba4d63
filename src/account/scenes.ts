import type { TypedCode } from '@/api/account.endpoints';
import type { Id } from '@/api/parser';
import { load, scene } from '@/app/router/scene';
import type { Invitation } from '@/campaigns/sponsored/sponsored.state';
import type { FormType } from './addresses/address.state';
import type { LightBoxRGPD } from './consent/rgpd.rules';
import type { RecoveryPlatformType } from './pinCode/pinCode.state';
import type { TypeRegister } from './register/register.state';

/** What follows a login or a registration. Every scene of the attempt hands it on; the first that is true decides. */
export type LoginParams = {
  /** Only closes the login. */
  closeAfterSuccess?: boolean;
  getSchedules?: boolean;
  /** With `productId`, the product to add. */
  addCart?: boolean;
  productId?: Id;
  /** With `sponsoredProps`, the invitation to send. */
  sponsored?: boolean;
  sponsoredProps?: Invitation;
  openShopHome?: boolean;
  openVemoTurn?: boolean;
  openDigitalTicketGroup?: boolean;
  openOrdersGroup?: boolean;
  openList?: boolean;
  postFastPassBook?: boolean;
  anniversary?: boolean;
  /** Anything else that the customer was about to do. */
  goOn?: () => void;
  /** For a customer who registers instead. */
  typeOfRegister?: TypeRegister;
};

export type CodePinParams = {
  codeId: Id;
  /** By SMS when absent. */
  recoveryPlatform?: RecoveryPlatformType;
  /** The phone or the e-mail address to which the code went. */
  sentTo: string;
  /** Sends the request that waits for the code once more, with the code. Resolves to true when it is done. */
  send: (code: TypedCode) => Promise<boolean>;
};

/** What the customer has just registered with. */
export type AddressRegisterParams = {
  nameRegister: string;
  surnameRegister: string;
  phoneRegister: string;
  postalCodeValueRegister: string;
};

type Consent = { callbackSuccess?: () => void; callbackCancel?: () => void };

export type PrivacyParams = Consent & { typeRGPD: LightBoxRGPD };

export type ConsentModeParams = Consent & {
  /** Opens on the settings. */
  openOptions?: boolean;
  /** The settings can't be left for the question. */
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
