import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import type { ConsentChoices } from './consentMode.state';
import { RGPDInfoHelper } from './rgpd.rules';

type RgpdTextGetter = (info: GlobalConfig['rgpd_info']) => string;

export type ConsentCategory = {
  /** State field with the customer's choice. Undefined for the first category, which is always on. */
  choice?: keyof ConsentChoices;
  title: RgpdTextGetter;
  text: RgpdTextGetter;
  page: RgpdTextGetter;
};

/** Categories of the consent settings, in the order of the screen. */
export const consentCategories: readonly ConsentCategory[] = [
  {
    title: RGPDInfoHelper.getRGPDFunctionalityTitle,
    text: RGPDInfoHelper.getRGPDFunctionalityText,
    page: RGPDInfoHelper.getRGPDFunctionalityUrl,
  },
  {
    choice: 'acceptAdvertising',
    title: RGPDInfoHelper.getRGPDAdvertisingTitle,
    text: RGPDInfoHelper.getRGPDAdvertisingText,
    page: RGPDInfoHelper.getRGPDAdvertisingUrl,
  },
  {
    choice: 'acceptTechnical',
    title: RGPDInfoHelper.getRGPDTechnicalTitle,
    text: RGPDInfoHelper.getRGPDTechnicalText,
    page: RGPDInfoHelper.getRGPDTechnicalUrl,
  },
  {
    choice: 'acceptAnalytical',
    title: RGPDInfoHelper.getRGPDAnalyticalTitle,
    text: RGPDInfoHelper.getRGPDAnalyticalText,
    page: RGPDInfoHelper.getRGPDAnalyticalUrl,
  },
];
