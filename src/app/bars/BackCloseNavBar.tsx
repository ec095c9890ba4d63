import { Image, StyleSheet, View } from 'react-native';
import { closeLogin } from '@/account/login/closeLogin';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneOptions } from '@/app/router/scene';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { BarButton } from './BarButton';
import { BarFrame } from './BarFrame';
import { BarCloseButton } from './BarCloseButton';

type BackCloseNavBarProps = { tint?: SceneOptions['closeTint']; onBack?: () => void };

export const BackCloseNavBar = ({ tint, onBack = RouteManager.pop }: BackCloseNavBarProps) => (
  <BarFrame>
    <BarButton label={strings('title.back')} onPress={onBack} style={styles.back}>
      <Image source={localAssets.icBack} style={styles.arrow} />
    </BarButton>
    <View style={styles.space} />
    <BarCloseButton color={tint && TextColors[tint]} onPress={closeLogin} />
  </BarFrame>
);

const styles = StyleSheet.create({
  back: { width: '15%' },
  arrow: { width: 50, height: 50, tintColor: Colors.primary },
  space: { flex: 1 },
});
