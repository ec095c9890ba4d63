/*
 * Wraps a card's row so that pressing it asks for confirmation before `apiDelCustomerCard` runs.
 * The row is dimmed while that action is in progress.
 */
import { StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useAppDispatch } from '@/app/store';
import { CardCheckoutItem } from '@/ui/kit/CardCheckoutItem';
import { useBusy } from '@/ui/kit/useBusy';
import { strings } from '@/ui/texts';
import { apiDelCustomerCard } from './paymentData.actions';
import type { SavedCard } from './paymentData.state';

/** Shows a saved card with a button to remove it. */
export function SavedCardRow({ card }: { card: SavedCard }) {
  const dispatch = useAppDispatch();
  const [isRemoving, during] = useBusy();
  // `during` gets the promise of the whole action, which can include refetching the list after the
  // removal.
  const askToRemove = () =>
    AlertManager.confirm(
      strings('paymentData.deleteTitle'),
      strings('paymentData.deleteMessage'),
      () => void during(dispatch(apiDelCustomerCard(card.card_id))),
    );
  // Without `pointerEvents`, a second press could ask to remove the same card again.
  return (
    <View aria-busy={isRemoving} pointerEvents={isRemoving ? 'none' : 'auto'} style={isRemoving && styles.removing}>
      <CardCheckoutItem item={card} onPress={askToRemove} />
    </View>
  );
}

const styles = StyleSheet.create({ removing: { opacity: 0.4 } });
