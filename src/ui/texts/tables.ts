/*
 * Merges the texts of the app's areas into one table per language, which `lookUp` searches by
 * dotted key. The spread is shallow: if two areas use the same top-level name, the later one
 * replaces the whole group of the earlier one, not just the texts they share.
 */
import { en as accountEn } from '@/account/texts/en';
import { es as accountEs } from '@/account/texts/es';
import { en as campaignsEn } from '@/campaigns/texts/en';
import { es as campaignsEs } from '@/campaigns/texts/es';
import { en as catalogEn } from '@/catalog/texts/en';
import { es as catalogEs } from '@/catalog/texts/es';
import { en as checkoutEn } from '@/checkout/texts/en';
import { es as checkoutEs } from '@/checkout/texts/es';
import { en as contentEn } from '@/content/texts/en';
import { es as contentEs } from '@/content/texts/es';
import { en as instoreEn } from '@/instore/texts/en';
import { es as instoreEs } from '@/instore/texts/es';
import { en as loyaltyEn } from '@/loyalty/texts/en';
import { es as loyaltyEs } from '@/loyalty/texts/es';
import { en as ordersEn } from '@/orders/texts/en';
import { es as ordersEs } from '@/orders/texts/es';
import { en as appEn } from './en';
import { es as appEs } from './es';

/** All English texts. They define the text keys. */
export const english = {
  ...appEn,
  ...accountEn,
  ...campaignsEn,
  ...catalogEn,
  ...checkoutEn,
  ...contentEn,
  ...instoreEn,
  ...loyaltyEn,
  ...ordersEn,
};

/**
 * Keep the order of the areas as in `english`. A key that is absent here is shown in English,
 * because `strings` searches that table next.
 */
export const spanish = {
  ...appEs,
  ...accountEs,
  ...campaignsEs,
  ...catalogEs,
  ...checkoutEs,
  ...contentEs,
  ...instoreEs,
  ...loyaltyEs,
  ...ordersEs,
};
