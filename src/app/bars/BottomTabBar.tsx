import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { useIsLowWindow } from '@/ui/kit/useIsLowWindow';
import { getKeyboardPressProps } from '@/ui/kit/keyboardProps';
import { usePress } from '@/ui/kit/usePress';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { type TabKey, onPressTabBar } from './onPressTabBar';
import { ImageTabIcon, MascotTabIcon, VectorTabIcon } from './tabIcons';

const { homeGroup, listsBrochure, myAccountGroup, navigationGroup, tabShop } = RouteManager;

const iconsByTab: { readonly [Key in TabKey]: (isShown: boolean) => ReactNode } = {
  [navigationGroup]: (isShown) => <VectorTabIcon isShown={isShown} name="basket-loaded" />,
  [listsBrochure]: (isShown) => <ImageTabIcon image={localAssets.icBrochure} isShown={isShown} size={30} />,
  [homeGroup]: (isShown) => <MascotTabIcon isShown={isShown} />,
  [tabShop]: (isShown) => <ImageTabIcon image={localAssets.icShop} isShown={isShown} size={30} />,
  [myAccountGroup]: (isShown) => <ImageTabIcon image={localAssets.icMore} isShown={isShown} size={20} />,
};

type TabButtonProps = { name: TabKey; label?: string; isShown: boolean };

function TabButton({ name, label, isShown }: TabButtonProps) {
  const dispatch = useAppDispatch();
  const isLow = useIsLowWindow();
  const hasLabel = name !== homeGroup && !isLow;
  const isLarge = useIsLargeText();
  const icon = iconsByTab[name](isShown);
  const press = usePress(() => dispatch(onPressTabBar({ key: name, isShown })));
  return (
    <Pressable
      aria-label={label}
      accessibilityRole="tab"
      aria-selected={isShown}
      onPress={press}
      {...getKeyboardPressProps(' ', press)}
      // With large text, longer labels get more space.
      style={[styles.tab, isLarge && styles.wide, isLow && styles.low]}
    >
      {isLow ? icon : <View style={hasLabel ? styles.icon : styles.mascot}>{icon}</View>}
      {hasLabel && (
        <Text
          maxFontSizeMultiplier={2}
          numberOfLines={1}
          style={[Texts.navBarDrawer, !isShown && Texts.textColorPrimaryText]}
        >
          {label}
        </Text>
      )}
    </Pressable>
  );
}

/** The app's bottom tab bar. */
export const BottomTabBar = ({ state, descriptors, insets }: BottomTabBarProps) => (
  <View accessibilityRole="tablist" style={[styles.bar, { paddingBottom: insets.bottom }]}>
    {state.routes.map(({ key, name }, index) => (
      <TabButton
        isShown={index === state.index}
        key={key}
        label={descriptors[key]?.options.title}
        name={name as TabKey}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    backgroundColor: Colors.white,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.lightGrey,
  },
  tab: { flex: 1, minHeight: 1.25 * Style.NAV_BAR_HEIGHT, alignItems: 'center' },
  wide: { flexBasis: 'auto', paddingBottom: 4 },
  mascot: { marginTop: 15 },
  low: { flexBasis: 0, minHeight: TOUCH_SIZE, justifyContent: 'center', paddingBottom: 0 },
  icon: { height: 30, marginTop: 12, marginBottom: 3, alignItems: 'center', justifyContent: 'center' },
});
