/*
 * Shows one wallet card in the checkout, with its picture, its number, and rows and a button that
 * depend on the kind of card. The stored card is first combined with the applied payments into an
 * `AssignedCard`, and all the parts below work from that one object. Nothing is applied or removed
 * here: the buttons lead to the card's form or, for a plan that isn't linked to the cart, to its
 * login. Products that a card can't pay for are handed to their own screen through the wallet
 * state.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { ImageCard } from '@/loyalty/wallet/ImageCard';
import { CARD_TYPE_HEIGHT } from '@/loyalty/wallet/cardSizes';
import { WalletHelper } from '@/loyalty/wallet/wallet.rules';
import { type WalletUserCard, setWalletState } from '@/loyalty/wallet/wallet.state';
import { Link } from '@/ui/kit/Link';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { type PlainTextKey, strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { AssignedCard } from '../scenes';
import { isLinkedToCart, maskCardNumber, toAssignedCard } from './assignedCard.rules';

/**
 * Passes the card as it is at the moment of the press. The form looks up newer data by card number
 * and falls back on this copy.
 */
const openAssignCardForm = (cardProps: AssignedCard) =>
  RouteManager.route(RouteManager.myAccountWalletAssignCardForm, { cardProps });

/** Returns the accessible name of a button, with its card: each card has the same buttons. */
const getButtonLabel = (text: string, { cardName, cardNumber }: AssignedCard) =>
  `${text}, ${cardName} ${cardNumber.slice(-4)}`;

/**
 * Without `onPress` the button opens the card's form; the login of an unlinked plan is the one
 * case here that replaces it.
 */
type CardButtonProps = { card: AssignedCard; text: string; onPress?: () => void };

/** Opens the card's form by default. */
const CardButton = ({ card, text, onPress = () => openAssignCardForm(card) }: CardButtonProps) => (
  <VemoButton
    accessibilityLabel={getButtonLabel(text, card)}
    buttonText={text}
    onPress={onPress}
    type={ButtonType.OUTLINED}
  />
);

/** Shows the card's number, and links to the products that it can't pay for. */
function CardNumberRow(card: AssignedCard) {
  const dispatch = useAppDispatch();
  const cards = useAppSelector(({ WalletReducer }) => WalletReducer.cardsWithRestrictions);
  // An empty list hides the link, so a card without restrictions shows its number alone.
  const restrictions = WalletHelper.getCardProductRestrictions(cards, card.cardNumber);
  const open = () => {
    // The route gets no parameters, so the products must be in the state before the screen opens.
    // The spread makes a new array instead of storing the one that the helper returned.
    dispatch(setWalletState({ prop: 'restrictedProductsData', value: [...restrictions] }));
    RouteManager.route(RouteManager.myAccountWalletItemRestrictions);
  };
  return (
    <View style={styles.row}>
      <VemoText fontWeight="700" styles={styles.label}>
        {maskCardNumber(card)}
      </VemoText>
      {restrictions.length > 0 && (
        <Link
          accessibilityLabel={getButtonLabel(strings('wallet.seeRestrictions'), card)}
          containerStyle={styles.linkBox}
          onPress={open}
          textStyle={styles.link}
        >
          {strings('wallet.seeRestrictions')}
        </Link>
      )}
    </View>
  );
}

type AmountRowProps = { label: string; amount: string; isApplied?: boolean };

/**
 * An applied amount is smaller and in the accent colour, which sets it apart from the balance
 * above it.
 */
const CardAmountRow = ({ label, amount, isApplied = false }: AmountRowProps) => (
  <View style={styles.row}>
    <VemoText color={TextColors.text} styles={styles.label}>
      {label}
    </VemoText>
    <VemoText
      alignRight
      color={isApplied ? TextColors.accent : undefined}
      fontWeight="700"
      size={isApplied ? 'p' : 'h5'}
    >
      {amount}
    </VemoText>
  </View>
);

/**
 * Renders nothing while the card has no formatted applied amount, so callers needn't check this
 * themselves.
 */
