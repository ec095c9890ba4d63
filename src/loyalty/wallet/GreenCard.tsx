/*
 * Draws a wallet card with its picture, name, number and optional balance, and below it a row for
 * the status and the QR link. The same component serves as a live preview while a number is typed,
 * padded with X, and as a saved card with a masked number. Callbacks decide what can be pressed:
 * without `onPressCard` the front is a plain view and the link is left out, and without
 * `onPressDelete` there is no delete button.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { localAssets } from '@/ui/assets';
import { Link } from '@/ui/kit/Link';
import { Loading } from '@/ui/kit/Loading';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { CARD_HEIGHT } from './cardSizes';

type GreenCardProps = {
  cardName: string;
  /** Typed or scanned number. Missing digits appear as X. */
  cardNumber?: string;
  /**
   * Used only for padding, so it has no effect when a masked number is given.
   */
  cardLength?: number;
  /** Masked number, from `encodeCardNumber`. */
  encodeCardNumber?: readonly string[];
  cardShowBalance?: boolean;
  balanceAmount?: string;
  status?: string;
  /** Opens the card's QR code. */
  onPressCard?: () => void;
  onPressDelete?: () => void;
  /**
   * Replaces the delete button with a spinner, even if `onPressDelete` is set.
   */
  isLoadingPostDelete?: boolean;
  /** Style of the card's front. */
  style?: StyleProp<ViewStyle>;
};

/**
 * Walks over the places and not over the digits, so the result has exactly `cardLength` places:
 * "12" with a length of 4 gives "12XX", and "12345" gives "1234".
 */
const padCardNumber = (cardNumber: string, cardLength: number) =>
  Array.from({ length: cardLength }, (_, place) => cardNumber[place] ?? 'X').join('');

/** Returns the visible digits of a masked number. */
const getLastDigits = (encodeCardNumber: readonly string[] = []) => encodeCardNumber.slice(-4).join('');

/** Accessible name of a button, with its card: each card has the same buttons. */
const getButtonLabel = (control: string, { cardName, encodeCardNumber }: GreenCardProps) =>
  `${control}, ${cardName} ${getLastDigits(encodeCardNumber)}`.trim();

function CardFront(props: GreenCardProps) {
  const { cardName, cardNumber = '', cardLength = 0, encodeCardNumber, cardShowBalance, balanceAmount = '' } = props;
  // The masked number wins over the typed one, even as an empty array, which shows no digits. Its
  // label holds just the last four entries, so a screen reader doesn't read out the mask. A typed
  // number gets no label and is read as shown.
  return (
    <>
      <Image aria-hidden resizeMode="stretch" source={localAssets.imgWalletCard} style={styles.picture} />
      <VemoText color={Colors.white} fontWeight="600">
        {cardName}
      </VemoText>
      <View style={styles.number}>
        <VemoText aria-label={encodeCardNumber && getLastDigits(encodeCardNumber)} color={Colors.white}>
          {encodeCardNumber?.join('') ?? padCardNumber(cardNumber, cardLength)}
        </VemoText>
      </View>
      {cardShowBalance && (
        <VemoText color={Colors.white} fontWeight="600" size="h5">
          {`${strings('wallet.balance')} ${balanceAmount}`}
        </VemoText>
      )}
    </>
  );
}

function DeleteButton(props: GreenCardProps) {
  const { isLoadingPostDelete, onPressDelete } = props;
  // Checked before the callback, so there is nothing to press a second time while a removal is
  // running.
  if (isLoadingPostDelete) {
    return (
      <View style={styles.corner}>
        <Loading color={Colors.white} size="small" />
      </View>
    );
  }
  if (!onPressDelete) return null;
  return (
    <Touchable
      accessibilityRole="button"
      aria-label={getButtonLabel(strings('lightBoxDeleteCard.deleteCard'), props)}
      onPress={onPressDelete}
      style={styles.corner}
    >
      <View style={styles.remove}>
        <Image source={localAssets.icRemove} style={styles.icon} />
      </View>
    </Touchable>
  );
}

/** Front of a wallet card. Its status and its buttons are optional. */
export function GreenCard(props: GreenCardProps) {
  const { status, onPressCard, style } = props;
  const face = [styles.face, style];
  // The delete button is a sibling of the front and not its child, so a press on it doesn't also
  // open the QR code. It comes after the front in order to be drawn on top. The status text is
  // rendered even without a status, transparent and hidden from screen readers, because it holds
  // the row's height and keeps the link at the right edge.
  return (
    <View style={styles.card}>
      {onPressCard ? (
        <Touchable accessibilityRole="button" onPress={onPressCard} style={face}>
          <CardFront {...props} />
        </Touchable>
      ) : (
        <View style={face}>
          <CardFront {...props} />
        </View>
      )}
      <DeleteButton {...props} />
      <View style={styles.row}>
        <VemoText
          aria-hidden={!status}
          color={TextColors.quiet}
          size="small"
          styles={[styles.status, !status && styles.unseen]}
        >
          {`${strings('wallet.status')} ${status ?? ''}`}
        </VemoText>
        {onPressCard && (
          <Link accessibilityLabel={getButtonLabel(strings('wallet.seeQR'), props)} onPress={onPressCard}>
            {strings('wallet.seeQR')}
          </Link>
        )}
      </View>
    </View>
  );
}

/**
 * The top padding and the front's minimum height add up to `CARD_HEIGHT`: for a height of 200, 20
 * + 180. The padding leaves room for the corner button, which starts at the very top and sticks
 * out on the right by a negative offset. The width is 90% of the device's, but no more than the
 * parent's.
 */
const styles = StyleSheet.create({
  card: { alignSelf: 'center', width: 0.9 * Style.DEVICE_WIDTH, maxWidth: '100%', paddingTop: 0.1 * CARD_HEIGHT },
  // Grows with large text.
  face: {
    minHeight: 0.9 * CARD_HEIGHT,
    justifyContent: 'space-around',
    alignItems: 'flex-start',
    gap: 4,
    paddingHorizontal: Style.PADDING,
    paddingVertical: 0.05 * CARD_HEIGHT,
  },
  picture: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  number: { borderWidth: 1, borderColor: Colors.white, borderRadius: 5, paddingHorizontal: 10, paddingVertical: 6 },
  corner: {
    position: 'absolute',
    top: 0,
    right: -Style.PADDING_LESS4,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  remove: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: Colors.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
  },
  icon: { width: 16, height: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING_LESS8, marginTop: 4 },
  status: { flex: 1 },
  unseen: { opacity: 0 },
});
