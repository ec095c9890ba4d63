/*
 * Draws a card's face and, below it, its QR code. The card's details come as route parameters,
 * already encoded by the scene that opens this one, so no card is looked up here. The store adds
 * only what the image request needs: the access token and the image paths.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CardQrCode } from '../qrCode/CardQrCode';
import { getQrImageSource, getQrImageUrl } from '../qrCode/qrImage';
import type { WalletCardQrDetailParams } from '../scenes';
import { GreenCard } from './GreenCard';

/** QR code of a wallet card, for the till. */
export function MyAccountWalletCardQrDetailScreen({
  cardDescription,
  cardLength,
  encodeCardNumber,
  qrFilename,
}: WalletCardQrDetailParams) {
  const token = useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? '');
  // The URL depends on the image paths. Until they are in the store the code gets no source; when
  // they arrive, the selector returns the URL and the screen draws again.
  const url = useAppSelector((state) =>
    state.AppReducer.imagesPaths ? getQrImageUrl(state, 'wallet', qrFilename) : '',
  );
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page}>
      <TitleMyAccount containerStyle={styles.title} title={strings('title.cardDetail')} />
      <GreenCard cardLength={cardLength} cardName={cardDescription} encodeCardNumber={encodeCardNumber} />
      <View style={styles.place}>
        <CardQrCode source={url ? getQrImageSource(url, token) : undefined} style={styles.code} />
      </View>
    </ScrollView>
  );
}

/**
 * The code's height follows the screen: a device height of 800 gives 320.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, paddingVertical: Style.PADDING },
  title: { width: '100%', paddingHorizontal: Style.PADDING },
  place: { flexGrow: 1, paddingHorizontal: '2.5%' },
  code: { width: '100%', height: 0.4 * Style.DEVICE_HEIGHT },
});
