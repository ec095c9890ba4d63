/*
 * Shows a notice on a card that, when tapped, requests the restrictions of that card. The
 * request's progress comes back through the store, which blocks further taps and swaps the text
 * for a loading indicator until it ends.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Loading } from '@/ui/kit/Loading';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { apiGetWalletCardRestricts } from './wallet.actions';

type RestrictionsNoticeProps = { cardId: string | number; cardNumber: string };

/** Says that a card has restrictions. A tap shows them. `cardId` is the id of the card's type. */
export function RestrictionsNotice({ cardId, cardNumber }: RestrictionsNoticeProps) {
  const dispatch = useAppDispatch();
  // The flag belongs to the store and not to one card, so if several notices are on screen, they
  // are busy together.
  const isLoading = useAppSelector(({ WalletReducer }) => WalletReducer.isLoadingGetCardRestricts);
  return (
    <Touchable
      accessibilityRole="button"
      aria-busy={isLoading}
      disabled={isLoading}
      onPress={() => void dispatch(apiGetWalletCardRestricts({ cardId, cardNumber }))}
      style={styles.notice}
    >
      <View style={isLoading && styles.hidden}>
        <VemoText center size="small">
          {strings('wallet.walletRestrictions')}
          <VemoText size="small" underline>
            {strings('wallet.walletRestrictionsSee')}
          </VemoText>
        </VemoText>
      </View>
      {isLoading && <Loading isDecoration size="small" />}
    </Touchable>
  );
}

/**
 * `hidden` makes the text transparent and keeps it in the layout, so the notice doesn't shrink
 * while the indicator is shown.
 */
const styles = StyleSheet.create({
  notice: {
    minHeight: 44,
    justifyContent: 'center',
    marginBottom: Style.PADDING_LESS5,
    padding: Style.PADDING_LESS5,
    borderRadius: 10,
    backgroundColor: Colors.lightBlue,
  },
  hidden: { opacity: 0 },
});
