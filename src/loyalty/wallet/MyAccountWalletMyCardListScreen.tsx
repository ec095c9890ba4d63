/*
 * Shows the customer's cards of one type in a carousel, with the transactions of the visible card
 * if the type has them. The type is fixed when the screen mounts; at each focus the list chooses
 * it again in the store and fetches its cards. The cards then come from the store, and the number
 * of the visible one is kept here, shared by the carousel and the transactions.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { isSameId } from '@/api/parser';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { CardTransactions } from './CardTransactions';
import { GreenCard } from './GreenCard';
import { MyAccountWalletScreen } from './MyAccountWalletScreen';
import { WalletCardCarousel } from './WalletCardCarousel';
import {
  type ChosenCardType,
  apiGetOneTypeUserCards,
  apiGetUserCardTypes,
  apiPostWalletRemove,
  getChosenCardType,
  chooseTypeAndFetchCards,
} from './wallet.actions';
import { WalletHelper, encodeCardNumber, getCardNumberLength } from './wallet.rules';
import { type WalletUserCard, setWalletState } from './wallet.state';

function openQr(card: WalletUserCard, isVemoBP: boolean) {
  const qrFilename = WalletHelper.getCardQrFilename(card);
  // A card without a QR file has nothing to show, so a tap on it does nothing.
  if (!qrFilename) return;
  RouteManager.route(RouteManager.myAccountWalletCardQrDetail, {
    cardLength: getCardNumberLength(isVemoBP),
    cardDescription: WalletHelper.getCardDescription(card),
    encodeCardNumber: encodeCardNumber(card.number, isVemoBP),
    qrFilename,
  });
}

function UserCard({ card, isVemoBP }: { card: WalletUserCard; isVemoBP: boolean }) {
  const dispatch = useAppDispatch();
  const confirmRemoval = () =>
    RouteManager.route(RouteManager.lightBoxDeleteCardModal, {
      // The request is sent only when the dialog calls this; opening the dialog removes nothing.
      deleteCard: () => void dispatch(apiPostWalletRemove(card.number)),
    });
  return (
    <GreenCard
      balanceAmount={WalletHelper.getCardAmount(card)}
      cardName={WalletHelper.getCardDescription(card)}
      cardShowBalance={WalletHelper.getCardShowBalance(card)}
      encodeCardNumber={encodeCardNumber(card.number, isVemoBP)}
      onPressCard={() => openQr(card, isVemoBP)}
      onPressDelete={confirmRemoval}
      status={card.status_label}
    />
  );
}

type CardsWithTransactionsProps = { cards: readonly WalletUserCard[]; type: ChosenCardType };

function CardsWithTransactions({ cards, type: { cardId, isVemoBP } }: CardsWithTransactionsProps) {
  const dispatch = useAppDispatch();
  // The types come from a request of their own, so the cards may be drawn first, and the
  // transactions follow once the type is known.
  const showsMovements = useAppSelector(({ WalletReducer }) =>
    WalletHelper.getShowMovements(WalletHelper.getCardTypesDataById(WalletReducer.userCardTypes, cardId)),
  );
  // Holds a number and not an index, so the same card stays selected when a refresh or a removal
  // moves it to another place.
  const [cardNumberShowing, setCardNumberShowing] = useState('');
  // One set for the life of this component. It is kept outside the transactions, so that a change
  // of card doesn't forget which histories were fetched.
  const [fetched] = useState(() => new Set<string>());
  // findIndex returns -1 at the start and after the selected card was removed; the first card is
  // shown then.
  const index = Math.max(
    cards.findIndex(({ number }) => number === cardNumberShowing),
    0,
  );
  const card = cards[index];
  const carousel = (
    <WalletCardCarousel
      data={cards}
      index={index}
      renderItem={(each) => <UserCard card={each} isVemoBP={isVemoBP} />}
      setCurrentCardShowing={setCardNumberShowing}
    />
  );
  // An empty list has no card at index 0, so `card` needs this check too.
  if (!showsMovements || !card) return <ScrollView style={styles.page}>{carousel}</ScrollView>;
  return (
    <CardTransactions
      card={card}
      cardId={cardId}
      fetchedCards={fetched}
      onRefresh={() => void dispatch(apiGetOneTypeUserCards())}
    >
      {carousel}
    </CardTransactions>
  );
}

function CardList({ type }: { type: ChosenCardType }) {
  const dispatch = useAppDispatch();
  // Created once, so that the hook gets the same function at each render.
  const [load] = useState(() => chooseTypeAndFetchCards(type));
  const loading = useLoadOnFocus(load);
  const { cardId, cardsData, isLoadingPostDelete } = useAppSelector(({ WalletReducer }) => WalletReducer);

  // The types tell whether to show transactions. The cleanup empties the cards, so that the next
  // list, perhaps of another type, doesn't open with these.
  useEffect(() => {
    void dispatch(apiGetUserCardTypes());
    return () => void dispatch(setWalletState({ prop: 'cardsData', value: [] }));
  }, [dispatch]);

  // Replaces the whole list during a removal, so that no other card can be tapped meanwhile.
  if (isLoadingPostDelete) return <LoadStatus isLoading />;
  // The store has one list of cards for whichever type is chosen. If this screen has type 1 and
  // the store says 2, those cards aren't shown until the type is chosen again.
  if (cardsData.length === 0 || !isSameId(cardId, type.cardId)) {
    return <LoadStatus {...loading} empty={strings('wallet.noOneTypeCard')} />;
  }
  return <CardsWithTransactions cards={cardsData} type={type} />;
}

/** The customer's cards of one type. */
export function MyAccountWalletMyCardListScreen() {
  // Keep the type: another screen may choose a different one while this list isn't visible.
  const chosen = useAppSelector(({ WalletReducer }) => WalletReducer);
  const [type] = useState(() => getChosenCardType(chosen));
  // A push message can open this screen before a type is chosen.
  return type.cardId === '' ? <MyAccountWalletScreen /> : <CardList type={type} />;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white } });
