import { useEffect, useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { RGPDInfoHelper } from '@/account/consent/rgpd.rules';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { retryLater } from '@/api/retryLater';
import { RouteManager } from '@/app/router/RouteManager';
import { useIsVisible } from '@/app/router/useIsVisible';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { QrCode } from '@/ui/kit/QrCode';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { getQrImageSource } from './qrImage';
import { useCustomerQr } from './useCustomerQr';
import { useImageTimeout } from './useImageTimeout';

/** Fetches the customer's preferences, which contain the code, unless they are known. Returns true on success. */
const fetchMissingCode = (): AppThunk<Promise<boolean>> => async (dispatch, getState) =>
  getState().UserExtraInfoReducer.isKnown || (await dispatch(apiGetCustomerExtraInfo())).is === 'done';

/** Fetches the code some seconds later if the request after the login has failed. */
function useMissingCode(): void {
  const dispatch = useAppDispatch();
  const isVisible = useIsVisible();
  const isKnown = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.isKnown);
  useEffect(() => {
    if (isVisible && !isKnown) void dispatch(retryLater('customer code', fetchMissingCode()));
  }, [dispatch, isKnown, isVisible]);
}

function useCardBackground() {
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost);
  const picture = useAppSelector(({ AppReducer }) => RGPDInfoHelper.getQrImage(AppReducer.w540Config));
  return picture ? { uri: `${host}${picture}` } : localAssets.imgCartQr;
}

type QrCodeImageProps = {
  /** URL of an image that couldn't be loaded. */
  brokenImageUrl?: string;
  onImageBroken: (url: string) => void;
  codeSize: number;
};

/**
 * Image of the QR code. If the image is missing or takes too long, the app draws the code itself, unless its content is
 * unknown.
 */
function QrCodeImage({
  brokenImageUrl,
  onImageBroken,
  codeSize,
  ...code
}: QrCodeImageProps & ReturnType<typeof useCustomerQr>) {
  const { imageQr, qrAccessToken, offlineQrId } = code;
  const [isLoaded, setIsLoaded] = useState(false);
  const isLate = useImageTimeout();
  // Keep the logo small: tills couldn't read the code behind a large one.
  const drawnCode = offlineQrId && (
    <QrCode
      ecl="H"
      logo={localAssets.icVemo}
      logoMargin={0}
      logoSize={codeSize / 4}
      size={codeSize}
      value={offlineQrId}
    />
  );
  if (drawnCode && (!imageQr || imageQr === brokenImageUrl)) return drawnCode;
  return (
    <View>
      <AsyncImage
        callBackError={() => onImageBroken(imageQr)}
        onLoaded={() => setIsLoaded(true)}
        placeholderColor={Colors.white}
        placeholderImage={localAssets.icVemo}
        source={imageQr ? getQrImageSource(imageQr, qrAccessToken) : undefined}
        style={{ width: codeSize, height: codeSize }}
      />
      {drawnCode && isLate && !isLoaded ? <View style={styles.overlay}>{drawnCode}</View> : null}
    </View>
  );
}

type CustomerQrCardProps = QrCodeImageProps & {
  /** Text below the code. */
  caption?: string;
  style: StyleProp<ViewStyle>;
};

/** Card with the QR code that identifies the customer at the till. A tap enlarges the code. */
export function CustomerQrCard({ brokenImageUrl, onImageBroken, codeSize, caption, style }: CustomerQrCardProps) {
  const background = useCardBackground();
  const code = useCustomerQr();
  useMissingCode();

  return (
    <Touchable
      accessibilityRole="button"
      aria-label={[strings('home.myCardVelmarket'), caption].filter(Boolean).join(', ')}
      onPress={() => RouteManager.route(RouteManager.lightBoxQrCode, { ...code, placeholderImage: localAssets.icVemo })}
      style={[styles.card, style]}
    >
      <Image resizeMode="cover" source={background} style={styles.background} />
      <View style={styles.panel}>
        <QrCodeImage
          key={code.imageQr}
          {...code}
          brokenImageUrl={brokenImageUrl}
          codeSize={codeSize}
          onImageBroken={onImageBroken}
        />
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
  // Centres the code in the part of the default background that has no drawing.
  card: { alignItems: 'center', justifyContent: 'center', paddingLeft: '43%' },
  background: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  panel: { alignItems: 'center', gap: 6, padding: 14, borderRadius: 16, backgroundColor: Colors.white },
  overlay: { position: 'absolute', backgroundColor: Colors.white },
});
