/// <reference types="expo/types/metro-require" />
import { ScrollView, StyleSheet, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { type GallerySection, Section } from './Section';

/**
 * Loads all files `*.sections.tsx` of this folder. Each exports its examples: `export const sections: GallerySection[]
 * = [...]`.
 */
const files = require.context('.', false, /\.sections\.tsx$/);
const sections = files.keys().flatMap((file) => files<{ sections: readonly GallerySection[] }>(file).sections);

/** Page that shows shared components in their different states. Only development builds contain it. */
export function KitGallery() {
  return (
    <SafeAreaProvider>
      <ScrollView contentContainerStyle={styles.content} style={styles.page}>
        <Text accessibilityRole="header" style={styles.title}>
          Kit
        </Text>
        {sections.map((section) => (
          <Section key={section.title} {...section} />
        ))}
      </ScrollView>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#eef0ee' },
  content: { padding: 8 },
  title: { marginBottom: 16, fontSize: 28, fontWeight: '800', color: '#111' },
});
