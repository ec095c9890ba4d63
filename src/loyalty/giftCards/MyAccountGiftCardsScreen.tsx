/*
 * Two screens that list the customer's gift cards and lead to adding one. Both fetch with
 * `useGiftCards` and spread its result into the same page. Tapping a card passes it to the detail
 * screen through the store, not through route parameters.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { GiftCardList } from './GiftCardList';
import { type CustomerGiftCard, setStateGiftCard } from './giftCards.state';
import { useGiftCards } from './useGiftCards';

const AddGiftCardButton = () => (
  <VemoButton
    buttonText={strings('button.addGiftCard')}
    onPress={() => RouteManager.route(RouteManager.myAccountGiftCardAdd)}
  />
);

/**
 * Gets the hook's result as props instead of calling the hook, because `MyAccountGiftCardScreen`
 * needs the same result to choose what to show.
 */
function GiftCardsPage(giftCards: ReturnType<typeof useGiftCards>) {
  const dispatch = useAppDispatch();
  const open = (card: CustomerGiftCard) => {
    // Must come before the navigation: the detail screen reads the selection once, in its first
    // render.
    dispatch(setStateGiftCard({ prop: 'giftCardSelected', value: card }));
    RouteManager.route(RouteManager.myAccountGiftCardDetail);
  };
  return (
    <View style={styles.page}>
      <GiftCardList giftCards={giftCards} onPress={open} />
      <View style={styles.footer}>
        <AddGiftCardButton />
      </View>
    </View>
  );
}

export const MyAccountGiftCardsScreen = () => <GiftCardsPage {...useGiftCards()} />;

/** Like `MyAccountGiftCardsScreen`, with a hint for customers without cards. */
export function MyAccountGiftCardScreen() {
  const giftCards = useGiftCards();
  // Cards that are already in the store stay visible during a refresh and after a failed one.
  if (giftCards.cards.length > 0) return <GiftCardsPage {...giftCards} />;
  // An empty list proves nothing while it is loading or after a failure, so the hint has to wait.
  if (giftCards.isLoading || giftCards.failure) return <LoadStatus {...giftCards} />;
  return (
    <View style={[styles.page, styles.hint]}>
      <VemoText center>{strings('giftCard.descriptionAddGiftCard')}</VemoText>
      <AddGiftCardButton />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  hint: { justifyContent: 'center', gap: Style.PADDING, padding: Style.PADDING },
  footer: { paddingVertical: Style.PADDING_LESS8, paddingHorizontal: Style.PADDING },
});
