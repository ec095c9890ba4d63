import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { restart } from '@/platform/restart';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Buttons, Style, Texts, buttonHeight } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

export function CrashScreen() {
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <Image accessibilityIgnoresInvertColors resizeMode="contain" source={localAssets.imgLogo} style={styles.logo} />
        <Text accessibilityRole="alert" style={[Texts.textNormal, Texts.alignCenter]}>
          {strings('error.appCrash')}
        </Text>
      </View>
      <Pressable
        accessibilityRole="button"
        onPress={restart}
        style={[Buttons.containerButtonAllWidth, Buttons.buttonPrimary, styles.button]}
      >
        <Text style={[Texts.textNormal, Texts.textFontWeightBold, Texts.textColorWhite]}>
          {strings('button.restartApp')}
        </Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.white },
  header: { width: '100%', alignItems: 'center', gap: Style.PADDING, padding: Style.PADDING },
  logo: { width: '80%', height: 100 },
  button: {
    width: Style.DEVICE_WIDTH / 1.2,
    height: buttonHeight,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: Colors.primary,
  },
});
