import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import type { CredioraCouponsConfig } from '@/app/configuration/globalConfig';
import { splitAtLinks } from '@/ui/kit/markedText';
import { strings } from '@/ui/texts';

/** Consents that `RGPDLightBox` can ask for. */
export const LightBoxRGPD = {
  ACCEPT_POLITICS: 'accept_politics',
  EMPLOYEE: 'employee',
  LOCATION: 'location',
  WIFI: 'wifi',
} as const;
export type LightBoxRGPD = (typeof LightBoxRGPD)[keyof typeof LightBoxRGPD];

/** Markers before and after a link in a text from the configuration. */
export const LinkLegalSeparator = { START: '#@', END: '@#' } as const;

/** Returns a text without the markers of its links, as a name for screen readers. */
export const removeLinkMarkers = (text: string): string =>
  splitAtLinks(text, LinkLegalSeparator.START, LinkLegalSeparator.END).join('');

type ConfigTexts<Name extends string> = { readonly [K in Name]?: string | null };

/**
 * Returns a function that reads one text of a configuration object. Its result is an empty string if the text is
 * missing.
 */
export const configTextGetter =
  <Name extends string>(name: Name) =>
  (config: ConfigTexts<Name> | null | undefined): string =>
    config?.[name] || '';

/** Reads configured texts: those about consents, and a few others. */
export const RGPDInfoHelper = {
  getRGPDModalTitle: configTextGetter('modal_title'),
  getRGPDModalText: configTextGetter('modal_text'),
  getRGPDModalUrl: configTextGetter('modal_url'),
  getRGPDModalConfigTitle: configTextGetter('modal_config_title'),
  getRGPDFunctionalityTitle: configTextGetter('functionality_title'),
  getRGPDFunctionalityText: configTextGetter('functionality_text'),
  getRGPDFunctionalityUrl: configTextGetter('functionality_url'),
  getRGPDAdvertisingTitle: configTextGetter('advertising_title'),
  getRGPDAdvertisingText: configTextGetter('advertising_text'),
  getRGPDAdvertisingUrl: configTextGetter('advertising_url'),
  getRGPDTechnicalTitle: configTextGetter('technical_title'),
  getRGPDTechnicalText: configTextGetter('technical_text'),
  getRGPDTechnicalUrl: configTextGetter('technical_url'),
  getRGPDAnalyticalTitle: configTextGetter('anon_analytical_title'),
  getRGPDAnalyticalText: configTextGetter('anon_analytical_text'),
  getRGPDAnalyticalUrl: configTextGetter('anon_analytical_url'),
  getRGPDLocationTitle: configTextGetter('location_title'),
  getRGPDLocationText: configTextGetter('location_text'),
  getRGPDLocationUrl: configTextGetter('location_url'),
  getRGPDWifiTitle: configTextGetter('wifi_title'),
  getRGPDWifiText: configTextGetter('wifi_text'),
  getRGPDWifiUrl: configTextGetter('wifi_url'),
  getRGPDEmployeeTitle: configTextGetter('employee_title'),
  getRGPDEmployeeText: configTextGetter('employee_text'),
  getRGPDEmployeeUrl: configTextGetter('employee_url'),
  getRGPDAcceptPoliticsTitle: configTextGetter('accept_politics_title'),
  getRegisterTermsTextApp: configTextGetter('register_terms_text_app'),
  getRegisterTermsUrlApp: configTextGetter('register_terms_url_app'),
  getRegisterTermsSecondUrlApp: configTextGetter('register_terms_second_url_app'),
  getRegisterSubscribeTextApp: configTextGetter('register_subscribe_text_app'),
  getRegisterSubscribeUrlApp: configTextGetter('register_subscribe_url_app'),
  getRegisterAnalysisTextApp: configTextGetter('register_analysis_text_app'),
  getRegisterAnalysisUrlApp: configTextGetter('register_analysis_url_app'),
  getQrLabel: configTextGetter('qr_label'),
  getQrImage: configTextGetter('qr_image'),
  getInvoiceChangeDataMessage: configTextGetter('change_data_message'),
  getCredioraCouponsTitle: configTextGetter('title'),
  getCredioraCouponsDiscountLabel: configTextGetter('discount_label'),
  getCredioraCouponsExtraInfo: configTextGetter('extra_info'),
  /** Returns true only for the number 1, not for `true` or "1". */
  getCredioraCouponsIsActive: (config?: CredioraCouponsConfig | null): boolean => config?.is_active === 1,
};

export type ConsentQuestion = {
  title: string;
  text: string;
  /** Key of the CMS page that the text links to. */
  page: string;
  canReject: boolean;
};

type ConsentTexts = { rgpdInfo?: GlobalConfig['rgpd_info']; registerLegalUrl?: string | null };
type TextGetter = (texts: ConsentTexts) => string;

const helper = RGPDInfoHelper;

const consentQuestions: Record<
  LightBoxRGPD,
  { title: TextGetter; text: TextGetter; page: TextGetter; canReject: boolean }
> = {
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

const isConsentKind = (kind: string): kind is LightBoxRGPD => kind in consentQuestions;

/** Returns the texts that ask for one kind of consent, or `undefined` for an unknown kind. */
export function getConsentQuestion(kind: string, texts: ConsentTexts): ConsentQuestion | undefined {
  if (!isConsentKind(kind)) return undefined;
  const { title, text, page, canReject } = consentQuestions[kind];
  return { title: title(texts), text: text(texts), page: page(texts), canReject };
}
