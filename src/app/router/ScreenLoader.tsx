/*
 * Centres a large spinner in the space that the parent gives it, and needs no props or state.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';

/** Shown while a screen's code loads. */
export function ScreenLoader() {
  return (
    <View style={styles.page}>
      <ActivityIndicator color={Colors.primary} size="large" />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
