import { localAssets } from '@/ui/assets';

/** Fields of a saved payment card that the shared components show. */
export type SavedCard = { type?: string | null; name?: string | null; last4?: string | null };

export const getCardImage = ({ type }: SavedCard) =>
  type === 'visa' ? localAssets.imgVisa : localAssets.imgMasterCard;
