import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { useTextScale } from '@/platform/textScale';
import { useLargeText } from '@/ui/kit/useLargeText';
import { ColorTags, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { textColorOn } from '@/ui/theme/textColors';
import { type Tagged, getProductTags } from '../filters/attributes.rules';

type ProductTagsProps = {
  product: Tagged;
  /** Shows no more than three rows. */
  inGrid?: boolean;
};

function lookOf(label: string) {
  const { backgroundColor = Colors.primary } = ColorTags[label.replaceAll(/\s/g, '').toLowerCase()] ?? {};
  return { backgroundColor, color: textColorOn(backgroundColor) };
}

/** The badges of a product: where it comes from, what is in it, the points that it earns. */
export function ProductTags({ product, inGrid = false }: ProductTagsProps) {
  const definitions = useAppSelector(({ AppReducer }) => AppReducer.attributes);
  const labels = getProductTags(definitions, product);
  const maxHeight = MOST * useTextScale();
  const isLarge = useLargeText();
  if (labels.length === 0) return null;
  return (
    <View style={[styles.tags, inGrid && [styles.inGrid, { maxHeight }]]}>
      {labels.map((label) => (
        <Text key={label} numberOfLines={isLarge ? undefined : 1} style={[styles.tag, lookOf(label)]}>
          {label}
        </Text>
      ))}
    </View>
  );
}

const HEIGHT = 17;
const GAP = 2;
const MOST = 3 * HEIGHT + 2 * GAP;

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4, rowGap: GAP },
  // What doesn't fit goes to a next row, which isn't seen.
  inGrid: { overflow: 'hidden' },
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
