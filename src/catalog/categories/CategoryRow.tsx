/*
 * Shows a category with its icon and name, and its child categories below it while it is open. The
 * row doesn't keep the open state itself: the parent passes `isOpen` and learns of taps through
 * `onPress`, which serves both the category and its children. The highlight of a child comes from
 * the store, and the host for the icons does too.
 */
import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { isSameId } from '@/api/parser';
import { useAppSelector } from '@/app/store';
import { Glyph, localAssets } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { Category } from './categories.state';

type CategoryRowProps = {
  category: Category;
  /** Position in the list, passed on to `onPress`. */
  index: number;
  /**
   * Controlled by the parent. A tap doesn't change it directly.
   */
  isOpen?: boolean;
  /** True if the row shows only the category: no arrow, no reaction to taps. */
  disabled?: boolean;
  /**
   * For a child, `index` is its position among its siblings and `isChild` is true, so the index
   * must not be used for the top-level list then.
   */
  onPress?: (category: Category, index: number, isChild: boolean) => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/**
 * Shows a default picture until the category's own has loaded. It stays if there is no path or if
 * loading fails, because only `onLoad` hides it. Both pictures are positioned absolutely, so the
 * swap doesn't move the row.
 */
function Icon({ path = '' }: { path?: string }) {
  // Category icons are paths relative to this host, and are joined to it without a separator.
  const host = useAppSelector(({ AppReducer }) => AppReducer.iconsBaseHost);
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <View style={styles.icon}>
      {!isLoaded && <Image resizeMode="contain" source={localAssets.icDefaultCategory} style={styles.picture} />}
      {path ? (
        <Image
          onLoad={() => setIsLoaded(true)}
          resizeMode="contain"
          source={{ uri: `${host}${path}` }}
          style={styles.picture}
        />
      ) : null}
    </View>
  );
}

type ChildProps = { category: Category; onPress: () => void };

function ChildRow({ category, onPress }: ChildProps) {
  // The selector returns a boolean, so a change of the selected category re-renders just the child
  // rows whose highlight changes.
  const wasOpenedLast = useAppSelector(({ CategoriesReducer }) =>
    isSameId(CategoriesReducer.idCategorySelect, category.category_id),
  );
  return (
    <Touchable accessibilityRole="button" aria-label={category.name} onPress={onPress} style={styles.child}>
      <VemoText
        color={wasOpenedLast ? Colors.primary : Colors.primaryText}
        fontWeight={wasOpenedLast ? '700' : '400'}
        styles={styles.name}
      >
        {category.name}
      </VemoText>
      <Glyph color={TextColors.quiet} name="arrow-right" size={12} />
    </Touchable>
  );
}

/** Top-level category. When it is open, its child categories appear below. */
export function CategoryRow({
  category,
  index,
  isOpen = false,
  disabled = false,
  onPress,
  containerStyle,
  textStyle,
}: CategoryRowProps) {
  // A closed row gets an empty list, and so does an open one without children, so the rendering
  // below needs no further check.
  const children = isOpen ? (category.children ?? []) : [];
  const content = (
    <>
      <Icon path={category.icon} />
      <VemoText color={Colors.primary} fontWeight="700" styles={[styles.name, textStyle]}>
        {category.name}
      </VemoText>
    </>
  );
  // Here `containerStyle` applies to the row itself. In the tappable form it applies to the view
  // around the row and its children.
  if (disabled) return <View style={[styles.row, containerStyle]}>{content}</View>;
  return (
    <View style={containerStyle}>
      <Touchable
        accessibilityRole="button"
        aria-expanded={isOpen}
        aria-label={category.name}
        onPress={() => onPress?.(category, index, false)}
        style={styles.row}
      >
        {content}
        <Glyph color={TextColors.accent} name={isOpen ? 'arrow-down' : 'arrow-right'} size={14} />
      </Touchable>
      {children.map((child, childIndex) => (
        <ChildRow category={child} key={child.category_id} onPress={() => onPress?.(child, childIndex, true)} />
      ))}
    </View>
  );
}

/**
 * Also sets the indent of child rows: screen padding, plus 36 for the icon, plus the gap of 14.
 * This lines up child names with the name of their parent, so the gap of `row` and the 14 in
 * `child` must change together.
 */
const ICON_SIZE = 36;

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: Style.PADDING,
    paddingVertical: 6,
  },
  icon: { width: ICON_SIZE, height: ICON_SIZE },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  name: { flex: 1 },
  child: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingLeft: Style.PADDING + ICON_SIZE + 14,
    paddingRight: Style.PADDING,
    paddingVertical: 6,
  },
});
