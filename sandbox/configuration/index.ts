/*
 * Assembles the whole configuration for one store, language and origin. It makes one translator,
 * hands it to the section builders and merges their results into a single flat object.
 */
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import { getAccountConfig } from './account';
import { getCampaignsConfig } from './campaigns';
import { getCatalogConfig } from './catalog';
import { getCheckoutConfig } from './checkout';
import { getConsentConfig } from './consent';
import { getContentConfig } from './content';
import { getInstoreConfig } from './instore';
import { getLoyaltyConfig } from './loyalty';
import { getOrdersConfig } from './orders';
import { getAppConfig } from './app';
import { type Language, translator } from './texts';

type ConfigurationInput = { store: string; language: Language; origin: string };

export function getConfiguration({ store, language, origin }: ConfigurationInput): Required<GlobalConfig> {
  const translate = translator(language);
  const media = `${origin}/media`;
  // The sections share one level of keys, so if two of them define the same key, the later spread
  // wins silently. The return type demands every option of `GlobalConfig`, so dropping one from a
  // section fails type checking here. Only top-level keys are merged, not nested objects.
  return {
    ...getAppConfig(translate, media),
    ...getAccountConfig(translate, media),
    ...getConsentConfig(translate),
    ...getCatalogConfig(translate, store),
    ...getCheckoutConfig(translate, origin),
    ...getOrdersConfig(translate, media),
    ...getLoyaltyConfig(translate, media, store),
    ...getInstoreConfig(translate, media, origin),
    ...getCampaignsConfig(translate, media),
    ...getContentConfig(translate),
  };
}
