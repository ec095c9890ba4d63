/*
 * Draws grey shapes with the styles of the real rows, so that the layout hardly moves when the
 * content arrives.
 */
import { StyleSheet, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { CardsPlaceholder } from '../product/CardsPlaceholder';
import { rowStyles } from './metrics';

/** Placeholder for a banner, a title and a row of products. */
export const HomePlaceholder = () => (
  <View accessibilityRole="progressbar" aria-label={strings('global.loading')} style={styles.page}>
    <View style={[rowStyles.banner, styles.grey]} />
    <View style={[rowStyles.title, styles.grey, styles.title]} />
    <CardsPlaceholder />
  </View>
);

/**
 * An empty view has no text to give it a height, so the title's bar takes the line height.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  grey: { backgroundColor: Colors.grayCart },
  title: { alignSelf: 'center', width: '50%', height: rowStyles.title.lineHeight, borderRadius: 4 },
});
