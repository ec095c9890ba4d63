import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { CARD_ROW_HEIGHT } from '../product/ProductCard';
import { Rows } from './metrics';

/** Keeps the room of what is on its way: a banner, a title and products. */
export const HomePlaceholder = () => (
  <View aria-busy style={styles.page}>
    <View style={[Rows.banner, styles.grey]} />
    <View style={[Rows.title, styles.grey, styles.title]} />
    <View style={Rows.products}>
      <View style={[styles.grey, styles.card]} />
      <View style={[styles.grey, styles.card]} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  grey: { backgroundColor: Colors.grayCart },
  title: { alignSelf: 'center', width: '50%', height: Rows.title.lineHeight, borderRadius: 4 },
  card: { flex: 1, height: CARD_ROW_HEIGHT - 8, margin: 4, borderRadius: 8 },
});
