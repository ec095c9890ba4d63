import { ImageBackground, ScrollView, StyleSheet } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { localAssets } from '@/ui/assets';
import { FullScreenModalHeader } from '@/ui/kit/FullScreenModalHeader';
import { CloseIcon } from '@/ui/kit/icons';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoModal } from '@/ui/kit/VemoModal';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Celebrates a prize. */
export function AnniversaryWinModal({
  prizeName = 'prize',
  footerText,
}: ScreenProps<{ prizeName?: string; footerText?: string }>) {
  const close = useClose();
  return (
    <VemoModal fullScreenModal isModalOpen onClose={close} presentationStyle="fullScreen">
      <ImageBackground resizeMode="stretch" source={localAssets.imgWinBackground} style={styles.party}>
        <SafeAreaProvider>
          <SafeAreaView style={styles.page}>
            <FullScreenModalHeader action={close} headerTitle="" icon={<CloseIcon tintColor={Colors.white} />} />
            <ScrollView contentContainerStyle={styles.content}>
              <VemoText accessibilityRole="header" center color={Colors.white} fontWeight="800" size="h2">
                {strings('registerCodeForRaffle.winModal.congratsTitle')}
              </VemoText>
              <VemoText center color={Colors.white} size="h5">
                {strings('registerCodeForRaffle.winModal.youWin')}
              </VemoText>
              <VemoText center color={Colors.white} fontWeight="700" size="h2">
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
  );
}

const styles = StyleSheet.create({
  party: { flex: 1, backgroundColor: Colors.primary },
  page: { flex: 1, padding: Style.PADDING },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING },
});
