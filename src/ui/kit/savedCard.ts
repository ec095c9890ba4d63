import { localAssets } from '@/ui/assets';

/** What the kit shows of a saved payment card. */
export type SavedCard = { type?: string | null; name?: string | null; last4?: string | null };

export const cardImageOf = ({ type }: SavedCard) => (type === 'visa' ? localAssets.imgVisa : localAssets.imgMasterCard);
