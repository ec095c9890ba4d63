/*
 * Fills the cart screen when there are no lines to show, with a picture, two hints and the
 * categories from the store. The categories are disabled rows, so they illustrate the catalog
 * rather than open it. With large text, they take one column instead of two.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CategoryRow } from '../categories/CategoryRow';

/** Explains how to add products, and shows the categories. */
export function EmptyCart() {
  // With an empty list, the hints simply stand alone.
  const categories = useAppSelector(({ CategoriesReducer }) => CategoriesReducer.dataOriginal);
  const isLarge = useIsLargeText();
  // `tabIndex` lets the scroll view take keyboard focus, which matters because the disabled rows
  // offer little else to focus.
  return (
    <ScrollView contentContainerStyle={styles.content} tabIndex={0}>
      <Image resizeMode="contain" source={localAssets.imgCartEmpty} style={styles.picture} />
      <VemoText
        accessibilityRole="header"
        center
        color={Colors.primary}
        fontWeight="700"
        size="h5"
        styles={styles.text}
      >
        {strings('cart.emptyCart')}
      </VemoText>
      <View style={styles.line} />
      <VemoText center styles={styles.text}>
        {strings('cart.addProductsFromLists')}
      </VemoText>
      <VemoText center styles={styles.text}>
        {strings('cart.addProductsFromCatalog')}
      </VemoText>
      <View style={styles.categories}>
        {categories.map((category, index) => (
          <CategoryRow
            category={category}
            containerStyle={isLarge ? styles.whole : styles.half}
            disabled
            index={index}
            key={category.category_id}
            textStyle={styles.name}
          />
        ))}
      </View>
    </ScrollView>
  );
}

/**
 * The negative margin of `categories` cancels the padding of `content`, so the rows reach both
 * edges of the screen and 50% means half of its full width.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: Style.PADDING_LESS0, padding: Style.PADDING },
  picture: { width: '100%', height: 100, marginTop: Style.PADDING },
  text: { alignSelf: 'center', maxWidth: '85%' },
  line: { height: 1, backgroundColor: Colors.grayHeader },
  categories: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -Style.PADDING },
  half: { width: '50%' },
  whole: { width: '100%' },
  name: { fontSize: Style.FONT_SIZE_SMALL },
});
