import { strings } from '@/ui/texts';
import type { SavedCard } from './paymentData.state';

/** Returns the label of the option that opens the page for saving a card. */
export const getSaveCardLabel = (cards: readonly SavedCard[]): string =>
  strings(cards.length === 0 ? 'button.saveCardForNextPurchases' : 'button.saveNewCardForNextPurchases');
