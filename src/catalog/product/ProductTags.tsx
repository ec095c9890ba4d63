import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { useTextScale } from '@/platform/textScale';
import { ColorTags, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { inkOn } from '@/ui/theme/ink';
import { type Tagged, getProductTags } from '../filters/attributes.rules';

type ProductTagsProps = {
  product: Tagged;
  /** Shows the first ones only, as many as one row takes whole. */
  oneRow?: boolean;
};

function lookOf(label: string) {
  const { backgroundColor = Colors.primary } = ColorTags[label.replaceAll(/\s/g, '').toLowerCase()] ?? {};
  return { backgroundColor, color: inkOn(backgroundColor) };
}

/** The badges of a product: where it comes from, what is in it, the points that it earns. */
export function ProductTags({ product, oneRow = false }: ProductTagsProps) {
  const definitions = useAppSelector(({ AppReducer }) => AppReducer.attributes);
  const labels = getProductTags(definitions, product);
  const height = HEIGHT * useTextScale();
  if (labels.length === 0) return null;
  return (
    <View style={[styles.tags, oneRow && [styles.oneRow, { height }]]}>
      {labels.map((label) => (
        <Text key={label} numberOfLines={1} style={[styles.tag, lookOf(label)]}>
          {label}
        </Text>
      ))}
    </View>
  );
}

const HEIGHT = 18;

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  // What doesn't fit goes to a next row, which isn't seen.
  oneRow: { overflow: 'hidden' },
  tag: {
    maxWidth: '100%',
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: Math.max(Style.FONT_SIZE_SMALLER_1, 10),
    lineHeight: HEIGHT,
    fontWeight: '700',
  },
});
