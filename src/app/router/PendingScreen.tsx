import { StyleSheet, Text, View } from 'react-native';
import { Texts } from '@/ui/theme';
import type { SceneKey } from './sceneKeys';

/** Stands in for a screen that isn't built yet. */
export function PendingScreen({ title, name }: { title: string; name: SceneKey }) {
  return (
    <View style={styles.page}>
      <Text accessibilityRole="header" style={[Texts.title, Texts.alignCenter]}>
        {title || name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: 'white' },
});
