/*
 * Switches between the gateway's page and a load status, inside a container that scrolls to it.
 * The page's URLs come from the store, while the loading state and the callbacks come from the
 * `useCardSavePage` result of the parent.
 */
import { StyleSheet } from 'react-native';
import { useAppSelector } from '@/app/store';
import { BankPage } from '@/checkout/payment/BankPage';
import { ScrollIntoView } from '@/ui/forms/ScrollIntoView';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import type { useCardSavePage } from './useCardSavePage';

/** Shows the gateway's page for saving a card, and scrolls to it. The app never receives the card's number. */
export function CardSavePage({ isLoading, failure, onRetry, onEnd }: ReturnType<typeof useCardSavePage>) {
  const { initUrl, successUrl, failureUrl } = useAppSelector(({ PaymentDataReducer }) => PaymentDataReducer);
  // `showCardSavingResult` empties `initUrl`, so a used page gives way to the load status instead
  // of opening again.
  const isReady = initUrl !== '' && !isLoading;
  return (
    <ScrollIntoView>
      {isReady ? (
        <BankPage
          failureUrl={failureUrl}
          onEnd={onEnd}
          onRetry={onRetry}
          successUrl={successUrl}
          style={styles.page}
          title={strings('button.saveCard')}
          url={initUrl}
        />
      ) : (
        <LoadStatus failure={failure} isLoading={isLoading} onRetry={onRetry} />
      )}
    </ScrollIntoView>
  );
}

const styles = StyleSheet.create({ page: { height: 800 } });
