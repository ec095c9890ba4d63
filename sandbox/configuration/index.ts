import type { GlobalConfig } from '@/app/configuration/globalConfig';
import { account } from './account';
import { campaigns } from './campaigns';
import { catalog } from './catalog';
import { checkout } from './checkout';
import { consent } from './consent';
import { content } from './content';
import { instore } from './instore';
import { loyalty } from './loyalty';
import { orders } from './orders';
import { shell } from './shell';
import { type Language, translator } from './texts';

type ConfigurationInput = { store: string; language: Language; origin: string };

/** Global configuration for the customers of a store. */
export function configurationFor({ store, language, origin }: ConfigurationInput): Required<GlobalConfig> {
  const translate = translator(language);
  const media = `${origin}/media`;
  return {
    ...shell(translate, media),
    ...account(translate, media),
    ...consent(translate),
    ...catalog(translate, store),
    ...checkout(translate, origin),
    ...orders(translate, media),
    ...loyalty(translate, media, store),
    ...instore(translate, media, origin),
    ...campaigns(translate, media),
    ...content(translate),
  };
}
