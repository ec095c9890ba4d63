/*
 * Bar with just a close button, which a flexible empty view pushes to the right end. `tint` is a
 * key of `TextColors`; without it, the button gets no color from here.
 */
import { StyleSheet, View } from 'react-native';
import type { SceneOptions } from '@/app/router/scene';
import { TextColors } from '@/ui/theme/textColors';
import { BarFrame } from './BarFrame';
import { BarCloseButton } from './BarCloseButton';

type CloseNavBarProps = { tint?: SceneOptions['closeTint']; onPress?: () => void };

export const CloseNavBar = ({ tint, onPress }: CloseNavBarProps) => (
  <BarFrame>
    <View style={styles.space} />
    <BarCloseButton color={tint && TextColors[tint]} onPress={onPress} />
  </BarFrame>
);

const styles = StyleSheet.create({ space: { flex: 1 } });
