import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { useLoad } from '@/api/useLoad';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { LIGHT_BOX_CLOSE_SIZE, FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { QrCode } from '@/ui/kit/QrCode';
import { useFittingSize } from '@/ui/kit/useFittingSize';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import type { QrCodeParams } from '../scenes';
import { getQrImageSource } from './qrImage';
import { useBrightScreen } from './useBrightScreen';
import { useCustomerQr } from './useCustomerQr';
import { QR_READY_DELAY, useImageTimeout } from './useImageTimeout';

const FADE_TIME = 400;

const hasQrCode = ({ imageQr, offlineQrId }: Pick<QrCodeParams, 'imageQr' | 'offlineQrId'>) =>
  Boolean(imageQr || offlineQrId);

function LargeQrCode({ imageQr, qrAccessToken, offlineQrId, placeholderImage }: QrCodeParams) {
  const [picture, setPicture] = useState<'loading' | 'loaded' | 'missing'>(imageQr ? 'loading' : 'missing');
  const isLate = useImageTimeout();
  const size = useFittingSize(QR_IMAGE_SIZE, LIGHT_BOX_CLOSE_SIZE + Style.PADDING);

  if (picture === 'missing' && !offlineQrId) {
    return <LoadStatus failure="refused" onRetry={() => setPicture('loading')} image={placeholderImage} />;
  }
  return (
    <View accessibilityRole="image" accessible aria-label={strings('home.myCardVelmarket')}>
      {offlineQrId && (picture === 'missing' || (isLate && picture === 'loading')) ? (
        <QrCode size={Math.min(DRAWN_CODE_SIZE, size)} value={offlineQrId} />
      ) : (
        <AsyncImage
          callBackError={() => setPicture('missing')}
          onLoaded={() => setPicture('loaded')}
          placeholderColor="transparent"
          placeholderImage={placeholderImage}
          source={getQrImageSource(imageQr, qrAccessToken)}
          style={{ width: size, height: size }}
        />
      )}
    </View>
  );
}

/**
 * Fetches the customer's code if the phone doesn't have it yet. The backend sends it with the customer's preferences.
 */
function FetchedQrCode({ placeholderImage }: Pick<QrCodeParams, 'placeholderImage'>) {
  const code = useCustomerQr();
  const loading = useLoad(apiGetCustomerExtraInfo);
  if (hasQrCode(code)) return <LargeQrCode {...code} placeholderImage={placeholderImage} />;
  return <LoadStatus {...loading} image={placeholderImage} />;
}

/** Modal with the customer's QR code, large and on a bright screen for the till. */
export function QrCodeLightBox(code: QrCodeParams) {
  const { opacity, close } = useLightBoxFade(FADE_TIME);
  useBrightScreen(QR_READY_DELAY);
  return (
    <LightBox name={strings('home.myCardVelmarket')} opacity={opacity} style={styles.box}>
      <FloatingCloseButton inLightBox onPress={() => close()} />
      <View style={styles.code}>
        {hasQrCode(code) ? <LargeQrCode {...code} /> : <FetchedQrCode placeholderImage={code.placeholderImage} />}
      </View>
    </LightBox>
  );
}

const BOX_WIDTH = Style.DEVICE_WIDTH / 1.1;
const BOX_HEIGHT = Style.DEVICE_HEIGHT / 1.8;
/** Leaves space for the close button, which would cover a part of the code. */
const QR_IMAGE_SIZE = Math.min(0.95 * BOX_WIDTH, 0.95 * BOX_HEIGHT - LIGHT_BOX_CLOSE_SIZE);
const DRAWN_CODE_SIZE = Style.DEVICE_WIDTH / 1.5;

const styles = StyleSheet.create({
  box: { width: BOX_WIDTH, height: BOX_HEIGHT, paddingTop: LIGHT_BOX_CLOSE_SIZE },
  code: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
