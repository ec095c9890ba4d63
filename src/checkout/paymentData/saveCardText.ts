import { strings } from '@/ui/texts';
import type { SavedCard } from './paymentData.state';

/** What the row is called that opens the page for saving a card. */
export const saveCardText = (cards: readonly SavedCard[]): string =>
  strings(cards.length === 0 ? 'button.saveCardForNextPurchases' : 'button.saveNewCardForNextPurchases');
