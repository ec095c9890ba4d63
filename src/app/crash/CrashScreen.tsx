import { Image, StyleSheet, View } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { localAssets } from '@/ui/assets';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Forms, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

export function CrashScreen({ onRestart }: { onRestart: () => void }) {
  const message = strings('error.appCrash');
  useScreenReaderMessage(message);
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <Image accessibilityIgnoresInvertColors resizeMode="contain" source={localAssets.imgLogo} style={styles.logo} />
        <VemoText center color={Colors.primaryText}>
          {message}
        </VemoText>
      </View>
      <VemoButton
        buttonStyle={Forms.width12}
        buttonText={strings('button.restartApp')}
        fontWeight="bold"
        onPress={onRestart}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.white },
  header: { width: '100%', alignItems: 'center', gap: Style.PADDING, padding: Style.PADDING },
  logo: { width: '80%', height: 100 },
});
