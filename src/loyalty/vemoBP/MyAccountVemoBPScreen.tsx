/*
 * Chooses between the card, the load status and the button to add a card. The cards come from the
 * store, which the load on focus refreshes. The order of the checks matters: a known card stays
 * visible during a reload or after a failed one, and the button appears only if no request is
 * running or has failed. Otherwise, a customer whose card isn't loaded yet would be asked to add
 * one.
 */
import { StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { MyAccountVemoBPCardScreen } from './MyAccountVemoBPCardScreen';
import { apiGetVemoBPCards } from './vemoBP.actions';
import { getVemoBPFirstCard } from './vemoBP.rules';

/** Card of the partner's plan, or a button to add one. */
export function MyAccountVemoBPScreen() {
  const loading = useLoadOnFocus(apiGetVemoBPCards);
  const { dataCards, isLoadingVemoBP } = useAppSelector(({ VemoBPReducer }) => VemoBPReducer);
  const card = getVemoBPFirstCard(dataCards);
  if (card) return <MyAccountVemoBPCardScreen card={card} loading={loading} />;
  // The hook reports on its own load, while the flag in the store is shared, so either one counts.
  const isLoading = loading.isLoading || isLoadingVemoBP;
  // `isLoading` comes after the spread, so the combined value replaces the one in `loading`.
  if (isLoading || loading.failure) return <LoadStatus {...loading} isLoading={isLoading} />;
  return (
    <View style={styles.page}>
      <VemoText center>{strings('vemoBP.descriptionAddCard')}</VemoText>
      <VemoButton
        buttonText={strings('button.addCard')}
        onPress={() => RouteManager.route(RouteManager.myAccountVemoBPCardAdd)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    justifyContent: 'center',
    gap: Style.PADDING,
    padding: Style.PADDING,
    backgroundColor: Colors.white,
  },
});
