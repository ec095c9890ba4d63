/*
 * Lays out the search, lists and cart buttons in a row. `ShoppingButtons` gets the handlers for
 * search and lists from its caller, while the cart opens the same scene everywhere.
 * `NavBarRightButtons` fills in the plain handlers; the home bar uses `ShoppingButtons` directly
 * with its own.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { Glyph } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { BarButton } from './BarButton';
import { CartButton } from './CartButton';
import { openSearch } from './openSearch';
import { useStoreTheme } from './useStoreTheme';

const openLists = () => RouteManager.route(RouteManager.listsGroup);
const openCart = () => RouteManager.route(RouteManager.cart);

type ShoppingButtonsProps = { onPressSearch: () => void; onPressLists: () => void };

export function ShoppingButtons({ onPressSearch, onPressLists }: ShoppingButtonsProps) {
  // `CartButton` reads the same theme itself, so the three icons share one color.
  const { textColor } = useStoreTheme();
  return (
    <View style={styles.row}>
      <BarButton label={strings('title.search')} onPress={onPressSearch}>
        <Glyph color={textColor} name="magnifier" size={Style.ICON_SIZE} />
      </BarButton>
      <BarButton label={strings('title.myLists')} onPress={onPressLists}>
        <Glyph color={textColor} name="list" size={Style.ICON_SIZE} />
      </BarButton>
      <CartButton onPress={openCart} />
    </View>
  );
}

/** Buttons for the search, the lists and the cart, on the bars of the shopping and brochure tabs. */
export const NavBarRightButtons = () => <ShoppingButtons onPressLists={openLists} onPressSearch={openSearch} />;

/**
 * Stretching makes the row, and not just its icons, as high as the parent allows.
 */
const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row', paddingRight: Style.PADDING_LESS5 },
});
