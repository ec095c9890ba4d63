import type { ReactNode } from 'react';
import { ActivityIndicator, Image, Platform, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppSelector } from '@/app/store';
import { links } from '@/platform/links';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Buttons, Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type ButtonProps = { title: string; isBusy?: boolean; onPress: () => void };

function NoticeButton({ title, isBusy = false, onPress }: ButtonProps) {
  return (
    <Pressable
      accessibilityLabel={title}
      accessibilityRole="button"
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={onPress}
      style={[Buttons.buttonWhite, styles.button]}
    >
      {isBusy ? (
        <ActivityIndicator color={Colors.primary} />
      ) : (
        <Text style={[Texts.textNormal, Texts.textFontWeightBold, Texts.textColorPrimary]}>{title.toUpperCase()}</Text>
      )}
    </Pressable>
  );
}

/** The code by which the till knows the customer, also without a connection. */
function CustomerQr() {
  const id = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.offlineQrId);
  if (!id) return null;
  const text = strings('global.messageShowQRInShop');
  return (
    <View style={styles.qr}>
      <Text style={[Texts.textNormal, Texts.textColorWhite, Texts.alignCenter]}>{text}</Text>
      <View accessibilityLabel={text} accessibilityRole="image" accessible style={styles.qrBox}>
        <QRCode size={Style.DEVICE_WIDTH / 2} value={id} />
      </View>
    </View>
  );
}

/** The full-screen notice of an app that can't be used now. */
function Notice({ text, children, button }: { text: string; children?: ReactNode; button: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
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
        <Text accessibilityRole="alert" style={[Texts.textNormal, Texts.textColorWhite, Texts.alignCenter]}>
          {text}
        </Text>
        {children}
      </ScrollView>
      {button}
    </View>
  );
}

/** The backend is closed, or can't be reached. */
export function ClosedNotice({ text, onRetry }: { text: string; onRetry: () => void }) {
  const isLoading = useAppSelector(({ AppReducer }) => AppReducer.isLoading);
  return (
    <Notice button={<NoticeButton isBusy={isLoading} onPress={onRetry} title={strings('button.retry')} />} text={text}>
      <CustomerQr />
    </Notice>
  );
}

const isIos = Platform.OS === 'ios';

/** The backend wants another version of the app. */
export function UpdateNotice() {
  const isForced = useAppSelector(({ AppReducer }) => AppReducer.appForceUpdate);
  const address = useAppSelector(({ AppReducer }) =>
    isIos ? AppReducer.appDownloadUrlIos : AppReducer.appDownloadUrlAndroid,
  );
  const download = () => {
    if (address) links.open(address).catch((error: unknown) => console.log('The store page did not open', error));
  };
  return (
    <Notice
      button={<NoticeButton onPress={download} title={strings('button.download')} />}
      text={strings(isIos && isForced ? 'global.messageUpdateForceApp' : 'global.messageUpdateApp')}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: Style.PADDING, backgroundColor: Colors.primary },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING1 },
  logo: { width: '80%', height: 100 },
  button: { alignItems: 'center', justifyContent: 'center' },
  qr: { alignItems: 'center', gap: Style.PADDING_LESS8 },
  qrBox: { padding: Style.PADDING, borderRadius: 16, backgroundColor: Colors.white },
});
