import { StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useAppDispatch } from '@/app/store';
import { CardCheckoutItem } from '@/ui/kit/CardCheckoutItem';
import { useBusy } from '@/ui/kit/useBusy';
import { strings } from '@/ui/texts';
import { apiDelCustomerCard } from './paymentData.actions';
import type { SavedCard } from './paymentData.state';

/** A card that the backend keeps, to be removed. */
export function SavedCardRow({ card }: { card: SavedCard }) {
  const dispatch = useAppDispatch();
  const [isGoing, during] = useBusy();
  const askToRemove = () =>
    AlertManager.singleAlertTwoButtons(
      strings('paymentData.deleteTitle'),
      strings('paymentData.deleteMessage'),
      strings('button.cancel'),
      strings('button.accept'),
      () => undefined,
      () => void during(dispatch(apiDelCustomerCard(card.card_id))),
    );
  return (
    <View aria-busy={isGoing} pointerEvents={isGoing ? 'none' : 'auto'} style={isGoing && styles.going}>
      <CardCheckoutItem item={card} onPress={askToRemove} />
    </View>
  );
}

const styles = StyleSheet.create({ going: { opacity: 0.4 } });
