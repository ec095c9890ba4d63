import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { BankPage } from '@/checkout/payment/BankPage';
import { NoContent } from '@/ui/kit/NoContent';
import { strings } from '@/ui/texts';
import type { useCardSaving } from './useCardSaving';

/** The gateway's own page, on which a card is saved: the app never has its number. */
export function CardSavePage({ isLoading, failure, onRetry, onEnd }: ReturnType<typeof useCardSaving>) {
  const { initUrl, successUrl, failureUrl } = useAppSelector(({ PaymentDataReducer }) => PaymentDataReducer);
  const isReady = initUrl !== '' && !isLoading;
  return (
    <View style={isReady ? styles.page : styles.waiting}>
      {isReady ? (
        <BankPage
          failureUrl={failureUrl}
          onEnd={onEnd}
          onRetry={onRetry}
          successUrl={successUrl}
          title={strings('button.saveCard')}
          url={initUrl}
        />
      ) : (
        <NoContent failure={failure} isLoading={isLoading} onRetry={onRetry} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { height: 800 }, waiting: { height: 240 } });
