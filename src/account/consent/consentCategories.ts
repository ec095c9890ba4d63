import type { GlobalConfig } from '@/app/configuration/globalConfig';
import type { ConsentModeState } from './consentMode.state';
import { RGPDInfoHelper as of } from './rgpd.rules';

type TextGetter = (info: GlobalConfig['rgpd_info']) => string;

export type ConsentCategory = {
  /** Undefined for the first category, which is always on. */
  choice?: keyof Pick<ConsentModeState, 'acceptAdvertising' | 'acceptAnalytical' | 'acceptTechnical'>;
  title: TextGetter;
  text: TextGetter;
  page: TextGetter;
};

/** All kinds of data processing, in the order of the settings. */
export const consentCategories: readonly ConsentCategory[] = [
  { title: of.getRGPDFunctionalityTitle, text: of.getRGPDFunctionalityText, page: of.getRGPDFunctionalityUrl },
  {
    choice: 'acceptAdvertising',
    title: of.getRGPDAdvertisingTitle,
    text: of.getRGPDAdvertisingText,
    page: of.getRGPDAdvertisingUrl,
  },
  {
    choice: 'acceptTechnical',
    title: of.getRGPDTechnicalTitle,
    text: of.getRGPDTechnicalText,
    page: of.getRGPDTechnicalUrl,
  },
  {
    choice: 'acceptAnalytical',
    title: of.getRGPDAnalyticalTitle,
    text: of.getRGPDAnalyticalText,
    page: of.getRGPDAnalyticalUrl,
  },
];
