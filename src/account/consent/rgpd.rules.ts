import type { CredioraCoupons, GlobalConfig } from '@/app/configuration/globalConfig';
import { strings } from '@/ui/texts';

/** Consents that `RGPDLightBox` can ask for. */
export const LightBoxRGPD = {
  ACCEPT_POLITICS: 'accept_politics',
  EMPLOYEE: 'employee',
  LOCATION: 'location',
  WIFI: 'wifi',
} as const;
export type LightBoxRGPD = (typeof LightBoxRGPD)[keyof typeof LightBoxRGPD];

/** Markers before and after the link in a legal text. */
export const LinkLegalSeparator = { START: '#@', END: '@#' } as const;

type TextsNamed<Name extends string> = { readonly [K in Name]?: string | null };

/**
 * Returns a function that reads one text of a configuration object. Its result is an empty string if the text is
 * missing.
 */
export const textNamed =
  <Name extends string>(name: Name) =>
  (config: TextsNamed<Name> | null | undefined): string =>
    config?.[name] || '';

/** Reads configured texts: those about consents, and a few others. */
export const RGPDInfoHelper = {
  getRGPDModalTitle: textNamed('modal_title'),
  getRGPDModalText: textNamed('modal_text'),
  getRGPDModalUrl: textNamed('modal_url'),
  getRGPDModalConfigTitle: textNamed('modal_config_title'),
  getRGPDFunctionalityTitle: textNamed('functionality_title'),
  getRGPDFunctionalityText: textNamed('functionality_text'),
  getRGPDFunctionalityUrl: textNamed('functionality_url'),
  getRGPDAdvertisingTitle: textNamed('advertising_title'),
  getRGPDAdvertisingText: textNamed('advertising_text'),
  getRGPDAdvertisingUrl: textNamed('advertising_url'),
  getRGPDTechnicalTitle: textNamed('technical_title'),
  getRGPDTechnicalText: textNamed('technical_text'),
  getRGPDTechnicalUrl: textNamed('technical_url'),
  getRGPDAnalyticalTitle: textNamed('anon_analytical_title'),
  getRGPDAnalyticalText: textNamed('anon_analytical_text'),
  getRGPDAnalyticalUrl: textNamed('anon_analytical_url'),
  getRGPDLocationTitle: textNamed('location_title'),
  getRGPDLocationText: textNamed('location_text'),
  getRGPDLocationUrl: textNamed('location_url'),
  getRGPDWifiTitle: textNamed('wifi_title'),
  getRGPDWifiText: textNamed('wifi_text'),
  getRGPDWifiUrl: textNamed('wifi_url'),
  getRGPDEmployeeTitle: textNamed('employee_title'),
  getRGPDEmployeeText: textNamed('employee_text'),
  getRGPDEmployeeUrl: textNamed('employee_url'),
  getRGPDAcceptPoliticsTitle: textNamed('accept_politics_title'),
  getRegisterTermsTextApp: textNamed('register_terms_text_app'),
  getRegisterTermsUrlApp: textNamed('register_terms_url_app'),
  getRegisterTermsSecondUrlApp: textNamed('register_terms_second_url_app'),
  getRegisterSubscribeTextApp: textNamed('register_subscribe_text_app'),
  getRegisterSubscribeUrlApp: textNamed('register_subscribe_url_app'),
  getRegisterAnalysisTextApp: textNamed('register_analysis_text_app'),
  getRegisterAnalysisUrlApp: textNamed('register_analysis_url_app'),
  getQrLabel: textNamed('qr_label'),
  getQrImage: textNamed('qr_image'),
  getInvoiceChangeDataMessage: textNamed('change_data_message'),
  getCredioraCouponsTitle: textNamed('title'),
  getCredioraCouponsDiscountLabel: textNamed('discount_label'),
  getCredioraCouponsExtraInfo: textNamed('extra_info'),
  /** Only the number 1 means on. */
  getCredioraCouponsIsActive: (config?: CredioraCoupons | null): boolean => config?.is_active === 1,
};

export type ConsentQuestion = {
  title: string;
  text: string;
  /** Content page that the text links to. */
  page: string;
  canReject: boolean;
};

type ConsentTexts = { rgpdInfo?: GlobalConfig['rgpd_info']; registerLegalUrl?: string | null };
type TextGetter = (texts: ConsentTexts) => string;

const helper = RGPDInfoHelper;

const questions: Record<LightBoxRGPD, { title: TextGetter; text: TextGetter; page: TextGetter; canReject: boolean }> = {
  accept_politics: {
    title: ({ rgpdInfo }) => helper.getRGPDAcceptPoliticsTitle(rgpdInfo),
    text: () => strings('consentModal.privacyText'),
    page: ({ registerLegalUrl }) => registerLegalUrl || '',
    canReject: false,
  },
  location: {
    title: ({ rgpdInfo }) => helper.getRGPDLocationTitle(rgpdInfo),
    text: ({ rgpdInfo }) => helper.getRGPDLocationText(rgpdInfo),
    page: ({ rgpdInfo }) => helper.getRGPDLocationUrl(rgpdInfo),
    canReject: true,
  },
  wifi: {
    title: ({ rgpdInfo }) => helper.getRGPDWifiTitle(rgpdInfo),
    text: ({ rgpdInfo }) => helper.getRGPDWifiText(rgpdInfo),
    page: ({ rgpdInfo }) => helper.getRGPDWifiUrl(rgpdInfo),
    canReject: true,
  },
  employee: {
    title: ({ rgpdInfo }) => helper.getRGPDEmployeeTitle(rgpdInfo),
    text: ({ rgpdInfo }) => helper.getRGPDEmployeeText(rgpdInfo),
    page: ({ rgpdInfo }) => helper.getRGPDEmployeeUrl(rgpdInfo),
    canReject: false,
  },
};

const isKnownKind = (kind: string): kind is LightBoxRGPD => kind in questions;

/** Returns the texts of the light box, or `undefined` for an unknown kind. */
export function questionOf(kind: string, texts: ConsentTexts): ConsentQuestion | undefined {
  if (!isKnownKind(kind)) return undefined;
  const { title, text, page, canReject } = questions[kind];
  return { title: title(texts), text: text(texts), page: page(texts), canReject };
}
