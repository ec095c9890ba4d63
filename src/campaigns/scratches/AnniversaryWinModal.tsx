/*
 * Congratulates the customer on a prize, in a modal that covers the whole screen. The close icon,
 * the button at the bottom and the modal's own close request all call the same `close`, so each
 * way out behaves alike. The texts scroll, while the icon and the button stay in place outside the
 * scroll view. A missing prize name becomes 'prize', but an empty one is shown as it is; the
 * footer falls back to its default text in both cases.
 */
import { ImageBackground, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { useTextScale } from '@/platform/textScale';
import { localAssets } from '@/ui/assets';
import { CloseIcon, GiftBox } from '@/ui/kit/icons';
import { IconButton } from '@/ui/kit/IconButton';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoModal } from '@/ui/kit/VemoModal';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Full-screen message about a prize. */
export function AnniversaryWinModal({
  prizeName = 'prize',
  footerText,
}: ScreenProps<{ prizeName?: string; footerText?: string }>) {
  const close = useClose();
  // Serves as the modal's name and as the visible heading. The heading and the prize name share
  // the size computed next. On a screen 360 wide it is 30 at normal text scale and 20 at scale
  // 1.5, which the phone enlarges to 30 again. Scales below 1 count as 1, so small text settings
  // still shrink it.
  const title = strings('registerCodeForRaffle.winModal.congratsTitle');
  // Doesn't grow with the phone's font size: long words might not fit.
  const large = { fontSize: Style.DEVICE_WIDTH / 12 / Math.max(useTextScale(), 1) };
  return (
    // Fills the screen with the modal's colour while the modal opens.
    <View style={styles.party}>
      <VemoModal fullScreenModal isModalOpen name={title} onClose={close} presentationStyle="fullScreen">
        <ImageBackground
          imageStyle={styles.picture}
          resizeMode="stretch"
          source={localAssets.imgWinBackground}
          style={styles.party}
        >
          <SafeAreaProvider>
            <SafeAreaView style={styles.page}>
              <View style={styles.close}>
                <IconButton accessibilityLabel={strings('button.close')} onPress={close}>
                  <CloseIcon tintColor={Colors.white} />
                </IconButton>
              </View>
              <ScrollView contentContainerStyle={styles.content}>
                <GiftBox aria-hidden fill={Colors.white} height={GIFT_SIZE} width={GIFT_SIZE} />
                <VemoText accessibilityRole="header" center color={Colors.white} fontWeight="800" styles={large}>
                  {title}
                </VemoText>
                <VemoText center color={Colors.white} size="h5">
                  {strings('registerCodeForRaffle.winModal.youWin')}
                </VemoText>
                <VemoText center color={Colors.white} fontWeight="700" styles={large}>
                  {prizeName}
                </VemoText>
                <VemoText center color={Colors.white}>
                  {footerText || strings('registerCodeForRaffle.winModal.footer.paragraph1')}
                </VemoText>
              </ScrollView>
              <VemoButton
                buttonColor={Colors.white}
                buttonText={strings('whereIsScratchModal.acceptButton')}
                buttonTextColor={Colors.primary}
                onPress={close}
              />
            </SafeAreaView>
          </SafeAreaProvider>
        </ImageBackground>
      </VemoModal>
    </View>
  );
}

/**
 * Width and height of the gift icon, which keeps this size whatever the screen width or text
 * scale.
 */
const GIFT_SIZE = 72;

/**
 * `party` is used both behind the modal and on the background picture, so the colour stays the
 * same when the modal appears and wherever the picture isn't drawn. `flexGrow` in `content` lets
 * short texts sit in the middle of the screen, while longer ones extend the content and scroll. A
 * fixed `flex: 1` there would tie the content to the height of the view.
 */
const styles = StyleSheet.create({
  party: { flex: 1, backgroundColor: Colors.primary },
  picture: { width: '100%', height: '100%' },
  page: { flex: 1, padding: Style.PADDING },
  close: { alignItems: 'flex-end' },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING },
});
