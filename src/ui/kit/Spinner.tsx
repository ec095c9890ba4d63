import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

/** Spinner in the middle of a flex container. Takes up the free space there, unlike `Loading`. */
export const Spinner = ({ size = 'large' }: { size?: 'small' | 'large' }) => (
  <View style={styles.centered}>
    <ActivityIndicator accessibilityLabel={strings('global.loading')} color={Colors.primary} size={size} />
  </View>
);

const styles = StyleSheet.create({ centered: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
