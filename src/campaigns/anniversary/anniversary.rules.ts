import { configTextGetter } from '@/account/consent/rgpd.rules';
import { type Id, isSameId } from '@/api/parser';
import type { AppState } from '@/app/configuration/app.state';

type Campaign = AppState['anniversary2020'];

/** Getters for the backend's configuration of the anniversary campaign. */
export const AnniversaryHelper = {
  getActive: (campaign: Campaign): boolean => campaign?.is_active ?? false,
  getIslands: (campaign: Campaign) => campaign?.islands ?? [],
  getTextPromoFooter: configTextGetter('text_promo_footer'),
  getTextEmailPromotion: configTextGetter('text_email_promotion'),
  getTextPromoHeader: configTextGetter('text_promo_header'),
  getTextTermsPromotion: configTextGetter('text_terms_promotion'),
  getTextWeeklyPromotionFooter: configTextGetter('text_weekly_promotion_footer'),
  getTextWeeklyPromotionHeader: configTextGetter('text_weekly_promotion_header'),
  getTittle: configTextGetter('tittle'),
  getTittleWeeklyPromotion: configTextGetter('tittle_weekly_promotion'),
  getImagePromo: configTextGetter('image_promo'),
  getImageWeeklyPromo: configTextGetter('image_weekly_promotion'),
  getUrlPageTermsPromotion: configTextGetter('url_page_terms_promotion'),
};

/** Returns the island's name, or '' if the customer has none or the campaign doesn't list it. */
export const getIslandName = (campaign: Campaign, id: Id): string =>
  AnniversaryHelper.getIslands(campaign).find(({ value }) => id !== '' && isSameId(value, id))?.label ?? '';
