import { ScrollView, StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { useAppSelector } from '@/app/store';
import { NoContent } from '@/ui/kit/NoContent';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { PendingScratchesCard } from '../hub/PendingScratchesCard';
import { apiGetAccumulatedParticipations } from '../scratches/scratches.actions';
import { ScratchesItemsList } from './ScratchesItemsList';

/**
 * The cards that have been scratched. The scenes where one is scratched, or enters the raffle, load them anew, too: who
 * comes back from there finds the list where they left it.
 */
function Accumulated() {
  const { isLoading, onRetry } = useLoad(apiGetAccumulatedParticipations);
  const {
    scratchedParticipations: cards,
    loadingAccumulatedScratches,
    accumulatedError,
  } = useAppSelector(({ ScratchesReducer }) => ScratchesReducer);
  const isBusy = isLoading || (loadingAccumulatedScratches && cards.length === 0);
  if (isBusy || accumulatedError || cards.length === 0) {
    return (
      <NoContent
        empty={strings('scratchesList.emptyParticipations')}
        failure={accumulatedError !== null && (accumulatedError.error === 'lost' ? 'lost' : 'refused')}
        isLoading={isBusy}
        onRetry={onRetry}
        refused={strings('anniversaryScratchesScreen.response.onError')}
      />
    );
  }
  return (
    <>
      <VemoText accessibilityRole="header" color={Ink.accent} fontWeight="700" size="h5">
        {strings('scratchesList.listTitle')}
      </VemoText>
      <ScratchesItemsList cards={cards} />
    </>
  );
}

/** All of the customer's participations in the anniversary. */
export const ScratchesList = () => (
  <ScrollView contentContainerStyle={styles.content} style={styles.page}>
    <PendingScratchesCard />
    <View style={styles.list}>
      <Accumulated />
    </View>
  </ScrollView>
);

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
