import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';

export const Spinner = ({ size = 'large' }: { size?: 'small' | 'large' }) => (
  <View style={styles.centered}>
    <ActivityIndicator color={Colors.primary} size={size} />
  </View>
);

const styles = StyleSheet.create({ centered: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
