/*
 * Shows a shop's name and details with a link to the details screen. Callers can add a map above
 * the link and buttons below it. The shop reaches the details screen through the store, not
 * through route parameters.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { Link } from '@/ui/kit/Link';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ShopDetailRows } from './ShopDetailRows';
import { type Shop, setShopState } from './shop.state';

type ShopRowProps = {
  shop: Shop;
  linkColor?: string;
  /** Shown between the details and the link. */
  map?: ReactNode;
  /** Buttons below the link. */
  children?: ReactNode;
};

/** A shop in a list, with a link to its details. */
export function ShopRow({ shop, linkColor = TextColors.accent, map, children }: ShopRowProps) {
  const dispatch = useAppDispatch();
  // The link text is the same in each row, so the accessibility label adds the shop's name to tell
  // the links apart.
  const more = strings('shop.seeMoreInformation');
  const open = () => {
    // Has to be stored before the route changes: the details screen reads shopSelect once, on its
    // first render, and would otherwise show the previous shop or a blank page.
    dispatch(setShopState({ prop: 'shopSelect', value: shop }));
    RouteManager.route(RouteManager.shopDetails);
  };
  return (
    <View style={styles.row}>
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="600" size="h5">
        {shop.name}
      </VemoText>
      <ShopDetailRows shop={shop} />
      {map}
      <Link accessibilityLabel={`${more}, ${shop.name}`} onPress={open} textStyle={{ color: linkColor }}>
        {more}
      </Link>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    gap: Style.PADDING_LESS3,
    marginHorizontal: Style.PADDING,
    paddingTop: Style.PADDING,
    paddingBottom: Style.PADDING_LESS5,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayLineSoft,
  },
});
