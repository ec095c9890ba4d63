import { StyleSheet, View } from 'react-native';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CardHeader } from '../CardHeader';
import { CardQrCode } from '../qrCode/CardQrCode';
import { getGiftOrFuelCardQrSource } from '../qrCode/qrImage';

type GiftCardProps = {
  /** Last digits, like "*0123". */
  cardNumber: string;
  balance: string;
  /** URL of the QR code's image. */
  image: string;
  qrAccessToken: string;
  loading: boolean;
  /** Removes the card. */
  onPress: () => void;
};

/** Gift card with its balance and the QR code for the till. */
export const GiftCard = ({ cardNumber, balance, image, qrAccessToken, loading, onPress }: GiftCardProps) => (
  <View style={styles.card}>
    <CardHeader cardNumber={cardNumber} isRemoving={loading} onRemove={onPress} />
    <CardQrCode source={image ? getGiftOrFuelCardQrSource(image, qrAccessToken) : undefined} style={styles.code} />
    <View style={styles.balance}>
      <VemoText fontWeight="700" size="h4">
        {balance}
      </VemoText>
    </View>
    <VemoText fontWeight="700">{strings('giftCard.totalBalance')}</VemoText>
  </View>
);

const QR_CODE_SIZE = (Style.DEVICE_WIDTH * 2) / 3;

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: Style.PADDING_LESS8, paddingBottom: Style.PADDING },
  code: { width: QR_CODE_SIZE, height: QR_CODE_SIZE },
  balance: {
    minWidth: 70,
    minHeight: 70,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Style.PADDING,
    borderWidth: 2,
    borderColor: Colors.primary,
    borderRadius: 35,
  },
});
