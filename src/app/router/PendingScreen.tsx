import { StyleSheet, Text, View } from 'react-native';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { Texts } from '@/ui/theme';
import type { SceneKey } from './sceneKeys';

type PendingScreenProps = { title: string; name: SceneKey; hasBar: boolean };

/** Stands in for a screen that isn't built yet. Without a bar above it, it brings its own way out. */
export function PendingScreen({ title, name, hasBar }: PendingScreenProps) {
  return (
    <View style={styles.page}>
      {!hasBar && <FloatingCloseButton />}
      <Text accessibilityRole="header" style={[Texts.title, Texts.alignCenter]}>
        {title || name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: 'white' },
});
