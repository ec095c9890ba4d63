import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { RGPDInfoHelper } from '@/account/consent/rgpd.rules';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { QrCode } from '@/ui/kit/QrCode';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { customerQr } from './qrPicture';
import { useCustomerQr } from './useCustomerQr';

function useBackground() {
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost);
  const picture = useAppSelector(({ AppReducer }) => RGPDInfoHelper.getQrImage(AppReducer.w540Config));
  return picture ? { uri: `${host}${picture}` } : localAssets.imgCartQr;
}

type CustomerQrCardProps = {
  /** The address of a code whose picture could not be had. */
  broken?: string;
  onBroken: (address: string) => void;
  codeSize: number;
  /** Stands under the code. */
  caption?: string;
  /** Gives the card its height. */
  style: StyleProp<ViewStyle>;
};

/** The card that tells the till who buys. A tap shows its code large. */
export function CustomerQrCard({ broken, onBroken, codeSize, caption, style }: CustomerQrCardProps) {
  const background = useBackground();
  const code = useCustomerQr();
  const { imageQr, qrAccessToken, offlineQrId } = code;

  return (
    <Touchable
      accessibilityRole="button"
      aria-label={[strings('home.myCardVelmarket'), caption].filter(Boolean).join(', ')}
      onPress={() => RouteManager.route(RouteManager.lightBoxQrCode, { ...code, placeholderImage: localAssets.icVemo })}
      style={[styles.card, style]}
    >
      <Image resizeMode="cover" source={background} style={styles.background} />
      <View style={styles.panel}>
        {offlineQrId && (!imageQr || imageQr === broken) ? (
          <QrCode logo={localAssets.icVemo} logoSize={40} size={codeSize} value={offlineQrId} />
        ) : (
          <AsyncImage
            callBackError={() => onBroken(imageQr)}
            placeholderColor={Colors.white}
            placeholderImage={localAssets.icVemo}
            source={imageQr ? customerQr(imageQr, qrAccessToken) : undefined}
            style={{ width: codeSize, height: codeSize }}
          />
        )}
        {caption ? (
          <VemoText center fontWeight="600" size="small" styles={{ maxWidth: codeSize + 20 }}>
            {caption}
          </VemoText>
        ) : null}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // The middle of the free part of the app's own background.
  card: { alignItems: 'center', justifyContent: 'center', paddingLeft: '43%' },
  background: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  panel: { alignItems: 'center', gap: 6, padding: 14, borderRadius: 16, backgroundColor: Colors.white },
});
