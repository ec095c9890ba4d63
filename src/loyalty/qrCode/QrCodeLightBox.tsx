import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { useLoad } from '@/api/useLoad';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { LIGHT_BOX_CLOSE_SIZE, FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { QrCode } from '@/ui/kit/QrCode';
import { useFade } from '@/ui/kit/useFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import type { QrCodeParams } from '../scenes';
import { customerQr } from './qrPicture';
import { useBrightScreen } from './useBrightScreen';
import { useCustomerQr } from './useCustomerQr';
import { READABLE_AFTER, useImageTimeout } from './useImageTimeout';

const FADE = 400;

const isKnown = ({ imageQr, offlineQrId }: Pick<QrCodeParams, 'imageQr' | 'offlineQrId'>) =>
  Boolean(imageQr || offlineQrId);

function Code({ imageQr, qrAccessToken, offlineQrId, placeholderImage }: QrCodeParams) {
  const [picture, setPicture] = useState<'loading' | 'loaded' | 'missing'>(imageQr ? 'loading' : 'missing');
  const isLate = useImageTimeout();

  if (picture === 'missing' && !offlineQrId) {
    return <LoadStatus failure="refused" onRetry={() => setPicture('loading')} image={placeholderImage} />;
  }
  return (
    <View accessibilityRole="image" accessible aria-label={strings('home.myCardVelmarket')}>
      {offlineQrId && (picture === 'missing' || (isLate && picture === 'loading')) ? (
        <QrCode size={OFFLINE_SIZE} value={offlineQrId} />
      ) : (
        <AsyncImage
          callBackError={() => setPicture('missing')}
          onLoaded={() => setPicture('loaded')}
          placeholderColor="transparent"
          placeholderImage={placeholderImage}
          source={customerQr(imageQr, qrAccessToken)}
          style={styles.picture}
        />
      )}
    </View>
  );
}

/** Fetches the customer's code if the phone doesn't have it yet. It comes with the preferences. */
function FetchedCode({ placeholderImage }: Pick<QrCodeParams, 'placeholderImage'>) {
  const code = useCustomerQr();
  const loading = useLoad(apiGetCustomerExtraInfo);
  if (isKnown(code)) return <Code {...code} placeholderImage={placeholderImage} />;
  return <LoadStatus {...loading} image={placeholderImage} />;
}

/** Modal with the customer's QR code, large and on a bright screen for the till. */
export function QrCodeLightBox(code: QrCodeParams) {
  const { opacity, close } = useFade(FADE);
  useBrightScreen(READABLE_AFTER);
  return (
    <LightBox name={strings('home.myCardVelmarket')} opacity={opacity} style={styles.box}>
      <FloatingCloseButton inLightBox onPress={() => close()} />
      <View style={styles.code}>
        {isKnown(code) ? <Code {...code} /> : <FetchedCode placeholderImage={code.placeholderImage} />}
      </View>
    </LightBox>
  );
}

const WIDTH = Style.DEVICE_WIDTH / 1.1;
const HEIGHT = Style.DEVICE_HEIGHT / 1.8;
/** The close button is above the code, and must not cover it: tills couldn't read it. */
const PICTURE_SIZE = Math.min(0.95 * WIDTH, 0.95 * HEIGHT - LIGHT_BOX_CLOSE_SIZE);
const OFFLINE_SIZE = Math.min(Style.DEVICE_WIDTH / 1.5, PICTURE_SIZE);

const styles = StyleSheet.create({
  box: { width: WIDTH, height: HEIGHT, paddingTop: LIGHT_BOX_CLOSE_SIZE },
  code: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: PICTURE_SIZE, height: PICTURE_SIZE },
});
