/*
 * Shows a product's tags as small colored labels that wrap over rows. The labels come from the
 * attribute definitions in the store and the product; a label's text decides its background, and
 * that decides its text color. In a grid, a height limit cuts off further rows.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { useTextScale } from '@/platform/textScale';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { ColorTags, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { textColorOn } from '@/ui/theme/textColors';
import { type ProductWithTags, getProductTags } from '../filters/attributes.rules';

type ProductTagsProps = {
  product: ProductWithTags;
  /** True for cards side by side, which show at most three rows of tags. */
  inGrid?: boolean;
};

function getTagColors(label: string) {
  // Spaces and case don't count: "Free Range" is looked up as "freerange". The `?? {}` lets a
  // label without an entry become green too.
  const { backgroundColor = Colors.green } = ColorTags[label.replaceAll(/\s/g, '').toLowerCase()] ?? {};
  return { backgroundColor, color: textColorOn(backgroundColor) };
}

/** Tags such as the product's origin, ingredients or loyalty points. */
export function ProductTags({ product, inGrid = false }: ProductTagsProps) {
  const definitions = useAppSelector(({ AppReducer }) => AppReducer.attributes);
  const labels = getProductTags(definitions, product);
  const maxHeight = MAX_TAGS_HEIGHT * useTextScale();
  const isLarge = useIsLargeText();
  // Must stay below the hooks, which React needs in the same order at each render.
  if (labels.length === 0) return null;
  return (
    <View style={[styles.tags, inGrid && [styles.inGrid, { maxHeight }]]}>
      {labels.map((label) => (
        <Text key={label} numberOfLines={isLarge ? undefined : 1} style={[styles.tag, getTagColors(label)]}>
          {label}
        </Text>
      ))}
    </View>
  );
}

const TAG_HEIGHT = 17;
const TAG_GAP = 2;
/**
 * Three rows and the two gaps between them: 3 × 17 + 2 × 2 = 55, before text scaling.
 */
const MAX_TAGS_HEIGHT = 3 * TAG_HEIGHT + 2 * TAG_GAP;

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4, rowGap: TAG_GAP },
  // Cuts off the rows that exceed `maxHeight`.
  inGrid: { overflow: 'hidden' },
  tag: {
    maxWidth: '100%',
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: Math.max(Style.FONT_SIZE_SMALLER_1, 10),
    lineHeight: TAG_HEIGHT,
    fontWeight: '700',
  },
});
