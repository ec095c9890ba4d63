/*
 * Loads the scratched cards into the store and shows them below the card for pending scratches.
 * `useScratchedCards` merges the state of its own request with the state that the store keeps for
 * requests from anywhere. The result feeds two places: the list area, which shows a status as long
 * as it has no cards to show, and a footer for errors that occur while cards are there.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { useAppSelector } from '@/app/store';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { PendingScratchesCard } from '../hub/PendingScratchesCard';
import { apiGetAccumulatedParticipations } from '../scratches/scratches.actions';
import { ScratchesItemsList } from './ScratchesItemsList';

/**
 * Loads the scratched cards. Other screens refetch them, too. If there are cards, such a refetch shows no spinner, so
 * that the list keeps its scroll position.
 */
function useScratchedCards() {
  const { isLoading, onRetry } = useLoad(apiGetAccumulatedParticipations);
  const {
    scratchedParticipations: cards,
    loadingAccumulatedScratches,
    accumulatedError,
  } = useAppSelector(({ ScratchesReducer }) => ScratchesReducer);
  // The screen's own load counts as busy even if there are cards. A refetch from elsewhere counts
  // only without cards: with 3 cards it gives `false || (true && false)`, so the list stays
  // mounted and keeps its filter as well.
  const isBusy = isLoading || (loadingAccumulatedScratches && cards.length === 0);
  // Gives `false` if there is no error. Each error other than a network error becomes `'refused'`.
  const failure = accumulatedError !== null && (accumulatedError.error === 'networkError' ? 'networkError' : 'refused');
  return { cards, loading: { isLoading: isBusy, failure, onRetry } as const };
}

/**
 * Past the first `if` there is at least one card, so an empty result further down can only come
 * from the filter. An error with cards present isn't shown here, but in the footer of the screen.
 */
function ScratchedCards({ cards, loading }: ReturnType<typeof useScratchedCards>) {
  if (loading.isLoading || cards.length === 0) {
    return (
      <LoadStatus
        {...loading}
        empty={strings('scratchesList.emptyParticipations')}
        refused={strings('anniversaryScratchesScreen.response.onError')}
      />
    );
  }
  return (
    <>
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="700" size="h5">
        {strings('scratchesList.listTitle')}
      </VemoText>
      <ScratchesItemsList cards={cards} />
    </>
  );
}

/** Screen with the customer's scratched cards of the anniversary campaign. */
export function ScratchesList() {
  // The hook runs once here and its result is shared, so that the list and the footer don't each
  // start a load.
  const accumulated = useScratchedCards();
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.content} style={styles.page}>
        <PendingScratchesCard />
        <View style={styles.list}>
          <ScratchedCards {...accumulated} />
        </View>
      </ScrollView>
      {accumulated.cards.length > 0 ? <LoadErrorFooter {...accumulated.loading} /> : null}
    </View>
  );
}

/**
 * `flexGrow` on `content` and `list` stretches a short page to the full height, which gives the
 * status text the remaining room.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: 10, padding: Style.PADDING, paddingTop: 10 },
  list: {
    flexGrow: 1,
    minHeight: 200,
    gap: Style.PADDING,
    paddingTop: Style.PADDING,
    borderTopWidth: 1,
    borderTopColor: Colors.grayLineSoft,
  },
});
