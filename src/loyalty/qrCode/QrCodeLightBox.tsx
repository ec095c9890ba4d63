import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { QrCode } from '@/ui/kit/QrCode';
import { useFade } from '@/ui/kit/useFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { QrCodeParams } from '../scenes';
import { customerQr } from './qrPicture';
import { useBrightScreen } from './useBrightScreen';

const FADE = 400;
/** By then a till must be able to read the code. */
const READY = 600;

const dialog = { role: 'dialog', 'aria-modal': true } as const;

function Code({ imageQr, qrAccessToken, offlineQrId, placeholderImage }: QrCodeParams) {
  const [picture, setPicture] = useState<'awaited' | 'there' | 'missing'>('awaited');

  // Whoever stands at a till doesn't wait for a picture: the phone draws a code itself.
  useEffect(() => {
    const timer = setTimeout(() => setPicture((now) => (now === 'awaited' ? 'missing' : now)), READY);
    return () => clearTimeout(timer);
  }, []);

  if (offlineQrId && picture === 'missing') return <QrCode size={OFFLINE_SIZE} value={offlineQrId} />;
  return (
    <AsyncImage
      callBackError={() => setPicture('missing')}
      onLoaded={() => setPicture('there')}
      placeholderColor="transparent"
      placeholderImage={placeholderImage}
      source={imageQr ? customerQr(imageQr, qrAccessToken) : undefined}
      style={styles.picture}
    />
  );
}

/** The customer's own code, as large and as bright as a till needs it. */
export function QrCodeLightBox(code: QrCodeParams) {
  const { opacity, close } = useFade(FADE);
  useBrightScreen(READY);
  const name = strings('home.myCardVelmarket');

  return (
    <Animated.View {...dialog} aria-label={name} style={[styles.backdrop, { opacity }]}>
      <View style={styles.box}>
        <FloatingCloseButton containerStyle={styles.cross} onPress={() => close()} />
        <View accessibilityRole="image" accessible aria-label={name} style={styles.code}>
          <Code {...code} />
        </View>
      </View>
    </Animated.View>
  );
}

const WIDTH = Style.DEVICE_WIDTH / 1.1;
const HEIGHT = Style.DEVICE_HEIGHT / 1.8;
/** The cross stands above the code, never on it: a till couldn't read what it covers. */
const CROSS = Style.ICON_SIZE + 2 * Style.PADDING;
const PICTURE_SIZE = Math.min(0.95 * WIDTH, 0.95 * HEIGHT - CROSS);
const OFFLINE_SIZE = Math.min(Style.DEVICE_WIDTH / 1.5, PICTURE_SIZE);

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  box: { width: WIDTH, height: HEIGHT, paddingTop: CROSS, borderRadius: 10, backgroundColor: Colors.white },
  cross: { padding: Style.PADDING },
  code: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: PICTURE_SIZE, height: PICTURE_SIZE },
});
