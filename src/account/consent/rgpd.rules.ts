import type { CredioraCoupons, GlobalConfig } from '@/app/configuration/globalConfig';
import { strings } from '@/ui/texts';

/** What the privacy light box can ask for. */
export const LightBoxRGPD = {
  ACCEPT_POLITICS: 'accept_politics',
  EMPLOYEE: 'employee',
  LOCATION: 'location',
  WIFI: 'wifi',
} as const;
export type LightBoxRGPD = (typeof LightBoxRGPD)[keyof typeof LightBoxRGPD];

/** The passage of a legal text that stands between them is a link. */
export const LinkLegalSeparator = { START: '#@', END: '@#' } as const;

type TextsNamed<Name extends string> = { readonly [K in Name]?: string | null };

/** Reads a text of a configuration record; before that has come, or without the text, an empty one. */
export const textNamed =
  <Name extends string>(name: Name) =>
  (config: TextsNamed<Name> | null | undefined): string =>
    config?.[name] || '';

/** Reads what the backend configures about consents, and a few texts besides. */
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
  /** This switch comes as a number only. */
  getCredioraCouponsIsActive: (config?: CredioraCoupons | null): boolean => config?.is_active === 1,
};

export type ConsentQuestion = {
  title: string;
  text: string;
  /** The content page that the text links to. */
  page: string;
  canReject: boolean;
};

type ConsentTexts = { rgpdInfo?: GlobalConfig['rgpd_info']; registerLegalUrl?: string | null };
type Reader = (texts: ConsentTexts) => string;

const of = RGPDInfoHelper;

const questions: Record<LightBoxRGPD, { title: Reader; text: Reader; page: Reader; canReject: boolean }> = {
  accept_politics: {
    title: ({ rgpdInfo }) => of.getRGPDAcceptPoliticsTitle(rgpdInfo),
    text: () => strings('consentModal.privacyText'),
    page: ({ registerLegalUrl }) => registerLegalUrl || '',
    canReject: false,
  },
  location: {
    title: ({ rgpdInfo }) => of.getRGPDLocationTitle(rgpdInfo),
    text: ({ rgpdInfo }) => of.getRGPDLocationText(rgpdInfo),
    page: ({ rgpdInfo }) => of.getRGPDLocationUrl(rgpdInfo),
    canReject: true,
  },
  wifi: {
    title: ({ rgpdInfo }) => of.getRGPDWifiTitle(rgpdInfo),
    text: ({ rgpdInfo }) => of.getRGPDWifiText(rgpdInfo),
    page: ({ rgpdInfo }) => of.getRGPDWifiUrl(rgpdInfo),
    canReject: true,
  },
  employee: {
    title: ({ rgpdInfo }) => of.getRGPDEmployeeTitle(rgpdInfo),
    text: ({ rgpdInfo }) => of.getRGPDEmployeeText(rgpdInfo),
    page: ({ rgpdInfo }) => of.getRGPDEmployeeUrl(rgpdInfo),
    canReject: false,
  },
};

const isKind = (kind: string): kind is LightBoxRGPD => kind in questions;

/** What the light box asks. An unknown kind is no question. */
export function questionOf(kind: string, texts: ConsentTexts): ConsentQuestion | undefined {
  if (!isKind(kind)) return undefined;
  const { title, text, page, canReject } = questions[kind];
  return { title: title(texts), text: text(texts), page: page(texts), canReject };
}
