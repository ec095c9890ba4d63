import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import { getInfoMobile } from '@/api/deviceInfo';
import { settings } from '@/platform/settings';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

const isIos = Platform.OS === 'ios';

/** "About this app": the build and the device that it runs on. */
export function AppVersionScreen() {
  const { brand, model, systemVersion } = getInfoMobile(true);
  const rows = [
    [strings('appVersion.applicationVersion'), isIos ? settings.APP_BUILD_NAME_IOS : settings.APP_BUILD_NAME_ANDROID],
    [strings('appVersion.brand'), brand.charAt(0).toUpperCase() + brand.slice(1)],
    [strings('appVersion.model'), model],
    [strings('appVersion.os'), isIos ? 'iOS' : 'Android'],
    [strings('appVersion.osVersion'), systemVersion],
  ] as const;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {rows.map(([label, value]) => (
        <View accessible key={label} style={styles.row}>
          <VemoText color={Colors.primaryText} fontWeight="bold">
            {label}
          </VemoText>
          <VemoText alignRight color={Colors.primaryText} styles={styles.value}>
            {value}
          </VemoText>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: Style.PADDING },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING,
    minHeight: 56,
    paddingVertical: Style.PADDING_LESS8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.grayLineSoft,
  },
  value: { flex: 1 },
});
