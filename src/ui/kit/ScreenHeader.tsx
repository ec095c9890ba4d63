/*
 * Renders a heading across the full width, with a small space above it. Without a title, or with
 * an empty one, it renders nothing, so that the space disappears too.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { VemoSpacer } from './VemoSpacer';
import { VemoText } from './VemoText';

type ScreenHeaderProps = { title?: string; textColor?: string };

/** Large centered title at the top of a screen. */
export const ScreenHeader = ({ title, textColor = Colors.primary }: ScreenHeaderProps) =>
  title ? (
    <View style={styles.header}>
      <VemoSpacer size={0.5} />
      <VemoText accessibilityRole="header" center color={textColor} fontWeight="500" size="h2">
        {title}
      </VemoText>
    </View>
  ) : null;

const styles = StyleSheet.create({ header: { width: '100%', alignItems: 'center', justifyContent: 'center' } });
