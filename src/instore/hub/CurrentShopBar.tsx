/*
 * Shows the current shop's name in one of two bars, chosen by `userIsLocalized`. While that is
 * true, the name stands below a fixed text and nothing can be pressed; otherwise it stands beside
 * a button that opens the shop map with `changeShop`. Both values come from the store, so the bar
 * switches as soon as either reducer changes.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { textColorOn } from '@/ui/theme/textColors';

/**
 * Name of the current shop, with a button to change it. The button is hidden while the customer is known to be in the
 * shop.
 */
export function CurrentShopBar() {
  // Undefined while there is no current shop. The bar then has no name, but still offers the
  // button.
  const name = useAppSelector(({ ShopHomeReducer }) => ShopHomeReducer.shop?.name);
  const isThere = useAppSelector(({ BeaconsReducer }) => BeaconsReducer.userIsLocalized);

  // `accessible` joins the two texts into one element for screen readers. The other bar leaves it
  // out, since its button must stay reachable by itself.
  if (isThere) {
    return (
      <View accessible style={[styles.bar, styles.there]}>
        <VemoText center color={Colors.white} size="small">
          {strings('shopHome.shopHomeTop.buying')}
        </VemoText>
        <VemoText center color={Colors.white} fontWeight="700">
          {name}
        </VemoText>
      </View>
    );
  }
  return (
    <View style={[styles.bar, styles.plain]}>
      <VemoText color={textColorOn(Colors.third)} fontWeight="700" numberOfLines={2} styles={styles.name}>
        {name}
      </VemoText>
      <Touchable
        accessibilityRole="button"
        onPress={() => RouteManager.route(RouteManager.shopMap, { changeShop: true })}
        style={styles.change}
      >
        <VemoText center color={textColorOn(Colors.third)} fontWeight="700" underline>
          {strings('shopHome.shopHomeTop.changeButton')}
        </VemoText>
      </Touchable>
    </View>
  );
}

/**
 * Both variants share `bar`, so switching keeps the same minimum height. In `plain`, the name
 * takes the width that the button leaves.
 */
const styles = StyleSheet.create({
  bar: { minHeight: TOUCH_SIZE + 6 },
  there: { justifyContent: 'center', padding: 4, backgroundColor: Colors.primary },
  plain: { flexDirection: 'row', backgroundColor: Colors.third },
  name: { flex: 1, alignSelf: 'center', paddingLeft: Style.PADDING_LESS8 },
  change: { minWidth: '30%', justifyContent: 'center', paddingHorizontal: Style.PADDING_LESS8 },
});
