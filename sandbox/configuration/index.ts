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
import { type Language, speak } from './texts';

type Reader = { store: string; language: Language; origin: string };

/** Global configuration for the customers of a store. */
export function configurationFor({ store, language, origin }: Reader): Required<GlobalConfig> {
  const say = speak(language);
  const media = `${origin}/media`;
  return {
    ...shell(say, media),
    ...account(say, media),
    ...consent(say),
    ...catalog(say, store),
    ...checkout(say, origin),
    ...orders(say, media),
    ...loyalty(say, media, store),
    ...instore(say, media, origin),
    ...campaigns(say, media),
    ...content(say),
  };
}
