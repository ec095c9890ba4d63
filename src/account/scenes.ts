import type { Id } from '@/api/parser';
import { lazyScreen, scene } from '@/app/router/scene';
import type { Invitation } from '@/campaigns/sponsored/sponsored.state';
import type { ProductState } from '@/catalog/product/product.state';
import type { TypedCode } from './account.endpoints';
import type { FormType } from './addresses/address.state';
import type { ConsentChoices } from './consent/consentMode.state';
import type { LightBoxRGPD } from './consent/rgpd.rules';
import type { RecoveryPlatformType } from './pinCode/pinCode.state';
import type { RegisterCampaign } from './register/register.state';

/** How the app continues after a login or registration. The first flag that is true wins. */
export type LoginParams = {
  /** True if the app only returns to the previous screen. */
  closeAfterSuccess?: boolean;
  getSchedules?: boolean;
  /** True if the app adds the product of `productPage` to the cart. */
  addCart?: boolean;
  /** Product of a list that is shown as loading meanwhile. */
  productId?: Id;
  /** State of the product page when the guest tapped "Add", with the chosen quantity and options. */
  productPage?: ProductState;
  /** True if the app sends the invitation in `sponsoredProps`. */
  sponsored?: boolean;
  sponsoredProps?: Invitation;
  openShopHome?: boolean;
  openVemoTurn?: boolean;
  openDigitalTicketGroup?: boolean;
  openOrdersGroup?: boolean;
  openList?: boolean;
  postFastPassBook?: boolean;
  anniversary?: boolean;
  /** Runs after a login or registration, unless one of the flags is true. */
  goOn?: () => void;
  /** Campaign that started the registration. */
  typeOfRegister?: RegisterCampaign;
};

export type CodePinParams = {
  codeId: Id;
  /** How the customer receives the code. Default: SMS. */
  recoveryPlatform?: RecoveryPlatformType;
  /** Phone number or e-mail address that the code was sent to. */
  sentTo: string;
  /** Sends a request with the typed code. Resolves to true if it succeeded. */
  send: (code: TypedCode) => Promise<boolean>;
};

/** Data from the registration that prefills the address form. */
export type AddressRegisterParams = {
  nameRegister: string;
  surnameRegister: string;
  phoneRegister: string;
  postalCodeValueRegister: string;
};

type ConsentCallbacks = { callbackSuccess?: () => void; callbackCancel?: () => void };

export type PrivacyParams = ConsentCallbacks & { typeRGPD: LightBoxRGPD };

export type ConsentModeParams = ConsentCallbacks & {
  /** True if the light box opens with the settings, not with the question for consent. */
  openOptions?: boolean;
  /** True if the settings have no button back to the question. */
  hiddenClose?: boolean;
  /** Choices in the settings that aren't saved yet, from before the customer read a legal page. */
  choices?: Partial<ConsentChoices>;
  typeRGPD?: LightBoxRGPD;
};

export const accountScenes = {
  login: scene<LoginParams>(lazyScreen('LoginScreen'), { title: 'title.identify', bar: 'close' }),
  loginPassword: scene<LoginParams>(lazyScreen('LoginPasswordScreen'), { title: 'title.identify', bar: 'backClose' }),
  register: scene<LoginParams>(lazyScreen('RegisterScreen'), { title: 'title.register', bar: 'close' }),
  rememberPassword: scene(lazyScreen('RememberPasswordScreen'), { title: 'title.rememberPassword', bar: 'close' }),
  rememberPasswordMessage: scene<LoginParams & { codeId?: Id }>(lazyScreen('RememberPasswordMessageScreen'), {
    bar: 'backClose',
  }),
  codePin: scene<CodePinParams>(lazyScreen('CodePinScreen'), { bar: 'none' }),
  addressRegister: scene<AddressRegisterParams>(lazyScreen('AddressRegisterScreen'), { bar: 'none' }),
  myAccount: scene(lazyScreen('MyAccountUserLoggedScreen'), { title: 'title.more' }),
  myAccountUserLogged: scene(lazyScreen('MyAccountUserLoggedScreen'), { title: 'title.myAccount' }),
  accessData: scene(lazyScreen('AccessDataScreen'), { forCustomers: true, title: 'title.accessData', flat: true }),
  addresses: scene(lazyScreen('AddressesScreen'), { forCustomers: true, title: 'title.myAddresses', flat: true }),
  address: scene<{ formType?: FormType }>(lazyScreen('AddressScreen'), {
    forCustomers: true,
    title: 'title.myAddresses',
    flat: true,
  }),
  alert: scene(lazyScreen('AlertScreen'), { forCustomers: true, title: 'title.myAlerts' }),
  customerModalAlerts: scene(lazyScreen('CustomerModalAlertsScreen'), { bar: 'none' }),
  notifications: scene(lazyScreen('NotificationsScreen'), {
    forCustomers: true,
    title: 'title.notifications',
    flat: true,
  }),
  myAccountSecurity: scene(lazyScreen('MyAccountSecurityScreen'), {
    forCustomers: true,
    title: 'title.security',
    bar: 'standard',
    back: 'labelled',
  }),
  myAccountDeleteAccount: scene(lazyScreen('DeleteAccountScreen'), {
    forCustomers: true,
    title: 'title.deleteAccount',
    animated: true,
  }),
  lightBoxRGPD: scene<PrivacyParams>(lazyScreen('RGPDLightBox')),
  LightBoxConsentMode: scene<ConsentModeParams>(lazyScreen('ConsentModeLightBox')),
};
