/*
 * Reads display values from the stored configuration, with a fallback for whatever the backend
 * left out: an empty text, inactive coupons or an update every 60 seconds.
 */
import type { Configuration } from './configuration.fields';
import type { ShopSection } from './globalConfig';

type CredioraCoupons = Configuration['credioraCoupons'];

export const getCouponsTitle = (coupons: CredioraCoupons): string => coupons?.title ?? '';
/** Only the number 1 switches the coupons on, not `true` or "1". */
export const getCouponsIsActive = (coupons: CredioraCoupons): boolean => coupons?.is_active === 1;
export const getCouponsExtraInfo = (coupons: CredioraCoupons): string => coupons?.extra_info ?? '';
export const getCouponsDiscountLabel = (coupons: CredioraCoupons): string => coupons?.discount_label ?? '';

type SectionId = ShopSection['section_id'];

/**
 * Lets 7 match "7", as the backend may send either. An id without leading digits gives NaN, which
 * equals nothing, so no section is found, not even one with the same text.
 */
const parseWholeNumber = (id: SectionId) => Number.parseInt(String(id), 10);
const findSection = (sections: Configuration['w540Sections'], id: SectionId) =>
  sections?.find(({ section_id }) => parseWholeNumber(section_id) === parseWholeNumber(id));

export const getVemoTurnSectionNameById = (sections: Configuration['w540Sections'], id: SectionId): string =>
  findSection(sections, id)?.name ?? '';
export const getVemoTurnImageById = (sections: Configuration['w540Sections'], id: SectionId): string =>
  findSection(sections, id)?.icon ?? '';

/** Returns the time between two updates of the queues, in milliseconds. */
export const getVemoTurnUpdateFrequency = (info: Configuration['vemoTurnInfo']): number =>
  info?.update_frequency || 60_000;
