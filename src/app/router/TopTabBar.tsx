/*
 * Chooses and draws the bar for a group of top tabs. `TopTabBar` picks the bar by the container's
 * key and hands on the navigator's props. `PurchaseTabBar` keeps no state of its own: a press asks
 * the navigator to jump, and the new `state.index` comes back as a prop and moves the highlight.
 */
import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { StyleSheet, Text, View } from 'react-native';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { CouponsTabBar } from '@/app/bars/CouponsTabBar';
import { useAppDispatch } from '@/app/store';
import { Touchable } from '@/ui/kit/Touchable';
import { Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { type SceneKey, sceneKeys } from './sceneKeys';

/**
 * Typed as strings because route names arrive as plain strings, which `includes` on an array of
 * scene keys would reject.
 */
const purchaseDetailScenes: readonly string[] = [sceneKeys.digitalTicketDetail, sceneKeys.ordersDetail];

/** The tab bar above a purchase and its delivery. */
function PurchaseTabBar({ state, descriptors, jumpTo }: MaterialTopTabBarProps) {
  const dispatch = useAppDispatch();
  // Needs both values: `key` identifies the route in this navigator, `name` is the scene that
  // decides the tag. Pressing the tab already shown is logged too.
  const press = (key: string, name: string) => {
    jumpTo(key);
    const tag = purchaseDetailScenes.includes(name)
      ? AnalyticsEventType.AnalyticsEventHomeDeliverySectionAccess
      : AnalyticsEventType.AnalyticsEventHomeDeliverySummaryClick;
    void dispatch(analytics360({ tag }));
  };
  return (
    <View accessibilityRole="tablist" style={styles.strip}>
      {state.routes.map(({ key, name }, index) => {
        const isShown = index === state.index;
        return (
          <Touchable
            accessibilityRole="tab"
            aria-selected={isShown}
            key={key}
            onPress={() => press(key, name)}
            style={[styles.tab, isShown && styles.shownTab]}
          >
            <Text style={[Texts.textSmall, Texts.textFontWeightBold, styles.name, isShown && Texts.textColorPrimary]}>
              {descriptors[key]?.options.title}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
}

/** The tab bar above a group of scenes. */
export function TopTabBar({ container, ...props }: MaterialTopTabBarProps & { container: SceneKey }) {
  // A container other than `myAccountCoupons` gets the purchase bar, along with its analytics.
  return container === sceneKeys.myAccountCoupons ? <CouponsTabBar {...props} /> : <PurchaseTabBar {...props} />;
}

/**
 * Both tab states have a border 2 wide, so selecting a tab changes its colour without moving the
 * text.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', backgroundColor: Colors.white },
  tab: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderBottomWidth: 2,
    borderBottomColor: Colors.grayInputBorder,
  },
  name: { textAlign: 'center' },
  shownTab: { borderBottomColor: Colors.primary },
});
