import { StyleSheet, View } from 'react-native';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';

type BarCloseButtonProps = { color?: string; onPress?: () => void };

/** Close button at the left or right end of a navigation bar. */
export const BarCloseButton = ({ color, onPress }: BarCloseButtonProps) => (
  <View style={styles.area}>
    <FloatingCloseButton
      containerStyle={styles.button}
      imageStyle={color ? { tintColor: color } : undefined}
      onPress={onPress}
    />
  </View>
);

const styles = StyleSheet.create({
  area: { width: '15%', minWidth: 44, alignSelf: 'stretch' },
  button: { bottom: 0, left: 0, padding: 0, alignItems: 'center', justifyContent: 'center' },
});
