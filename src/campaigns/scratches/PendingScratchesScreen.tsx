/*
 * Loads the unscratched cards into the store and shows them in the carousel, or a status in its
 * place. The carousel reads the store's list rather than the load's result, so cards that other
 * actions change or remove are updated here too. Coming back to the app and leaving the screen
 * each trigger a further action that brings the lists up to date.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { useOnReturnToApp } from '@/app/router/useOnReturnToApp';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { clearResponsesRequest } from '../raffle/registerCode.state';
import { PendingScratchesCarousel } from './PendingScratchesCarousel';
import {
  apiGetAccumulatedParticipations,
  apiGetUnscratchedParticipations,
  removeCardsScratchedElsewhere,
} from './scratches.actions';

/** Screen for scratching cards. */
export function PendingScratchesScreen() {
  const dispatch = useAppDispatch();
  const { isLoading, failure, onRetry } = useLoad(apiGetUnscratchedParticipations);
  const cards = useAppSelector(({ ScratchesReducer }) => ScratchesReducer.unscratchedParticipations);
  useOnReturnToApp(() => void dispatch(removeCardsScratchedElsewhere()));
  // The effect does nothing on mounting. Its inner function runs when the screen unmounts, as
  // dispatch stays the same between renders.
  useEffect(
    () => () => {
      // Keep the typed code of a paper card: its form may be open below this scene.
      dispatch(clearResponsesRequest());
      // Cards scratched here change the accumulated participations, so they are fetched again on
      // leaving. Nothing waits for the result.
      void dispatch(apiGetAccumulatedParticipations());
    },
    [dispatch],
  );
  // Loading and failure take precedence over cards that are already in the store. Switching to the
  // status unmounts the carousel, which loses its page and its open card.
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page}>
      {isLoading || failure || cards.length === 0 ? (
        <LoadStatus
          empty={strings('registerCodeForRaffle.emptyParticipations')}
          failure={failure}
          isLoading={isLoading}
          onRetry={onRetry}
          refused={strings('pendingScratchesCarousel.response.onError')}
        />
      ) : (
        <PendingScratchesCarousel cards={cards} />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING, paddingTop: Style.PADDING },
});
