import { textNamed } from '@/account/consent/rgpd.rules';
import type { AppState } from '@/app/configuration/app.state';

type Campaign = AppState['anniversary2020'];

/** Reads what the backend configures about the anniversary. */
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

/** An empty text for a customer without an island, or one that the campaign doesn't know. */
export const getIslandName = (campaign: Campaign, id: string): string =>
  AnniversaryHelper.getIslands(campaign).find(({ value }) => id !== '' && value === id)?.label ?? '';
