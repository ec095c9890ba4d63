import type { ReactNode } from 'react';
import { Image, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useAppSelector } from '@/app/store';
import { links } from '@/platform/links';
import { localAssets } from '@/ui/assets';
import { QrCode } from '@/ui/kit/QrCode';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type ButtonProps = { title: string; isBusy?: boolean; onPress: () => void };

const NoticeButton = ({ title, isBusy, onPress }: ButtonProps) => (
  <VemoButton
    accessibilityLabel={title}
    buttonColor={Colors.white}
    buttonText={title.toUpperCase()}
    buttonTextColor={Colors.primary}
    loading={isBusy}
    onPress={onPress}
  />
);

/** QR code that identifies the customer at the till, also offline. */
function CustomerQr() {
  const id = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.offlineQrId);
  if (!id) return null;
  const text = strings('global.messageShowQRInShop');
  return (
    <View style={styles.qr}>
      <VemoText center color={Colors.white}>
        {text}
      </VemoText>
      <View accessibilityLabel={text} accessibilityRole="image" accessible style={styles.qrBox}>
        <QrCode size={Style.DEVICE_WIDTH / 2} value={id} />
      </View>
    </View>
  );
}

/** Full-screen notice that the app can't be used now. */
function Notice({ text, children, button }: { text: string; children?: ReactNode; button: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
  useScreenReaderMessage(text);
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom + Style.PADDING }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <Image
          aria-hidden
          resizeMode="contain"
          source={localAssets.imgLogo}
          style={styles.logo}
          tintColor={Colors.white}
        />
        <VemoText center color={Colors.white}>
          {text}
        </VemoText>
        {children}
      </ScrollView>
      {button}
    </View>
  );
}

/** Shown during maintenance, and if the start-up checks can't be completed. */
export function RetryNotice({ text, onRetry }: { text: string; onRetry: () => void }) {
  const isLoading = useAppSelector(({ AppReducer }) => AppReducer.isLoading);
  return (
    <Notice button={<NoticeButton isBusy={isLoading} onPress={onRetry} title={strings('button.retry')} />} text={text}>
      <CustomerQr />
    </Notice>
  );
}

const isIos = Platform.OS === 'ios';

/** Shown if the backend requires another version of the app. */
export function UpdateNotice() {
  const isForced = useAppSelector(({ AppReducer }) => AppReducer.appForceUpdate);
  const url = useAppSelector(({ AppReducer }) =>
    isIos ? AppReducer.appDownloadUrlIos : AppReducer.appDownloadUrlAndroid,
  );
  const download = () => {
    if (url) links.open(url).catch((error: unknown) => console.log('Could not open the app store', error));
  };
  return (
    <Notice
      button={<NoticeButton onPress={download} title={strings('button.download')} />}
      text={strings(isIos && isForced ? 'global.messageUpdateForceApp' : 'global.messageUpdateApp')}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: Style.PADDING, paddingHorizontal: Style.PADDING, backgroundColor: Colors.primary },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING1 },
  logo: { width: '80%', height: 100 },
  qr: { alignItems: 'center', gap: Style.PADDING_LESS8 },
  qrBox: { padding: Style.PADDING, borderRadius: 16, backgroundColor: Colors.white },
});
