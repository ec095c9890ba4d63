import { textNamed } from '@/account/consent/rgpd.rules';
import { type Id, isSameId } from '@/api/parser';
import type { AppState } from '@/app/configuration/app.state';

type Campaign = AppState['anniversary2020'];

/** Getters for the backend's configuration of the anniversary campaign. */
export const AnniversaryHelper = {
  getActive: (campaign: Campaign): boolean => campaign?.is_active ?? false,
  getIslands: (campaign: Campaign) => campaign?.islands ?? [],
  getTextPromoFooter: textNamed('text_promo_footer'),
  getTextEmailPromotion: textNamed('text_email_promotion'),
  getTextPromoHeader: textNamed('text_promo_header'),
  getTextTermsPromotion: textNamed('text_terms_promotion'),
  getTextWeeklyPromotionFooter: textNamed('text_weekly_promotion_footer'),
  getTextWeeklyPromotionHeader: textNamed('text_weekly_promotion_header'),
  getTittle: textNamed('tittle'),
  getTittleWeeklyPromotion: textNamed('tittle_weekly_promotion'),
  getImagePromo: textNamed('image_promo'),
  getImageWeeklyPromo: textNamed('image_weekly_promotion'),
  getUrlPageTermsPromotion: textNamed('url_page_terms_promotion'),
};

/** Returns the island's name, or '' if the customer has none or the campaign doesn't list it. */
export const getIslandName = (campaign: Campaign, id: Id): string =>
  AnniversaryHelper.getIslands(campaign).find(({ value }) => id !== '' && isSameId(value, id))?.label ?? '';
