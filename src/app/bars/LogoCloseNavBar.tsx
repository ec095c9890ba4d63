/*
 * Bar with the app's logo on the left and a close button on the right, both styled by the store
 * theme. The view around the logo takes the free width and so pushes the button to the end.
 */
import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { BarFrame } from './BarFrame';
import { BarCloseButton } from './BarCloseButton';
import { useStoreTheme } from './useStoreTheme';

export function LogoCloseNavBar({ onPress }: { onPress?: () => void }) {
  const { closeColor, logo } = useStoreTheme();
  const { source, ...size } = logo;
  return (
    <BarFrame line>
      <View style={styles.logo}>
        <Image aria-label={strings('global.appName')} resizeMode="contain" source={source} style={size} />
      </View>
      <BarCloseButton color={closeColor} onPress={onPress} />
    </BarFrame>
  );
}

const styles = StyleSheet.create({ logo: { flex: 1, paddingLeft: Style.PADDING_LESS0 } });
