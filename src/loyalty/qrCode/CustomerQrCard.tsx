import { useState } from 'react';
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
import { useImageTimeout } from './useImageTimeout';

function useBackground() {
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost);
  const picture = useAppSelector(({ AppReducer }) => RGPDInfoHelper.getQrImage(AppReducer.w540Config));
  return picture ? { uri: `${host}${picture}` } : localAssets.imgCartQr;
}

type CodeProps = {
  /** The address of a code whose picture could not be had. */
  broken?: string;
  onBroken: (address: string) => void;
  codeSize: number;
};

/** The picture of the code. Until it is there, and when it can't be had, the phone draws a code itself. */
function Code({ broken, onBroken, codeSize, ...code }: CodeProps & ReturnType<typeof useCustomerQr>) {
  const { imageQr, qrAccessToken, offlineQrId } = code;
  const [isThere, setIsThere] = useState(false);
  const isLate = useImageTimeout();
  // A larger mascot would cover more than a till can do without.
  const drawing = offlineQrId && (
    <QrCode
      ecl="H"
      logo={localAssets.icVemo}
      logoMargin={0}
      logoSize={codeSize / 4}
      size={codeSize}
      value={offlineQrId}
    />
  );
  if (drawing && (!imageQr || imageQr === broken)) return drawing;
  return (
    <View>
      <AsyncImage
        callBackError={() => onBroken(imageQr)}
        onLoaded={() => setIsThere(true)}
        placeholderColor={Colors.white}
        placeholderImage={localAssets.icVemo}
        source={imageQr ? customerQr(imageQr, qrAccessToken) : undefined}
        style={{ width: codeSize, height: codeSize }}
      />
      {drawing && isLate && !isThere ? <View style={styles.meanwhile}>{drawing}</View> : null}
    </View>
  );
}

type CustomerQrCardProps = CodeProps & {
  /** Stands under the code. */
  caption?: string;
  /** Gives the card its height. */
  style: StyleProp<ViewStyle>;
};

/** The card that tells the till who buys. A tap shows its code large. */
export function CustomerQrCard({ broken, onBroken, codeSize, caption, style }: CustomerQrCardProps) {
  const background = useBackground();
  const code = useCustomerQr();

  return (
    <Touchable
      accessibilityRole="button"
      aria-label={[strings('home.myCardVelmarket'), caption].filter(Boolean).join(', ')}
      onPress={() => RouteManager.route(RouteManager.lightBoxQrCode, { ...code, placeholderImage: localAssets.icVemo })}
      style={[styles.card, style]}
    >
      <Image resizeMode="cover" source={background} style={styles.background} />
      <View style={styles.panel}>
        <Code key={code.imageQr} {...code} broken={broken} codeSize={codeSize} onBroken={onBroken} />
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
  meanwhile: { position: 'absolute', backgroundColor: Colors.white },
});