const AppliedRow = ({ card, label }: { card: AssignedCard; label: PlainTextKey }) =>
  card.cardAppliedAmountFormatted ? (
    <CardAmountRow amount={card.cardAppliedAmountFormatted} isApplied label={strings(label)} />
  ) : null;

const getAvailableLabel = ({ cardName }: AssignedCard) => strings('wallet.availableInYourCard', { cardName });

/**
 * Whether an amount is applied changes the button's text but not its action: both texts open the
 * same form, where the amount can be changed or the card removed.
 */
const BalanceBlock = (card: AssignedCard) => (
  <>
    <CardAmountRow amount={card.cardBalanceAmount} label={getAvailableLabel(card)} />
    <AppliedRow card={card} label="wallet.amountApplied" />
    <CardButton
      card={card}
      text={strings(card.cardAppliedAmount ? 'button.modifyAppliedBalance' : 'button.applyCardAmount')}
    />
  </>
);

/**
 * Leaves out the balance, as this card gives a discount instead of paying an amount. The text for
 * removing also just opens the form, where the removal is confirmed.
 */
const DiscountBlock = (card: AssignedCard) => (
  <>
    <AppliedRow card={card} label="wallet.discountApplied" />
    <CardButton
      card={card}
      text={strings(card.cardAppliedAmount ? 'button.removeDiscountCard' : 'button.applyCardDiscount')}
    />
  </>
);

/**
 * Balances are compared with this as text, not as numbers, so the spelling counts, including the
 * absence of a space before the euro sign.
 */
const ZERO_BALANCE = '0,00€';

function VemoBPBlock(card: AssignedCard) {
  const { cardName, cardBalanceAmount: balance, cardNumber } = card;
  // The link is looked up in the cart, not in the wallet: a plan can be among the customer's cards
  // without being linked to the current order.
  const isLinked = useAppSelector(({ CartReducer }) => isLinkedToCart(CartReducer.cart, cardNumber));
  if (!isLinked) {
    // Takes the card's number along, and a flag that the login was started from the wallet.
    const logIn = () =>
      RouteManager.route(RouteManager.myAccountVemoBPCardAdd, { isLoginFromWallet: true, numberVemoBP: cardNumber });
    return <CardButton card={card} onPress={logIn} text={strings('button.addVemoBpCard')} />;
  }
  // A missing balance and a zero balance give the same message. The button then opens the card's
  // form, as the plan is already linked.
  return (
    <>
      {balance && balance !== ZERO_BALANCE ? (
        <CardAmountRow amount={balance} label={getAvailableLabel(card)} />
      ) : (
        <VemoText color={TextColors.text}>{strings('wallet.noAvailableBalance')}</VemoText>
      )}
      <AppliedRow card={card} label="wallet.amountApplied" />
      <CardButton card={card} text={strings('button.seeCard', { cardName })} />
    </>
  );
}

/**
 * The plan is tested first, so it gets its own block whatever `isDiscount` says. The form picks
 * its title in the same order.
 */
function CardBlock(card: AssignedCard) {
  if (card.isVemoBP) return <VemoBPBlock {...card} />;
  return card.isDiscount ? <DiscountBlock {...card} /> : <BalanceBlock {...card} />;
}

/** Shows a wallet card, with a button for its use in the order. */
export function AssignableCard({ card }: { card: WalletUserCard }) {
  const appliedCards = useAppSelector(({ WalletReducer }) => WalletReducer.appliedCards);
  // Computed again on each render, so a payment that is applied or removed elsewhere shows up here
  // as soon as the state has it.
  const assigned = toAssignedCard(card, appliedCards);
  return (
    <View style={styles.card}>
      <ImageCard imageUrl={WalletHelper.getCardTypeImage(card)} name={assigned.cardName} style={styles.picture} />
      <CardNumberRow {...assigned} />
      <CardBlock {...assigned} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: Style.PADDING_LESS8,
    paddingVertical: Style.PADDING,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayInputBorder,
  },
  picture: { width: '100%', height: CARD_TYPE_HEIGHT },
  row: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING_LESS5 },
  label: { flex: 1 },
  // Lets the touch target extend beyond the row.
  linkBox: { marginVertical: -12 },
  link: { fontWeight: '700', color: TextColors.accent },
});
