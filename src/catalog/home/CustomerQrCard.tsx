import { Image, StyleSheet, View } from 'react-native';
import { RGPDInfoHelper } from '@/account/consent/rgpd.rules';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { customerQr, qrAddressOf } from '@/loyalty/qrCode/qrPicture';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { QrCode } from '@/ui/kit/QrCode';
import { Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { BANNER_HEIGHT, Rows } from './metrics';

function useBackground() {
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost);
  const picture = useAppSelector(({ AppReducer }) => RGPDInfoHelper.getQrImage(AppReducer.w540Config));
  return picture ? { uri: `${host}${picture}` } : localAssets.imgCartQr;
}

const Placeholder = () => <Image resizeMode="contain" source={localAssets.icVemo} style={styles.code} />;

type CustomerQrCardProps = {
  /** The server's picture of the code could not be had. */
  isBroken: boolean;
  onBroken: () => void;
};

/** The card that tells the till who buys. A tap shows its code large. */
export function CustomerQrCard({ isBroken, onBroken }: CustomerQrCardProps) {
  const background = useBackground();
  const imageQr = useAppSelector((state) => qrAddressOf(state, 'users', state.UserExtraInfoReducer.qrId));
  const token = useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? '');
  const offlineQrId = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.offlineQrId);
  const open = () =>
    RouteManager.route(RouteManager.lightBoxQrCode, {
      placeholderImage: localAssets.icVemo,
      imageQr,
      qrAccessToken: token,
      offlineQrId,
    });

  const renderCode = () => {
    if (imageQr && !isBroken) {
      return (
        <AsyncImage
          callBackError={onBroken}
          placeholderColor={Colors.white}
          placeholderImage={localAssets.icVemo}
          source={customerQr(imageQr, token)}
          style={styles.code}
        />
      );
    }
    if (!offlineQrId) return <Placeholder />;
    return <QrCode logo={localAssets.icVemo} logoSize={40} size={CODE_SIZE} value={offlineQrId} />;
  };

  return (
    <Touchable
      accessibilityRole="button"
      aria-label={strings('home.myCardVelmarket')}
      onPress={open}
      style={styles.card}
    >
      <Image resizeMode="cover" source={background} style={styles.background} />
      <View style={styles.panel}>{renderCode()}</View>
    </Touchable>
  );
}

// Smaller on a screen so low that the card has no room for it.
const CODE_SIZE = Math.min(130, BANNER_HEIGHT - 44);

const styles = StyleSheet.create({
  // The middle of the free part of the app's own background.
  card: { ...Rows.banner, alignItems: 'center', justifyContent: 'center', paddingLeft: '43%' },
  background: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  panel: { padding: 14, borderRadius: 16, backgroundColor: Colors.white },
  code: { width: CODE_SIZE, height: CODE_SIZE },
});
