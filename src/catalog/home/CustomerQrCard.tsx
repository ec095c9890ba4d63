/*
 * Shows the customer's code on a white panel over a background picture, and opens it large on a
 * tap. The code is normally a picture that is loaded from an address. If that address is missing
 * or known to fail, and an offline id exists, the code is drawn on the device instead. The failed
 * address is kept by the parent: the card reports it through `onBroken` and gets it back as
 * `broken`.
 */
import { Image, StyleSheet, View } from 'react-native';
import { RGPDInfoHelper } from '@/account/consent/rgpd.rules';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { customerQr } from '@/loyalty/qrCode/qrPicture';
import { useCustomerQr } from '@/loyalty/qrCode/useCustomerQr';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { QrCode } from '@/ui/kit/QrCode';
import { Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { BANNER_HEIGHT, Rows } from './metrics';

/**
 * Host and path are joined without a separator, so one of them has to bring the slash. Without a
 * configured picture, the bundled one is used.
 */
function useBackground() {
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost);
  const picture = useAppSelector(({ AppReducer }) => RGPDInfoHelper.getQrImage(AppReducer.w540Config));
  return picture ? { uri: `${host}${picture}` } : localAssets.imgCartQr;
}

type CustomerQrCardProps = {
  /** The address of a code whose picture could not be had. */
  broken?: string;
  /**
   * The parent has to pass the address back as `broken`, or the card never switches to the drawn
   * code. Because addresses are compared, a new one is tried again even after an earlier one
   * failed.
   */
  onBroken: (address: string) => void;
};

/** The card that tells the till who buys. A tap shows its code large. */
export function CustomerQrCard({ broken, onBroken }: CustomerQrCardProps) {
  const background = useBackground();
  const code = useCustomerQr();
  // Without an offline id, a missing or failed picture still goes through `AsyncImage`, which gets
  // no source if the address is empty.
  const { imageQr, qrAccessToken, offlineQrId } = code;

  return (
    <Touchable
      accessibilityRole="button"
      aria-label={strings('home.myCardVelmarket')}
      onPress={() => RouteManager.route(RouteManager.lightBoxQrCode, { ...code, placeholderImage: localAssets.icVemo })}
      style={styles.card}
    >
      <Image resizeMode="cover" source={background} style={styles.background} />
      <View style={styles.panel}>
        {offlineQrId && (!imageQr || imageQr === broken) ? (
          <QrCode logo={localAssets.icVemo} logoSize={40} size={CODE_SIZE} value={offlineQrId} />
        ) : (
          <AsyncImage
            callBackError={() => onBroken(imageQr)}
            placeholderColor={Colors.white}
            placeholderImage={localAssets.icVemo}
            source={imageQr ? customerQr(imageQr, qrAccessToken) : undefined}
            style={styles.code}
          />
        )}
      </View>
    </Touchable>
  );
}

// Smaller on a screen so low that the card has no room for it.
const CODE_SIZE = Math.min(130, BANNER_HEIGHT - 44);

/**
 * The background is absolute and comes first, so the panel is painted over it. The panel adds 2 *
 * 14 = 28 to the code's size: a banner height of 160 gives a code of 116 and a panel of 144, and
 * from 174 on the code stays at 130.
 */
const styles = StyleSheet.create({
  // The middle of the free part of the app's own background.
  card: { ...Rows.banner, alignItems: 'center', justifyContent: 'center', paddingLeft: '43%' },
  background: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  panel: { padding: 14, borderRadius: 16, backgroundColor: Colors.white },
  code: { width: CODE_SIZE, height: CODE_SIZE },
});
