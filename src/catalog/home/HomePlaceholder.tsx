import { StyleSheet, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { CardsPlaceholder } from '../product/CardsPlaceholder';
import { Rows } from './metrics';

/** Placeholder as high as a banner, a title and a row of products. */
export const HomePlaceholder = () => (
  <View accessibilityRole="progressbar" aria-label={strings('global.loading')} style={styles.page}>
    <View style={[Rows.banner, styles.grey]} />
    <View style={[Rows.title, styles.grey, styles.title]} />
    <CardsPlaceholder />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  grey: { backgroundColor: Colors.grayCart },
  title: { alignSelf: 'center', width: '50%', height: Rows.title.lineHeight, borderRadius: 4 },
});
