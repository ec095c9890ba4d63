import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ExampleErrorBoundary } from './ExampleErrorBoundary';

export type Example = {
  /** Text above the example: the component or its state, such as "with an error". */
  caption: string;
  element: ReactNode;
  /** Height in points. Default: the height of the component. */
  height?: number;
  /** Takes up half the width, for small components. Default: false. */
  half?: boolean;
};

/** Examples of one component, or of several that belong together. */
export type GallerySection = { title: string; examples: readonly Example[] };

export const Section = ({ title, examples }: GallerySection) => (
  <View style={styles.section}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    <View style={styles.examples}>
      {examples.map(({ caption, element, height, half }) => (
        <View key={caption} style={half ? styles.half : styles.whole}>
          <Text style={styles.caption}>{caption}</Text>
          <View style={{ height }}>
            <ExampleErrorBoundary>{element}</ExampleErrorBoundary>
          </View>
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  section: { marginBottom: 28 },
  title: { marginBottom: 12, fontSize: 20, fontWeight: '700', color: '#111' },
  examples: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  whole: { flexGrow: 1, flexBasis: 296, maxWidth: 430, padding: 8, borderRadius: 12, backgroundColor: '#fff' },
  half: { flexGrow: 1, flexBasis: 134, maxWidth: 209, padding: 8, borderRadius: 12, backgroundColor: '#fff' },
  caption: { marginBottom: 8, fontSize: 11, color: '#667' },
});
